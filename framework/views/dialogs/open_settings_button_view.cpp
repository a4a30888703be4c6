/*
 * Plays the general click on the main layer, then dispatches the signal that asks for the
 * settings.
 */
#include "framework/views/dialogs/open_settings_button_view.h"

#include "framework/sound/sound_mapping.h"

namespace Quarvel {

LUMO_CLASS(OpenSettingsButtonView);

void OpenSettingsButtonView::OnClick() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  openSettingsSignal->Dispatch();
}

}  // namespace Quarvel
