/*
 * Ties a button to the settings by a signal alone: the view dispatches RequestOpenSettingsSignal
 * and never calls the command or the modality manager itself.
 */
#pragma once

#include "framework/sound/sound_manager.h"
#include "framework/views/dialogs/open_setting_command.h"
#include "framework/views/game_view.h"

namespace Quarvel {

/// Opens the settings. Its button calls `OnClick`.
class OpenSettingsButtonView : public MainView {
 public:
  void OnClick();

 private:
  Inject<RequestOpenSettingsSignal> openSettingsSignal;
  Inject<SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(OpenSettingsButtonView, (MainView), (OnClick), (), ())
};

}  // namespace Quarvel
