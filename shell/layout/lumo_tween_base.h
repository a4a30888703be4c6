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
  void OnDisable() override;

  bool startAutomatically = true;
  float tweenTime = 0.3f;

  /// Puts it where a run begins: at `from`, or at `to` when it is reversed.
  void Init(bool reversed);
  /// From where it stands to the other end, where it stays. With nothing to move the action runs at once.
  void TweenOnce(bool reversed, Action onEnd = {});

 protected:
  virtual void Place(bool atTo) = 0;
  /// To `to`, or to `from`. None when there is nothing to move.
  virtual Engine::TweenHandle MoveTo(bool end, double seconds) = 0;

 private:
  void Run(const Action& onEnd);
  void EndRun(const Action& onEnd);

  bool m_StartByReversed = false, m_IsInited = false;
  bool ignoreTimeScale = true;
  Ease tweenEaseType = Ease::InOutQuad;
  TweenWrapMode tweenWrapMode = TweenWrapMode::PingPong;
  /// Runs in all, back and forth are two; below 0 without end.
  int m_TweenLoopCount = -1;

  int runsLeft = 0;
  Engine::TweenHandle tween;

  BOOST_DESCRIBE_CLASS(LumoTweenBase, (Engine::Component), (startAutomatically, tweenTime), (),
                       (m_StartByReversed, ignoreTimeScale, tweenEaseType, tweenWrapMode, m_TweenLoopCount))
};

BOOST_DESCRIBE_ENUM(TweenWrapMode, Once, Loop, PingPong, ClampForever)

}  // namespace RezeZedi
