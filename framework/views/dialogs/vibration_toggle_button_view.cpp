#include "framework/views/dialogs/vibration_toggle_button_view.h"

namespace Quarvel {

LUMO_CLASS(VibrationToggleButtonView);

void VibrationToggleButtonView::OnRegister() {
  MainView::OnRegister();
  UpdateLabel();
}

void VibrationToggleButtonView::OnClick() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  settingsStateModel->ToogleVibration();
  UpdateLabel();
}

void VibrationToggleButtonView::UpdateLabel() {
  const bool isOn = settingsStateModel->VibrationOn();
  if (label) label->words = isOn ? "VIBRATE ON" : "VIBRATE OFF";
  if (onIcon) onIcon->SetActive(isOn);
  if (offIcon) offIcon->SetActive(!isOn);
}

}  // namespace Quarvel
