/*
 * Holds callbacks until a promise settles, then runs those that wait for that outcome and whose
 * owner is still there.
 */
#include "engine/inject/promise.h"

#include "engine/world/world.h"

namespace Engine::Detail {

// The outcome is set first, so a callback added by another one runs at once instead of joining a
// list already taken.
void PromiseState::Settle(Outcome how) {
  outcome = how;
  for (auto& callback : std::exchange(callbacks, {})) Call(callback);
}

void PromiseState::Add(Owner owner, Outcome when, std::function<void()> callback) {
  Callback added{std::move(owner), when, std::move(callback)};
  if (outcome == Outcome::Open) callbacks.push_back(std::move(added));
  else Call(added);
}

void PromiseState::Call(const Callback& callback) const {
  if (callback.when != outcome || !callback.owner.IsThere()) return;
  auto held = callback.owner.Hold();
  World::Guard(callback.owner.Where(), "a promise's callback", callback.call);
}

}  // namespace Engine::Detail
