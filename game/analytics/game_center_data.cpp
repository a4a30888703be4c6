/*
 * Writes a category to the log, either with its item names joined by commas or with a count.
 */
#include "game/analytics/game_center_data.h"

#include "engine/base/log.h"

void GameCenterData::AddUserData(const std::string& category, const std::vector<std::string>& itemIds) {
  Engine::Log::Info("{} [{}]", category, fmt::join(itemIds, ", "));
}

void GameCenterData::AddUserData(const std::string& category, int count) {
  Engine::Log::Info("{} {}", category, count);
}
