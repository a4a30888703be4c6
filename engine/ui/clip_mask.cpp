/*
 * Hangs the mask on its object's Rect while enabled, and clears only its own entry.
 */
#include "engine/ui/clip_mask.h"

namespace Engine {

LUMO_CLASS(ClipMask);

void ClipMask::OnEnable() { Rect::Ensure(GetObject()).mask = this; }

void ClipMask::OnDisable() {
  auto* rect = Rect::Of(GetObject());
  if (rect && rect->mask == this) rect->mask = nullptr;
}

}  // namespace Engine
