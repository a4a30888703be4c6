/*
 * Puts a message up in a copy of the toast's template, sized to its text, which fades in, stays a
 * while, fades out and is then destroyed.
 */
#include "engine/device/phone_toast.h"

#include <algorithm>

#include "engine/content/resources.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas_group.h"
#include "engine/world/world.h"

namespace Engine {

LUMO_CLASS(PhoneToast);

void PhoneToast::Show(const std::string& message) {
  constexpr double come = 0.2, reading = 2.5;
  auto& world = World::Get();
  if (auto* old = world.FindFirst<PhoneToast>()) world.Destroy(old->GetObject());
  const auto original = Resources::Load<Object>("phone/toast");
  if (!original) return;
  auto& object = world.Instantiate(*original);
  world.scenes.KeepAlive(object);
  auto& toast = *object.Get<PhoneToast>();
  toast.words->words = message;
  // Its template says how wide a line may be.
  auto& room = *toast.words->Get<Rect>();
  const float widest = room.Size().x;
  // Measured with lines broken at widest, so a short message makes the room narrower and a long
  // one makes it higher.
  const glm::vec2 needed = glm::ceil(toast.words->PreferredSize(widest));
  room.SetSize({std::min(needed.x, widest), needed.y});
  auto& group = *toast.plate->Get<CanvasGroup>();
  Tweens::Alpha(group, 1, come).From(0.0f).Unscaled();
  // Both fades work on the same group, so this one waits 2.5 seconds, well past the 0.2 of the
  // first.
  Tweens::Alpha(group, 0, come).Delay(reading).Unscaled().OnEnd([&object] { object.GetWorld().Destroy(object); });
}

}  // namespace Engine
