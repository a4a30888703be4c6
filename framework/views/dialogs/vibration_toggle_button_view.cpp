/*
 * Plays the click on the main layer whichever way the switch goes, then flips the setting in the
 * model.
 */
#include "framework/views/dialogs/vibration_toggle_button_view.h"

#include "framework/sound/sound_mapping.h"

namespace Quarvel {

LUMO_CLASS(VibrationToggleButtonView);

void VibrationToggleButtonView::Toggle() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  settingsStateModel->ToogleVibration();
}

}  // namespace Quarvel
