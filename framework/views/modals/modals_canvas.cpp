/*
 * Shows and hides the mask behind pop-ups, and passes on taps on it. Hiding swaps it for a second
 * object that fades.
 */
#include "framework/views/modals/modals_canvas.h"

#include "engine/animate/animator.h"
#include "engine/touch/event_trigger.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(ModalsCanvas);

void ModalsCanvas::OnCreate() {
  if (auto* trigger = mask ? mask->Get<Engine::EventTrigger>() : nullptr)
    trigger->click.AddListener(this, &ModalsCanvas::OnClick);
}

void ModalsCanvas::ShowMask() {
  // One that still fades gets dark again from where it is.
  const bool isFading = fadingMask && fadingMask->IsActive();
  // A fade that is at 0.25 leaves 0.75 of the darkness, so the mask's clip starts at 0.75.
  const float dark = isFading ? 1 - fadingMask->Get<Engine::Animator>()->NormalizedTime() : 0;
  if (fadingMask) fadingMask->SetActive(false);
  if (!mask) return;
  mask->SetActive(true);
  if (dark > 0) mask->Get<Engine::Animator>()->Play("popup_mask", dark);
}

void ModalsCanvas::HideMask(bool fades) {
  // A second call must not start the fade again.
  if (!IsMaskShown()) return;
  mask->SetActive(false);
  if (fadingMask) fadingMask->SetActive(fades);
}

}  // namespace Quarvel
