/*
 * Draws a setting's label and icons from IsOn, on registering and after each click; the state
 * itself lives with the derived class.
 */
#include "framework/views/dialogs/setting_toggle_button_view.h"

#include "engine/classes/class_info.h"
#include "engine/ui/text.h"
#include "engine/world/object.h"

namespace Quarvel {

LUMO_CLASS(SettingToggleButtonView);

void SettingToggleButtonView::OnRegister() {
  // The first drawing waits for registration, because IsOn may read injected members.
  MainView::OnRegister();
  UpdateLabel();
}

void SettingToggleButtonView::OnClick() {
  Toggle();
  UpdateLabel();
}

void SettingToggleButtonView::UpdateLabel() {
  const bool isOn = IsOn();
  if (label) label->words = Name() + (isOn ? " ON" : " OFF");
  if (onIcon) onIcon->SetActive(isOn);
  if (offIcon) offIcon->SetActive(!isOn);
}

}  // namespace Quarvel
