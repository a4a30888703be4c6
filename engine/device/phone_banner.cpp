/*
 * Puts up a copy of the banner's template in place of the one before, and tells the caller when
 * its close button takes it away.
 */
#include "engine/device/phone_banner.h"

#include "engine/content/resources.h"
#include "engine/device/phone.h"
#include "engine/touch/event_system.h"
#include "engine/ui/controls/button.h"
#include "engine/world/world.h"

namespace Engine {

LUMO_CLASS(PhoneBanner);

void PhoneBanner::Show(std::function<void()> closed) {
  auto& world = World::Get();
  // The one replaced here goes without its own closed being called; only the close button does
  // that.
  if (auto* old = world.FindFirst<PhoneBanner>()) world.Destroy(old->GetObject());
  const auto original = closed ? Resources::Load<Object>("phone/banner") : nullptr;
  if (!original) return;
  auto& object = world.Instantiate(*original);
  world.scenes.KeepAlive(object);
  EventSystem::LetThrough(object);
  auto& banner = *object.Get<PhoneBanner>();
  banner.strip->Get<Rect>()->SetAnchors({0.5f, 0}, {0.5f, Phone::bannerHeight});
  banner.close->Get<Button>()->click.AddListener(&banner, [&object, closed = std::move(closed)] {
    object.GetWorld().Destroy(object);
    closed();
  });
}

}  // namespace Engine
