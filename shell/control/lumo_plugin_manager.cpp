#include "shell/control/lumo_plugin_manager.h"

#include "engine/device/phone.h"
#include "shell/localization/lumo_localization.h"

namespace RezeZedi {

LUMO_CLASS(LumoPluginManager);

namespace {

void ShowPage(const std::string& title, const std::string& text) {
  using Localization::LumoLocalization;
  const Engine::PhoneCard page{"page", LumoLocalization::Get(title), LumoLocalization::Get(text),
                               {LumoLocalization::Get("txt_prompt_button_ok")}};
  Engine::Phone::Get().ShowCard(page, [](int) {});
}

}  // namespace

void LumoPluginManager::showTermsOfUse() { ShowPage("txt_title_terms", "txt_terms"); }
void LumoPluginManager::showPrivacyPolicy() { ShowPage("txt_title_privacy", "txt_privacy"); }

}  // namespace RezeZedi
