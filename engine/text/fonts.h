#pragma once

#include <glm/glm.hpp>

#include <map>
#include <memory>
#include <string>
#include <tuple>
#include <vector>

#include "engine/text/glyph_atlas.h"

namespace Engine {

/// One character drawn at a size: its rectangle in pixels from the pen on the base line, y up, and its picture.
struct Glyph {
  GlyphAtlas::Place place;
  glm::vec2 low{0}, high{0};
};

class Font;

/// The fonts of fonts.json, and what has been drawn with them.
class Fonts {
 public:
  static Fonts& Get();
  /// As fonts.json is now.
  Fonts();

  /// The font of the character's script, or the next one that has it; none when there is no font at all.
  Font* For(char32_t code);
  /// Whether anything of it can be seen.
  bool Shows(char32_t code);
  const Glyph& Draw(Font& font, char32_t code, bool bold, bool italic, int pixels);

  /// Of every line, whatever scripts stand in it, in parts of the text's size.
  float ascent = 1, lineHeight = 1.25f;

 private:
  struct Row {
    std::vector<std::string> scripts;
    std::unique_ptr<Font> font;
  };
  std::vector<Row> rows;
  std::map<char32_t, Font*> chosen;
  std::map<std::tuple<Font*, char32_t, bool, bool, int>, Glyph> glyphs;
  GlyphAtlas atlas;
};

}  // namespace Engine
