/*
 * Holds the one table of texts and the column that is shown, and answers lookups from the two.
 * SetLanguage, Load and SetDictionary all end in Select, which finds the column, sets the marks
 * for numbers and remembers the language. `column` is an index into the present table, so whoever
 * replaces the table must select again. A lookup before any language is set brings one about from
 * the last one remembered.
 */
#include "shell/localization/lumo_localization.h"

#include <filesystem>

#include "engine/base/log.h"
#include "framework/util/qv_preferences.h"
#include "shell/resources/resource_manager.h"

namespace RezeZedi::Localization {
namespace {

using Quarvel::QVPreferences;

constexpr const char* defaultLanguage = "language_en";
constexpr const char* languageKey = "Language";

TextTable table;
// Below zero while no column is selected, which makes the next lookup try to load.
int column = -1;

std::string ReadText(const std::string& name) {
  if (LumoLocalization::loadFunction) return LumoLocalization::loadFunction(name);
  const auto file = ResourceManagement::ResourceManager::Load<Engine::TextFile>("texts/" + name);
  return file ? file->text : "";
}

/// The table of all languages; without one, the file of this language, else the English one.
void LoadTable(const std::string& wanted) {
  table = TextTable::FromCsv(ReadText("GameLocalization"));
  for (const auto& name : {wanted, std::string(defaultLanguage)})
    if (table.IsEmpty()) table = TextTable::FromLines(ReadText(name), name);
}

void Select(const std::string& name) {
  // Asked for "language_fr", a table with English and Japanese shows English; one with Japanese
  // alone shows Japanese.
  std::string language = table.ColumnOf(name) < 0 ? defaultLanguage : name;
  // Texts from elsewhere may have neither.
  if (table.ColumnOf(language) < 0 && !table.IsEmpty()) language = table.Columns().front();
  column = table.ColumnOf(language);
  // The marks are texts of the table too, so they change with the language; a comma and a point
  // serve where it has none.
  const auto* thousands = table.Find("txt_number_thousands", column);
  const auto* point = table.Find("txt_number_point", column);
  Engine::SetNumberMarks(thousands ? *thousands : ",", point ? *point : ".");
  // Remembers the column really shown, not the one asked for. When there is none, the earlier
  // value stays.
  if (column >= 0) QVPreferences::SetValue(languageKey, language);
}

std::string LastLanguage() { return QVPreferences::GetValue(languageKey, defaultLanguage); }

void NeedLanguage() {
  if (column < 0) LumoLocalization::SetLanguage(LastLanguage());
}

const std::string* Find(const std::string& key) {
  NeedLanguage();
  // A text made for mobile wins: for "txt_hint", the key "txt_hint Mobile" is tried first.
  const auto* mobile = table.Find(key + " Mobile", column);
  return mobile ? mobile : table.Find(key, column);
}

}  // namespace

void LumoLocalization::SetLanguage(const std::string& name) {
  // Without the table each language has a file of its own.
  if (table.IsEmpty() || table.ColumnOf(name) < 0) LoadTable(name);
  Select(name);
}

std::string LumoLocalization::Get(const std::string& key) {
  // An empty cell counts as found and gives an empty text, not the key.
  if (const auto* text = Find(key)) return *text;
  // Other words may stand for themselves.
  if (key.starts_with("txt_") && !table.IsEmpty()) Engine::Log::Error("there is no text {}", key);
  return key;
}

bool LumoLocalization::Exists(const std::string& key) { return Find(key) != nullptr; }

bool LumoLocalization::IsDictionaryLoaded() { return !table.IsEmpty(); }

const std::vector<std::string>& LumoLocalization::KnownLanguages() { return Dictionary().Columns(); }

void LumoLocalization::Load(const Engine::TextFile& file) {
  const auto language = std::filesystem::path(file.name).stem().string();
  // Read into a table of its own first, so that a file without texts leaves the present ones in
  // place.
  auto texts = TextTable::FromLines(file.text, language);
  if (texts.IsEmpty()) return Engine::Log::Error("there are no texts in {}", file.name);
  table = std::move(texts);
  Select(language);
}

const TextTable& LumoLocalization::Dictionary() {
  NeedLanguage();
  return table;
}

void LumoLocalization::SetDictionary(TextTable texts) {
  table = std::move(texts);
  // An empty table leaves no column selected, so the next lookup loads texts again.
  Select(LastLanguage());
}

}  // namespace RezeZedi::Localization
