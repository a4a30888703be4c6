#include "engine/base/spare_time.h"

#include <chrono>
#include <optional>

namespace Engine {

namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr auto most = std::chrono::milliseconds(8);

bool isLimited = false;
int refusals = 0;
/// When this frame's first piece began.
std::optional<SteadyClock::time_point> begun;

}  // namespace

void SpareTime::Begin(bool limited) {
  isLimited = limited;
  refusals = 0;
  begun.reset();
}

bool SpareTime::IsLimited() { return isLimited; }

bool SpareTime::IsLeft() {
  if (!isLimited) return true;
  // The first piece is always done, however long the frame has taken already.
  if (!begun) begun = SteadyClock::now();
  if (!IsSpent()) return true;
  Refuse();
  return false;
}

bool SpareTime::IsSpent() { return begun && SteadyClock::now() - *begun >= most; }

void SpareTime::Refuse() { ++refusals; }

int SpareTime::Refusals() { return refusals; }

}  // namespace Engine
