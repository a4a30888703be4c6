/*
 * Plans which pieces go on and which come off, without changing what is worn. The Prepare methods
 * only return a Change; whoever carries it out has to report each piece through AddDress and
 * RemoveDress, or the next plan starts from the wrong clothes. Plans fill free areas in order of
 * preference: TryFillUpDressItem refuses a piece that conflicts with one already in, so what is
 * tried first wins.
 */
#include "game/roles/dress/lumo_role_dress_data.h"

#include <algorithm>

#include "engine/base/log.h"
#include "game/roles/catalogue/lumo_asset_config_holder.h"

namespace RezeZedi {

namespace {

using Items = LumoRoleDressData::Items;

bool Has(const Items& items, const LumoDressItemHolder* item) { return std::ranges::find(items, item) != items.end(); }

bool Conflicts(const LumoDressItemHolder& one, const LumoDressItemHolder& other) {
  // A piece conflicts with itself too, which keeps an id that is given twice from being attached
  // twice.
  return &one == &other || one.IsCoverLayerConflicted(&other);
}

bool ConflictsWithAny(const LumoDressItemHolder& one, const Items& others) {
  return std::ranges::any_of(others, [&](auto* other) { return Conflicts(one, *other); });
}

Items Without(const Items& items, const Items& excluded) {
  Items rest;
  for (auto* item : items)
    if (!Has(excluded, item)) rest.push_back(item);
  return rest;
}

LumoRoleDressData::Change WithoutWhatStays(const LumoRoleDressData::Change& change) {
  // A and B on with B and C off becomes A on and C off, so B isn't taken off just to be put on
  // again.
  return {Without(change.attach, change.detach), Without(change.detach, change.attach)};
}

}  // namespace

LumoRoleDressData::LumoRoleDressData(const LumoAssetConfigHolder& catalogue, std::vector<std::string> basicItemIds)
    : catalogue(catalogue), basicItemIds(std::move(basicItemIds)) {}

Items LumoRoleDressData::Find(const std::vector<std::string>& itemIds, const char* operation) const {
  Items found;
  for (auto& itemId : itemIds) {
    if (auto* item = catalogue.GetItemHolder(itemId)) found.push_back(item);
    else Engine::Log::Error("LumoRoleDressData->{}: item [{}] NOT exists in asset config !", operation, itemId);
  }
  return found;
}

void LumoRoleDressData::TryFillUpDressItem(LumoDressItemHolder* candidate, Items& chosen, const Items& kept,
                                           bool mainOnly) const {
  // Null comes from basic ids that the catalogue lacks. A remembered piece counts only while the
  // catalogue has that very holder under its id, not another one.
  if (!candidate || (mainOnly && !candidate->IsMain()) || catalogue.GetItemHolder(candidate->id) != candidate) return;
  if (!ConflictsWithAny(*candidate, chosen) && !ConflictsWithAny(*candidate, kept)) chosen.push_back(candidate);
}

void LumoRoleDressData::FillUpWithBasics(Items& chosen, const Items& kept) const {
  for (auto id = basicItemIds.rbegin(); id != basicItemIds.rend(); ++id)
    TryFillUpDressItem(catalogue.GetItemHolder(*id), chosen, kept, true);
}

LumoRoleDressData::Change LumoRoleDressData::PrepareAddDressItems(const std::vector<std::string>& itemIds) const {
  const auto wanted = Without(Find(itemIds, "PrepareAddDressItems"), worn);
  Change change;
  for (auto* item : wanted)
    for (auto* old : worn)
      if (Conflicts(*item, *old) && !Has(change.detach, old)) change.detach.push_back(old);
  const auto kept = Without(worn, change.detach);

  // Backwards, so that the later of two conflicting pieces gets in first and the earlier is
  // refused.
  for (auto item = wanted.rbegin(); item != wanted.rend(); ++item) TryFillUpDressItem(*item, change.attach, kept);
  // When a piece over two areas makes way for one over a single area, the other area gets what was
  // last there, or else a basic piece.
  for (auto last = lastCoverItems.rbegin(); last != lastCoverItems.rend(); ++last)
    TryFillUpDressItem(*last, change.attach, kept);
  FillUpWithBasics(change.attach, kept);
  return WithoutWhatStays(change);
}

LumoRoleDressData::Change LumoRoleDressData::PrepareRemoveDressItems(const std::vector<std::string>& itemIds) const {
  Change change;
  for (auto* item : Find(itemIds, "PrepareRemoveDressItems"))
    if (Has(worn, item) && !Has(change.detach, item)) change.detach.push_back(item);
  const auto kept = Without(worn, change.detach);

  for (auto last = lastCoverItems.rbegin(); last != lastCoverItems.rend(); ++last)
    if (!Has(change.detach, *last)) TryFillUpDressItem(*last, change.attach, kept);
  FillUpWithBasics(change.attach, kept);
  // A main piece whose area is still free is chosen again here; being in both lists, it then drops
  // out of both and stays on.
  for (auto* item : change.detach) TryFillUpDressItem(item, change.attach, kept, true);
  return WithoutWhatStays(change);
}

LumoRoleDressData::Change LumoRoleDressData::PrepareOutfit(const std::vector<std::string>& itemIds) const {
  // A fresh instance has nothing worn or remembered, so only basic pieces fill the gaps.
  const auto outfit = LumoRoleDressData(catalogue, basicItemIds).PrepareAddDressItems(itemIds).attach;
  return {Without(outfit, worn), Without(worn, outfit)};
}

void LumoRoleDressData::RemoveDress(LumoDressItemHolder& item) {
  std::erase(worn, &item);
  if (!item.IsMain()) return;
  // The layer's old entry goes first, so that the new one stands at the end, where the backward
  // walks begin.
  std::erase_if(lastCoverItems, [&](auto* last) { return last->CoverLayer() == item.CoverLayer(); });
  lastCoverItems.push_back(&item);
}

bool LumoRoleDressData::ItemIsDressed(const std::string& itemId) const {
  return std::ranges::any_of(worn, [&](auto* item) { return item->id == itemId; });
}

}  // namespace RezeZedi
