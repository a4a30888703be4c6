#pragma once

#include <map>
#include <set>
#include <string>

#include "engine/inject/inject.h"
#include "shell/economy/i_lumo_lock_state_model.h"
#include "shell/ids/scene_id.h"
#include "shell/state/device_signals.h"

namespace Game {

/// What the player has opened by watching videos, scene by scene. Two items open all of a scene.
class GameSceneItemStateModel : public RezeZedi::ILumoLockStateModel {
 public:
  /// Whose items are meant from now on; with None nothing is open and nothing can be opened.
  LumoSceneID CurrSceneId = LumoSceneID::None;

  bool IsTempUnlocked(const std::string& itemId) const override;
  void TempUnlockItem(const std::string& itemId) override;
  void ClearTempUnlockFlags() override { opened.erase(CurrSceneId); }
  void ClearAllSceneTempUnlockInfo() { opened.clear(); }

  bool IsItemPurchased(const std::string& itemId) const override { return IsTempUnlocked(itemId); }
  void PurchaseItem(const std::string& itemId) override { TempUnlockItem(itemId); }

 private:
  static constexpr size_t opensAll = 2;
  std::map<LumoSceneID, std::set<std::string>> opened;

  Inject<RezeZedi::UpdateRvStatusSignal> updateRvStatus;
};

}  // namespace Game
