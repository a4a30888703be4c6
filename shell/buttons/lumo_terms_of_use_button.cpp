/*
 * Both buttons run the base click first, so sound and listeners come before the plugin manager is
 * asked to show its page.
 */
#include "shell/buttons/lumo_terms_of_use_button.h"

#include "shell/control/lumo_main_controller.h"
#include "shell/control/lumo_plugin_manager.h"

namespace RezeZedi {

LUMO_CLASS(LumoTermsOfUseButton);
LUMO_CLASS(LumoPrivacyPolicyButton);

void LumoTermsOfUseButton::OnClick() {
  LumoUINormalButton::OnClick();
  LumoMainController::PluginManager()->showTermsOfUse();
}

void LumoPrivacyPolicyButton::OnClick() {
  LumoUINormalButton::OnClick();
  LumoMainController::PluginManager()->showPrivacyPolicy();
}

}  // namespace RezeZedi
