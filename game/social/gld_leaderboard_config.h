#pragma once

#include <boost/describe.hpp>

#include <string>
#include <vector>

#include "game/roles/look/game_role_state_model.h"

namespace Game::GLD {

struct GLDLeaderboardRoleConfigData {
  std::string RoleId, NickName, IconAssetPath;
  /// As in her portrait: her hair, and what she never goes without. Who has none enters no contests.
  std::vector<std::string> Wears;
  GameRoleDB Look;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardRoleConfigData, (), (RoleId, NickName, IconAssetPath, Wears, Look), (), ())
};

/// How many of a group gain how many likes. The upper ends are never drawn.
struct GLDLeaderboardAIGainData {
  int RoleMinCount = 0, RoleMaxCount = 0;
  int GainMinLikes = 0, GainMaxLikes = 0;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardAIGainData, (), (RoleMinCount, RoleMaxCount, GainMinLikes, GainMaxLikes), (), ())
};

/// What rivals do on a new day while the player stands between these places.
struct GLDLeaderboardAIBehaviorData {
  int PlayerMinRank = 0, PlayerMaxRank = 0;
  GLDLeaderboardAIGainData NeighborGainData, OtherGainData;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardAIBehaviorData, (),
                       (PlayerMinRank, PlayerMaxRank, NeighborGainData, OtherGainData), (), ())
};

struct GLDLeaderboardAIDailyConfigData {
  /// Half of them stand above the player, half below.
  int NeighborCount = 0;
  std::vector<GLDLeaderboardAIBehaviorData> BehaviorDatas;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardAIDailyConfigData, (), (NeighborCount, BehaviorDatas), (), ())
};

/// What rivals do while the player is away.
struct GLDLeaderbaordAITimeConfigData {
  int MoversPerDay = 0, MaxExtraMovers = 0;
  /// Likes for each, and more for each place that lies below.
  int GainBaseLikes = 0, GainPlaceFactor = 0;
  float GainRandomMinFactor = 0, GainRandomMaxFactor = 0;

  BOOST_DESCRIBE_CLASS(GLDLeaderbaordAITimeConfigData, (),
                       (MoversPerDay, MaxExtraMovers, GainBaseLikes, GainPlaceFactor, GainRandomMinFactor,
                        GainRandomMaxFactor),
                       (), ())
};

struct GLDLeaderboardUnitConfigData {
  std::string MainRoleId = "lumo";
  std::vector<GLDLeaderboardRoleConfigData> RoleConfigDatas;
  GLDLeaderboardAIDailyConfigData AIDailyConfigData;
  GLDLeaderbaordAITimeConfigData AITimeConfigData;

  BOOST_DESCRIBE_CLASS(GLDLeaderboardUnitConfigData, (),
                       (MainRoleId, RoleConfigDatas, AIDailyConfigData, AITimeConfigData), (), ())
};

}  // namespace Game::GLD
