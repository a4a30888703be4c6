/*
 * Gives a component access to its object and world, and hands changes of its state and its
 * routines on to the world.
 */
#include "engine/world/component.h"

#include "engine/world/object.h"
#include "engine/world/world.h"

namespace Engine {

LUMO_CLASS(Component);

Object& Component::GetObject() const {
  if (!object) throw MissingError("a component that belongs to no object was asked for it");
  return *object;
}

World& Component::GetWorld() const { return GetObject().GetWorld(); }

bool Component::IsLive() const { return enabled && !gone && object && object->IsActiveInScene(); }

void Component::SetEnabled(bool value) {
  if (enabled == value) return;
  enabled = value;
  // Otherwise only the flag changes, and LifeCycle reads it through IsLive when the object wakes.
  if (gone || !created || !object->IsActiveInScene()) return;
  object->GetWorld().life.SetLive(*this, value);
}

RoutineHandle Component::StartRoutine(Routine routine) { return GetWorld().routines.Start(this, std::move(routine)); }

void Component::StopRoutines() { GetWorld().routines.StopAll(*this); }

}  // namespace Engine
