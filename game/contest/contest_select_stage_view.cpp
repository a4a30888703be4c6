/*
 * Asks the scene for a picture of each card's pose and shows it there.
 */
#include "game/contest/contest_select_stage_view.h"

#include "game/contest/contest_scene_manager.h"

namespace Game {

LUMO_CLASS(ContestSelectStageView);

void ContestSelectStageView::BeginStep() {
  for (auto& card : cards) card->ShowHer(Contest().ShootPose(card->Pose()));
}

}  // namespace Game
