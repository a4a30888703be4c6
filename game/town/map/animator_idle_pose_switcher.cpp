/*
 * Counts the clips that an animator ends and sets its two parameters to choose what follows, a
 * rest or a pose. Everything runs from the clipEnded event, which SetTargetAnimator moves from one
 * animator to the next.
 */
#include "game/town/map/animator_idle_pose_switcher.h"

#include "engine/animate/animator.h"
#include "engine/base/random.h"
#include "engine/classes/class_info.h"
#include "engine/world/object.h"

namespace Game::AnimatorState {

LUMO_CLASS(AnimatorIdlePoseSwitcher);

void AnimatorIdlePoseSwitcher::OnStart() {
  repeatsLeft = Engine::Random::Shared().Int(_idleRepeatCountMin, _idleRepeatCountMax);
  poses = RezeZedi::LumoRandomIdGenerator(_poseStateCount);
  SetTargetAnimator(_targetAnimator ? _targetAnimator.Get() : GetInChildren<Engine::Animator>());
}

void AnimatorIdlePoseSwitcher::SetTargetAnimator(Engine::Animator* animator) {
  // Unhooked first, so that the former animator no longer drives the count.
  if (_targetAnimator) _targetAnimator->clipEnded.RemoveListener(this, &AnimatorIdlePoseSwitcher::OnClipEnded);
  _targetAnimator = animator;
  if (animator) animator->clipEnded.AddListener(this, &AnimatorIdlePoseSwitcher::OnClipEnded);
}

void AnimatorIdlePoseSwitcher::OnClipEnded(const std::string& state) {
  const auto& controller = _targetAnimator->controller;
  const auto* ended = controller ? controller->FindState(state) : nullptr;
  if (!ended) return;
  auto& random = Engine::Random::Shared();
  const bool hasPosed = ended == controller->FindState(_poseStateName);
  if (!hasPosed && ended != controller->FindState(_idleStateName)) return;
  // Drawn anew after a pose, counted down after a rest. With 3 drawn, the rests leave 2, 1 and 0,
  // and the third is followed by a pose.
  repeatsLeft = hasPosed ? random.Int(_idleRepeatCountMin, _idleRepeatCountMax) : repeatsLeft - 1;
  const bool isPose = _poseStateCount > 0 && repeatsLeft <= 0;
  // Without idle styles there is none to draw, so the parameters stay as they are.
  if (!isPose && _idleStateCount <= 0) return;
  _targetAnimator->SetInteger(_styleParamName, isPose ? poses.RandomId() : random.Int(0, _idleStateCount));
  _targetAnimator->SetBool(_poseParamName, isPose);
}

}  // namespace Game::AnimatorState
