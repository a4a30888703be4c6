/*
 * Keeps a set of opened item ids for each scene and answers for the current one.
 */
#include "game/data/game_scene_item_state_model.h"

namespace Game {

bool GameSceneItemStateModel::IsTempUnlocked(const std::string& itemId) const {
  const auto found = opened.find(CurrSceneId);
  return found != opened.end() && (found->second.size() >= opensAll || found->second.contains(itemId));
}

void GameSceneItemStateModel::TempUnlockItem(const std::string& itemId) {
  if (CurrSceneId == LumoSceneID::None) return;
  auto& items = opened[CurrSceneId];
  // The set ignores an id it already holds, so the signal goes out as the second different item
  // comes in, not on repeats or a third.
  if (items.insert(itemId).second && items.size() == opensAll) updateRvStatus->Dispatch();
}

}  // namespace Game
