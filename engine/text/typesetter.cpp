/*
 * Breaks marked text into lines, picks a size that fits the box and turns the letters into
 * textured quads. Measure looks up fonts, advances and line breaks once, in parts of the size, so
 * that Fit can try many sizes without measuring again. Fit calls Break, which hands one paragraph
 * after another to BreakParagraph, and Place then sets the chosen lines. A Line holds indices into
 * the measured letters, so it is of use with that same list alone.
 */
#include "engine/text/typesetter.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/text/font.h"
#include "engine/text/line_breaks.h"
#include "engine/text/marked_text.h"

namespace Engine {

namespace {

constexpr float endless = std::numeric_limits<float>::infinity();

struct Letter : MarkedLetter {
  Font* font = nullptr;
  /// In parts of the size, with what its left neighbour does to it.
  float advance = 0;
  LineBreak lineBreak = LineBreak::Forbidden;

  // A font may be set a fixed amount smaller, so the width doesn't grow in step with size. A line
  // end has no font and no width.
  float Width(float size) const { return font ? advance * (size - font->smaller) : 0; }
};

/// A stretch of letters without the blanks at its end.
struct Line {
  size_t begin = 0, end = 0;
  float width = 0;
};

struct Lines {
  std::vector<Line> lines;
  /// A word was too long for the box and had to be cut.
  bool cutsWords = false;
};

std::vector<Letter> Measure(std::string_view words, const TextStyle& style) {
  std::vector<Letter> letters;
  std::u32string codes;
  for (auto& marked : ReadMarkedText(words, {0, style.colour, style.bold, style.italic})) {
    Letter letter{marked};
    if (letter.code != '\n') letter.font = Fonts::Get().For(letter.code);
    if (letter.font) {
      letter.advance = letter.font->Advance(letter.code, letter.italic);
      // Kerning is looked up within one font. A line end has no font, so nothing carries over from
      // the line before.
      if (!letters.empty() && letters.back().font == letter.font)
        letter.advance += letter.font->Kerning(letters.back().code, letter.code, letter.italic);
    }
    letters.push_back(letter);
    codes += letter.code;
  }
  const auto breaks = FindLineBreaks(codes);
  for (size_t i = 0; i < letters.size(); ++i) letters[i].lineBreak = breaks[i];
  return letters;
}

/// Sets one paragraph in as few lines as it takes, alike in width, and rather after a comma than within a phrase.
void BreakParagraph(const std::vector<Letter>& letters, size_t begin, size_t end, float size, float room,
                    Lines& result) {
  // The cost of a break by the LineBreak of the letter after it. A line costs 1000, so fewer lines
  // win over a nicer break, but 1e6 and more is paid just where nothing else fits.
  constexpr double costs[] = {1e9, 1e6, 2, 0.2, 0.1, 0}, aLine = 1e3;
  struct Way {
    double cost = std::numeric_limits<double>::infinity();
    Line last;
  };
  // The best way to set all that stands before a letter.
  std::vector<Way> ways(end - begin + 1);
  ways.front().cost = 0;
  for (size_t from = begin; from < end; ++from) {
    if (ways[from - begin].cost == std::numeric_limits<double>::infinity()) continue;
    Line line{from, from, 0};
    float x = 0;
    for (size_t i = from; i < end; ++i) {
      x += letters[i].Width(size);
      // Blanks move x but not the line's end, so those at its end neither use up room nor shift
      // centred text.
      if (letters[i].code != ' ') line.end = i + 1, line.width = x;
      // With i > from a line takes at least one letter, however narrow the room is.
      if (line.width > room + 0.01f && i > from) break;
      if (room == endless && i + 1 < end) continue;
      // Squaring the empty share evens the lines out: two at 80% cost 0.04 + 0.04, a full one and
      // one at 60% cost 0.16.
      const double left = room == endless ? 0 : 1 - line.width / room;
      const double cost = ways[from - begin].cost + aLine + left * left +
                          (i + 1 < end ? costs[static_cast<int>(letters[i + 1].lineBreak)] : 0);
      if (auto& way = ways[i + 1 - begin]; cost < way.cost) way = {cost, line};
    }
    if (room == endless) break;
  }
  result.cutsWords |= ways.back().cost >= costs[1];
  const size_t first = result.lines.size();
  // A way knows just its last line, so they are gathered from the end and turned round, leaving
  // earlier paragraphs as they are.
  for (size_t at = end; at > begin; at = result.lines.back().begin) result.lines.push_back(ways[at - begin].last);
  std::reverse(result.lines.begin() + first, result.lines.end());
  if (begin == end) result.lines.push_back({begin, end, 0});
}

Lines Break(const std::vector<Letter>& letters, float size, float room) {
  Lines result;
  // The <= gives a text that ends with a line end its last, empty line.
  for (size_t begin = 0, end; begin <= letters.size(); begin = end + 1) {
    for (end = begin; end < letters.size() && letters[end].code != '\n';) ++end;
    BreakParagraph(letters, begin, end, size, room, result);
  }
  return result;
}

float Widest(const Lines& lines) {
  float widest = 0;
  for (auto& line : lines.lines) widest = std::max(widest, line.width);
  return widest;
}

/// One line, or more where they fit with air around them and let the letters be clearly larger.
std::pair<float, Lines> Fit(const std::vector<Letter>& letters, const TextStyle& style, const glm::vec2& box) {
  const float room = style.wrap && box.x > 0 ? box.x : endless;
  const float smallest = style.smallest > 0 ? std::min(style.smallest, style.size) : style.size;
  if (smallest == style.size) return {style.size, Break(letters, style.size, room)};

  constexpr float step = 0.5f, air = 0.25f, larger = 1.1f;
  // From 23 down to 20.3 there are 5.4 steps, rounded up to 6; sizeAt then stops at 20.3 instead
  // of 20.
  const auto sizes = static_cast<int>(std::ceil((style.size - smallest) / step));
  const auto sizeAt = [&](int index) { return std::max(smallest, style.size - index * step); };
  const auto wrapped = [&](float height) {
    for (int i = 0;; ++i) {
      auto lines = Break(letters, sizeAt(i), room);
      const bool fits = !lines.cutsWords && lines.lines.size() * Fonts::Get().lineHeight * sizeAt(i) <= height;
      if (i == sizes || fits) return std::tuple(sizeAt(i), std::move(lines), fits);
    }
  };
  for (int i = 0; i <= sizes; ++i) {
    auto lines = Break(letters, sizeAt(i), endless);
    // Too wide, so a smaller size is tried. Without wrapping the smallest is taken even so; with
    // it the loop runs out and several lines are set below.
    if (box.x > 0 && Widest(lines) > box.x && (i < sizes || room != endless)) continue;
    // If one line fits at 15 where 23 was wanted, several are tried in three quarters of the box's
    // height; they win at 17, but not at 16.
    if (room != endless && box.y > 0 && sizeAt(i) * larger < style.size)
      if (auto [size, more, fits] = wrapped(box.y * (1 - air)); fits && size > sizeAt(i) * larger) return {size, more};
    return {sizeAt(i), std::move(lines)};
  }
  auto [size, lines, fits] = wrapped(box.y > 0 ? box.y : endless);
  return {size, std::move(lines)};
}

/// Small letters are drawn twice as fine, so that they stand well between the screen's pixels.
int PixelsFor(float size, float pixelsPerUnit) {
  const float wanted = size * pixelsPerUnit;
  return std::clamp(static_cast<int>(std::lround(wanted < 48 ? wanted * 2 : wanted)), 6, 400);
}

/// Underscores in a row are one line.
void JoinToNeighbours(GlyphQuad& quad, float left, float right) {
  quad.low.x = left;
  quad.high.x = right;
  // Both sides take the middle of the glyph, so its ends don't show where two quads meet.
  quad.uvLow.x = quad.uvHigh.x = (quad.uvLow.x + quad.uvHigh.x) / 2;
}

void Place(const std::vector<Letter>& letters, const Line& line, glm::vec2 pen, float size, float pixelsPerUnit,
           std::vector<GlyphQuad>& quads) {
  for (size_t i = line.begin; i < line.end; ++i) {
    const auto& letter = letters[i];
    if (!letter.font) continue;
    const float ownSize = size - letter.font->smaller;
    const int pixels = PixelsFor(ownSize, pixelsPerUnit);
    const auto& glyph = Fonts::Get().Draw(*letter.font, letter.code, letter.bold, letter.italic, pixels);
    // What moves a letter towards its left neighbour is part of its width.
    pen.x += letter.Width(size);
    if (!glyph.place.texture) continue;
    const float scale = ownSize / pixels;
    // With an advance of 0.5, kerning of -0.05 and an own size of 20, the pen moves by 9 but the
    // origin lies 10 behind it, so the letter starts 1 further left.
    const glm::vec2 origin(pen.x - letter.font->Advance(letter.code, letter.italic) * ownSize, pen.y);
    GlyphQuad quad{glyph.place.texture, origin + glyph.low * scale, origin + glyph.high * scale,
                   glyph.place.uvLow,   glyph.place.uvHigh,         letter.colour};
    if (letter.code == '_') JoinToNeighbours(quad, origin.x, pen.x);
    quads.push_back(std::move(quad));
  }
}

}  // namespace

SetText Typesetter::Set(std::string_view words, const TextStyle& style, const glm::vec2& box, float pixelsPerUnit) {
  SetText result;
  if (words.empty() || style.size <= 0) return result;
  const auto letters = Measure(words, style);
  const auto [size, broken] = Fit(letters, style, box);
  const auto& fonts = Fonts::Get();
  const float lineHeight = fonts.lineHeight * size;
  const float height = lineHeight * broken.lines.size();

  // Reads the enum as a grid of three by three, so its order matters: MiddleRight is 5, which is
  // column 2 and row 1.
  const int column = static_cast<int>(style.alignment) % 3, row = static_cast<int>(style.alignment) / 3;
  // With y going up, 40 units of text in the middle of a box 100 high reach from 70 down to 30.
  float top = row == 0 ? box.y : row == 1 ? (box.y + height) / 2 : height;
  result.quads.reserve(letters.size());
  for (auto& line : broken.lines) {
    const float left = (box.x - line.width) * column / 2;
    Place(letters, line, {left, top - fonts.ascent * size}, size, pixelsPerUnit, result.quads);
    top -= lineHeight;
  }
  // Broken anew at full size and without wrapping, since the lines that were set may be shrunk or
  // wrapped.
  result.size = {Widest(Break(letters, style.size, endless)), height};
  result.lines = static_cast<int>(broken.lines.size());
  result.usedSize = size;
  return result;
}

}  // namespace Engine
