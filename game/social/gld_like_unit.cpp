/*
 * Works out likes, dislikes and views from configured factors, the player's statistics and chance,
 * and keeps no results itself. For a film each number builds on the one before: base likes, the
 * order's bonus, dislikes from that sum, views from both. Contest likes go their own way, from
 * place and wins to a random factor and the styling bonus.
 */
#include "game/social/gld_like_unit.h"

#include <cmath>

#include "engine/base/random.h"

namespace Game::GLD {

using Engine::Random;

namespace {

// To the nearest whole number, where a cast alone would cut the fraction off.
int Rounded(double value) { return static_cast<int>(std::lrint(value)); }

/// What a contest rewards.
constexpr GLDStatisticsFlagType stylings[]{GLDStatisticsFlagType::DressUp, GLDStatisticsFlagType::MakeUp,
                                           GLDStatisticsFlagType::Hair};

}  // namespace

GLDLikeStatusData GLDLikeUnit::GenerateVideoStatusData(int requestStepTotalCount, int requestStepCompleteCount) const {
  GLDLikeStatusData status;
  status.Likes = GenerateVideoBaseLikes();
  status.Likes += GenerateVideoRequestRewardLikes(status.Likes, requestStepTotalCount, requestStepCompleteCount);
  status.Dislikes = GenerateVideoDisikes(status.Likes, requestStepTotalCount, requestStepCompleteCount);
  status.Views = GenerateVideoViews(status.Likes, status.Dislikes);
  return status;
}

int GLDLikeUnit::GenerateVideoBaseLikes() const {
  const auto& likes = config.VideoLikeConfigData;
  return likes.BaseLikes + statistics.GetCount(GLDStatisticsCountType::WinContest) * likes.ContestAddedLikes +
         statistics.GetCount(GLDStatisticsCountType::CompleteDIY) * likes.DIYAddedLikes;
}

// With 10 percent a step and 20 for completion, 3 of 3 steps give 50 percent, so 200 base likes
// bring 100 more; 2 of 3 bring 40. Without steps there is no bonus.
int GLDLikeUnit::GenerateVideoRequestRewardLikes(int baseLikes, int requestStepTotalCount,
                                                 int requestStepCompleteCount) const {
  if (requestStepTotalCount <= 0) return 0;
  const auto& likes = config.VideoLikeConfigData;
  double percent = requestStepCompleteCount * likes.MissionStepBonusFactor;
  if (requestStepCompleteCount >= requestStepTotalCount) percent += likes.MissionCompleteBonusFactor;
  return Rounded(percent * baseLikes / 100);
}

int GLDLikeUnit::GenerateVideoDisikes(int likes, int requestStepTotalCount, int requestStepCompleteCount) const {
  const auto& dislikes = config.VideoDislikeConfigData;
  double factor = Random::Shared().Real(dislikes.MinBaseFactor, dislikes.MaxBaseFactor);
  if (requestStepTotalCount > 0) {
    // The dislikes shrink with the share of steps done, down to none for a finished order. With 1
    // of 4 done, a base of 0.1 and 0.1 added, the factor is 0.2 * 0.75 = 0.15. Expects no more
    // steps done than asked for, or the share turns negative.
    const int missing = requestStepTotalCount - requestStepCompleteCount;
    if (missing > 0) factor += dislikes.IncompleteAddedFactor;
    factor *= static_cast<double>(missing) / requestStepTotalCount;
  }
  return Rounded(factor * likes);
}

int GLDLikeUnit::GenerateVideoViews(int likes, int dislikes) const {
  const auto& views = config.VideoViewConfigData;
  return Rounded(Random::Shared().Real(views.MinFactor, views.MaxFactor) * (likes + dislikes));
}

int GLDLikeUnit::GenerateVoteLikes() const {
  // One is added to the upper bound so that MaxLikes itself can be drawn.
  return Random::Shared().Int(config.VoteConfigData.MinLikes, config.VoteConfigData.MaxLikes + 1);
}

int GLDLikeUnit::GenerateContestBaseLikes(GLDVotePlace place) const {
  for (auto& row : config.ContestConfigData.PlaceConfigDatas)
    if (row.Place == place)
      return row.BaseLikes + statistics.GetCount(GLDStatisticsCountType::WinContest) * row.WinExtraLikes;
  // A place without a row in the config earns nothing, and GenerateContestLikes then passes that
  // on without a draw.
  return 0;
}

int GLDLikeUnit::GenerateContestLikes(GLDVotePlace place) const {
  const auto& contest = config.ContestConfigData;
  const int likes = GenerateContestBaseLikes(place);
  if (likes <= 0) return likes;
  const double chance = Random::Shared().Real(contest.MinRandomFactor, contest.MaxRandomFactor);
  // The 1 keeps the full likes when nothing was styled. With 200 likes, a draw of 0.8 and a bonus
  // of 0.5 the result is 240.
  return Rounded(chance * likes * (StylingTotalBonusFactor() + 1));
}

float GLDLikeUnit::StylingTotalBonusFactor() const {
  int styled = 0;
  // Each flag adds 0 or 1, so the bonus is at most three times the factor.
  for (auto flag : stylings) styled += statistics.IsFlagCompleted(flag);
  return config.ContestConfigData.StylingBonusFactor * static_cast<float>(styled);
}

}  // namespace Game::GLD
