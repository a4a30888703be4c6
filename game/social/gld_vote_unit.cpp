/*
 * Draws the place and the likes of a contest once, holds them, and later books them into the
 * statistics and the leaderboard. The flags gathered while styling choose the chances, so they are
 * cleared only on commit.
 */
#include "game/social/gld_vote_unit.h"

#include "engine/base/random.h"
#include "game/social/gld_leaderboard_unit.h"

namespace Game::GLD {

const GLDVoteResultData& GLDVoteUnit::CurrResultData() {
  if (!result) {
    const auto place = GeneratePlace();
    result = {place, likes.GenerateContestLikes(place)};
    resultGenerated.Dispatch(*result);
  }
  return *result;
}

GLDVotePlace GLDVoteUnit::GeneratePlace() const {
  using enum GLDStatisticsFlagType;
  // Nobody wins her first one.
  if (statistics.GetCount(GLDStatisticsCountType::FinishContest) == 0) return GLDVotePlace::Second;
  const bool usedRV = statistics.IsFlagCompleted(UseRV);
  const auto chance =
      statistics.IsFlagCompleted(CompleteRequest)
          ? (usedRV ? &GLDVotePlaceConfigData::TaskRVFactor : &GLDVotePlaceConfigData::TaskNoRVFactor)
          : (usedRV ? &GLDVotePlaceConfigData::NoTaskRVFactor : &GLDVotePlaceConfigData::NoTaskNoRVFactor);
  // With chances of 50 and 30, a draw of 60 misses the first row, shrinks to 10 and takes the
  // second. A draw beyond all rows ends as Third.
  int drawn = Engine::Random::Shared().Int(0, 100);
  for (auto& row : config.PlaceConfigDatas) {
    if (drawn < row.*chance) return row.Place;
    drawn -= row.*chance;
  }
  return GLDVotePlace::Third;
}

void GLDVoteUnit::CommitContestResult() {
  // A second commit, or one before any result was asked for, changes nothing.
  if (!result) return;
  if (result->Place == GLDVotePlace::First) statistics.IncreaseCount(GLDStatisticsCountType::WinContest, false);
  statistics.IncreaseCount(GLDStatisticsCountType::FinishContest, false);
  leaderboard.CommitMainRoleLikes(result->Likes, true, false);
  statistics.CleanFlag(GLDStatisticsFlagType::AllStyling | GLDStatisticsFlagType::AllVoteCondition, false);
  result.reset();
  // The statistics changes above pass `false`, so this one save keeps them together.
  state.SaveState();
}

}  // namespace Game::GLD
