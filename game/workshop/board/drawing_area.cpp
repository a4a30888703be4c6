/*
 * Keeps drawings within a board and turns the board into a texture of repeated tiles.
 * CaptureContent finds the capture box on the screen, isolates the board on a layer of its own for
 * one shot, and puts everything back. The shot is then copied side by side into the cloth.
 */
#include "game/workshop/board/drawing_area.h"

#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "shell/toolkit/capture/lumo_shot.h"

namespace DrawingBoard {

LUMO_CLASS(DrawingArea);

using Engine::Texture;

// CleanContent goes back to this colour, so it is read before anything can be painted.
void DrawingArea::OnStart() { originalAreaColor = Get<Engine::Image>()->colour; }

bool DrawingArea::IsInContentRect(const glm::vec2& point) const {
  // The low edges belong to the board and the high ones don't: -292 is inside, 292 is not.
  return glm::all(glm::greaterThanEqual(point, content.low)) && glm::all(glm::lessThan(point, content.high));
}

void DrawingArea::CleanContent() {
  for (auto& drawn : contentContainer->Children()) GetWorld().Destroy(*drawn);
  Get<Engine::Image>()->colour = originalAreaColor;
}

std::shared_ptr<Texture> DrawingArea::CaptureContent() const {
  auto& board = GetObject();
  const auto& canvas = *Engine::Canvas::Of(board);
  const auto onScreen = [&](const glm::vec2& point) { return canvas.WorldToScreen(board.ToWorld({point, 0})); };
  const glm::vec2 low = onScreen(capture.low), size = onScreen(capture.high) - low;
  // A box 256 screen pixels wide gives 0.5, so that the tile comes out 128 wide on each screen.
  const float scale = static_cast<float>(captureTileSize) / size.x;
  auto* eye = canvas.GetCamera();
  // Checked before anything is changed, so there is nothing to put back.
  if (!eye) return nullptr;

  // On a sheet of its own, which is all that the camera sees: other things may lie over the board.
  const int layer = std::exchange(board.layer, captureAreaLayer);
  const unsigned mask = std::exchange(eye->cullingMask, 1u << captureAreaLayer);
  auto& sheet = board.Add<Engine::Canvas>();
  const auto tile = RezeZedi::LumoShot::CaptureScreen({low, size}, eye, scale, Engine::PixelFormat::Rgba32, 1, true);
  sheet.SetEnabled(false);
  GetWorld().Destroy(sheet);
  // Mask and layer are restored before the tile is checked, so a failed shot leaves no trace
  // either.
  eye->cullingMask = mask;
  board.layer = layer;
  if (!tile) return nullptr;
  // Two tiles of 128 along each side make 256 by 256, with blocks at 0 and 128.
  auto cloth = std::make_shared<Texture>(tile->Width() * captureTileCount, tile->Height() * captureTileCount);
  const auto pixels = tile->Pixels();
  for (int x = 0; x < captureTileCount; ++x)
    for (int y = 0; y < captureTileCount; ++y)
      cloth->SetBlock(x * tile->Width(), y * tile->Height(), tile->Width(), tile->Height(), pixels);
  return cloth;
}

}  // namespace DrawingBoard
