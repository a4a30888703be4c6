#include "framework/views/dialogs/sound_toggle_button_view.h"

namespace Quarvel {

LUMO_CLASS(SoundToggleButtonView);
LUMO_CLASS(MusicToggleButtonView);

void SoundToggleButtonView::OnRegister() {
  MainView::OnRegister();
  UpdateLabel();
}

void SoundToggleButtonView::OnClick() {
  if (soundManager->IsLayerMuted(Layer())) {
    soundManager->UnMuteSoundLayer(Layer());
    soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, Layer(), false);
  } else {
    soundManager->MuteSoundLayer(Layer());
  }
  UpdateLabel();
}

void SoundToggleButtonView::UpdateLabel() {
  const bool isOn = !soundManager->IsLayerMuted(Layer());
  if (label) label->words = Name() + (isOn ? " ON" : " OFF");
  if (onIcon) onIcon->SetActive(isOn);
  if (offIcon) offIcon->SetActive(!isOn);
}

}  // namespace Quarvel
