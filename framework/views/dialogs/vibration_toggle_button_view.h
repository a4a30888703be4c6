#pragma once

#include "engine/ui/text.h"
#include "framework/economy/settings_state_model.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/game_view.h"

namespace Quarvel {

/// Switches the vibration in the player's settings, and shows whether it is on. Its button calls `OnClick`.
class VibrationToggleButtonView : public MainView {
 public:
  void OnClick();

 protected:
  void OnRegister() override;

 private:
  void UpdateLabel();

  // Each may be left out.
  Ref<Engine::Text> label;
  Ref<Engine::Object> onIcon, offIcon;
  Inject<SoundManager> soundManager;
  Inject<SettingsStateModel> settingsStateModel;

  BOOST_DESCRIBE_CLASS(VibrationToggleButtonView, (MainView), (OnClick), (), (label, onIcon, offIcon))
};

}  // namespace Quarvel
