#pragma once

#include <string>

#include "engine/base/format.h"

namespace RezeZedi::Localization {

/// Every text that the player reads, in the language that she chose.
class LumoLocalization {
 public:
  /// The key itself when there is no such text.
  static std::string Get(const std::string& key);
  /// With gaps: {0}, {1:N0}.
  template <class... Values>
  static std::string Format(const std::string& key, const Values&... values) {
    return Engine::Format(Get(key), values...);
  }

  static bool Exists(const std::string& key);

  /// By the name of its column, "language_fr". One that the table lacks gives English.
  static void SetLanguage(const std::string& column);
  static bool IsDictionaryLoaded();
};

}  // namespace RezeZedi::Localization
