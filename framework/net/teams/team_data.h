#pragma once

#include "engine/classes/nullable.h"
#include "framework/data/models/generic_property_data.h"
#include "framework/net/teams/team_state_model.h"

namespace Quarvel {

enum class TeamMedalType { gold, silver, bronze };
BOOST_DESCRIBE_ENUM(TeamMedalType, gold, silver, bronze)

/// A team as the server tells it.
struct TeamData {
  std::string id;
  TeamInfo teamInfo;
  int fansCount = 0, score = 0, rankChange = 0;
  Engine::Nullable<GenericPropertyList> properties;

  /// 0 for what is no number.
  int GetMedals(TeamMedalType medal) const;
  std::string ToString() const;

  BOOST_DESCRIBE_CLASS(TeamData, (), (id, teamInfo, fansCount, score, rankChange, properties), (), ())
};

/// Ids of those at the top.
struct TopData {
  std::vector<std::string> topPlayers, topTeams;

  BOOST_DESCRIBE_CLASS(TopData, (), (topPlayers, topTeams), (), ())
};

}  // namespace Quarvel
