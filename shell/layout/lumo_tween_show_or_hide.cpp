#include "shell/layout/lumo_tween_show_or_hide.h"

#include "engine/tween/tweens.h"

namespace RezeZedi {

LUMO_CLASS(LumoTweenShowOrHide);

void LumoTweenShowOrHide::Init() {
  if (std::exchange(isInited, true)) return;
  for (auto& tween : Enabled()) {
    tween->startAutomatically = false;
    tween->tweenTime = showTime;
    tween->Init(showedOnStart);
  }
  status = showedOnStart ? Status::Showed : Status::Hided;
}

std::vector<Ref<LumoTweenBase>> LumoTweenShowOrHide::Enabled() const {
  auto all = m_Tweens;
  if (all.empty())
    for (auto* tween : GetObject().GetAll<LumoTweenBase>()) all.emplace_back(tween);
  std::erase_if(all, [](auto& one) { return !one || !one->IsEnabled(); });
  return all;
}

void LumoTweenShowOrHide::OnStart() {
  if (showAutomatically) Show();
}

void LumoTweenShowOrHide::Turn(bool show, Action onEnd) {
  Init();
  const auto target = show ? Status::Showed : Status::Hided;
  if (status == target) {
    if (onEnd) onEnd();
    return;
  }
  Tweens::CancelAll(GetObject());
  status = show ? Status::Appear : Status::Disappear;
  whenDone = std::move(onEnd);
  // One more than there are tweens, so that the last word is ours when none of them has anything to do.
  running = 1;
  for (auto& tween : Enabled()) {
    ++running;
    tween->TweenOnce(!show, false, [this] { EndOne(); });
  }
  EndOne();
}

void LumoTweenShowOrHide::EndOne() {
  if (--running > 0) return;
  status = status == Status::Appear ? Status::Showed : Status::Hided;
  if (IsHided()) {
    // Impatient taps on its way out must not keep it.
    Tweens::CancelAll(GetObject());
    for (auto& tween : Enabled()) tween->Init(false);
  }
  // It may start the next turn.
  if (const auto action = std::exchange(whenDone, {})) action();
}

}  // namespace RezeZedi
