#pragma once

#include "engine/content/call.h"
#include "shell/buttons/lumo_ui_normal_button.h"

namespace Game {

/// A button that also does by itself what its scene wants of it.
class GameUINormalButton : public RezeZedi::LumoUINormalButton {
 protected:
  void OnClick() override;

 private:
  bool handleEvents = false;
  std::vector<Engine::Call> targetEvent;

  BOOST_DESCRIBE_CLASS(GameUINormalButton, (RezeZedi::LumoUINormalButton), (), (), (handleEvents, targetEvent))
};

}  // namespace Game
