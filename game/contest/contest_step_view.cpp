#include "game/contest/contest_step_view.h"

#include "game/contest/contest_scene_manager.h"

namespace Game {

LUMO_CLASS(ContestStepView);

void ContestStepView::Begin(ContestSceneManager& contest) {
  owner = contest;
  BeginStep();
}

}  // namespace Game
