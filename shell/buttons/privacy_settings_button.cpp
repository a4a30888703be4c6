/*
 * Shows the button when the consent plugin offers a privacy choice, and two plain page objects
 * when it doesn't. The check runs at start and again when the consent process reports that it is
 * done, since the answer may have changed by then.
 */
#include "shell/buttons/privacy_settings_button.h"

#include "framework/publishing/plugins/qvp_core.h"
#include "framework/publishing/plugins/qvp_privacy_settings.h"

namespace RezeZedi {

LUMO_CLASS(PrivacySettingsButton);

namespace {
auto& PrivacySettings() { return Quarvel::QVPlugins::QVPCore::Plugin<Quarvel::QVPlugins::QVPPrivacySettings>(); }
}  // namespace

void PrivacySettingsButton::OnStart() {
  LumoUINormalButton::OnStart();
  PrivacySettings().ConsentProcessDoneEvent.AddListener(this, [this] { ShowWhatCounts(); });
  ShowWhatCounts();
}

void PrivacySettingsButton::ShowWhatCounts() {
  const bool hasChoice = PrivacySettings().ShouldShowPrivacyPolicyOption();
  GetObject().SetActive(hasChoice);
  // The pages take the opposite state of the button; both must be assigned, as they are used
  // without a test.
  for (const auto& page : {m_OriginPrivacyPolicy, m_OriginTermsofUes}) page->SetActive(!hasChoice);
}

void PrivacySettingsButton::OnClick() {
  LumoUINormalButton::OnClick();
  PrivacySettings().ShowPrivacySettings();
}

}  // namespace RezeZedi
