/*
 * Enters the group into its object's Rect while it is enabled, where a walk up the parents finds
 * it.
 */
#include "engine/ui/canvas_group.h"

namespace Engine {

LUMO_CLASS(CanvasGroup);

void CanvasGroup::OnEnable() { Rect::Ensure(GetObject()).group = this; }

void CanvasGroup::OnDisable() {
  auto* rect = Rect::Of(GetObject());
  // Another group may have taken the place since.
  if (rect && rect->group == this) rect->group = nullptr;
}

bool CanvasGroup::IsInteractable(const Object& object) {
  for (auto* at = &object; at; at = at->Parent()) {
    const auto* rect = Rect::Of(*at);
    if (rect && rect->group && !rect->group->interactable) return false;
  }
  return true;
}

}  // namespace Engine
