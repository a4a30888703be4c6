#pragma once

#include "game/roles/catalogue/lumo_asset_holder.h"
#include "shell/economy/lumo_lockable_state_control.h"

namespace RezeZedi {

struct LumoDressItemHolder;
class LumoDressStateModel;

/// One piece on offer in a wardrobe.
struct LumoRoleDressItemHolder : LumoHolderBase {
  /// In gold; 0 or less is free.
  int price = 0;
  LumoLockType lockType = LumoLockType::Non;

  /// None when the catalogue has no such piece.
  LumoDressItemHolder* LinkedDressItemHolder = nullptr;

  // These are no opposites: what is free but has a lock is both. What a video has opened counts as owned, or is still
  // among what can be given, when temporary ownership is asked for.
  bool IsOwned(const LumoDressStateModel& state, bool containTempOwned) const;
  bool IsUnOwned(const LumoDressStateModel& state, bool containTempOwned) const;

  BOOST_DESCRIBE_CLASS(LumoRoleDressItemHolder, (LumoHolderBase), (price, lockType), (), ())
};

using RoleDressItems = std::vector<LumoRoleDressItemHolder*>;
RoleDressItems GetOwnedItemHoldersInList(const RoleDressItems& offers, bool containTempOwned);
RoleDressItems GetUnOwnedItemHoldersInList(const RoleDressItems& offers, bool containTempOwned);
std::vector<std::string> IdsOf(const RoleDressItems& offers);

/// What a wardrobe offers in one scene.
struct LumoRoleDressSceneHolder : LumoHolderBase {
  std::vector<std::shared_ptr<LumoRoleDressItemHolder>> itemHolders;

  /// The offers of pieces that the catalogue knows, by category, each category where it was first met.
  std::vector<std::pair<std::string, RoleDressItems>> CategoryItemHolders;

  void LinkParent(LumoHolderBase* parent) override;

  RoleDressItems AllItemHolders() const;
  /// Empty when it offers none of the category.
  const RoleDressItems& GetItemHolders(const std::string& categoryId) const;
  /// None when it isn't offered; without a category all are searched.
  LumoRoleDressItemHolder* GetItemHolder(const std::string& itemId, const std::string& categoryId = "") const;
  LumoRoleDressItemHolder* GetRandomItemHolder(bool onlyOwned, const std::string& categoryId = "") const;
  /// One piece of each of these categories that has any.
  RoleDressItems GetRandomSuitItemHolders(const std::vector<std::string>& categoryIds, bool onlyOwned) const;
  RoleDressItems GetUnOwnedItemHolders(bool containTempOwned) const;
  RoleDressItems GetUnOwnedItemHolders(bool containTempOwned, const std::vector<std::string>& categoryIds) const;

  BOOST_DESCRIBE_CLASS(LumoRoleDressSceneHolder, (LumoHolderBase), (itemHolders), (), ())
};

/// What a character may wear, scene by scene, and on which terms.
struct LumoRoleDressHolder : LumoHolderBase {
  std::vector<std::shared_ptr<LumoRoleDressSceneHolder>> sceneHolders;

  void LinkParent(LumoHolderBase* parent) override;

  LumoRoleDressSceneHolder* GetSceneHolder(const std::string& sceneId) const;
  std::vector<LumoRoleDressSceneHolder*> GetSceneHoldersContainCategory(const std::string& categoryId) const;
  std::vector<LumoRoleDressSceneHolder*> GetSceneHoldersContainItem(const std::string& itemId,
                                                                    const std::string& categoryId = "") const;

  /// From a scene that has the category, if one is named.
  LumoRoleDressItemHolder* GetRandomItemHolder(bool onlyOwned, const std::string& categoryId = "") const;
  /// A whole outfit in random order: a piece of every main category, and of about half of the others. Without scenes or
  /// categories all count.
  RoleDressItems GetRandomSuitItemHolders(bool onlyOwned, const std::vector<std::string>& sceneIds = {},
                                          const std::vector<std::string>& categoryIds = {}) const;
  RoleDressItems GetUnOwnedItemHolders(bool containTempOwned) const;
  RoleDressItems GetUnOwnedItemHolders(bool containTempOwned, const std::vector<std::string>& categoryIds) const;

  BOOST_DESCRIBE_CLASS(LumoRoleDressHolder, (LumoHolderBase), (sceneHolders), (), ())
};

}  // namespace RezeZedi
