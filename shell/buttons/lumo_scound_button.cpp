/*
 * Toggles the game's sound and draws the matching sprite, read back from LumoAudio rather than
 * kept here.
 */
#include "shell/buttons/lumo_scound_button.h"

#include "engine/ui/image.h"
#include "shell/audio/lumo_audio.h"

namespace RezeZedi {

LUMO_CLASS(LumoScoundButton);

void LumoScoundButton::OnStart() {
  LumoUINormalButton::OnStart();
  if (!m_IconImage) m_IconImage = Get<Engine::Image>();
  ShowState();
}

// The base isn't called, so neither the click signal nor OnClickEvent is raised.
void LumoScoundButton::OnClick() {
  LumoAudio::SetIsOn(!LumoAudio::IsOn());
  ShowState();
}

void LumoScoundButton::ShowState() {
  m_IconImage->sprite = LumoAudio::IsOn() ? OnSprite : OffSprite;
  // The two sprites may differ in size.
  m_IconImage->SetNativeSize();
}

}  // namespace RezeZedi
