/*
 * A toggle whose state is kept in the settings model: Toggle changes it there and IsOn reads it
 * back, so the label redrawn after a click shows what the model then holds.
 */
#pragma once

#include "framework/data/models/settings_state_model.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/dialogs/setting_toggle_button_view.h"

namespace Quarvel {

/// Switches the vibration on and off.
class VibrationToggleButtonView : public SettingToggleButtonView {
 protected:
  void Toggle() override;
  bool IsOn() const override { return settingsStateModel->VibrationOn(); }
  std::string Name() const override { return "VIBRATE"; }

 private:
  Inject<SoundManager> soundManager;
  Inject<SettingsStateModel> settingsStateModel;

  BOOST_DESCRIBE_CLASS(VibrationToggleButtonView, (SettingToggleButtonView), (), (), ())
};

}  // namespace Quarvel
