/*
 * Writes the null game service's requests to the debug log and keeps nothing, so a score or
 * progress is gone once its line is written.
 */
#include "framework/net/social/null_social_provider.h"

#include <fmt/format.h>

#include "engine/classes/class_info.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

LUMO_CLASS(ISocialService);
LUMO_CLASS(NullSocialProvider);

void NullSocialProvider::Debug(const std::string& text) { CoreLogger::LogDebug("NullSocialProvider", text); }

// Progress 0.5 for an achievement "a" reads "reporting achievement a: 0.5".
void NullSocialProvider::ReportProgress(const std::string& achievementId, double progress) {
  Debug(fmt::format("reporting achievement {}: {}", achievementId, progress));
}

void NullSocialProvider::SetPlayerScore(const std::string& leaderboardId, int64_t score) {
  Debug(fmt::format("reporting for leaderboard {}: {}", leaderboardId, score));
}

}  // namespace Quarvel
