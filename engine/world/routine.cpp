/*
 * Resumes a coroutine up to its next yield, clearing the old wait and rethrowing what its body
 * threw.
 */
#include "engine/world/routine.h"

namespace Engine {

bool Routine::Step() {
  if (HasEnded()) return false;
  auto& promise = handle.promise();
  promise.wait = {};
  promise.inner.reset();
  handle.resume();
  if (promise.error) std::rethrow_exception(std::exchange(promise.error, nullptr));
  return !handle.done();
}

}  // namespace Engine
