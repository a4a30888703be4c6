#pragma once

#include "framework/net/social_signals.h"
#include "framework/net/sync_flow_signals.h"
#include "framework/views/game_view.h"

namespace Quarvel {

class ISocialNetworkService;
class SocialStateModel;

/// Signs the player in to the social network. Its button calls `Login`; once she is known there it goes, or rests.
class FacebookLoginButtonView : public MainView {
 public:
  void Login();

 protected:
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  /// Signed in, and linked to the player on the game's server.
  bool IsLoggedInAndVerified() const;
  void RefreshUI();

  bool HideAfterLogin = false, DisableAfterLogin = false;

  Inject<ISocialNetworkService> socialNetwork;
  Inject<SocialStateModel> socialStateModel;
  Inject<SocialSyncCompletedSignal> socialSyncCompletedSignal;
  // Her account may have made this device another player's.
  Inject<ModelSyncCompletedSignal> modelSyncCompletedSignal;

  BOOST_DESCRIBE_CLASS(FacebookLoginButtonView, (MainView), (Login), (), (HideAfterLogin, DisableAfterLogin))
};

/// Lets the player invite friends from the social network, or signs her in first. Its button calls `OnClick`.
class InviteFriendsButtonView : public MainView {
 public:
  void OnClick();

 private:
  Inject<ISocialNetworkService> socialNetwork;

  BOOST_DESCRIBE_CLASS(InviteFriendsButtonView, (MainView), (OnClick), (), ())
};

}  // namespace Quarvel
