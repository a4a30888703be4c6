/*
 * Finds a text by its key and the language now set in the player's settings.
 */
#include "framework/data/models/text_config_model.h"

namespace Quarvel {

std::string TextConfigData::ToLogString() const {
  return fmt::format("TextConfigData: Id:{}, Key: {}, Value: {}, Lang:{}", id, key, value, lang);
}

std::string TextConfigModel::GetText(const std::string& key) const {
  const std::string language = settings->Language();
  // The first row that matches both wins, so a later duplicate is never reached.
  for (const auto& text : configs)
    if (text->key == key && text->lang == language) return text->value;
  return {};
}

}  // namespace Quarvel
