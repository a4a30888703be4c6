#pragma once

#include "game/roles/catalogue/lumo_dress_holders.h"

namespace RezeZedi {

struct LumoAssetConfigHolder;

/// The rules of dressing: what has to go when something is put on, and what comes back when something is taken off. It
/// knows the catalogue, and nothing of models and scenes.
///
/// Two pieces that cover the same area of the body can't be worn together. Of the main categories something always stays
/// on: in place of what goes comes what was worn there before, or a basic piece.
class LumoRoleDressData {
 public:
  using Items = std::vector<LumoDressItemHolder*>;
  struct Change {
    Items attach, detach;
  };

  LumoRoleDressData(const LumoAssetConfigHolder& catalogue, std::vector<std::string> basicItemIds);

  /// What putting these on takes. Of two new ones that exclude each other the later wins.
  Change PrepareAddDressItems(const std::vector<std::string>& itemIds) const;
  /// What taking these off takes. A main piece that nothing can replace stays on.
  Change PrepareRemoveDressItems(const std::vector<std::string>& itemIds) const;
  /// What it takes to wear these and nothing else, as if there had been nothing before.
  Change PrepareOutfit(const std::vector<std::string>& itemIds) const;

  void AddDress(LumoDressItemHolder& item) { worn.push_back(&item); }
  void RemoveDress(LumoDressItemHolder& item);
  /// Nothing of it comes back.
  void ForgetLastWorn() { lastCoverItems.clear(); }

  /// In the order in which they were put on.
  const Items& Worn() const { return worn; }
  bool ItemIsDressed(const std::string& itemId) const;

 private:
  Items Find(const std::vector<std::string>& itemIds, const char* operation) const;
  /// Adds a piece that gets along with all that is chosen and kept, if the catalogue still has it.
  void TryFillUpDressItem(LumoDressItemHolder* candidate, Items& chosen, const Items& kept,
                          bool mainOnly = false) const;
  void FillUpWithBasics(Items& chosen, const Items& kept) const;

  const LumoAssetConfigHolder& catalogue;
  std::vector<std::string> basicItemIds;
  Items worn;
  /// For each cover layer the main piece that was taken off last, the most recent at the end.
  Items lastCoverItems;
};

}  // namespace RezeZedi
