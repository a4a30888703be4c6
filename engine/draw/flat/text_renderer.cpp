/*
 * Sets a text in the scene, laid out anew for each camera that collects it, as the glyphs depend
 * on its size on the screen. Neighbouring glyphs with the same texture share one mesh.
 */
#include "engine/draw/flat/text_renderer.h"

#include "engine/draw/camera.h"
#include "engine/draw/flat/quads.h"
#include "engine/text/typesetter.h"

namespace Engine {

LUMO_CLASS(TextRenderer);

void TextRenderer::Collect(DrawList& list, const Camera& camera) {
  if (text.empty() || size <= 0) return;
  // Fonts know sizes of some pixels, not of fractions of a unit.
  constexpr float fontSize = 32;
  // Units for each pixel of the layout: a size of 2 gives 0.0625.
  const float unit = size / fontSize;
  const auto& object = GetObject();
  TextStyle style;
  style.size = fontSize;
  style.colour = colour;
  // The last value is how many screen pixels one pixel of the layout takes.
  const auto set = Typesetter::Set(text, style, glm::vec2(0), camera.PixelsPerUnit(object.Position()) * unit);

  std::shared_ptr<Texture> texture;
  std::shared_ptr<Mesh> mesh;
  for (auto& glyph : set.quads) {
    // The mesh is listed while still empty, and filled below through the shared pointer.
    if (!mesh || glyph.texture != texture) {
      texture = glyph.texture;
      mesh = std::make_shared<Mesh>();
      std::shared_ptr<Material> material;
      PutInto(material, texture, "Sprite/Default");
      list.Add({mesh, 0, material, object.WorldMatrix(), nullptr, sortingLayer, sortingOrder,
                camera.DepthOf(object.Position())});
    }
    AddQuad(*mesh, {glyph.low * unit, glyph.high * unit}, {glyph.uvLow, glyph.uvHigh}, glyph.colour);
  }
}

}  // namespace Engine
