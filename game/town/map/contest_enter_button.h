#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace Game {

/// Leads into the contest, and stays over its point of the scene wherever the camera goes.
class ContestEnterButton : public RezeZedi::LumoUINormalButton {
 public:
  void OnLateUpdate() override;

 private:
  /// None leaves it where it is.
  Ref<Engine::Object> flowRoot;

  BOOST_DESCRIBE_CLASS(ContestEnterButton, (RezeZedi::LumoUINormalButton), (), (), (flowRoot))
};

}  // namespace Game
