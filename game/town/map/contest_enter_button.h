#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/ids/scene_id.h"

namespace Game {

/// Leads into the contest, and stays over its point of the scene wherever the camera goes.
class ContestEnterButton : public RezeZedi::LumoUINormalButton {
 public:
  void OnLateUpdate() override;

 protected:
  void OnClick() override;

 private:
  LumoSceneID _sceneId = LumoSceneID::Contest;
  /// None leaves it where it is.
  Ref<Engine::Object> flowRoot;

  BOOST_DESCRIBE_CLASS(ContestEnterButton, (RezeZedi::LumoUINormalButton), (), (), (_sceneId, flowRoot))
};

}  // namespace Game
