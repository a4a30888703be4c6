/*
 * Collects coloured and textured rectangles, then draws them together over the screen's picture.
 * Labels, boxes and pictures all become pieces in one list, in the order of the calls. `Draw`
 * joins them into meshes and empties the list, so the next one shows only what was added since.
 */
#include "engine/draw/flat/overlay.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/flat/quads.h"
#include "engine/draw/gpu/painter.h"
#include "engine/draw/material.h"
#include "engine/draw/screen.h"

namespace Engine {

namespace {

constexpr glm::vec4 plate{0.263f, 0.149f, 0.243f, 0.62f};

}  // namespace

glm::vec2 Overlay::Size() const { return Screen::Size(); }

void Overlay::Label(const Rect& place, std::string_view words, const TextStyle& style) {
  // Glyphs count upwards from the lower edge of `place`, pieces downwards: with y 100, height 40
  // and a glyph's top at 30, the piece begins at 110.
  for (auto& glyph : Typesetter::Set(words, style, {place.width, place.height}, 1).quads)
    Add({place.x + glyph.low.x, place.y + place.height - glyph.high.y, glyph.high.x - glyph.low.x,
         glyph.high.y - glyph.low.y},
        glyph.texture, glyph.uvLow, glyph.uvHigh, glyph.colour);
}

void Overlay::Box(const Rect& place, std::string_view words, const TextStyle& style) {
  Picture(place, nullptr, plate);
  Label(place, words, style);
}

void Overlay::Picture(const Rect& place, std::shared_ptr<Texture> texture, const glm::vec4& colour) {
  Add(place, texture, {0, 0}, {1, 1}, colour);
}

void Overlay::Add(const Rect& place, const std::shared_ptr<Texture>& texture, const glm::vec2& uvLow,
                  const glm::vec2& uvHigh, const glm::vec4& colour) {
  pieces.push_back({place, texture, uvLow, uvHigh, colour});
}

void Overlay::Draw() {
  if (pieces.empty()) return;
  const auto size = Size();
  DrawList list;
  std::shared_ptr<Mesh> run;
  for (size_t i = 0; i < pieces.size(); ++i) {
    const auto& piece = pieces[i];
    // Only neighbours with the same texture share a mesh, as joining others would change what lies
    // on top. The first piece has no `run` yet, so nothing before it is read.
    if (!run || piece.texture != pieces[i - 1].texture) {
      run = std::make_shared<Mesh>();
      auto material = std::make_shared<Material>("UI");
      material->SetMainTexture(piece.texture);
      list.Add({run, 0, material});
    }
    // The projection below has its zero at the lower edge.
    const float top = size.y - piece.place.y;
    AddQuad(*run, {{piece.place.x, top - piece.place.height}, {piece.place.x + piece.place.width, top}},
            {piece.uvLow, piece.uvHigh}, piece.colour);
  }
  Painter::Begin(Screen::Get().Picture(), {0, 0, 1, 1}, Clear::DepthOnly, {});
  Painter::Draw(list, {glm::ortho(0.0f, size.x, 0.0f, size.y, -1.0f, 1.0f)});
  pieces.clear();
}

}  // namespace Engine
