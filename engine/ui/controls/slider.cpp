/*
 * Turns a press or drag into a number: `Follow` maps the finger's place across the rectangle to
 * the limits, `SetValue` stores the result and tells of it, and `Show` moves handle and filling by
 * their anchors.
 */
#include "engine/ui/controls/slider.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/canvas.h"
#include "engine/ui/canvas_group.h"

namespace Engine {

LUMO_CLASS(Slider);

void Slider::OnEnable() { Show(); }

void Slider::SetValue(float wanted) {
  // Clamped after rounding, so a limit that is not whole wins: 2.5 as the highest rounds to 3 and
  // ends at 2.5 again. The inner `max` keeps the range valid if the limits are swapped.
  wanted = std::clamp(wholeNumbers ? std::round(wanted) : wanted, lowest, std::max(lowest, highest));
  if (wanted == value) return;
  value = wanted;
  Show();
  changed.Raise(value);
}

void Slider::SetLimits(float newLowest, float newHighest) {
  lowest = newLowest;
  highest = newHighest;
  SetValue(value);
  // The value may stay while its share changes, as when 5 of 10 becomes 5 of 20.
  Show();
}

void Slider::Follow(const PointerEvent& event) {
  const auto* canvas = Canvas::Of(GetObject());
  if (!canvas || !interactable || !CanvasGroup::IsInteractable(GetObject())) return;
  const auto& rect = Rect::Ensure(GetObject());
  const float x = GetObject().ToLocal(canvas->ScreenToWorld(event.position)).x - rect.Low().x;
  SetValue(glm::mix(lowest, highest, std::clamp(x / std::max(rect.Width(), 0.001f), 0.0f, 1.0f)));
}

void Slider::Show() {
  const float share = highest > lowest ? (value - lowest) / (highest - lowest) : 0;
  if (handle) handle->SetAnchors({share, handle->AnchorMin().y}, {share, handle->AnchorMax().y});
  if (filled) filled->SetAnchors({0, filled->AnchorMin().y}, {share, filled->AnchorMax().y});
}

}  // namespace Engine
