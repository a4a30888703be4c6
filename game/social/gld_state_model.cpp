/*
 * Fills the gaps in a loaded or new state: the daily gift timer and the player's row with its
 * first likes.
 */
#include "game/social/gld_state_model.h"

#include <algorithm>

namespace Game::GLD {
namespace {

constexpr int firstLikes = 1250;

}  // namespace

bool GLDStateModel::ValidateInit() {
  const RezeZedi::LumoTimerData daily(Engine::TimeSpan::Hours(24), "txt_notification_daily_gift");
  // Leaves a timer that is already there untouched, so its waiting time doesn't start over.
  data->TimerDic.try_emplace(GLDTimerID::DailyGift, daily);
  auto& rows = data->LeaderboardStateData.RankDatas;
  if (std::ranges::find(rows, mainRole, &GLDLeaderboardRoleRankData::RoleId) == rows.end())
    rows.push_back({mainRole, firstLikes});
  return true;
}

}  // namespace Game::GLD
