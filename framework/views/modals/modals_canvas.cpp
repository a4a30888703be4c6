#include "framework/views/modals/modals_canvas.h"

#include "engine/touch/event_trigger.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(ModalsCanvas);

void ModalsCanvas::OnCreate() {
  auto* trigger = mask ? mask->Get<Engine::EventTrigger>() : nullptr;
  if (!trigger) return;
  trigger->down.AddListener(this, &ModalsCanvas::OnPress);
  trigger->click.AddListener(this, &ModalsCanvas::OnClick);
}

void ModalsCanvas::ShowMask() {
  if (fadingMask) fadingMask->SetActive(false);
  if (mask) mask->SetActive(true);
}

void ModalsCanvas::HideMask(bool fades) {
  if (!IsMaskShown()) return;
  mask->SetActive(false);
  if (fadingMask) fadingMask->SetActive(fades);
}

}  // namespace Quarvel
