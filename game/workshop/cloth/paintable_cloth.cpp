#include "game/workshop/cloth/paintable_cloth.h"

#include <algorithm>

namespace Game::DIY {

Engine::MeshPainter* MakePaintable(const Engine::Object& garment, Engine::Camera& eye) {
  // A sticker is as sharp as the screen.
  constexpr int canvasPixels = 1024;
  for (auto* renderer : garment.GetAllInChildren<Engine::MeshRenderer>()) {
    // Seams and trimmings keep their colours, and fingers reach through them.
    if (std::ranges::none_of(renderer->materials, [](auto& one) { return one && one->name == "Cloth"; })) continue;
    auto& painter = renderer->GetObject().Add<Engine::MeshPainter>();
    painter.target = renderer;
    painter.eye = eye;
    painter.textureSize = canvasPixels;
    painter.InitCanvases();
    return &painter;
  }
  return nullptr;
}

}  // namespace Game::DIY
