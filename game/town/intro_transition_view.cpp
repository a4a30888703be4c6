/*
 * Plays the animator states "in" and "out", and calls the action that belongs to each once its
 * clip's length has passed. Create stores both actions before any playing, and PlayBoth runs the
 * two states in turn.
 */
#include "game/town/intro_transition_view.h"

#include "shell/load/lumo_load.h"

LUMO_CLASS(IntroTransitionView);

IntroTransitionView* IntroTransitionView::Create(Engine::Object& parent, Action whenIn, Action whenOut) {
  auto* view = RezeZedi::LumoLoad::Instantiate<IntroTransitionView>("transition_intro", &parent);
  if (!view) return nullptr;
  view->InEvent = std::move(whenIn);
  view->OutEvent = std::move(whenOut);
  return view;
}

Routine IntroTransitionView::PlayState(std::string state, Action then) {
  auto* animator = Get<Engine::Animator>();
  animator->Play(state);
  // Play doesn't wait, so the routine does, for as long as the clip lasts.
  co_yield Engine::Seconds(animator->ClipLength(state));
  if (then) then();
}

Routine IntroTransitionView::PlayBoth() {
  co_yield PlayIn();
  co_yield PlayOut();
}
