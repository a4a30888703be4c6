/*
 * Turns text with small tags in it into a list of letters that each carry their own colour, bold
 * and italic. ReadMarkedText walks the text from the front, hands what stands between angle
 * brackets to OpenTags, and reads the rest with TakeCharacter, giving each letter the looks in
 * force. WithoutTags prepares typed text so that the same walk finds no tag in it.
 */
#include "engine/text/marked_text.h"

#include <charconv>
#include <optional>

namespace Engine {

namespace {

struct NamedColour {
  std::string_view name;
  uint32_t rgb;
};

constexpr NamedColour namedColours[] = {
    {"aqua", 0x00ffff},     {"black", 0x000000},   {"blue", 0x0000ff},   {"brown", 0xa52a2a},  {"cyan", 0x00ffff},
    {"darkblue", 0x0000a0}, {"fuchsia", 0xff00ff}, {"green", 0x008000},  {"grey", 0x808080},   {"lightblue", 0xadd8e6},
    {"lime", 0x00ff00},     {"magenta", 0xff00ff}, {"maroon", 0x800000}, {"navy", 0x000080},   {"olive", 0x808000},
    {"orange", 0xffa500},   {"purple", 0x800080},  {"red", 0xff0000},    {"silver", 0xc0c0c0}, {"teal", 0x008080},
    {"white", 0xffffff},    {"yellow", 0xffff00}};

glm::vec4 Colour(uint32_t rgba) {
  return glm::vec4(rgba >> 24 & 255, rgba >> 16 & 255, rgba >> 8 & 255, rgba & 255) / 255.0f;
}

// Six hex digits are made opaque, eight bring their own alpha: teal and #008080 both give
// 0x008080ff. Another length or a sign that is no hex digit gives nothing, and the tag then stays
// in the text.
std::optional<glm::vec4> ReadColour(std::string_view text) {
  for (auto& named : namedColours)
    if (named.name == text) return Colour(named.rgb << 8 | 255);
  if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return {};
  uint32_t value = 0;
  const char* end = text.data() + text.size();
  if (std::from_chars(text.data() + 1, end, value, 16).ptr != end) return {};
  return Colour(text.size() == 7 ? value << 8 | 255 : value);
}

/// The letter's looks as its open tags want them; a closing tag brings back what was before.
class OpenTags {
 public:
  explicit OpenTags(const MarkedLetter& plain) : looks{plain} {}

  const MarkedLetter& Now() const { return looks.back(); }

  /// False when it is no tag that is understood here.
  bool Take(std::string_view tag) {
    if (tag.starts_with('/')) return Close(tag.substr(1));
    auto next = Now();
    if (tag == "b") next.bold = true;
    else if (tag == "i") next.italic = true;
    else if (const auto colour = tag.starts_with("color=") ? ReadColour(tag.substr(6)) : std::nullopt)
      next.colour = *colour;
    else return false;
    looks.push_back(next);
    names.push_back(tag.substr(0, tag.find('=')));
    return true;
  }

 private:
  bool Close(std::string_view name) {
    // Just the innermost open tag can be closed: after b and then i, a /b is not understood and
    // stays as text.
    if (names.empty() || names.back() != name) return false;
    names.pop_back();
    looks.pop_back();
    return true;
  }

  // Holds one entry more than names: the plain look at the bottom is not popped, so Now has
  // something to give.
  std::vector<MarkedLetter> looks;
  std::vector<std::string_view> names;
};

}  // namespace

char32_t TakeCharacter(std::string_view& text) {
  constexpr char32_t unreadable = 0xfffd;
  const auto first = static_cast<unsigned char>(text.front());
  text.remove_prefix(1);
  if (first < 0x80) return first;
  const int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc0 ? 1 : 0;
  if (more == 0) return unreadable;
  // Keeps the first byte's share of the code: for C3 A9, more is 1, 0xc3 & 0x1f is 3, and 3 << 6 |
  // 0x29 gives 0xe9.
  char32_t code = first & (0x3f >> more);
  for (int i = 0; i < more; ++i) {
    // The byte that doesn't fit is left in the text and starts the next character.
    if (text.empty() || (text.front() & 0xc0) != 0x80) return unreadable;
    code = code << 6 | (text.front() & 0x3f);
    text.remove_prefix(1);
  }
  return code <= 0x10ffff ? code : unreadable;
}

bool IsInvisible(char32_t code) {
  return (code < 0x20 && code != '\n') || code == 0xad || (code >= 0x200b && code <= 0x200f) ||
         (code >= 0xfe00 && code <= 0xfe0f) || code == 0xfeff;
}

std::vector<MarkedLetter> ReadMarkedText(std::string_view text, const MarkedLetter& plain) {
  std::vector<MarkedLetter> letters;
  OpenTags tags(plain);
  while (!text.empty()) {
    if (text.front() == '<') {
      const auto end = text.find('>');
      if (end != std::string_view::npos && tags.Take(text.substr(1, end - 1))) {
        text.remove_prefix(end + 1);
        continue;
      }
    }
    auto letter = tags.Now();
    letter.code = TakeCharacter(text);
    // Comes before the test below, which would drop a tab as a control character.
    if (letter.code == '\t') letter.code = ' ';
    if (!IsInvisible(letter.code)) letters.push_back(letter);
  }
  return letters;
}

std::string WithoutTags(std::string_view typed) {
  std::string plain;
  for (const char letter : typed) {
    plain += letter;
    // Nothing is seen of it, and no tag begins so.
    if (letter == '<') plain += "\u200b";
  }
  return plain;
}

}  // namespace Engine
