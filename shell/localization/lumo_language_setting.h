#pragma once

#include <string>

#include "shell/localization/lumo_language.h"

namespace RezeZedi::Localization {

/// The language that the player chose, else the one that her device speaks.
class LumoLanguageSetting {
 public:
  static Game::LumoLanguage Language();
  /// Decides once in a run, and again after a table that could not be read.
  static void LoadLanguage();
  static void SetLanguage(Game::LumoLanguage language);

  /// Of its column in the table of texts.
  static std::string GetLanguageName(Game::LumoLanguage language);
  static Game::LumoLanguage GetDeviceLanguage();
};

}  // namespace RezeZedi::Localization
