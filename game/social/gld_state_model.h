#pragma once

#include <boost/describe/enum.hpp>

#include <map>
#include <string>
#include <vector>

#include "engine/base/dates.h"
#include "framework/data/state_model.h"
#include "framework/economy/timers/lumo_timer_data.h"

namespace Game::GLD {

enum class GLDTimerID { None = 0, DailyGift = 1 };
BOOST_DESCRIBE_ENUM(GLDTimerID, None, DailyGift)

/// One place in the ranking of likes.
struct GLDLeaderboardRoleRankData {
  std::string RoleId;
  int Likes = 0;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardRoleRankData, (), (RoleId, Likes), (), ())
};

struct GLDLeaderboardStateData {
  std::vector<GLDLeaderboardRoleRankData> RankDatas;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardStateData, (), (RankDatas), (), ())
};

/// All that the simulated social life keeps.
struct GLDStateData : Quarvel::IStateData {
  Engine::DateTime LastActiveTime;
  std::map<GLDTimerID, RezeZedi::LumoTimerData> TimerDic;
  GLDLeaderboardStateData LeaderboardStateData;

  std::string GetStateName() const override { return "gameGLDState"; }
  std::string ToLogString() const override { return GetStateName(); }

  BOOST_DESCRIBE_CLASS(GLDStateData, (Quarvel::IStateData), (LastActiveTime, TimerDic, LeaderboardStateData), (), ())
};

class GLDStateModel : public Quarvel::StateModel<GLDStateData> {
 public:
  static constexpr const char* mainRole = "lumo";

  /// Counts once it was saved.
  GLDStateData& Data() { return *data; }
  bool SaveState() { return Save(); }

 protected:
  bool ValidateInit() override;
  void PerformAfterSync() override { ValidateInit(); }
};

}  // namespace Game::GLD
