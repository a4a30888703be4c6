/*
 * Joins the documents for clothes, scenes, wardrobes, bodies and roles into one catalogue and
 * answers look-ups by id. The documents own their contents; linking builds the flat `categories`
 * and `items` on top as plain pointers, so entities have to be loaded before LinkParent for it to
 * find them. Adding or removing an item later has to keep three places in step: the category's
 * list, its dictionary and the flat `items`.
 */
#include "game/roles/catalogue/lumo_asset_config_holder.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/classes/json.h"
#include "game/roles/catalogue/lumo_asset_print.h"

namespace RezeZedi {

using Engine::Log;
using Engine::Random;

namespace {

/// The document with this id; else the one called "common", where there is a fall-back.
template <class T>
auto Find(const std::vector<std::shared_ptr<T>>& documents, const std::string& id, bool orCommon) {
  // Only the type is taken from `front()`, which is never called, so an empty list is fine.
  decltype(documents.front()->AssetEntity.get()) common = nullptr;
  for (auto& document : documents) {
    auto* held = document->AssetEntity.get();
    if (held && held->id == id) return held;
    // Remembered rather than returned, because the document with the exact id may still follow.
    if (held && orCommon && held->id == "common") common = held;
  }
  return common;
}

template <class T>
void LinkDocuments(const std::vector<std::shared_ptr<T>>& documents, LumoHolderBase* catalogue) {
  for (auto& document : documents) {
    document->LinkParent(catalogue);
    // The entity gets the catalogue itself as its parent, not its document: a role casts that
    // parent to find its wardrobe and body, and a removed item's category is found the same way
    // one level down.
    if (document->AssetEntity) document->AssetEntity->LinkParent(catalogue);
  }
}

}  // namespace

void LumoRoleHolder::LinkParent(LumoHolderBase* parent) {
  LumoHolderBase::LinkParent(parent);
  const auto* catalogue = dynamic_cast<LumoAssetConfigHolder*>(parent);
  // An unknown id falls back to the "common" wardrobe, and likewise for the body. Under a parent
  // that isn't the catalogue both become null.
  DressHolder = catalogue ? catalogue->GetRoleDressHolder(dressId) : nullptr;
  BodyHolder = catalogue ? catalogue->GetRoleBodyHolder(bodyId) : nullptr;
}

std::vector<std::string> LumoRoleHolder::GetInitDressItemIds(std::vector<std::string> saved) const {
  const auto* catalogue = dynamic_cast<LumoAssetConfigHolder*>(ParentHolder);
  // Ids the catalogue doesn't know are dropped: of a known and an unknown one the known stays, and
  // if only unknown ones were saved, the basic items are worn. Without a catalogue as parent, all
  // are dropped.
  std::erase_if(saved, [&](auto& itemId) { return !catalogue || !catalogue->GetItemHolder(itemId); });
  return saved.empty() ? basicItemIds : saved;
}

LumoAssetHolderBase::Holders LumoAssetConfigHolder::SubHolders() const {
  Holders all;
  for (auto& documents : {All(categoryConfigHolders), All(sceneConfigHolders), All(roleDressConfigHolders),
                          All(roleBodyConfigHolders), All(roleConfigHolders)})
    all.insert(all.end(), documents.begin(), documents.end());
  return all;
}

void LumoAssetConfigHolder::LinkParent(LumoHolderBase* parent) {
  LumoAssetHolderBase::LinkParent(parent);
  // Clothes first: scenes and wardrobes point at them. Roles last: they point at their wardrobe and body.
  LinkDocuments(categoryConfigHolders, this);
  // Linking can happen again, and pointers from the time before must not stay in the indexes.
  categories.clear();
  items.clear();
  for (auto& document : categoryConfigHolders) {
    if (!document->AssetEntity) continue;
    categories.push_back(document->AssetEntity.get());
    // With a duplicate id the first item keeps its entry in `items`; the later one is logged and
    // stays only in its category.
    for (auto& item : document->AssetEntity->itemHolders)
      if (!items.emplace(item->id, item.get()).second) Log::Error("{}", item->id);
  }
  LinkDocuments(sceneConfigHolders, this);
  for (auto& document : sceneConfigHolders) {
    if (!document->AssetEntity) continue;
    for (auto& category : document->AssetEntity->categoryHolders)
      for (auto& shown : category->itemHolders)
        if (auto* item = GetItemHolder(shown->id)) {
          shown->LinkedDressItemHolder = item;
          // A piece of clothing holds one such link, so if several scenes show it, the last one
          // linked wins.
          item->LinkedSceneItemHolder = shown.get();
        }
  }
  LinkDocuments(roleDressConfigHolders, this);
  LinkDocuments(roleBodyConfigHolders, this);
  LinkDocuments(roleConfigHolders, this);
}

bool LumoAssetConfigHolder::LoadSubConfigs(const std::string& rootDirectory) {
  return ForAll([&](auto& document) { return document.LoadFromFile(rootDirectory); });
}
bool LumoAssetConfigHolder::SaveSubConfigs(const std::string& rootDirectory, bool pretty) const {
  return ForAll([&](auto& document) { return document.SaveToFile(rootDirectory, pretty); });
}

std::string LumoAssetConfigHolder::Print() const { return PrintCatalogue(*this); }

LumoDressCategoryHolder* LumoAssetConfigHolder::GetCategoryHolder(const std::string& categoryId) const {
  return Find(categoryConfigHolders, categoryId, false);
}

LumoDressItemHolder* LumoAssetConfigHolder::GetItemHolder(const std::string& itemId) const {
  const auto found = items.find(itemId);
  return found == items.end() ? nullptr : found->second;
}

LumoDressItemHolder* LumoAssetConfigHolder::GetItemHolder(const std::string& categoryId,
                                                          const std::string& itemId) const {
  const auto* category = GetCategoryHolder(categoryId);
  if (!category) return nullptr;
  // Looks in this category alone: an item that exists in another one gives null here, though the
  // look-up by item id finds it.
  const auto found = category->ItemHolderDic.find(itemId);
  return found == category->ItemHolderDic.end() ? nullptr : found->second;
}

std::vector<LumoDressItemHolder*> LumoAssetConfigHolder::GetItemHolders(const std::vector<std::string>& itemIds) const {
  std::vector<LumoDressItemHolder*> found;
  for (auto& itemId : itemIds) {
    // Unknown ids are logged and left out, so the result can be shorter than the request and
    // places needn't match; the order stays.
    if (auto* item = GetItemHolder(itemId)) found.push_back(item);
    else Log::Error("[LumoAssetConfigHolder]->LoadItems: item id [{}] NOT exists !", itemId);
  }
  return found;
}

LumoDressSceneHolder* LumoAssetConfigHolder::GetSceneHolder(const std::string& sceneId) const {
  return Find(sceneConfigHolders, sceneId, false);
}
LumoRoleDressHolder* LumoAssetConfigHolder::GetRoleDressHolder(const std::string& dressId) const {
  return Find(roleDressConfigHolders, dressId, true);
}
LumoRoleBodyHolder* LumoAssetConfigHolder::GetRoleBodyHolder(const std::string& bodyId) const {
  return Find(roleBodyConfigHolders, bodyId, true);
}
LumoRoleHolder* LumoAssetConfigHolder::GetRoleHolder(const std::string& roleId) const {
  return Find(roleConfigHolders, roleId, true);
}

LumoDressItemHolder* LumoAssetConfigHolder::GetRandomItemHolder(const std::string& categoryId) const {
  if (categories.empty()) return nullptr;
  // Without a category id one is drawn first, then an item within it, so a category's size doesn't
  // raise its chance. If the category drawn is empty the result is null; there is no second draw.
  const auto* category = categoryId.empty() ? Random::Shared().Pick(categories) : GetCategoryHolder(categoryId);
  if (!category || category->itemHolders.empty()) return nullptr;
  return Random::Shared().Pick(category->itemHolders).get();
}

std::vector<std::string> LumoAssetConfigHolder::GetRandomSuitCategoryIds(
    const std::vector<std::string>& categoryIds) const {
  std::vector<std::string> chosen;
  for (auto& categoryId : categoryIds) {
    const auto* category = GetCategoryHolder(categoryId);
    // Main categories are in without a draw; another one joins if its draw is at most 0.5. Unknown
    // ids fall out, and the order stays.
    if (category && (category->isMain || Random::Shared().Real() <= 0.5f)) chosen.push_back(categoryId);
  }
  return chosen;
}

LumoDressItemHolder* LumoAssetConfigHolder::AddItemLike(const std::string& modelItemId, const std::string& newId) {
  // An id already taken returns the item that has it, even if it is nothing like the model.
  if (auto* known = GetItemHolder(newId)) return known;
  const auto* model = GetItemHolder(modelItemId);
  auto* category = model ? dynamic_cast<LumoDressCategoryHolder*>(model->ParentHolder) : nullptr;
  if (!category) return nullptr;
  auto item = std::make_shared<LumoDressItemHolder>();
  // Only what the documents say goes over.
  Engine::FromJson(Engine::ToJson(*model), *item);
  // Has to follow the copying, which brings the model's id along.
  item->id = newId;
  item->LinkParent(category);
  // The list owns the new item; the dictionary and `items` only point at it.
  category->itemHolders.push_back(item);
  category->ItemHolderDic.emplace(newId, item.get());
  return items.emplace(newId, item.get()).first->second;
}

void LumoAssetConfigHolder::RemoveItem(const std::string& itemId) {
  const auto* item = GetItemHolder(itemId);
  auto* category = item ? dynamic_cast<LumoDressCategoryHolder*>(item->ParentHolder) : nullptr;
  if (!category) return;
  const auto held = std::ranges::find(category->itemHolders, item, &std::shared_ptr<LumoDressItemHolder>::get);
  // Kept alive instead of freed, since others may still point at it, such as a scene's
  // LinkedDressItemHolder. It also keeps `itemId` valid for the lines below if the caller passed
  // the item's own id.
  removed.push_back(std::move(*held));
  category->itemHolders.erase(held);
  category->ItemHolderDic.erase(itemId);
  items.erase(itemId);
}

}  // namespace RezeZedi
