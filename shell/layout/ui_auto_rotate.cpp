/*
 * Turns a target a little each frame.
 */
#include "shell/layout/ui_auto_rotate.h"

#include "engine/world/world.h"

namespace RezeZedi {

LUMO_CLASS(UIAutoRotate);

void UIAutoRotate::OnUpdate() {
  if (!targetAnimObj || stopEffect) return;
  const glm::vec3 turn = glm::radians(rotateAxis * rotateSpeed * GetWorld().clock.Delta());
  // Multiplied on the right, the turn goes about the target's own axes, as already turned.
  targetAnimObj->SetLocalRotation(targetAnimObj->LocalRotation() * glm::quat(turn));
}

}  // namespace RezeZedi
