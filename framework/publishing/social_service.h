#pragma once

#include "framework/net/social/i_social_service.h"

namespace Quarvel {

/// The game service of the phone that the game runs on.
class SocialService : public Engine::Thing, public ISocialService {
 public:
  void Authenticate() override;
  void SignOut() override;
  bool IsAuthenticated() const override;
  std::string SocialId() const override;

  void ReportProgress(const std::string& achievementId, double progress) override;
  /// The phone has no way to do it.
  void ResetAllAchievements() override;
  void SetPlayerScore(const std::string& leaderboardId, int64_t score) override;
  void ShowLeaderboard() override;
  void ShowAchievements() override;

 private:
  // Not for the injector: nobody is signed in unasked.
  void Init() override;
  void Listen();
  /// Else she is told.
  bool IsOnline() const;

  bool isListening = false;

  BOOST_DESCRIBE_CLASS(SocialService, (ISocialService), (), (), ())
};

}  // namespace Quarvel
