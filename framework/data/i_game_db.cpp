#include "framework/data/i_game_db.h"

#include "engine/base/log.h"

namespace Quarvel {

using Engine::Log;

void IGameDB::ReportBadState(const std::string& id, const std::string& error) {
  Log::Error("GameDB failed loading state: {}\n{}", id, error);
}

void IGameDB::ReportBadConfig(const std::string& type, const std::string& error) {
  Log::Error("{}:GameDB Loading config item failed by model exception:\nException message: {}", type, error);
}

void IGameDB::ReportBadSharedState(const std::string& json, const std::string& error) {
  Log::Info("GameDB Loading shared item failed by  exception:\nException message: {}\nSkipped item: {}", error, json);
}

}  // namespace Quarvel
