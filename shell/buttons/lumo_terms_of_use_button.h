#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// Shows the rules of the game.
class LumoTermsOfUseButton : public LumoUINormalButton {
 protected:
  void OnClick() override;

  BOOST_DESCRIBE_CLASS(LumoTermsOfUseButton, (LumoUINormalButton), (), (), ())
};

/// Shows what becomes of the player's data.
class LumoPrivacyPolicyButton : public LumoUINormalButton {
 protected:
  void OnClick() override;

  BOOST_DESCRIBE_CLASS(LumoPrivacyPolicyButton, (LumoUINormalButton), (), (), ())
};

}  // namespace RezeZedi
