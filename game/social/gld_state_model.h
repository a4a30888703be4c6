#pragma once

#include <boost/describe/enum.hpp>

#include <map>
#include <string>
#include <vector>

#include "framework/data/state_model.h"
#include "framework/economy/timers/lumo_timer_data.h"

namespace Game::GLD {

/// Those of the contest aren't started yet.
enum class GLDTimerID { None, DailyGift, ContestStageNormal, ContestStageVIP, ContestStageVIPResult };
BOOST_DESCRIBE_ENUM(GLDTimerID, None, DailyGift, ContestStageNormal, ContestStageVIP, ContestStageVIPResult)

enum class GLDStatisticsCountType { None = 0, WinContest = 1, CompleteDIY = 2, FinishContest = 3 };
BOOST_DESCRIBE_ENUM(GLDStatisticsCountType, None, WinContest, CompleteDIY, FinishContest)

enum class GLDStatisticsValueType { None = 0 };
BOOST_DESCRIBE_ENUM(GLDStatisticsValueType, None)

/// Bits.
enum class GLDStatisticsFlagType {
  None = 0,
  DressUp = 1,
  MakeUp = 2,
  Hair = 4,
  UseRV = 16,
  CompleteRequest = 32,
  AllStyling = 7,
  AllVoteCondition = 48,
};
BOOST_DESCRIBE_ENUM(GLDStatisticsFlagType, None, DressUp, MakeUp, Hair, UseRV, CompleteRequest, AllStyling,
                    AllVoteCondition)
constexpr GLDStatisticsFlagType operator|(GLDStatisticsFlagType one, GLDStatisticsFlagType other) {
  return static_cast<GLDStatisticsFlagType>(static_cast<int>(one) | static_cast<int>(other));
}
constexpr GLDStatisticsFlagType operator&(GLDStatisticsFlagType one, GLDStatisticsFlagType other) {
  return static_cast<GLDStatisticsFlagType>(static_cast<int>(one) & static_cast<int>(other));
}
constexpr GLDStatisticsFlagType operator~(GLDStatisticsFlagType flags) {
  return static_cast<GLDStatisticsFlagType>(~static_cast<int>(flags));
}

struct GLDStatisticsCountData {
  GLDStatisticsCountType CountType = GLDStatisticsCountType::None;
  int Count = 0;

  BOOST_DESCRIBE_CLASS(GLDStatisticsCountData, (), (CountType, Count), (), ())
};

struct GLDStatisticsStateData {
  std::vector<GLDStatisticsCountData> CountDatas;
  GLDStatisticsFlagType FlagTypes = GLDStatisticsFlagType::None;
  /// By the names of their types; kept as they came.
  std::map<std::string, int> ValueTypes;

  BOOST_DESCRIBE_CLASS(GLDStatisticsStateData, (), (CountDatas, FlagTypes, ValueTypes), (), ())
};

/// One place in the ranking of likes.
struct GLDLeaderboardRoleRankData {
  std::string RoleId;
  int Likes = 0;
  /// From 1; and what it was before the player's last move.
  int Ranking = 0, LastRanking = 0;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardRoleRankData, (), (RoleId, Likes, Ranking, LastRanking), (), ())
};

struct GLDLeaderboardStateData {
  std::string MainRoleNickName;
  /// In the order of their places.
  std::vector<GLDLeaderboardRoleRankData> RankDatas;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardStateData, (), (MainRoleNickName, RankDatas), (), ())
};

/// All that the simulated social life keeps.
struct GLDStateData : Quarvel::IStateData {
  int RecordVersion = 0;
  /// The units that were set up, by class.
  std::map<std::string, bool> UnitInitDic;
  /// When the player left last, and when she came to the first place; the beginning of time when she never did.
  Engine::UtcTime LastActiveTime, LeaderboardFirstTime;
  std::map<GLDTimerID, RezeZedi::LumoTimerData> TimerDic;
  /// Kept as it came; nothing is counted here yet.
  std::map<std::string, int> miniGameFinishCountDic;
  GLDStatisticsStateData StatisticsStateData;
  GLDLeaderboardStateData LeaderboardStateData;

  std::string GetStateName() const override { return "gameGLDState"; }
  std::string ToLogString() const override { return GetStateName(); }

  BOOST_DESCRIBE_CLASS(GLDStateData, (Quarvel::IStateData),
                       (RecordVersion, UnitInitDic, LastActiveTime, LeaderboardFirstTime, TimerDic,
                        miniGameFinishCountDic, StatisticsStateData, LeaderboardStateData),
                       (), ())
};

class GLDStateModel : public Quarvel::StateModel<GLDStateData> {
 public:
  /// Counts once it was saved.
  GLDStateData& Data() { return *data; }
  bool SaveState() { return Save(); }
  /// For what happens by itself: who only looked in has changed nothing.
  bool KeepState() { return Keep(); }

 protected:
  bool ValidateInit() override {
    constexpr int VERSION = 1;
    return std::exchange(data->RecordVersion, VERSION) == VERSION || Save();
  }
};

}  // namespace Game::GLD
