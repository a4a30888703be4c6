#include "framework/publishing/buttons/game_service_buttons.h"

#include "engine/base/log.h"
#include "framework/net/network_check.h"
#include "framework/net/social/i_social_service.h"

namespace Quarvel {

LUMO_CLASS(AchievementsButtonView);
LUMO_CLASS(LeaderboardButtonView);

bool GameServiceButtonView::IsSignedIn() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  if (!networkCheck->HasInternetConnection()) networkCheck->ShowNoConnectionPopup();
  else if (socialService->IsAuthenticated()) return true;
  else socialService->Authenticate();
  return false;
}

void AchievementsButtonView::OnClick() {
  Engine::Log::Info("AchievementsButton.OnClick");
  if (IsSignedIn()) showAchievementsSignal->Dispatch();
}

void LeaderboardButtonView::OnClick() {
  Engine::Log::Info("LeaderBoardButton.OnClick");
  if (IsSignedIn()) showLeaderboardSignal->Dispatch();
}

}  // namespace Quarvel
