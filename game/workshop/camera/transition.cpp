/*
 * Plays the two kinds of cover: a fade of the shared mask, and a template put up beside the mask
 * and moved by its animator. PlayIn, PlayOut and End come in this order, but End may cut in early.
 */
#include "game/workshop/camera/transition.h"

#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "shell/load/lumo_load.h"

namespace CameraCutscene {

using Engine::Image;

Routine FadeTransition::PlayIn(Image& mask) {
  // One that broke off has left it half covered.
  mask.colour = glm::vec4(glm::vec3(colour), mask.colour.a);
  mask.GetObject().SetActive(true);
  // Keeps the speed of a full fade: with a duration of 1 and the mask at 0.4, the rest takes 0.3
  // seconds.
  co_yield Tweens::Alpha(mask, 1, (1 - mask.colour.a) * duration / 2);
}

Routine FadeTransition::PlayOut(Image& mask) { co_yield Tweens::Alpha(mask, 0, duration / 2); }

void FadeTransition::End(Image& mask) {
  // A tween left running would go on changing the mask under the next transition.
  Tweens::CancelAll(mask.GetObject());
  mask.GetObject().SetActive(false);
}

Routine AnimatorTransition::PlayIn(Image& mask) {
  cover = RezeZedi::LumoLoad::Instantiate(animator, mask.GetObject().Parent());
  co_yield Play(inState);
}

Routine AnimatorTransition::PlayOut(Image&) { co_yield Play(outState); }

Routine AnimatorTransition::Play(const std::string& state) {
  auto* moves = cover ? cover->GetInChildren<Engine::Animator>() : nullptr;
  // Without an animator or the state there is nothing to wait for, and the transition goes on at
  // once.
  if (!moves || !moves->Play(state)) co_return;
  moves->speed = speed;
  moves->Advance(0);
  // The wait holds a bare pointer, so the routine has to be stopped before End destroys the cover.
  co_yield Engine::Until([moves] { return moves->NormalizedTime() >= 1; });
}

void AnimatorTransition::End(Image&) {
  if (cover) cover->GetWorld().Destroy(*cover);
  cover = nullptr;
}

}  // namespace CameraCutscene
