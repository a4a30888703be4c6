/*
 * Carries a value from its beginning to its end as a clock goes on. A tween waits for its begin
 * time, takes its start value in the first step after that and writes a new value in each further
 * step until its legs are done. Progress is worked out from the time since `begin`, so a delay, a
 * pause or a change of clock only shifts that moment.
 */
#include "engine/tween/tween.h"

#include <algorithm>
#include <cmath>

#include "engine/world/world.h"

namespace Engine {

TweenTarget::TweenTarget(Thing& thing) : thing(thing), bound(true) {
  if (auto* component = dynamic_cast<Component*>(&thing)) object = &component->GetObject();
  else object = dynamic_cast<Object*>(&thing);
}

TweenTarget::TweenTarget(Thing* thing)
    : TweenTarget(thing ? *thing : throw MissingError("there is nothing to tween")) {}

Tween::Tween(TweenTarget target, Read read, const glm::vec4& to, double seconds, Write write)
    : target(std::move(target)),
      read(std::move(read)),
      write(std::move(write)),
      to(to),
      begin(World::Get().clock.Game()),
      length(std::max(Clock::Length(seconds), Nanoseconds(0))) {}

Nanoseconds Tween::Now() const {
  auto& clock = World::Get().clock;
  return unscaled ? clock.FrameReal() : clock.Game();
}

void Tween::Begin() {
  state = State::Running;
  if (!hasFrom) from = read();
  // From 350 to 10 the remainder is 20, so the goal becomes 370 and the turn goes 20 forward, not
  // 340 back.
  if (nearestAngles)
    for (int i = 0; i < 3; ++i) to[i] = from[i] + std::remainder(to[i] - from[i], 360.0f);
}

bool Tween::Step() {
  if (state == State::Done || !target.IsThere()) return false;
  const auto passed = Now() - begin;
  // Paused or still delayed: it stays alive, but nothing is read or written.
  if (pausedAt.count() >= 0 || passed < Nanoseconds(0)) return true;
  if (state == State::Waiting) Begin();

  const auto leg = length.count() > 0 ? passed / length : legs;
  const bool atEnd = length.count() == 0 || (legs > 0 && leg >= legs);
  // With two legs there and back the last is leg 1, an odd one, so the value ends where it began.
  const auto lastLeg = atEnd ? std::max(legs, 1) - 1 : leg;
  progress = atEnd ? 1.0f : static_cast<float>(Clock::Seconds(passed % length) / Clock::Seconds(length));
  const bool back = backAndForth && lastLeg % 2 == 1;
  const float share = Curve(ease, back ? 1 - progress : progress);
  write(from + (to - from) * share);
  // Writing may have cancelled the tween, so the state is looked at again.
  if (onUpdate && state == State::Running) onUpdate();
  return !atEnd;
}

TweenHandle& TweenHandle::Ease(Engine::Ease ease) {
  get()->ease = ease;
  return *this;
}

TweenHandle& TweenHandle::Delay(double seconds) {
  get()->begin += Clock::Length(seconds);
  return *this;
}

TweenHandle& TweenHandle::Unscaled(bool value) {
  // The two clocks differ; shifting `begin` by the difference keeps the time that has passed.
  const auto before = get()->Now();
  get()->unscaled = value;
  get()->begin += get()->Now() - before;
  return *this;
}

TweenHandle& TweenHandle::From(const glm::vec4& value) {
  // A turn counts from how the target stands.
  get()->read();
  get()->from = value;
  get()->hasFrom = true;
  // The next step may come after the next picture.
  get()->write(value);
  return *this;
}

TweenHandle& TweenHandle::Loop(int times) {
  get()->legs = times;
  return *this;
}

TweenHandle& TweenHandle::PingPong(int legs) {
  get()->backAndForth = true;
  return Loop(legs);
}

TweenHandle& TweenHandle::OnUpdate(std::function<void()> callback) {
  get()->onUpdate = std::move(callback);
  return *this;
}

TweenHandle& TweenHandle::OnEnd(std::function<void()> callback) {
  get()->onEnd = std::move(callback);
  return *this;
}

void TweenHandle::Pause() {
  // A negative `pausedAt` means not paused, so a second pause keeps the first moment.
  if (IsRunning() && get()->pausedAt.count() < 0) get()->pausedAt = get()->Now();
}

void TweenHandle::Resume() {
  if (!IsRunning() || get()->pausedAt.count() < 0) return;
  get()->begin += get()->Now() - get()->pausedAt;
  get()->pausedAt = Nanoseconds(-1);
}

void TweenHandle::Cancel() {
  if (get()) get()->state = Tween::State::Done;
}

}  // namespace Engine
