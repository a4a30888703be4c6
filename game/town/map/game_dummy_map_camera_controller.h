#pragma once

#include "engine/touch/pointer_event.h"
#include "game/scenes/game_camera_control.h"

namespace Game {

/// Swings the camera around Lumo with the finger; let go, it glides back. Sits on what catches the finger.
class GameDummyMapCameraController : public Engine::Component, public Engine::DragHandler {
 public:
  void OnBeginDrag(Engine::PointerEvent& event) override;
  void OnDrag(Engine::PointerEvent& event) override;
  void OnEndDrag(Engine::PointerEvent& event) override;

 private:
  Ref<GameCameraControl> m_CameraControl;
  Ref<RezeZedi::LumoSceneObjectFollow> camera;

  BOOST_DESCRIBE_CLASS(GameDummyMapCameraController, (Engine::Component, Engine::DragHandler), (), (),
                       (m_CameraControl, camera))
};

}  // namespace Game
