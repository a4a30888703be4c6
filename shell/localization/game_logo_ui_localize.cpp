/*
 * Chooses between two logo sprites once, at the start, by the device's language and not by a saved
 * choice: both kinds of Chinese get the Chinese one, every other language the English one.
 */
#include "shell/localization/game_logo_ui_localize.h"

#include "shell/localization/lumo_language_setting.h"

namespace RezeZedi {

LUMO_CLASS(GameLogoUILocalize);

void GameLogoUILocalize::OnStart() {
  using enum Game::LumoLanguage;
  const auto language = Localization::LumoLanguageSetting::GetDeviceLanguage();
  m_Image->sprite = language == ChineseSimplified || language == ChineseTraditional ? m_Chinese : m_English;
}

}  // namespace RezeZedi
