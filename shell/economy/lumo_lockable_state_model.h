/*
 * Answers from a saved list whether an item is bought, and from a set in memory whether it is open
 * for now. Purchases add to the list and save it if asked. The set never reaches the record and is
 * emptied after a sync.
 */
#pragma once

#include <algorithm>
#include <set>

#include "framework/data/state_model.h"
#include "shell/economy/i_lumo_lock_state_model.h"

namespace RezeZedi {

/// What was bought or given, oldest first.
struct LumoLockableStateData : Quarvel::IStateData {
  std::vector<std::string> purchasedItemIds;

  std::string ToLogString() const override {
    return GetStateName() + ": purchasedItemIds [" + std::to_string(purchasedItemIds.size()) + "]";
  }

  BOOST_DESCRIBE_CLASS(LumoLockableStateData, (Quarvel::IStateData), (purchasedItemIds), (), ())
};

/// Keeps such a record, and in memory alone what is open for the moment.
template <class T>
class LumoLockableStateModel : public Quarvel::StateModel<T>, public ILumoLockStateModel {
 public:
  bool IsItemPurchased(const std::string& itemId) const override {
    // The base class depends on T, so its data is found only through this->.
    const auto& bought = this->data->purchasedItemIds;
    return std::find(bought.begin(), bought.end(), itemId) != bought.end();
  }
  void PurchaseItem(const std::string& itemId) override { PurchaseItem(itemId, true); }
  void PurchaseItem(const std::string& itemId, bool save) {
    // An id that is already there is neither added twice nor saved again.
    if (IsItemPurchased(itemId)) return;
    this->data->purchasedItemIds.push_back(itemId);
    if (save) this->Save();
  }
  void PurchaseItems(const std::vector<std::string>& itemIds, bool save) {
    // Each id is added without saving, so three new ones cost one save at the end instead of
    // three.
    for (auto& itemId : itemIds) PurchaseItem(itemId, false);
    if (save) this->Save();
  }
  /// Counts on the disk from the next change on.
  void RemovePurchaseItem(const std::string& itemId) { std::erase(this->data->purchasedItemIds, itemId); }

  // An item open for now still counts as not purchased in IsItemPurchased.
  bool IsTempUnlocked(const std::string& itemId) const override { return tempUnlocked.contains(itemId); }
  void TempUnlockItem(const std::string& itemId) override { tempUnlocked.insert(itemId); }
  void RemoveTempUnlockedItem(const std::string& itemId) { tempUnlocked.erase(itemId); }
  void ClearTempUnlockFlags() override { tempUnlocked.clear(); }

 protected:
  void PerformAfterSync() override { ClearTempUnlockFlags(); }

 private:
  std::set<std::string> tempUnlocked;
};

}  // namespace RezeZedi
