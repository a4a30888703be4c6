#pragma once

#include "engine/touch/gesture.h"
#include "engine/touch/pointer_event.h"
#include "engine/tween/tween.h"
#include "game/scenes/game_camera_control.h"

namespace Game {

/// Swings the camera around Lumo with the finger; let go, it glides back. Sits on what catches the finger.
class GameDummyMapCameraController : public Engine::Component, public Engine::DragHandler {
 public:
  void OnBeginDrag(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;
  void OnEndDrag(Engine::PointerEvent& event) override;
  /// Nearer and farther, for a town that lets two fingers do so.
  void OnScenePinch(const Engine::PinchGesture& pinch);

  /// Glides until it looks at another point of whom it follows.
  void TweenCameraFollowTargetOffset(const glm::vec3& offset);

 private:
  void TakeHold() { camera->followDumpping = 4; }
  void LetGo();

  Ref<GameCameraControl> m_CameraControl;
  Ref<RezeZedi::LumoSceneObjectFollow> camera;

  Engine::TweenHandle glide;
  /// What the camera goes back to after the glide.
  std::optional<float> dampingBefore;

  BOOST_DESCRIBE_CLASS(GameDummyMapCameraController, (Engine::Component, Engine::DragHandler), (), (),
                       (m_CameraControl, camera))
};

}  // namespace Game
