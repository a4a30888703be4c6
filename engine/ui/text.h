#pragma once

#include <string>

#include "engine/text/typesetter.h"
#include "engine/ui/graphic.h"

namespace Engine {

/// Words in the interface. Understands <color=#rrggbb>, <b> and <i>.
class Text : public Graphic {
 public:
  Text();

  std::string words;
  float fontSize = 23;
  TextAlignment alignment = TextAlignment::MiddleCenter;
  bool wrap = true;
  /// When they don't fit, words shrink down to this size; 0 never shrinks.
  float smallestSize = 0;
  bool bold = false, italic = false;

  glm::vec2 PreferredSize(float width = 0) const override;

 protected:
  void Describe(Fingerprint& print) const override;
  void Draw(Shape& shape, const Rect& rect, float scale) const override;
  glm::vec4 Tint() const override { return {1, 1, 1, colour.a}; }
  glm::vec2 SharpPoint(const Rect& rect) const override { return rect.Low(); }

 private:
  TextStyle Style() const;

  // What was measured last.
  mutable uint64_t measuredPrint = 0;
  mutable glm::vec2 measured{0};

  BOOST_DESCRIBE_CLASS(Text, (Graphic), (words, fontSize, alignment, wrap, smallestSize, bold, italic), (), ())
};

}  // namespace Engine
