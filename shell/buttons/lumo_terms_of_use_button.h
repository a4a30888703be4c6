#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// Opens the publisher's terms.
class LumoTermsOfUseButton : public LumoUINormalButton {
 protected:
  void OnClick() override;

  BOOST_DESCRIBE_CLASS(LumoTermsOfUseButton, (LumoUINormalButton), (), (), ())
};

/// Opens what the publisher does with personal data.
class LumoPrivacyPolicyButton : public LumoUINormalButton {
 protected:
  void OnClick() override;

  BOOST_DESCRIBE_CLASS(LumoPrivacyPolicyButton, (LumoUINormalButton), (), (), ())
};

}  // namespace RezeZedi
