/*
 * Looks through the table of texts for cells that still need a translation. CheckTexts only
 * gathers the problems, while the registered content check reads the file and logs them. Cells are
 * compared with the column "language_en"; without that column only empty ones are found.
 */
#include "shell/localization/text_check.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/content/content_check.h"
#include "engine/files/content_files.h"
#include "shell/localization/text_table.h"

namespace RezeZedi::Localization {
namespace {

/// Shorter ones may well be the same in two languages.
bool IsSentence(std::string_view text) { return std::count(text.begin(), text.end(), ' ') >= 2; }

// A file that can't be read is checked as an empty text and so reported as having no texts.
const bool checks = Engine::AddContentCheck("texts/GameLocalization.csv", [](const std::string& file) {
  for (auto& problem : CheckTexts(Engine::ContentFiles::Read(file).value_or(""))) Engine::Log::Error("{}", problem);
});

}  // namespace

std::vector<std::string> CheckTexts(std::string_view csv) {
  const auto table = TextTable::FromCsv(csv);
  std::vector<std::string> problems;
  if (table.IsEmpty()) problems.push_back("there are no texts");
  const int english = table.ColumnOf("language_en");
  for (auto& key : table.Keys())
    for (auto& language : table.Columns()) {
      const int column = table.ColumnOf(language);
      const auto *text = table.Find(key, column), *original = table.Find(key, english);
      // A cell that a short row lacks counts as empty. "Tap to play" has two spaces and is
      // reported when it equals the English; "Play now" has one and is let through.
      if (!text || text->empty()) problems.push_back("text \"" + key + "\" is empty in " + language);
      else if (column != english && original && *text == *original && IsSentence(*text))
        problems.push_back("text \"" + key + "\" is still English in " + language);
    }
  return problems;
}

}  // namespace RezeZedi::Localization
