#include "game/workshop/camera/cutscene_control.h"

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "shell/load/lumo_load.h"

namespace CameraCutscene {

LUMO_CLASS(CutsceneControl);

using Engine::Object;

RoutineHandle CutsceneControl::PlayTransition(Object* target, const std::string& id, Action covered, Action ended) {
  if (transition) {
    transition.Stop();
    MoveCamera();
    if (auto last = std::exchange(whenEnded, {})) last();
  }
  goal = target;
  isMoving = true;
  whenEnded = std::move(ended);
  static const Transition plain;
  const auto named = std::ranges::find(transitions, id, &Transition::id);
  const Transition& how = named != transitions.end() ? *named
                          : transitions.empty()      ? plain
                                                     : Engine::Random::Shared().Pick(transitions);
  return transition = StartRoutine(Play(how, std::move(covered)));
}

Routine CutsceneControl::Play(const Transition& how, Action covered) {
  if (how.animator.empty()) co_yield Fade(how, std::move(covered));
  else co_yield PlayAnimator(how, std::move(covered));
  if (auto ended = std::exchange(whenEnded, {})) ended();
}

void CutsceneControl::MoveCamera() {
  if (!std::exchange(isMoving, false) || !TargetCamera) return;
  TargetCamera->GetObject().SetParent(goal.Get(), Engine::Keep::Nothing);
}

Routine CutsceneControl::Fade(const Transition& how, Action covered) {
  if (fadeMask) {
    fadeMask->GetObject().SetActive(true);
    fadeMask->colour = glm::vec4(glm::vec3(how.colour), fadeMask->colour.a);
    co_yield Tweens::Alpha(*fadeMask, 1, (1 - fadeMask->colour.a) * how.duration / 2);
  }
  MoveCamera();
  if (covered) covered();
  if (!fadeMask) co_return;
  // What was just made is drawn for the first time behind the cover.
  co_yield Engine::Frames{2};
  co_yield Tweens::Alpha(*fadeMask, 0, how.duration / 2);
  fadeMask->GetObject().SetActive(false);
}

Routine CutsceneControl::PlayAnimator(const Transition& how, Action covered) {
  auto* cover = RezeZedi::LumoLoad::Instantiate(how.animator, fadeMask ? fadeMask->GetObject().Parent() : nullptr);
  auto* animator = cover ? cover->GetInChildren<Engine::Animator>() : nullptr;
  auto hasEnded = [animator] { return animator->NormalizedTime() >= 1; };
  if (animator) {
    animator->Play("in");
    animator->Advance(0);
    co_yield Engine::Until(hasEnded);
  }
  MoveCamera();
  if (covered) covered();
  if (animator) {
    animator->Play("out");
    animator->Advance(0);
    co_yield Engine::Until(hasEnded);
  }
  if (cover) GetWorld().Destroy(*cover);
}

}  // namespace CameraCutscene
