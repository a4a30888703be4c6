#pragma once

#include "engine/inject/signal.h"
#include "engine/world/component.h"

namespace Quarvel::QVPlugins {

/// The phone's game service: an account with scores and awards.
class QVPSocial : public Engine::Component {
 public:
  /// `force` may ask the player; else it only happens when nothing is asked.
  void SignIn(bool force);
  void SignOut();
  bool IsSignedIn() const;

  void SetPlayerScore(int64_t score, const std::string& leaderboardId);
  void ReportProgress(const std::string& achievementId, int progress);
  /// All of them without a name.
  void ShowLeaderboard(const std::string& leaderboardId = "");
  void ShowAchievements();

  HandlerList<bool> SignInEvent;
  HandlerList<> SignOutEvent;
  void OnSocialSignInSuccess() { SignInEvent.Raise(true); }
  void OnSocialSignInFail() { SignInEvent.Raise(false); }
  void OnSocialSignOut() { SignOutEvent.Raise(); }

 private:
  BOOST_DESCRIBE_CLASS(QVPSocial, (Engine::Component), (OnSocialSignInSuccess, OnSocialSignInFail, OnSocialSignOut), (),
                       ())
};

}  // namespace Quarvel::QVPlugins
