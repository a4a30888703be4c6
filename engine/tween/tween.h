#pragma once

#include <glm/glm.hpp>

#include <functional>
#include <memory>

#include "engine/base/clock.h"
#include "engine/tween/ease.h"
#include "engine/world/operation.h"
#include "engine/world/ref.h"

namespace Engine {

class Object;

/// What a tween belongs to: an object, a component, a material. Its end ends the tween.
class TweenTarget {
 public:
  /// Nobody's: runs until it ends or is cancelled.
  TweenTarget(std::nullptr_t) {}
  TweenTarget(Thing& thing);
  TweenTarget(Thing* thing);

  bool IsThere() const { return !bound || thing; }
  bool IsOf(const Object& wanted) const { return object == &wanted; }

 private:
  Ref<Thing> thing;
  /// The object itself, or the component's.
  const Object* object = nullptr;
  bool bound = false;
};

/// A value on its way. Numbers, points and colours all travel as four floats.
class Tween : public Operation {
 public:
  using Read = std::function<glm::vec4()>;
  using Write = std::function<void(const glm::vec4& value)>;

  Tween(TweenTarget target, Read read, const glm::vec4& to, double seconds, Write write);

  bool IsDone() const override { return state == State::Done; }
  float Progress() const override { return progress; }

 private:
  friend class Tweens;
  friend class TweenHandle;
  friend class TweenRunner;
  enum class State { Waiting, Running, Done };

  Nanoseconds Now() const;
  /// False when it has ended.
  bool Step();
  void Begin();

  int id = 0;
  State state = State::Waiting;
  TweenTarget target;
  Read read;
  Write write;
  glm::vec4 from{0}, to;
  Nanoseconds begin, length;
  Nanoseconds pausedAt{-1};
  Ease ease = Ease::OutQuad;
  /// How often the way is gone; 0 is without end.
  int legs = 1;
  bool backAndForth = false, unscaled = false, hasFrom = false, nearestAngles = false;
  float progress = 0;
  std::function<void()> onUpdate, onEnd;
};

/// A started tween, as its starter holds it. Settings may follow in the same line; a routine can wait for it.
class TweenHandle : public std::shared_ptr<Tween> {
 public:
  TweenHandle() = default;
  explicit TweenHandle(std::shared_ptr<Tween> tween) : std::shared_ptr<Tween>(std::move(tween)) {}

  TweenHandle& Ease(Engine::Ease ease);
  TweenHandle& Delay(double seconds);
  /// In real time, whatever the game's time scale is.
  TweenHandle& Unscaled(bool value = true);
  /// Begins there, at once, instead of where the target stands.
  TweenHandle& From(float value) { return From(glm::vec4(value)); }
  TweenHandle& From(const glm::vec2& value) { return From(glm::vec4(value, 0, 0)); }
  TweenHandle& From(const glm::vec3& value) { return From(glm::vec4(value, 0)); }
  TweenHandle& From(const glm::vec4& value);
  /// Again from the beginning; 0 is for ever.
  TweenHandle& Loop(int times = 0);
  /// There and back are two legs; 0 is for ever.
  TweenHandle& PingPong(int legs = 0);
  TweenHandle& OnUpdate(std::function<void()> callback);
  /// Not called when the tween is cancelled or its target is gone.
  TweenHandle& OnEnd(std::function<void()> callback);

  /// For `Tweens::Cancel`; never 0.
  int Id() const { return get() ? get()->id : 0; }
  bool IsRunning() const { return get() && !get()->IsDone(); }
  void Pause();
  void Resume();
  /// Stays where it is; its end is not called.
  void Cancel();
};

}  // namespace Engine
