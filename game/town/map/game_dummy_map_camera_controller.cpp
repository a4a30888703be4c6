/*
 * Turns drags and pinches into camera rotation and zoom. Both begin by setting the follow damping
 * to 4 and end by setting it to 1.5 and sending the camera back to its normal position. The offset
 * glide borrows the same damping value, so it has to respect a gesture that comes in between.
 */
#include "game/town/map/game_dummy_map_camera_controller.h"

#include "engine/draw/screen.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"

namespace Game {

LUMO_CLASS(GameDummyMapCameraController);

using Engine::GesturePhase;
using RezeZedi::LumoSceneObjectFollow;

void GameDummyMapCameraController::OnBeginDrag(Engine::PointerEvent&) { TakeHold(); }

void GameDummyMapCameraController::OnDrag(Engine::PointerEvent& event) {
  // The town is painted: there is nothing to see from above. A swing is as wide on every screen.
  const float scale = Engine::Canvas::ScreenHeight / static_cast<float>(Engine::Screen::Size().y);
  // Pixels become canvas units: a drag as long as half the screen's height always counts as half
  // of ScreenHeight.
  m_CameraControl->RotateCamera({event.delta.x * scale, 0});
}

void GameDummyMapCameraController::OnEndDrag(Engine::PointerEvent&) { LetGo(); }

void GameDummyMapCameraController::OnScenePinch(const Engine::PinchGesture& pinch) {
  if (pinch.phase == GesturePhase::Started) TakeHold();
  else if (pinch.phase == GesturePhase::Updated) m_CameraControl->ZoomCamera(pinch.delta);
  else if (pinch.phase == GesturePhase::Ended) LetGo();
}

void GameDummyMapCameraController::LetGo() {
  camera->followDumpping = 1.5f;
  m_CameraControl->ResumeCameraToNormalPos();
}

void GameDummyMapCameraController::TweenCameraFollowTargetOffset(const glm::vec3& offset) {
  if (!camera->FollowTargetTrans()) return;
  // The old glide must not pull at the offset too. If the damping is still empty from it,
  // dampingBefore keeps the value saved earlier.
  glide.Cancel();
  // It would lag behind twice.
  if (camera->followDumpping) dampingBefore = std::exchange(camera->followDumpping, std::nullopt);
  glide = Engine::Tweens::Property(*camera, &LumoSceneObjectFollow::FollowTargetOffset, offset, 0.75)
              .Ease(Engine::Ease::OutQuad)
              .OnEnd([self = Ref(this)] {
                // A gesture during the glide has set its own damping, which must stay; only an
                // empty one is refilled. The Ref guards against a controller that is gone by then.
                if (self && !self->camera->followDumpping) self->camera->followDumpping = self->dampingBefore;
              });
}

}  // namespace Game
