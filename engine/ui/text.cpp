/*
 * Has the typesetter lay out the words, without shrinking to measure them and within the rectangle
 * to draw them. The last measurement is kept with a fingerprint of what it came from, and reused
 * while that stays the same.
 */
#include "engine/ui/text.h"

namespace Engine {

LUMO_CLASS(Text);

Text::Text() {
  colour = TextStyle().colour;
  catchesTouches = false;
}

TextStyle Text::Style() const {
  TextStyle style;
  style.size = fontSize;
  // The alpha is left to Tint, and Describe omits it too, so fading causes no new measurement.
  style.colour = glm::vec4(glm::vec3(colour), 1);
  style.alignment = alignment;
  style.wrap = wrap;
  style.smallest = smallestSize;
  style.bold = bold;
  style.italic = italic;
  return style;
}

glm::vec2 Text::PreferredSize(float width) const {
  Fingerprint print;
  Describe(print);
  print.Add(width);
  if (print.Value() != measuredPrint) {
    measuredPrint = print.Value();
    auto style = Style();
    style.smallest = 0;
    measured = Typesetter::Set(words, style, {wrap ? width : 0, 0}, 1).size;
  }
  return measured;
}

void Text::Describe(Fingerprint& print) const {
  print.Add(words).Add(fontSize).Add(smallestSize).Add(glm::vec2(colour)).Add(colour.b);
  // Three flags fill the low bits, the alignment those above: alignment 4 with wrap and italic
  // gives 32 + 4 + 1 = 37.
  print.Add(static_cast<int>(alignment) << 3 | wrap << 2 | bold << 1 | static_cast<int>(italic));
}

void Text::Draw(Shape& shape, const Rect& rect, float scale) const {
  const glm::vec2 low = rect.Low();
  for (auto& glyph : Typesetter::Set(words, Style(), rect.Size(), scale).quads)
    shape.Add(glyph.texture, low + glyph.low, low + glyph.high, glyph.uvLow, glyph.uvHigh, glyph.colour);
}

}  // namespace Engine
