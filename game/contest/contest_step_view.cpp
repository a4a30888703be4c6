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
  showingHand.Stop();
  if (hand) hand->Stop();
}

Routine ContestStepView::PlayHand(double delay, std::function<std::vector<Engine::Object*>()> find) {
  co_yield Engine::Seconds(delay);
  while (true) {
    if (!hand) hand = LMGuideManager::Create(&GetObject());
    for (auto* target : find()) {
      hand->ShowHandClick(*target);
      co_yield Engine::Seconds(2.5);
      hand->HideHandClick();
    }
    co_yield Engine::Seconds(5);
  }
}

}  // namespace Game
