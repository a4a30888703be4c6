#pragma once

#include <functional>

#include "engine/tween/tween.h"
#include "engine/world/object.h"

namespace RezeZedi {

/// After the end of a run: back to the start, again from the start, back and forth, or stay there.
enum class TweenWrapMode { Once, Loop, PingPong, ClampForever };

/// Moves something of its object between two values, `from` and `to`, while it is enabled; or when it is told to, as by
/// `LumoTweenShowOrHide`.
class LumoTweenBase : public Engine::Component {
 public:
  using Action = std::function<void()>;

  void OnEnable() override;
  void OnStart() override;
  void OnDisable() override;

  bool startAutomatically = true;
  float tweenTime = 0.3f;

  /// Puts it where a run begins: at `from`, or at `to` when it is reversed.
  void Init(bool reversed);
  // From where it stands to the other end. With nothing to move the action runs at once, and the answer is false.
  /// There it stays, unless it is to jump back.
  bool TweenOnce(bool reversed, bool reset = false, Action onEnd = {});
  /// So many runs, below 0 without end: back and forth, or each from the start.
  bool TweenLoop(bool reversed, int loopCount, bool pingPong, Action onEnd = {});

 protected:
  /// At `to`, or at `from`.
  virtual void Place(bool atEnd) = 0;
  /// None when there is nothing to move.
  virtual Engine::TweenHandle Move(bool toEnd, double seconds) = 0;

 private:
  bool Run(const Action& onEnd);
  void EndRun(const Action& onEnd);

  bool m_StartByReversed = false, m_IsInited = false;
  bool ignoreTimeScale = true;
  Ease tweenEaseType = Ease::InOutQuad;
  TweenWrapMode tweenWrapMode = TweenWrapMode::PingPong;
  /// Runs still to come, back and forth are two; below 0 without end. Once they are over, each start makes one more.
  int m_TweenLoopCount = -1;

  Engine::TweenHandle tween;

  BOOST_DESCRIBE_CLASS(LumoTweenBase, (Engine::Component), (startAutomatically, tweenTime), (),
                       (m_StartByReversed, ignoreTimeScale, tweenEaseType, tweenWrapMode, m_TweenLoopCount))
};

BOOST_DESCRIBE_ENUM(TweenWrapMode, Once, Loop, PingPong, ClampForever)

/// A tween between two values of a kind. Who derives from it says how the object takes such a value: at once, or
/// gliding.
template <class Value>
class LumoTweenBetween : public LumoTweenBase {
 protected:
  explicit LumoTweenBetween(const Value& from = Value(0), const Value& to = Value(1)) : from(from), to(to) {}

  virtual void Set(const Value& value) = 0;
  virtual Engine::TweenHandle Glide(const Value& value, double seconds) = 0;

 private:
  void Place(bool atEnd) final { Set(atEnd ? to : from); }
  Engine::TweenHandle Move(bool toEnd, double seconds) final { return Glide(toEnd ? to : from, seconds); }

  Value from, to;

  BOOST_DESCRIBE_CLASS(LumoTweenBetween, (LumoTweenBase), (), (), (from, to))
};

}  // namespace RezeZedi
