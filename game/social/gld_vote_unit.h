#pragma once

#include <optional>

#include "engine/inject/signal.h"
#include "game/social/gld_like_unit.h"

namespace Game::GLD {

class GLDLeaderboardUnit;

/// Chances in percent: `Task` when the player did all that an order asked for, `RV` when she used a special piece.
struct GLDVotePlaceConfigData {
  GLDVotePlace Place = GLDVotePlace::Unknown;
  int TaskRVFactor = 0, TaskNoRVFactor = 0, NoTaskRVFactor = 0, NoTaskNoRVFactor = 0;

  BOOST_DESCRIBE_CLASS(GLDVotePlaceConfigData, (),
                       (Place, TaskRVFactor, TaskNoRVFactor, NoTaskRVFactor, NoTaskNoRVFactor), (), ())
};

struct GLDVoteUnitConfigData {
  std::vector<GLDVotePlaceConfigData> PlaceConfigDatas;

  BOOST_DESCRIBE_CLASS(GLDVoteUnitConfigData, (), (PlaceConfigDatas), (), ())
};

struct GLDVoteResultData {
  GLDVotePlace Place = GLDVotePlace::Unknown;
  int Likes = 0;
};
struct GLDVoteResultGeneratedSignal : Signal<GLDVoteResultData> {};

/// Decides how a contest ends.
class GLDVoteUnit {
 public:
  GLDVoteUnit(GLDStateModel& state, GLDStatisticsUnit& statistics, GLDLikeUnit& likes, GLDLeaderboardUnit& leaderboard,
              GLDVoteResultGeneratedSignal& resultGenerated, GLDVoteUnitConfigData config)
      : state(state),
        statistics(statistics),
        likes(likes),
        leaderboard(leaderboard),
        resultGenerated(resultGenerated),
        config(std::move(config)) {}

  /// Of this contest: decided when it is first asked for, and the same until it is committed.
  const GLDVoteResultData& CurrResultData();
  /// The result counts, and the next contest begins.
  void CommitContestResult();

 private:
  GLDVotePlace GeneratePlace() const;

  GLDStateModel& state;
  GLDStatisticsUnit& statistics;
  GLDLikeUnit& likes;
  GLDLeaderboardUnit& leaderboard;
  GLDVoteResultGeneratedSignal& resultGenerated;
  GLDVoteUnitConfigData config;
  std::optional<GLDVoteResultData> result;
};

}  // namespace Game::GLD
