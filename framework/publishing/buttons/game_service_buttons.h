#pragma once

#include "framework/net/social_signals.h"
#include "framework/sound/sound_manager.h"
#include "framework/views/game_view.h"

namespace Quarvel {

class ISocialService;
class NetworkCheck;

/// Opens a page of the phone's game service, or signs the player in first; she taps again then.
class GameServiceButtonView : public MainView {
 public:
  /// Called by the button.
  virtual void OnClick() = 0;

 protected:
  /// She may see the page now.
  bool IsSignedIn();

 private:
  Inject<NetworkCheck> networkCheck;
  Inject<ISocialService> socialService;
  Inject<SoundManager> soundManager;

  BOOST_DESCRIBE_CLASS(GameServiceButtonView, (MainView), (OnClick), (), ())
};

class AchievementsButtonView : public GameServiceButtonView {
 public:
  void OnClick() override;

 private:
  Inject<RequestShowAchievementsSignal> showAchievementsSignal;

  BOOST_DESCRIBE_CLASS(AchievementsButtonView, (GameServiceButtonView), (), (), ())
};

class LeaderboardButtonView : public GameServiceButtonView {
 public:
  void OnClick() override;

 private:
  Inject<RequestShowLeaderboardSignal> showLeaderboardSignal;

  BOOST_DESCRIBE_CLASS(LeaderboardButtonView, (GameServiceButtonView), (), (), ())
};

}  // namespace Quarvel
