/*
 * Keeps the player's sound, music, vibration and language choices as one state record, with a
 * model to read and change them. Reads come straight from the record in memory, while changes go
 * into it and are then saved through the base class.
 */
#pragma once

#include "framework/data/data_records.h"
#include "framework/data/models/generic_property_data.h"
#include "framework/data/state_model.h"

namespace Quarvel {

struct SettingsStateData : IStateData {
  bool sound = true, music = true, vibration = true;
  std::string language;
  GenericPropertyList properties;

  // The base model saves the row under this id and looks for it in the ids of a sync signal, so a
  // new name would miss rows already saved.
  std::string GetStateName() const override { return "settingsState"; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(SettingsStateData, (IStateData), (sound, music, vibration, language, properties), (), ())
};

/// The player's settings. Each change is saved at once, and the answer says whether it was.
class SettingsStateModel : public StateModel<SettingsStateData> {
 public:
  bool SoundOn() const { return data->sound; }
  bool MusicOn() const { return data->music; }
  bool VibrationOn() const { return data->vibration; }
  bool ToggleSound();
  bool ToggleMusic();
  bool ToogleVibration();

  std::string Language() const { return data->language; }
  bool SetLanguage(const std::string& language);
};

}  // namespace Quarvel
