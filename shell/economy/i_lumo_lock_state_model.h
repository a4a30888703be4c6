#pragma once

#include <string>

namespace RezeZedi {

/// Remembers which items the player has made hers.
class ILumoLockStateModel {
 public:
  virtual ~ILumoLockStateModel() = default;
  virtual bool IsItemPurchased(const std::string& itemId) const = 0;
  virtual void PurchaseItem(const std::string& itemId) = 0;
};

}  // namespace RezeZedi
