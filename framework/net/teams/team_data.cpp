/*
 * Reads a team's medals from its generic properties and writes a team as JSON.
 */
#include "framework/net/teams/team_data.h"

#include <algorithm>

#include "engine/classes/enum_names.h"
#include "framework/util/parse.h"

namespace Quarvel {

// The enum's names serve as property ids, so renaming `gold` would break its lookup. A value of
// "3" gives 3; a missing property gives 0.
int TeamData::GetMedals(TeamMedalType medal) const {
  const std::string name = Engine::NameOf(medal);
  const auto property = std::ranges::find_if(properties, [&](const auto& one) { return one->id == name; });
  return property == properties.end() ? 0 : ParseNumber<int>((*property)->value).value_or(0);
}

std::string TeamData::ToString() const { return Engine::ToJson(*this); }

}  // namespace Quarvel
