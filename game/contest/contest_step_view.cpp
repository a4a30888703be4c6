/*
 * Ties a screen to its scene and lets it point with hands at what can be pressed. Begin has to
 * come first, as Contest reads the owner that it sets.
 */
#include "game/contest/contest_step_view.h"

#include "game/contest/contest_scene_manager.h"
#include "game/guides/lm_guide_manager.h"

namespace Game {

LUMO_CLASS(ContestStepView);

void ContestStepView::Begin(ContestSceneManager& contest) {
  owner = contest;
  BeginStep();
}

ContestSceneManager& ContestStepView::Contest() const { return *owner; }

void ContestStepView::ShowHand(double delay, std::function<std::vector<Engine::Object*>()> find) {
  HideHand();
  showingHand = StartRoutine(PlayHand(delay, std::move(find)));
}

void ContestStepView::HideHand() {
  // The routine stops before the hands, or its next round would show them again.
  showingHand.Stop();
  for (auto& hand : hands) hand->Stop();
}

Routine ContestStepView::PlayHand(double delay, std::function<std::vector<Engine::Object*>()> find) {
  co_yield Engine::Seconds(delay);
  while (true) {
    // Asked anew each round, as the targets may have changed. Hands are kept and added to when
    // there are more targets than before.
    const auto found = find();
    while (hands.size() < found.size()) hands.push_back(*LMGuideManager::Create(&GetObject()));
    for (size_t i = 0; i < found.size(); ++i) hands[i]->ShowHandClick(*found[i]);
    co_yield Engine::Seconds(2.5);
    for (auto& hand : hands) hand->HideHandClick();
    co_yield Engine::Seconds(5);
  }
}

}  // namespace Game
