#pragma once

#include <boost/describe.hpp>
#include <glm/glm.hpp>

#include <memory>
#include <string_view>
#include <vector>

#include "engine/draw/texture.h"

namespace Engine {

enum class TextAlignment {
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};
BOOST_DESCRIBE_ENUM(TextAlignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
                    LowerCenter, LowerRight)

struct TextStyle {
  float size = 23;
  glm::vec4 colour{0.263f, 0.149f, 0.243f, 1};
  TextAlignment alignment = TextAlignment::MiddleCenter;
  bool wrap = true;
  /// May shrink down to this size to fit the box: one line if it needn't shrink much for that or the box has no room for
  /// more, else several. 0 never shrinks.
  float smallest = 0;
  bool bold = false, italic = false;
};

/// One glyph's place: a rectangle in the text's own units (y up, origin at the box's lower left) and in its texture.
struct GlyphQuad {
  std::shared_ptr<Texture> texture;
  glm::vec2 low{0}, high{0}, uvLow{0}, uvHigh{0};
  glm::vec4 colour{1};
};

struct SetText {
  std::vector<GlyphQuad> quads;
  /// As wide as the words would like to be at their full size, as high as the lines that were set.
  glm::vec2 size{0};
  int lines = 0;
  float usedSize = 0;
};

/// Sets text in every language of the game: each script from its own font, letters drawn for their real pixel size.
class Typesetter {
 public:
  /// Box in units; a width of 0 never wraps. `pixelsPerUnit` is how large a unit is on the screen.
  /// Understands <color=#rrggbb>, <b> and <i>.
  static SetText Set(std::string_view words, const TextStyle& style, const glm::vec2& box, float pixelsPerUnit);
};

}  // namespace Engine
