/*
 * Ties a picture or text to its rectangle, whose `graphic` names the one that is shown; the last
 * to be enabled takes that place.
 */
#include "engine/ui/graphic.h"

#include "engine/base/log.h"
#include "engine/draw/material.h"

namespace Engine {

LUMO_CLASS(Graphic);

void Graphic::OnCreate() { rect = std::static_pointer_cast<Rect>(Rect::Ensure(GetObject()).shared_from_this()); }

void Graphic::OnEnable() {
  if (rect->graphic && rect->graphic != this)
    Log::Warning("[{}] has two pictures or texts; only the last is shown", GetObject().Path());
  rect->graphic = this;
}

void Graphic::OnDisable() {
  // One that has been replaced must not clear its successor's claim.
  if (rect->graphic == this) rect->graphic = nullptr;
}

Rect& Graphic::GetRect() const { return rect ? *rect : Rect::Ensure(GetObject()); }

}  // namespace Engine
