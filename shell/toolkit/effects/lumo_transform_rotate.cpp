/*
 * Two components that turn their object a little each frame, by speed times the frame's duration,
 * so the pace doesn't depend on the frame rate.
 */
#include "shell/toolkit/effects/lumo_transform_rotate.h"

#include "engine/world/world.h"

using RezeZedi::LumoTransformRotate;

LUMO_CLASS(LumoTransformRotate);
LUMO_CLASS(LMRotate);

namespace {

/// This frame's part of a turn; the axis is x, y or z.
glm::quat TurnOf(const Engine::Component& component, float speed, int axis) {
  glm::vec3 direction(0);
  direction[axis] = 1;
  return glm::angleAxis(glm::radians(speed * component.GetWorld().clock.Delta()), direction);
}

}  // namespace

void LumoTransformRotate::OnUpdate() {
  if (axis == AroundAxis::Non) return;
  auto& object = GetObject();
  // Non is 0 and has returned above, so subtracting 1 makes X, Y and Z the vector indices 0, 1 and
  // 2.
  const glm::quat turn = TurnOf(*this, speed, static_cast<int>(axis) - 1);
  // Multiplying the turn on the right applies it about the object's own axes, on the left about
  // the world's.
  if (relativeTo == Space::Self) object.SetLocalRotation(object.LocalRotation() * turn);
  else object.SetRotation(turn * object.Rotation());
}

void LMRotate::OnUpdate() {
  // All three flags together suppress x and y, which leaves z. Two flags give two turns in a row,
  // the second about an axis that the first has already moved.
  const bool isZAlone = m_Rotate_X && m_Rotate_Y && m_Rotate_Z;
  const bool turns[] = {m_Rotate_X && !isZAlone, m_Rotate_Y && !isZAlone, m_Rotate_Z};
  auto& object = GetObject();
  for (int axis = 0; axis < 3; ++axis)
    if (turns[axis]) object.SetLocalRotation(object.LocalRotation() * TurnOf(*this, speed, axis));
}
