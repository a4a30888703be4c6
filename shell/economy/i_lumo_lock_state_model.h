#pragma once

#include <string>

namespace RezeZedi {

/// Remembers which items the player has made hers, for good or for the moment.
class ILumoLockStateModel {
 public:
  virtual ~ILumoLockStateModel() = default;
  virtual bool IsItemPurchased(const std::string& itemId) const = 0;
  virtual void PurchaseItem(const std::string& itemId) = 0;

  // A watched video opens an item until the game ends or is left for a while, where there are such videos.
  virtual bool IsTempUnlocked(const std::string& /*itemId*/) const { return false; }
  virtual void TempUnlockItem(const std::string& /*itemId*/) {}
  virtual void ClearTempUnlockFlags() {}
};

}  // namespace RezeZedi
