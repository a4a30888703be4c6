/*
 * Turns a match's data into text: the level and the whole state by format strings, a player as
 * JSON.
 */
#include "framework/net/match_state_model.h"

#include "framework/util/string_extensions.h"

namespace Quarvel {

std::string LevelMatchData::ToString() const {
  return fmt::format("[LevelMatchData: LevelConfigId={}, Seed={}]", levelConfigId, seed);
}

std::string PlayerMatchData::ToString() const { return Engine::ToJson(*this); }

std::string MatchStateData::ToLogString() const {
  return fmt::format("MatchStateData: LevelData:{}, Players:{}", levelMatchData.ToString(),
                     ArrayString(playersMatchData));
}

}  // namespace Quarvel
