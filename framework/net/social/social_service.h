#pragma once

#include <map>

#include "engine/world/thing.h"
#include "framework/net/social/i_social_service.h"

namespace Quarvel {

/// The game service of the phone that the game runs on.
class SocialService : public Engine::Thing, public ISocialService {
 public:
  void Authenticate() override { SignIn(); }
  void SignOut() override;
  bool IsAuthenticated() const override;
  std::string SocialId() const override;

  void ReportProgress(const std::string& achievementId, double progress) override;
  void ResetAllAchievements() override { achievements.clear(); }
  void SetPlayerScore(const std::string& leaderboardId, int64_t score) override;
  void ShowLeaderboard() override;
  void ShowAchievements() override;

 private:
  // Not for the injector: nobody is signed in unasked.
  void Init() override { SignIn(); }
  void SignIn();

  std::map<std::string, double> achievements;
  std::map<std::string, int64_t> scores;

  BOOST_DESCRIBE_CLASS(SocialService, (ISocialService), (), (), ())
};

}  // namespace Quarvel
