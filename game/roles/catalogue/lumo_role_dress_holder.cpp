/*
 * Answers what a character's wardrobe offers, scene by scene, and draws random pieces from it.
 * Linking runs from the top down: the wardrobe links its scenes, and each scene ties its offers to
 * the catalogue's pieces and groups them in CategoryItemHolders. Searches by category or by id
 * read only these groups, so they find nothing until the linking is done. The lists that are
 * handed out hold plain pointers to offers that the scenes own. What the player owns isn't kept
 * here but asked of the shared LumoDressStateModel each time.
 */
#include "game/roles/catalogue/lumo_role_dress_holder.h"

#include "engine/base/random.h"
#include "game/roles/catalogue/lumo_asset_config_holder.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "shell/state/lumo_root.h"

namespace RezeZedi {

using Engine::Random;

namespace {

// Temporarily opened pieces count as owned here. The list is taken by value, so narrowing it
// leaves the caller's list alone, and an empty one gives null before anything is drawn.
LumoRoleDressItemHolder* PickFrom(RoleDressItems offers, bool onlyOwned) {
  if (onlyOwned) offers = GetOwnedItemHoldersInList(offers, true);
  return offers.empty() ? nullptr : Random::Shared().Pick(offers);
}

// The test is a pair of a method and its containTempOwned flag, so that one loop serves IsOwned
// and IsUnOwned alike. Order and duplicates stay as they were in the list.
template <class Test>
RoleDressItems Filter(const RoleDressItems& offers, Test test) {
  RoleDressItems passed;
  const auto state = LumoRoot::GetInstance<LumoDressStateModel>();
  for (auto* offer : offers)
    if ((offer->*test.first)(*state, test.second)) passed.push_back(offer);
  return passed;
}

void Append(RoleDressItems& to, const RoleDressItems& more) { to.insert(to.end(), more.begin(), more.end()); }

// An empty list sets no limit: with no ids everything passes, while with only "a" listed, "b"
// doesn't.
bool Has(const std::vector<std::string>& ids, const std::string& id) {
  return ids.empty() || std::find(ids.begin(), ids.end(), id) != ids.end();
}

}  // namespace

// The lock type plays no part. A piece for 50 that isn't bought but is temporarily unlocked is
// owned with containTempOwned and not owned without it.
bool LumoRoleDressItemHolder::IsOwned(const LumoDressStateModel& state, bool containTempOwned) const {
  return price <= 0 || state.IsItemPurchased(id) || (containTempOwned && state.IsTempUnlocked(id));
}

// The flag widens this answer too: the same piece for 50, temporarily unlocked, is unowned with
// containTempOwned and isn't without it. So with the flag it is in both lists, and without it in
// neither.
bool LumoRoleDressItemHolder::IsUnOwned(const LumoDressStateModel& state, bool containTempOwned) const {
  const bool isFree = lockType == LumoLockType::Non && price <= 0;
  return !isFree && !state.IsItemPurchased(id) && (containTempOwned || !state.IsTempUnlocked(id));
}

RoleDressItems GetOwnedItemHoldersInList(const RoleDressItems& offers, bool containTempOwned) {
  return Filter(offers, std::pair(&LumoRoleDressItemHolder::IsOwned, containTempOwned));
}
RoleDressItems GetUnOwnedItemHoldersInList(const RoleDressItems& offers, bool containTempOwned) {
  return Filter(offers, std::pair(&LumoRoleDressItemHolder::IsUnOwned, containTempOwned));
}

std::vector<std::string> IdsOf(const RoleDressItems& offers) {
  std::vector<std::string> ids;
  for (auto* offer : offers) ids.push_back(offer->id);
  return ids;
}

// The catalogue is looked for two levels up, at the parent's own parent, so the parent has to be
// linked before its scenes are.
void LumoRoleDressSceneHolder::LinkParent(LumoHolderBase* parent) {
  LumoHolderBase::LinkParent(parent);
  const auto* catalogue = dynamic_cast<LumoAssetConfigHolder*>(parent ? parent->ParentHolder : nullptr);
  // The groups are built anew, or linking a second time would list each offer twice.
  CategoryItemHolders.clear();
  for (auto& offer : itemHolders) {
    offer->LinkParent(this);
    offer->LinkedDressItemHolder = catalogue ? catalogue->GetItemHolder(offer->id) : nullptr;
    // An offer that the catalogue doesn't know stays in itemHolders but gets no group:
    // AllItemHolders returns it, a search by category or id doesn't.
    if (!offer->LinkedDressItemHolder) continue;
    offer->LinkedDressItemHolder->LinkedRoleDressItemHolders.insert(offer.get());
    const auto& category = offer->LinkedDressItemHolder->CategoryId();
    // Groups stand in the order in which their categories first appear: offers of the categories
    // a, b, a make the group a with two offers, then b with one.
    auto group = std::ranges::find(CategoryItemHolders, category, &std::pair<std::string, RoleDressItems>::first);
    if (group == CategoryItemHolders.end())
      group = CategoryItemHolders.insert(group, std::pair(category, RoleDressItems()));
    group->second.push_back(offer.get());
  }
}

RoleDressItems LumoRoleDressSceneHolder::AllItemHolders() const {
  RoleDressItems all;
  for (auto& offer : itemHolders) all.push_back(offer.get());
  return all;
}

// The reference points into CategoryItemHolders, or to one shared empty list, and linking again
// makes the former invalid.
const RoleDressItems& LumoRoleDressSceneHolder::GetItemHolders(const std::string& categoryId) const {
  static const RoleDressItems none;
  for (auto& [category, offers] : CategoryItemHolders)
    if (category == categoryId) return offers;
  return none;
}

LumoRoleDressItemHolder* LumoRoleDressSceneHolder::GetItemHolder(const std::string& itemId,
                                                                 const std::string& categoryId) const {
  for (auto& [category, offers] : CategoryItemHolders) {
    if (!categoryId.empty() && category != categoryId) continue;
    for (auto* offer : offers)
      if (offer->id == itemId) return offer;
  }
  return nullptr;
}

// Without a category the draw includes offers that the catalogue doesn't know, so the
// LinkedDressItemHolder of the result can be null.
LumoRoleDressItemHolder* LumoRoleDressSceneHolder::GetRandomItemHolder(bool onlyOwned,
                                                                       const std::string& categoryId) const {
  return PickFrom(categoryId.empty() ? AllItemHolders() : GetItemHolders(categoryId), onlyOwned);
}

// Categories are handled one by one in the given order, and one that is named twice can give two
// pieces.
RoleDressItems LumoRoleDressSceneHolder::GetRandomSuitItemHolders(const std::vector<std::string>& categoryIds,
                                                                  bool onlyOwned) const {
  RoleDressItems suit;
  for (auto& category : categoryIds)
    if (auto* offer = PickFrom(GetItemHolders(category), onlyOwned)) suit.push_back(offer);
  return suit;
}

RoleDressItems LumoRoleDressSceneHolder::GetUnOwnedItemHolders(bool containTempOwned) const {
  return GetUnOwnedItemHoldersInList(AllItemHolders(), containTempOwned);
}

RoleDressItems LumoRoleDressSceneHolder::GetUnOwnedItemHolders(bool containTempOwned,
                                                               const std::vector<std::string>& categoryIds) const {
  RoleDressItems offers;
  for (auto& category : categoryIds) Append(offers, GetItemHolders(category));
  return GetUnOwnedItemHoldersInList(offers, containTempOwned);
}

// The wardrobe is linked first, because its scenes look for the catalogue through its
// ParentHolder.
void LumoRoleDressHolder::LinkParent(LumoHolderBase* parent) {
  LumoHolderBase::LinkParent(parent);
  for (auto& scene : sceneHolders) scene->LinkParent(this);
}

LumoRoleDressSceneHolder* LumoRoleDressHolder::GetSceneHolder(const std::string& sceneId) const {
  for (auto& scene : sceneHolders)
    if (scene->id == sceneId) return scene.get();
  return nullptr;
}

std::vector<LumoRoleDressSceneHolder*> LumoRoleDressHolder::GetSceneHoldersContainCategory(
    const std::string& categoryId) const {
  std::vector<LumoRoleDressSceneHolder*> found;
  for (auto& scene : sceneHolders)
    if (!scene->GetItemHolders(categoryId).empty()) found.push_back(scene.get());
  return found;
}

std::vector<LumoRoleDressSceneHolder*> LumoRoleDressHolder::GetSceneHoldersContainItem(
    const std::string& itemId, const std::string& categoryId) const {
  std::vector<LumoRoleDressSceneHolder*> found;
  for (auto& scene : sceneHolders)
    if (scene->GetItemHolder(itemId, categoryId)) found.push_back(scene.get());
  return found;
}

// The scene is drawn first and the piece from that scene alone. With onlyOwned the result is
// therefore null when she owns nothing there, whatever the other scenes hold.
LumoRoleDressItemHolder* LumoRoleDressHolder::GetRandomItemHolder(bool onlyOwned, const std::string& categoryId) const {
  std::vector<LumoRoleDressSceneHolder*> scenes;
  if (!categoryId.empty()) scenes = GetSceneHoldersContainCategory(categoryId);
  else
    for (auto& scene : sceneHolders) scenes.push_back(scene.get());
  return scenes.empty() ? nullptr : Random::Shared().Pick(scenes)->GetRandomItemHolder(onlyOwned, categoryId);
}

RoleDressItems LumoRoleDressHolder::GetRandomSuitItemHolders(bool onlyOwned, const std::vector<std::string>& sceneIds,
                                                             const std::vector<std::string>& categoryIds) const {
  // Offers of one category are pooled across the scenes, so the outfit gets at most one piece of
  // it. If two scenes have 2 and 3 offers of a category, one is drawn from 5.
  std::map<std::string, RoleDressItems> offers;
  for (auto& scene : sceneHolders)
    if (Has(sceneIds, scene->id))
      for (auto& [category, items] : scene->CategoryItemHolders)
        if (Has(categoryIds, category)) Append(offers[category], items);

  std::vector<std::string> categories;
  for (auto& [category, items] : offers) categories.push_back(category);
  // The catalogue thins out the categories; without one all of them stay.
  if (const auto* catalogue = dynamic_cast<LumoAssetConfigHolder*>(ParentHolder))
    categories = catalogue->GetRandomSuitCategoryIds(categories);
  // The map gives its keys in sorted order, and without a catalogue nothing else would mix them.
  Random::Shared().Shuffle(categories);

  RoleDressItems suit;
  for (auto& category : categories)
    if (auto* offer = PickFrom(offers[category], onlyOwned)) suit.push_back(offer);
  return suit;
}

RoleDressItems LumoRoleDressHolder::GetUnOwnedItemHolders(bool containTempOwned) const {
  RoleDressItems all;
  for (auto& scene : sceneHolders) Append(all, scene->GetUnOwnedItemHolders(containTempOwned));
  return all;
}

// Each scene is asked separately, so a piece that two scenes offer is in the result once for each.
RoleDressItems LumoRoleDressHolder::GetUnOwnedItemHolders(bool containTempOwned,
                                                          const std::vector<std::string>& categoryIds) const {
  RoleDressItems all;
  for (auto& scene : sceneHolders) Append(all, scene->GetUnOwnedItemHolders(containTempOwned, categoryIds));
  return all;
}

}  // namespace RezeZedi
