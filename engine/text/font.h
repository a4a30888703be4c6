#pragma once

#include <SDL_ttf.h>

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <tuple>

#include "engine/text/fonts.h"

namespace Engine {

/// One font file: measures finely once for all sizes, draws at the size that is asked for.
class Font {
 public:
  /// `bytes` is the whole file; none when it can't be understood.
  static std::unique_ptr<Font> Open(std::string bytes);

  /// How a font of another script is made to stand well beside the others: strokes that grow by this part of the
  /// size on each side, and letters that are this much smaller.
  float thicker = 0, smaller = 0;

  bool Has(char32_t code) const { return TTF_GlyphIsProvided32(measured.get(), code); }
  /// In parts of the size.
  float Ascent() const;
  float LineHeight() const;
  float Advance(char32_t code, bool italic);
  /// What two neighbours move together or apart.
  float Kerning(char32_t left, char32_t right, bool italic);

  using Keep = std::function<GlyphAtlas::Place(int width, int height, std::span<const glm::u8vec4> pixels)>;
  Glyph Draw(char32_t code, bool bold, bool italic, int pixels, const Keep& keep);

 private:
  using Handle = std::unique_ptr<TTF_Font, decltype(&TTF_CloseFont)>;
  Handle OpenHandle(int pixels) const;
  float Width(const std::u32string& text, bool italic);

  std::string bytes;
  Handle measured{nullptr, TTF_CloseFont}, drawn{nullptr, TTF_CloseFont};
  int drawnSize = 0;
  std::map<std::tuple<char32_t, char32_t, bool>, float> widths;
};

}  // namespace Engine
