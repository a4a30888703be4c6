/*
 * Coroutines that yield until their wait is over and then call the action, which may be empty.
 */
#include "shell/toolkit/lumo_wait.h"

#include "engine/world/world.h"

namespace RezeZedi {

Routine LumoWait::WaitForTime(double seconds, Action action) {
  co_yield Engine::Seconds(seconds);
  if (action) action();
}

Routine LumoWait::WaitForRealTime(double seconds, Action action) {
  const auto& clock = Engine::World::Get().clock;
  // The end is fixed beforehand, so uneven frames don't add up.
  const double end = clock.RealNowSeconds() + seconds;
  while (clock.RealNowSeconds() < end) co_yield Engine::NextFrame();
  if (action) action();
}

Routine LumoWait::WaitForFrame(int frames, Action action) {
  while (frames-- > 0) co_yield Engine::EndOfFrame();
  if (action) action();
}

// The condition is asked before the first yield; if it is false already, the action follows
// without a wait.
Routine LumoWait::WaitForFunc(std::function<bool()> goesOn, Action action) {
  while (goesOn()) co_yield Engine::EndOfFrame();
  if (action) action();
}

Routine LumoWait::WaitForYield(Routine routine, Action action) {
  co_yield std::move(routine);
  if (action) action();
}

}  // namespace RezeZedi
