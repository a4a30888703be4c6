/*
 * Keeps a button over a point of the scene, and enters its own scene on a click before the base
 * class handles that click.
 */
#include "game/town/map/contest_enter_button.h"

#include "engine/ui/canvas.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/toolkit/lumo_ray.h"
#include "shell/toolkit/main_camera.h"

namespace Game {

LUMO_CLASS(ContestEnterButton);

void ContestEnterButton::OnLateUpdate() {
  if (!flowRoot) return;
  // The main camera sees the point but the canvas's camera shows the button, so the position is
  // converted between them.
  const auto& shown = *Engine::Canvas::Of(GetObject())->GetCamera();
  GetObject().SetPosition(RezeZedi::LumoRay::ConvertCameraPos(*RezeZedi::MainCamera(), shown, flowRoot->Position()));
}

void ContestEnterButton::OnClick() {
  RezeZedi::LumoMainController::EnterScene(_sceneId);
  LumoUINormalButton::OnClick();
}

}  // namespace Game
