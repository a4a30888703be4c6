/*
 * Settles the language of the run: the saved choice if its name is recognised, else the one that
 * fits the device's locale, else English. It is kept in `current` and handed to LumoLocalization
 * as the name of a column. Language and FindText go through LoadLanguage first, so either may be
 * the first call in a run. SetLanguage saves a new choice before it switches the texts.
 */
#include "shell/localization/lumo_language_setting.h"

#include "engine/base/texts.h"
#include "engine/classes/enum_names.h"
#include "framework/util/qv_preferences.h"
#include "shell/localization/lumo_localization.h"
#include "shell/toolkit/lumo_common_android.h"

namespace RezeZedi::Localization {
namespace {

using Game::LumoLanguage;
using Quarvel::QVPreferences;

constexpr const char* saveKey = "LumoLanguageSetting_SAVEKEY";

struct Row {
  LumoLanguage language;
  const char* column;
  /// How the device's own name for it begins.
  std::initializer_list<std::string_view> locales;
};
// English has no row, as both searches fall back to it when nothing fits.
const Row rows[]{
    {LumoLanguage::ChineseSimplified, "language_zh_hans", {"zh_CN"}},
    {LumoLanguage::Japanese, "language_ja", {"ja"}},
    {LumoLanguage::Korean, "language_ko", {"ko"}},
    {LumoLanguage::ChineseTraditional, "language_zh_hant", {"zh_TW", "zh_HK"}},
    {LumoLanguage::Russia, "language_ru", {"ru"}},
    {LumoLanguage::French, "language_fr", {"fr"}},
    {LumoLanguage::Italien, "language_it", {"it"}},
    {LumoLanguage::German, "language_de", {"de"}},
    {LumoLanguage::Spanish, "language_es", {"es"}},
    {LumoLanguage::Portuguese, "language_pt", {"pt"}},
};

LumoLanguage current = LumoLanguage::English;
bool isLoaded = false;

/// The floors below may speak before anybody has asked for her language.
std::string FindText(const std::string& key) {
  LumoLanguageSetting::LoadLanguage();
  return LumoLocalization::Get(key);
}

// Registers the lookup while the program's static values are set up, without a call from
// elsewhere.
const bool hasTexts = Engine::SetTexts(FindText);

}  // namespace

LumoLanguage LumoLanguageSetting::Language() {
  LoadLanguage();
  return current;
}

void LumoLanguageSetting::LoadLanguage() {
  if (isLoaded) return;
  const auto saved = Engine::EnumFrom<LumoLanguage>(QVPreferences::GetValue(saveKey, ""));
  current = saved ? *saved : GetDeviceLanguage();
  LumoLocalization::SetLanguage(GetLanguageName(current));
  // With an empty table this stays false, and the next call decides again and tries to load the
  // texts once more.
  isLoaded = LumoLocalization::IsDictionaryLoaded();
}

// Leaves `isLoaded` as it is: a LoadLanguage that comes later reads the choice saved here.
void LumoLanguageSetting::SetLanguage(LumoLanguage language) {
  QVPreferences::SetValue(saveKey, Engine::NameOf(language));
  QVPreferences::Save();
  current = language;
  LumoLocalization::SetLanguage(GetLanguageName(language));
}

std::string LumoLanguageSetting::GetLanguageName(LumoLanguage language) {
  for (auto& row : rows)
    if (row.language == language) return row.column;
  return "language_en";
}

LumoLanguage LumoLanguageSetting::GetDeviceLanguage() {
  const std::string locale = LumoCommonAndroid::GetCurrentLanguage();
  // Only the beginning has to fit: "de_AT" gives German by "de", "zh_HK" gives Traditional
  // Chinese, and "zh_SG" fits no row and gives English.
  for (auto& row : rows)
    for (auto name : row.locales)
      if (locale.starts_with(name)) return row.language;
  return LumoLanguage::English;
}

}  // namespace RezeZedi::Localization
