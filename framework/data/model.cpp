/*
 * Gives models their log name, taken from the object's dynamic type, and small helpers for looking
 * up names and writing logs.
 */
#include "framework/data/model.h"

#include <algorithm>

#include "engine/base/log.h"
#include "framework/data/i_game_db.h"
#include "framework/util/class_name.h"

namespace Quarvel {

std::string Model::ClassName() const { return ClassNameOf(typeid(*this)); }

bool Model::Contains(const std::vector<std::string>& names, const std::string& name) {
  return std::ranges::find(names, name) != names.end();
}

void Model::Report(const std::string& text) { Engine::Log::Info("{}", text); }

void Model::ReportTexts(std::string head, const std::vector<std::string>& texts, size_t most) {
  for (size_t at = 0; at < std::min(texts.size(), most); ++at) head += "\n" + texts[at];
  // Of 5 texts with `most` 3, three are listed and a last line says 3 out of 5; exactly 3 texts
  // get no such line.
  if (texts.size() > most)
    head += fmt::format("\n.... (Reached maximum items to display. Displayed {} items out of {})", most, texts.size());
  Report(head);
}

}  // namespace Quarvel
