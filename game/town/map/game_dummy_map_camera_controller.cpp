#include "game/town/map/game_dummy_map_camera_controller.h"

#include "engine/draw/screen.h"
#include "engine/ui/canvas.h"

namespace Game {

LUMO_CLASS(GameDummyMapCameraController);

void GameDummyMapCameraController::OnBeginDrag(Engine::PointerEvent&) { camera->followDumpping = 4; }

void GameDummyMapCameraController::OnDrag(Engine::PointerEvent& event) {
  // The town is painted: there is nothing to see from above. A swing is as wide on every screen.
  const float scale = Engine::Canvas::ScreenHeight / static_cast<float>(Engine::Screen::Size().y);
  m_CameraControl->RotateCamera({event.delta.x * scale, 0});
}

void GameDummyMapCameraController::OnEndDrag(Engine::PointerEvent&) {
  camera->followDumpping = 1.5f;
  m_CameraControl->ResumeCameraToNormalPos();
}

}  // namespace Game
