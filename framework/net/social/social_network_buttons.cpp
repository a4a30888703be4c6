/*
 * Two buttons for a social network, one to sign in and one to invite friends. The login button
 * checks its state when it is registered and again after either sync signal, since both can change
 * the stored account id that it compares.
 */
#include "framework/net/social/social_network_buttons.h"

#include "engine/base/log.h"
#include "engine/ui/controls/button.h"
#include "framework/net/social/i_social_network_service.h"
#include "framework/net/social/social_state_model.h"

namespace Quarvel {

LUMO_CLASS(FacebookLoginButtonView);
LUMO_CLASS(InviteFriendsButtonView);

void FacebookLoginButtonView::OnRegister() {
  MainView::OnRegister();
  RefreshUI();
}

void FacebookLoginButtonView::AddListeners() {
  socialSyncCompletedSignal->AddListener(this, &FacebookLoginButtonView::RefreshUI);
  modelSyncCompletedSignal->AddListener(this, &FacebookLoginButtonView::RefreshUI);
}
void FacebookLoginButtonView::RemoveListeners() {
  socialSyncCompletedSignal->RemoveListener(this, &FacebookLoginButtonView::RefreshUI);
  modelSyncCompletedSignal->RemoveListener(this, &FacebookLoginButtonView::RefreshUI);
}

// Being signed in isn't enough: the id stored for Facebook must equal the network's own. Until the
// link is stored, the button stays as it is.
bool FacebookLoginButtonView::IsLoggedInAndVerified() const {
  return socialNetwork->IsLoggedIn() &&
         socialStateModel->GetNetworkUserId(SocialNetwork::Facebook) == socialNetwork->UserId();
}

void FacebookLoginButtonView::RefreshUI() {
  if (!IsLoggedInAndVerified()) return;
  // Hiding wins when both flags are set; with neither, the button stays usable.
  if (HideAfterLogin) GetObject().SetActive(false);
  else if (DisableAfterLogin) Get<Engine::Button>()->SetInteractable(false);
}

void FacebookLoginButtonView::Login() {
  if (IsLoggedInAndVerified()) return Engine::Log::Info("already logged in");
  // Set before `Login`, so the mark is already there if the login takes her out of the game.
  SocialStateModel::SetWaitingForSocialLogin(true);
  socialNetwork->Login();
}

void InviteFriendsButtonView::OnClick() {
  if (socialNetwork->IsLoggedIn()) return socialNetwork->InviteFriends();
  // This path only starts the login; the method sends no invitation on it.
  Engine::Log::Info("InviteFriendsButtonView - User not authenticated to social network, attempting to log in");
  socialNetwork->Login();
}

}  // namespace Quarvel
