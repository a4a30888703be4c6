#pragma once

#include <memory>
#include <type_traits>

#include "engine/world/thing.h"

namespace Engine {

class Component;

/// Whoever something is called for later: a listener, a promise's callback, a tween's end. The call is skipped once
/// the owner is gone.
class Owner {
 public:
  /// Nobody: the call is always due.
  Owner(std::nullptr_t = nullptr) {}

  template <class C>
  requires(!std::is_same_v<std::remove_const_t<C>, Owner>) Owner(C* object) {
    if constexpr (std::is_base_of_v<Thing, C>) {
      thing = object;
      if (object) life = object->weak_from_this();
      if constexpr (std::is_convertible_v<C*, const Component*>) component = object;
    } else {
      static_assert(
          requires { object->weak_from_this(); },
          "whoever is called later derives from Engine::Thing, so that its end is noticed");
      if (object) life = object->weak_from_this();
    }
    bound = life.use_count() > 0;
  }

  bool IsThere() const { return !bound || (!life.expired() && !(thing && thing->IsGone())); }
  /// Keeps the owner's memory during a call. A component needs none of it: the world keeps it until the sweep.
  std::shared_ptr<const void> Hold() const { return component || !bound ? nullptr : life.lock(); }
  /// For the log; none when it is no component.
  const Component* Where() const { return component; }
  const void* Life() const { return thing; }

 private:
  std::weak_ptr<const void> life;
  const Thing* thing = nullptr;
  const Component* component = nullptr;
  bool bound = false;
};

}  // namespace Engine
