#include "game/town/game_settings_popup.h"

#include "engine/classes/enum_names.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/localization/lumo_language_setting.h"

namespace Game {

LUMO_CLASS(GameSettingsPopup);

using RezeZedi::LumoUINormalButton;
using RezeZedi::Localization::LumoLanguageSetting;

void GameSettingsPopup::Init() {
  LumoGenericPopupBase::Init();
  MarkLanguage();
}

void GameSettingsPopup::OnButtonClickWithButtonName(const std::string& key) {
  const auto language = Engine::EnumFrom<LumoLanguage>(key);
  if (!language) return;
  setLanguage->Dispatch(*language);
  MarkLanguage();
}

void GameSettingsPopup::MarkLanguage() {
  const auto chosen = Engine::NameOf(LumoLanguageSetting::Language());
  for (auto* button : languages->GetAllInChildren<LumoUINormalButton>())
    button->GetObject().Find("Chosen")->SetActive(button->ButtonKey() == chosen);
}

}  // namespace Game
