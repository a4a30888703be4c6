#pragma once

#include "framework/net/social/i_social_service.h"

namespace Quarvel {

/// For a platform without a game service: writes down what it was asked for.
class NullSocialProvider : public ISocialService {
 public:
  void Authenticate() override { Debug("authenticate user called"); }
  void SignOut() override { Debug("sign out"); }
  bool IsAuthenticated() const override { return false; }
  std::string SocialId() const override { return ""; }
  void ReportProgress(const std::string& achievementId, double progress) override;
  void ResetAllAchievements() override { Debug("resetting achievements"); }
  void SetPlayerScore(const std::string& leaderboardId, int64_t score) override;
  void ShowLeaderboard() override { Debug("Leaderboard showing"); }
  void ShowAchievements() override { Debug("Achievements showing"); }

 private:
  // Not for the injector.
  void Init() override { Debug("init called"); }
  static void Debug(const std::string& text);

  BOOST_DESCRIBE_CLASS(NullSocialProvider, (ISocialService), (), (), ())
};

}  // namespace Quarvel
