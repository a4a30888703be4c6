/*
 * Shows and hides the start button with a scale animation, and enters the map on a click. InShow
 * makes repeated calls do nothing, so Hide has no effect before the first Show.
 */
#include "shell/buttons/lumo_start_button.h"

#include "engine/tween/tweens.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"

namespace RezeZedi {

LUMO_CLASS(LumoStartButton);

void LumoStartButton::Show() {
  if (std::exchange(InShow, true)) return;
  GetObject().SetActive(true);
  PlayPingpong();
}

void LumoStartButton::Hide() {
  if (!std::exchange(InShow, false)) return;
  StopPingpong();
  GetObject().SetActive(false);
}

void LumoStartButton::PlayPingpong() {
  StopPingpong();
  auto& object = GetObject();
  object.SetLocalScale(glm::vec3(0));
  // Grows from 0 to 1 in 0.8 seconds, then swings between 1 and 1.1.
  Tweens::Scale(object, 1, 0.8).Ease(Ease::OutElastic).OnEnd([&object] { Tweens::Scale(object, 1.1f, 1).PingPong(); });
}

void LumoStartButton::StopPingpong() {
  // This ends every tween on the object, the press tween of the base included.
  Tweens::CancelAll(GetObject());
  GetObject().SetLocalScale(glm::vec3(1));
}

void LumoStartButton::OnClick() {
  StopPingpong();
  LumoMainController::EnterScene(Game::LumoSceneID::Map);
}

}  // namespace RezeZedi
