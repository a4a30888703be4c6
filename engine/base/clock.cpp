#include "engine/base/clock.h"

#include <algorithm>
#include <cmath>
#include <ctime>

namespace Engine {
namespace {

// After a hitch the game goes on where it was instead of jumping ahead.
constexpr Nanoseconds longestFrame = std::chrono::milliseconds(333);

const Clock* current = nullptr;

WallTime MachineNow() { return std::chrono::time_point_cast<Nanoseconds>(std::chrono::system_clock::now()); }

}  // namespace

Clock::Clock() : start(std::chrono::steady_clock::now()) {}

const Clock& Clock::Current() {
  static const Clock own;
  return current ? *current : own;
}

void Clock::SetCurrent(const Clock* clock) { current = clock; }

// Whole microseconds, so that 0.4f is as long as 0.4.
Nanoseconds Clock::Length(double seconds) { return std::chrono::microseconds(std::llround(seconds * 1e6)); }

Nanoseconds Clock::MachineReal() const {
  return std::chrono::duration_cast<Nanoseconds>(std::chrono::steady_clock::now() - start);
}

void Clock::BeginFrame() {
  ++frame;
  realDelta = stepped ? pending : MachineReal() - real;
  pending = Nanoseconds(0);
  real += realDelta;
  auto length = stepped ? realDelta : std::min(realDelta, longestFrame);
  gameDelta = scale == 1 ? length : Nanoseconds(std::llround(static_cast<double>(length.count()) * scale));
  game += gameDelta;
}

void Clock::Step(Nanoseconds length) {
  if (!stepped) {
    // What the machine took since the last frame began is part of no frame, or the first step would be longer.
    apart = MachineReal() - real;
    wallShift += MachineNow().time_since_epoch() - MachineReal();
    stepped = true;
  }
  pending += length;
}

void Clock::StepSeconds(double seconds) { Step(Nanoseconds(static_cast<int64_t>(std::ceil(seconds * 1e9 - 1e-3)))); }

Nanoseconds Clock::RealNow() const { return stepped ? real + apart + pending : MachineReal(); }

void Clock::SetScale(float value) { scale = std::max(0.0f, value); }

WallTime Clock::Now() const { return stepped ? WallTime(RealNow() + wallShift) : MachineNow() + wallShift; }

void Clock::SetNow(WallTime time) { wallShift += time - Now(); }

std::chrono::seconds Clock::ZoneOffset(WallTime at) const {
  if (ownZone) return zoneOffset;
  std::time_t moment = std::chrono::floor<std::chrono::seconds>(at).time_since_epoch().count();
  std::tm local{};
  localtime_r(&moment, &local);
  return std::chrono::seconds(local.tm_gmtoff);
}

void Clock::SetZoneOffset(std::chrono::seconds offset) {
  ownZone = true;
  zoneOffset = offset;
}

}  // namespace Engine
