/*
 * Mutes or unmutes the view's layer. The click is heard just when switching on, and after
 * unmuting, since it plays on that same layer.
 */
#include "framework/views/dialogs/sound_toggle_button_view.h"

#include "framework/sound/sound_mapping.h"

namespace Quarvel {

LUMO_CLASS(SoundToggleButtonView);
LUMO_CLASS(MusicToggleButtonView);

void SoundToggleButtonView::Toggle() {
  if (IsOn()) return soundManager->MuteSoundLayer(Layer());
  soundManager->UnMuteSoundLayer(Layer());
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, Layer(), false);
}

}  // namespace Quarvel
