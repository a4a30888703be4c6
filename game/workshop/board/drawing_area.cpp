#include "game/workshop/board/drawing_area.h"

#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/toolkit/capture/lumo_shot.h"

namespace DrawingBoard {

LUMO_CLASS(DrawingArea);

using Engine::Texture;

void DrawingArea::OnStart() { originalAreaColor = Get<Engine::Image>()->colour; }

bool DrawingArea::IsInContentRect(const glm::vec2& point) const {
  return glm::all(glm::greaterThanEqual(point, content.low)) && glm::all(glm::lessThan(point, content.high));
}

void DrawingArea::CleanContent() {
  for (auto& drawn : contentContainer->Children()) GetWorld().Destroy(*drawn);
  Get<Engine::Image>()->colour = originalAreaColor;
}

std::shared_ptr<Texture> DrawingArea::CaptureContent() const {
  const auto& canvas = *Engine::Canvas::Of(GetObject());
  const auto onScreen = [&](const glm::vec2& point) {
    return canvas.WorldToScreen(GetObject().ToWorld({point, 0}));
  };
  const glm::vec2 low = onScreen(capture.low), size = onScreen(capture.high) - low;
  const float scale = static_cast<float>(captureTileSize) / size.x;
  const auto tile =
      RezeZedi::LumoShot::CaptureScreen({low, size}, canvas.GetCamera(), scale, Engine::PixelFormat::Rgba32);
  if (!tile) return nullptr;
  auto cloth = std::make_shared<Texture>(tile->Width() * captureTileCount, tile->Height() * captureTileCount);
  const auto pixels = tile->Pixels();
  for (int x = 0; x < captureTileCount; ++x)
    for (int y = 0; y < captureTileCount; ++y)
      cloth->SetBlock(x * tile->Width(), y * tile->Height(), tile->Width(), tile->Height(), pixels);
  return cloth;
}

}  // namespace DrawingBoard
