#pragma once

#include "engine/animate/animator_controller.h"
#include "engine/world/component.h"
#include "engine/world/ref.h"
#include "shell/toolkit/values/lumo_random_id_generator.h"

namespace Engine {
class Animator;
}

namespace Game::AnimatorState {

/// Lets somebody rest a few times between two poses, on an animator that chooses its clips by two numbers: which of
/// them, and whether it is a pose.
class AnimatorIdlePoseSwitcher : public Engine::Component {
 public:
  void OnStart() override;

  Engine::Animator* TargetAnimator() const { return _targetAnimator.Get(); }
  /// For somebody who comes later. Whoever rested and posed until now is left as she is.
  void SetTargetAnimator(Engine::Animator* animator);
  void CleanAnimator() { SetTargetAnimator(nullptr); }

 private:
  void OnClipEnded(const std::string& state);

  /// The first one below when there is none.
  Ref<Engine::Animator> _targetAnimator;
  std::string _styleParamName = "style", _poseParamName = "pose";
  std::string _idleStateName = "Base Layer.idle", _poseStateName = "Base Layer.pose";
  int _idleStateCount = 3, _poseStateCount = 3;
  /// Rests between two poses; the upper end never comes.
  int _idleRepeatCountMin = 2, _idleRepeatCountMax = 5;

  int repeatsLeft = 0;
  RezeZedi::LumoRandomIdGenerator poses{0};

  BOOST_DESCRIBE_CLASS(AnimatorIdlePoseSwitcher, (Engine::Component), (), (),
                       (_targetAnimator, _styleParamName, _poseParamName, _idleStateName, _poseStateName,
                        _idleStateCount, _poseStateCount, _idleRepeatCountMin, _idleRepeatCountMax))
};

}  // namespace Game::AnimatorState
