/*
 * Measures and draws the characters of one font file through SDL_ttf. Two handles share the file's
 * bytes: one stays at a large size and gives widths as parts of the text's size, the other changes
 * its size with each request to draw. Widths are remembered here, pictures are not: `Draw` hands
 * them to `keep` and returns where they went. Italics are a setting of the handle, so they are set
 * before each use.
 */
#include "engine/text/font.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Fine enough that no size shows the rounding.
constexpr int measuredSize = 512;
// What <b> adds to each side of a stroke, in parts of the size.
constexpr float boldness = 0.02f;

void SetItalic(TTF_Font* font, bool italic) {
  const int style = italic ? TTF_STYLE_ITALIC : TTF_STYLE_NORMAL;
  // Setting a style can make SDL_ttf drop the glyphs it has cached, so it is set only when it
  // differs.
  if (TTF_GetFontStyle(font) != style) TTF_SetFontStyle(font, style);
}

std::string Utf8(const std::u32string& text) {
  std::string bytes;
  for (const char32_t code : text) {
    if (code < 0x80) {
      bytes += static_cast<char>(code);
      continue;
    }
    const int more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    // The first byte tells by its leading ones how many bytes there are, each further one carries
    // six bits: U+00E9 has one more and becomes 0xc3 0xa9.
    bytes += static_cast<char>((0xff00 >> (more + 1) & 0xff) | code >> 6 * more);
    for (int i = more - 1; i >= 0; --i) bytes += static_cast<char>(0x80 | (code >> 6 * i & 0x3f));
  }
  return bytes;
}

}  // namespace

std::unique_ptr<Font> Font::Open(std::string bytes) {
  static const bool ready = TTF_Init() == 0;
  auto font = std::make_unique<Font>();
  // The bytes must be in their final place before a handle is opened: the handles read from them
  // for as long as they live.
  font->bytes = std::move(bytes);
  if (!ready) return nullptr;
  font->measured = font->OpenHandle(measuredSize);
  font->drawn = font->OpenHandle(measuredSize);
  return font->measured && font->drawn ? std::move(font) : nullptr;
}

Font::Handle Font::OpenHandle(int pixels) const {
  auto* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
  // The 1 lets SDL_ttf close the source, also when opening fails.
  Handle handle(source ? TTF_OpenFontRW(source, 1, pixels) : nullptr, TTF_CloseFont);
  if (handle) TTF_SetFontHinting(handle.get(), TTF_HINTING_NONE);
  return handle;
}

float Font::Ascent() const { return TTF_FontAscent(measured.get()) / float(measuredSize); }
float Font::LineHeight() const { return TTF_FontLineSkip(measured.get()) / float(measuredSize); }

float Font::Width(const std::u32string& text, bool italic) {
  SetItalic(measured.get(), italic);
  int width = 0;
  // Blanks around it, so that the advances count and not the ink at the ends.
  TTF_SizeUTF8(measured.get(), Utf8(U" " + text + U" ").c_str(), &width, nullptr);
  return width / float(measuredSize);
}

float Font::Advance(char32_t code, bool italic) {
  // The 0 in place of a right neighbour marks the entry as an advance, since `Kerning` shares the
  // map.
  const auto [at, isNew] = widths.try_emplace({code, 0, italic});
  if (isNew) at->second = Width({code}, italic) - Width({}, italic);
  return at->second;
}

float Font::Kerning(char32_t left, char32_t right, bool italic) {
  // `Advance` may add entries below while `at` is held; a map's iterators stay valid then. A pair
  // 1.70 wide with its blanks, less 0.50 for the blanks and 0.65 and 0.60 for the letters, gives
  // -0.05.
  const auto [at, isNew] = widths.try_emplace({left, right, italic});
  if (isNew)
    at->second = Width({left, right}, italic) - Width({}, italic) - Advance(left, italic) - Advance(right, italic);
  return at->second;
}

Glyph Font::Draw(char32_t code, bool bold, bool italic, int pixels, const Keep& keep) {
  if (drawnSize != pixels) TTF_SetFontSize(drawn.get(), pixels);
  drawnSize = pixels;
  SetItalic(drawn.get(), italic);

  std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface(
      TTF_RenderGlyph32_Blended(drawn.get(), code, {255, 255, 255, 255}), SDL_FreeSurface);
  if (!surface) return {};
  // Outside the surface there is no ink, so `grown` may look beyond its edges.
  const auto strength = [&](int x, int y) -> float {
    if (x < 0 || y < 0 || x >= surface->w || y >= surface->h) return 0;
    const auto* row = static_cast<const uint8_t*>(surface->pixels) + y * surface->pitch;
    return reinterpret_cast<const uint32_t*>(row)[x] >> 24;
  };

  // The bounds start inside out; if no pixel has ink, `maxX` stays -1 and the glyph is empty.
  int minX = surface->w, maxX = -1, minY = surface->h, maxY = -1;
  for (int y = 0; y < surface->h; ++y)
    for (int x = 0; x < surface->w; ++x)
      if (strength(x, y) > 0) {
        minX = std::min(minX, x), maxX = std::max(maxX, x);
        minY = std::min(minY, y), maxY = std::max(maxY, y);
      }
  if (maxX < 0) return {};

  // Bold at 40 pixels with `thicker` 0 grows by 0.8, so `reach` is 1: a pixel beside full ink gets
  // 0.8 of it, one diagonal to it about 0.39.
  const float growth = (thicker + (bold ? boldness : 0)) * pixels;
  const int reach = static_cast<int>(std::ceil(growth));
  // The strongest pixel near enough; one that is almost near enough counts in part.
  const auto grown = [&](int x, int y) {
    float strongest = strength(x, y);
    for (int dy = -reach; dy <= reach; ++dy)
      for (int dx = -reach; dx <= reach; ++dx)
        if (const float share = growth + 1 - std::hypot(dx, dy); share > 0)
          strongest = std::max(strongest, strength(x + dx, y + dy) * std::min(share, 1.0f));
    return strongest;
  };

  // One empty pixel around the ink lets its edge fade out.
  minX -= reach + 1, minY -= reach + 1, maxX += reach + 1, maxY += reach + 1;
  const int width = maxX - minX + 1, height = maxY - minY + 1;
  std::vector<glm::u8vec4> picture;
  picture.reserve(width * height);
  // From the bottom up, because the surface begins with its top row and the atlas with its lowest.
  for (int y = maxY; y >= minY; --y)
    for (int x = minX; x <= maxX; ++x) picture.emplace_back(255, 255, 255, reach ? grown(x, y) : strength(x, y));

  // Where the pen and the base line stand in the surface: it grows when ink reaches beyond them.
  int left = 0, top = 0;
  TTF_GlyphMetrics32(drawn.get(), code, &left, nullptr, nullptr, &top, nullptr);
  // With ink that starts 3 pixels left of the pen, `left` is -3 and the pen stands at column 3.
  const int penX = std::max(0, -left), baseY = std::max(top, TTF_FontAscent(drawn.get()));
  Glyph glyph;
  glyph.place = keep(width, height, picture);
  glyph.low = {minX - penX, baseY - maxY - 1};
  glyph.high = glyph.low + glm::vec2(width, height);
  return glyph;
}

}  // namespace Engine
