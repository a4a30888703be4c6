/*
 * Describes a match: the level with its seed and what the players have reached, gathered in
 * MatchStateData and held by a StateModel. The signals for start and restore carry that whole
 * state, while the one for the end carries nothing.
 */
#pragma once

#include "framework/data/models/game_element_data.h"
#include "framework/data/models/item_data.h"
#include "framework/data/models/match_status.h"
#include "framework/data/state_model.h"
#include "framework/net/social/social_state_model.h"

namespace Quarvel {

/// Which level is played, and the seed of its dice.
struct LevelMatchData {
  std::string levelConfigId;
  int seed = 0;

  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(LevelMatchData, (), (levelConfigId, seed), (), ())
};

enum class PlayerType { Local, Remote };
BOOST_DESCRIBE_ENUM(PlayerType, Local, Remote)

/// What one player has reached in the match.
struct PlayerMatchData {
  SocialStateData playerProfile;
  PlayerType playerType = PlayerType::Local;
  GameElementList currenciesEarned;
  int xpGained = 0, score = 0;
  GameElementList progress;
  std::vector<std::shared_ptr<ItemData>> itemsInUse;
  // Lost until something else is set.
  MatchStatus matchStatus = MatchStatus::Lost;
  GameElementList properties;
  int index = 0;

  std::string ToString() const;

  // A new member has to be added to this list too, or Boost.Describe doesn't know of it.
  BOOST_DESCRIBE_CLASS(PlayerMatchData, (),
                       (playerProfile, playerType, currenciesEarned, xpGained, score, progress, itemsInUse, matchStatus,
                        properties, index),
                       (), ())
};

struct MatchStateData : IStateData {
  // Held by pointer: a copy of the state shares its players with the original, so a change to one
  // shows in both. The level's data is copied whole.
  std::vector<std::shared_ptr<PlayerMatchData>> playersMatchData;
  LevelMatchData levelMatchData;

  std::string GetStateName() const override { return "matchState"; }
  std::string ToLogString() const override;

  BOOST_DESCRIBE_CLASS(MatchStateData, (IStateData), (playersMatchData, levelMatchData), (), ())
};

struct MatchStartSignal : Signal<MatchStateData> {};
struct MatchRestoreSignal : Signal<MatchStateData> {};
struct MatchEndSignal : Signal<> {};
/// The player's own score.
struct MatchScoreUpdatedSignal : Signal<int> {};

/// The match of a level that is being played.
class MatchStateModel : public StateModel<MatchStateData> {};

}  // namespace Quarvel
