#include "framework/views/modals/modals_canvas.h"

#include <algorithm>

#include "engine/device/phone_card_view.h"
#include "engine/touch/event_trigger.h"
#include "engine/ui/canvas_group.h"
#include "engine/world/world.h"

namespace Quarvel {

LUMO_CLASS(ModalsCanvas);

void ModalsCanvas::OnCreate() {
  auto* trigger = mask ? mask->Get<Engine::EventTrigger>() : nullptr;
  if (!trigger) return;
  trigger->down.AddListener(this, &ModalsCanvas::OnPress);
  trigger->click.AddListener(this, &ModalsCanvas::OnClick);
}

void ModalsCanvas::OnUpdate() {
  constexpr float seconds = 0.15f;
  const float step = static_cast<float>(GetWorld().clock.RealDelta()) / seconds;
  float& alpha = GetObject().GetOrAdd<Engine::CanvasGroup>().alpha;
  alpha = std::clamp(alpha + (Engine::PhoneCardView::Current() ? -step : step), 0.0f, 1.0f);
}

void ModalsCanvas::ShowMask() {
  if (fadingMask) fadingMask->SetActive(false);
  if (mask) mask->SetActive(true);
}

void ModalsCanvas::HideMask() {
  if (!mask || !mask->IsActive()) return;
  mask->SetActive(false);
  if (fadingMask) fadingMask->SetActive(true);
}

}  // namespace Quarvel
