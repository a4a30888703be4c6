/*
 * Flips or replaces one field of the settings record in memory, then hands over to the base
 * model's Save and returns its answer.
 */
#include "framework/data/models/settings_state_model.h"

#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string SettingsStateData::ToLogString() const {
  return fmt::format("SettingsStateData: sound:{}, music:{}, vibration:{}, language:{}\n  properties:{}", sound, music,
                     vibration, language, ArrayString(properties));
}

bool SettingsStateModel::ToggleSound() {
  data->sound = !data->sound;
  // Save turns the whole record into JSON, so the flip has to come before it.
  return Save();
}

bool SettingsStateModel::ToggleMusic() {
  data->music = !data->music;
  return Save();
}

bool SettingsStateModel::ToogleVibration() {
  data->vibration = !data->vibration;
  return Save();
}

bool SettingsStateModel::SetLanguage(const std::string& language) {
  data->language = language;
  return Save();
}

}  // namespace Quarvel
