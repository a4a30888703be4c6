/*
 * Switches on the lights of the first stars and lets only the newly lit ones grow from nothing.
 */
#include "engine/ui/controls/star_row.h"

#include <algorithm>
#include <utility>

#include "engine/classes/class_info.h"
#include "engine/tween/tweens.h"
#include "engine/world/object.h"

namespace Engine {

LUMO_CLASS(StarRow);

void StarRow::Light(int count) {
  const int before = std::exchange(lit, std::clamp(count, 0, GetObject().ChildCount()));
  for (int i = 0; i < GetObject().ChildCount(); ++i) {
    auto& light = *GetObject().Child(i)->Find("Light");
    light.SetActive(i < lit);
    if (i < before || i >= lit) continue;
    light.SetLocalScale(glm::vec3(0));
    // Going from 1 to 3, the stars at index 1 and 2 get delays of 0 and 0.08.
    Tweens::Scale(light, 1, 0.25).Delay(0.08 * (i - before)).Ease(Ease::OutBack).Unscaled();
  }
}

}  // namespace Engine
