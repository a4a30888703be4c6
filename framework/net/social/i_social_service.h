#pragma once

#include <boost/describe/class.hpp>

#include <cstdint>
#include <string>

#include "engine/inject/signal.h"

namespace Quarvel {

/// The platform's game service: an account, achievements and leaderboards.
class ISocialService {
 public:
  virtual ~ISocialService() = default;
  /// Signs in if that needs no question; the other asks.
  virtual void Init() = 0;
  virtual void Authenticate() = 0;
  virtual void SignOut() = 0;
  virtual bool IsAuthenticated() const = 0;
  virtual std::string SocialId() const = 0;

  virtual void ReportProgress(const std::string& achievementId, double progress) = 0;
  virtual void ResetAllAchievements() = 0;
  virtual void SetPlayerScore(const std::string& leaderboardId, int64_t score) = 0;
  virtual void ShowLeaderboard() = 0;
  virtual void ShowAchievements() = 0;

  /// Did it work?
  HandlerList<bool> onAuthenticateEvent;
  HandlerList<> onSignOutEvent;

  BOOST_DESCRIBE_CLASS(ISocialService, (), (), (), ())
};

}  // namespace Quarvel
