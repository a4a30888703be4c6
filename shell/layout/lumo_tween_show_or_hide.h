#pragma once

#include <vector>

#include "shell/layout/lumo_tween_base.h"

namespace RezeZedi {

/// Shows its object by the tweens that sit beside it, and hides it by the same, backwards.
class LumoTweenShowOrHide : public Engine::Component {
 public:
  using Action = LumoTweenBase::Action;

  void OnCreate() override { Init(); }
  void OnStart() override;

  // When it turns round on the way, the action of the way out is dropped.
  void Show(Action onEnd = {}) { Turn(true, std::move(onEnd)); }
  void Hide(Action onEnd = {}) { Turn(false, std::move(onEnd)); }
  bool IsShowed() const { return status == Status::Showed; }
  bool IsHided() const { return status == Status::Hided; }

  float showTime = 0.3f;

 private:
  enum class Status { Hided, Appear, Showed, Disappear };

  void Init();
  std::vector<Ref<LumoTweenBase>> Enabled() const;
  void Turn(bool show, Action onEnd);
  void EndOne();

  /// It stands there from the beginning.
  bool showedOnStart = false;
  /// It appears by itself.
  bool showAutomatically = false;
  /// Left out, all that sit on the object.
  std::vector<Ref<LumoTweenBase>> m_Tweens;

  Status status = Status::Hided;
  bool isInited = false;
  int running = 0;
  Action whenDone;

  BOOST_DESCRIBE_CLASS(LumoTweenShowOrHide, (Engine::Component), (showTime), (),
                       (showedOnStart, showAutomatically, m_Tweens))
};

}  // namespace RezeZedi
