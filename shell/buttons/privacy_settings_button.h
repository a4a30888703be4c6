#pragma once

#include "shell/buttons/lumo_ui_normal_button.h"

namespace RezeZedi {

/// Opens the phone's page of what may be known of the player, for who has a choice; others see the plain pages.
class PrivacySettingsButton : public LumoUINormalButton {
 public:
  void OnStart() override;

 protected:
  void OnClick() override;

 private:
  void ShowWhatCounts();

  Ref<Engine::Object> m_OriginPrivacyPolicy, m_OriginTermsofUes;

  BOOST_DESCRIBE_CLASS(PrivacySettingsButton, (LumoUINormalButton), (), (), (m_OriginPrivacyPolicy, m_OriginTermsofUes))
};

}  // namespace RezeZedi
