#pragma once

#include <boost/describe/enum.hpp>

#include "game/social/gld_statistics_unit.h"

namespace Game::GLD {

/// Where a contest ends for the player.
enum class GLDVotePlace { Unknown = -1, First = 0, Second = 1, Third = 2 };
BOOST_DESCRIBE_ENUM(GLDVotePlace, Unknown, First, Second, Third)

struct GLDLikeVideoLikeConfigData {
  int BaseLikes = 0;
  /// More for each contest that was won, and each garment that was finished.
  int ContestAddedLikes = 0, DIYAddedLikes = 0;
  /// In percent: for each step that an order asked for, and for all of them.
  int MissionStepBonusFactor = 0, MissionCompleteBonusFactor = 0;

  BOOST_DESCRIBE_CLASS(GLDLikeVideoLikeConfigData, (),
                       (BaseLikes, ContestAddedLikes, DIYAddedLikes, MissionStepBonusFactor,
                        MissionCompleteBonusFactor),
                       (), ())
};

/// As shares of the likes.
struct GLDLikeVideoDislikeConfigData {
  float MinBaseFactor = 0, MaxBaseFactor = 0;
  /// More when an order's steps are missing.
  float IncompleteAddedFactor = 0;

  BOOST_DESCRIBE_CLASS(GLDLikeVideoDislikeConfigData, (), (MinBaseFactor, MaxBaseFactor, IncompleteAddedFactor), (), ())
};

/// So many look for each who likes or dislikes.
struct GLDLikeVideoViewConfigData {
  float MinFactor = 0, MaxFactor = 0;

  BOOST_DESCRIBE_CLASS(GLDLikeVideoViewConfigData, (), (MinFactor, MaxFactor), (), ())
};

/// Both can be drawn.
struct GLDLikeVoteConfigData {
  int MinLikes = 0, MaxLikes = 0;

  BOOST_DESCRIBE_CLASS(GLDLikeVoteConfigData, (), (MinLikes, MaxLikes), (), ())
};

struct GLDLikeContestPlaceConfigData {
  GLDVotePlace Place = GLDVotePlace::Unknown;
  int BaseLikes = 0;
  /// More for each contest that was won before.
  int WinExtraLikes = 0;

  BOOST_DESCRIBE_CLASS(GLDLikeContestPlaceConfigData, (), (Place, BaseLikes, WinExtraLikes), (), ())
};

struct GLDLikeContestConfigData {
  float MinRandomFactor = 0, MaxRandomFactor = 0;
  /// More for each of outfit, make-up and hair.
  float StylingBonusFactor = 0;
  std::vector<GLDLikeContestPlaceConfigData> PlaceConfigDatas;

  BOOST_DESCRIBE_CLASS(GLDLikeContestConfigData, (),
                       (MinRandomFactor, MaxRandomFactor, StylingBonusFactor, PlaceConfigDatas), (), ())
};

struct GLDLikeUnitConfigData {
  /// How fast a film's counters climb.
  float VideoGainDecayFactor = 0;
  GLDLikeVideoLikeConfigData VideoLikeConfigData;
  GLDLikeVideoDislikeConfigData VideoDislikeConfigData;
  GLDLikeVideoViewConfigData VideoViewConfigData;
  GLDLikeVoteConfigData VoteConfigData;
  GLDLikeContestConfigData ContestConfigData;

  BOOST_DESCRIBE_CLASS(GLDLikeUnitConfigData, (),
                       (VideoGainDecayFactor, VideoLikeConfigData, VideoDislikeConfigData, VideoViewConfigData,
                        VoteConfigData, ContestConfigData),
                       (), ())
};

/// What people say to a film.
struct GLDLikeStatusData {
  int Likes = 0, Dislikes = 0, Views = 0;
};

/// Thinks up how people like what the player shows. The more she has done, the more there are of them.
class GLDLikeUnit {
 public:
  GLDLikeUnit(GLDStatisticsUnit& statistics, GLDLikeUnitConfigData config)
      : statistics(statistics), config(std::move(config)) {}

  /// Of a film, with the steps of the order that it was made for, and how many of them were done.
  GLDLikeStatusData GenerateVideoStatusData(int requestStepTotalCount, int requestStepCompleteCount) const;
  int GenerateVideoBaseLikes() const;
  /// What an order brings on top.
  int GenerateVideoRequestRewardLikes(int baseLikes, int requestStepTotalCount, int requestStepCompleteCount) const;
  float VideoGainDecayFactor() const { return config.VideoGainDecayFactor; }

  /// One vote.
  int GenerateVoteLikes() const;
  int GenerateContestBaseLikes(GLDVotePlace place) const;
  int GenerateContestLikes(GLDVotePlace place) const;
  float ContestStylingBonusFactor() const { return config.ContestConfigData.StylingBonusFactor; }
  /// For all that the player has styled since the last contest.
  float StylingTotalBonusFactor() const;

 private:
  int GenerateVideoDisikes(int likes, int requestStepTotalCount, int requestStepCompleteCount) const;
  int GenerateVideoViews(int likes, int dislikes) const;

  GLDStatisticsUnit& statistics;
  const GLDLikeUnitConfigData config;
};

}  // namespace Game::GLD
