#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/format.h"
#include "engine/content/resources.h"
#include "shell/localization/text_table.h"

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
  /// The names of all columns, in their order.
  static const std::vector<std::string>& KnownLanguages();

  // Texts may come from elsewhere, also while the game runs.
  /// Reads a file of texts by its name, "GameLocalization", in place of the game's own content.
  static inline std::function<std::string(const std::string& name)> loadFunction;
  /// Lines "key = value" of the language that the file is named after. It is shown from then on, with these texts alone.
  static void Load(const Engine::TextFile& file);
  static const TextTable& Dictionary();
  /// In the same language, if it has it; else in English, or in its first.
  static void SetDictionary(TextTable texts);
};

}  // namespace RezeZedi::Localization
