#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

/// The gold counter's button. Gold is earned and never sold, so that a tap does no more than any button's.
class GameCoinButton : public RezeZedi::LumoUINormalButton {
  BOOST_DESCRIBE_CLASS(GameCoinButton, (RezeZedi::LumoUINormalButton), (), (), ())
};
