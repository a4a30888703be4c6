/*
 * Shows or hides the two game service buttons at start, and opens the leaderboard or the
 * achievements when a click signal carries the matching key.
 */
#include "game/awards/game_center.h"

#include "game/awards/lumo_gc_gpgs_service.h"
#include "shell/buttons/lumo_ui_normal_button.h"

namespace Game {

LUMO_CLASS(GameCenter);

void GameCenter::OnStart() {
  GameView::OnStart();
  for (auto& button : {GameCenterGP, LeaderBoardGP}) button->SetActive(gameServices->IsGcGpgsAllowed());
}

void GameCenter::AddListeners() { uiButtonClickSignal->AddListener(this, &GameCenter::OnUIButtonClick); }
void GameCenter::RemoveListeners() { uiButtonClickSignal->RemoveListener(this, &GameCenter::OnUIButtonClick); }

void GameCenter::OnUIButtonClick(RezeZedi::LumoUINormalButton& button) {
  // The signal is injected rather than owned by this view, so clicks are ignored while its object
  // is inactive in the scene.
  if (!GetObject().IsActiveInScene()) return;
  if (button.FindKey() == "Profile_GameCenter") gameServices->ShowLeaderboard();
  if (button.FindKey() == "Profile_Achievement") gameServices->ShowAchievements();
}

}  // namespace Game
