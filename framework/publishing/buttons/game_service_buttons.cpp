/*
 * Puts two buttons behind one shared check and sends a request signal when it passes; showing the
 * page is left to whoever listens.
 */
#include "framework/publishing/buttons/game_service_buttons.h"

#include "engine/base/log.h"
#include "engine/device/device.h"
#include "framework/net/network_check.h"
#include "framework/net/social/i_social_service.h"
#include "framework/sound/sound_mapping.h"

namespace Quarvel {

LUMO_CLASS(AchievementsButtonView);
LUMO_CLASS(LeaderboardButtonView);

// More than a question: it plays the click, and when the player cannot go on it shows a popup or
// starts the sign-in itself. Call it once per tap.
bool GameServiceButtonView::IsSignedIn() {
  soundManager->PlaySound(SoundMapping::Map().GeneralButtonClick, SoundLayer::Main, false);
  if (!networkCheck->HasInternetConnection()) {
    networkCheck->ShowNoConnectionPopup();
    return false;
  }
  if (socialService->IsAuthenticated()) return true;
  socialService->Authenticate();
  // There the player may have to sign in by the phone's own settings.
  if (Engine::Device::Facts().platform == "iPhone") networkCheck->ShowNoSocialServicePopup();
  // The sign-in is not waited for, so this tap ends without a page even if it succeeds.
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
