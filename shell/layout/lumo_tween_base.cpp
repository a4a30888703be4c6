/*
 * Drives a value from one end to the other and decides what follows. Run places the value on first
 * use, then glides from wherever it stands, and EndRun either starts the next run or calls the end
 * action. Direction, wrap mode and loop count are kept between runs, so a later automatic start
 * uses what the last call left.
 */
#include "shell/layout/lumo_tween_base.h"

namespace RezeZedi {

LUMO_CLASS(LumoTweenBase);
LUMO_CLASS(LumoTweenBetween<float>);
LUMO_CLASS(LumoTweenBetween<glm::vec2>);
LUMO_CLASS(LumoTweenBetween<glm::vec3>);
LUMO_CLASS(LumoTweenBetween<glm::vec4>);

void LumoTweenBase::OnEnable() {
  if (startAutomatically) Run({});
}

void LumoTweenBase::OnStart() {
  if (!m_IsInited) Init(m_StartByReversed);
}

void LumoTweenBase::OnDisable() { tween.Cancel(); }

void LumoTweenBase::Init(bool reversed) {
  tween.Cancel();
  m_StartByReversed = reversed;
  m_IsInited = true;
  Place(reversed);
}

bool LumoTweenBase::TweenOnce(bool reversed, bool reset, Action onEnd) {
  m_StartByReversed = reversed;
  tweenWrapMode = reset ? TweenWrapMode::Once : TweenWrapMode::ClampForever;
  return Run(onEnd);
}

bool LumoTweenBase::TweenLoop(bool reversed, int loopCount, bool pingPong, Action onEnd) {
  m_StartByReversed = reversed;
  m_TweenLoopCount = loopCount;
  tweenWrapMode = pingPong ? TweenWrapMode::PingPong : TweenWrapMode::Loop;
  return Run(onEnd);
}

bool LumoTweenBase::Run(const Action& onEnd) {
  if (!m_IsInited) Init(m_StartByReversed);
  tween.Cancel();
  tween = Move(!m_StartByReversed, tweenTime);
  if (!tween) {
    if (onEnd) onEnd();
    return false;
  }
  tween.Unscaled(ignoreTimeScale).Ease(tweenEaseType).OnEnd([this, onEnd] { EndRun(onEnd); });
  return true;
}

void LumoTweenBase::EndRun(const Action& onEnd) {
  const bool repeats = tweenWrapMode == TweenWrapMode::Loop || tweenWrapMode == TweenWrapMode::PingPong;
  // A count of 3 falls to 2, 1, 0 and gives three runs; -1 is never lowered and goes on.
  if (repeats && m_TweenLoopCount > 0) --m_TweenLoopCount;
  if (repeats && m_TweenLoopCount != 0) {
    if (tweenWrapMode == TweenWrapMode::PingPong) m_StartByReversed = !m_StartByReversed;
    else m_IsInited = false;
    Run(onEnd);
    return;
  }
  if (tweenWrapMode == TweenWrapMode::Once) Place(m_StartByReversed);
  if (onEnd) onEnd();
}

}  // namespace RezeZedi
