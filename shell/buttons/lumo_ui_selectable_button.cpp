/*
 * Switches a button between its chosen and unchosen look by turning a separate object on and, if
 * configured, hiding the main image. Registration first records the original sprite and alpha,
 * because later switches restore from them.
 */
#include "shell/buttons/lumo_ui_selectable_button.h"

#include "engine/ui/image.h"

namespace RezeZedi {

LUMO_CLASS(LumoUISelectableButton);

void LumoUISelectableButton::OnRegister() {
  LumoUINormalButton::OnRegister();
  if (m_SelectGo && !m_SelectImage) m_SelectImage = m_SelectGo->GetInChildren<Engine::Image>(true);
  if (m_SelectImage) originSelectSprite = m_SelectImage->sprite;
  if (MainImage()) mainAlpha = MainImage()->colour.a;
  // Comes after the captures above: applying a selected state may set the alpha to 0, which would
  // then be recorded as the original.
  SetSelected(m_IsSelected);
}

void LumoUISelectableButton::SetSelected(bool value) {
  m_IsSelected = value;
  if (!m_SelectGo) return;
  m_SelectGo->SetActive(value);
  if (!m_HideMainOnSelected || !MainImage()) return;
  // The button itself has to stay, or nobody could press it any more.
  if (&MainImage()->GetObject() == &GetObject()) MainImage()->colour.a = value ? 0 : mainAlpha;
  else MainImage()->GetObject().SetActive(!value);
}

void LumoUISelectableButton::SwitchSpriteOnPress(bool press) {
  if (!m_IsSelected) LumoUINormalButton::SwitchSpriteOnPress(press);
  else if (m_SelectImage && selectPressSprite) m_SelectImage->sprite = press ? selectPressSprite : originSelectSprite;
}

}  // namespace RezeZedi
