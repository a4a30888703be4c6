/*
 * Lets the player pick a language and marks the current one, matching button keys with the names
 * of LumoLanguage values.
 */
#include "game/town/game_settings_popup.h"

#include "engine/classes/enum_names.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/localization/lumo_language_setting.h"

namespace Game {

LUMO_CLASS(GameSettingsPopup);

using RezeZedi::LumoUINormalButton;
using RezeZedi::Localization::LumoLanguageSetting;

void GameSettingsPopup::Init() {
  DIYPopupBase::Init();
  for (auto* button : languages->GetAllInChildren<LumoUINormalButton>())
    buttons.On(button->ButtonKey(), [this](LumoUINormalButton& chosen) { ChooseLanguage(chosen.ButtonKey()); });
  MarkLanguage();
}

void GameSettingsPopup::ChooseLanguage(const std::string& name) {
  // A key that names no language dispatches nothing. The mark is then read back from the setting,
  // not from the key, so it stays where it was.
  if (const auto language = Engine::EnumFrom<LumoLanguage>(name)) setLanguage->Dispatch(*language);
  MarkLanguage();
}

void GameSettingsPopup::MarkLanguage() {
  const auto chosen = Engine::NameOf(LumoLanguageSetting::Language());
  // Every language button needs a child called "Chosen"; it is shown where the key equals the
  // current language's name and hidden elsewhere.
  for (auto* button : languages->GetAllInChildren<LumoUINormalButton>())
    button->GetObject().Find("Chosen")->SetActive(button->ButtonKey() == chosen);
}

}  // namespace Game
