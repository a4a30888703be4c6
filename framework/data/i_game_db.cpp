#include "framework/data/i_game_db.h"

#include "engine/base/log.h"

namespace Quarvel {

using Engine::Log;

std::string IGameDB::TakeBackState(const std::string& id) {
  const auto own = LoadReplacedText(id);
  if (!own.empty()) AwaitState(id);
  // On a new phone nothing of hers stood there: what can be read of the server's is all she has.
  if (own.empty() || own == "{}") return "";
  Log::Warning("GameDB - the server's row of {} is refused, the one of this device stays", id);
  ChangeTogether([&] {
    UpdateState(id, own);
    ForgetReplacedState(id);
  });
  return own;
}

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
