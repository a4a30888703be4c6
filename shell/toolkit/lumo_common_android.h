#pragma once

#include <string>

/// What the studio's own helper on the phone knows.
struct LumoCommonAndroid {
  static bool IsAppInstalled(const std::string& packageName);
  /// "pt_BR", or only "pt".
  static std::string GetCurrentLanguage();
};
