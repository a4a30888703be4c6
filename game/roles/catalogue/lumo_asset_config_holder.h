#pragma once

#include "game/roles/catalogue/lumo_asset_holder.h"
#include "game/roles/catalogue/lumo_dress_holders.h"
#include "game/roles/catalogue/lumo_role_dress_holder.h"

namespace RezeZedi {

/// Names that the parts of a body have in its models.
struct LumoRoleBodyHolder : LumoHolderBase {
  /// By the names of `LumoRoleBoneID` and `LumoRoleRendererID`.
  std::vector<std::pair<std::string, std::string>> bodyBones, bodyRenderers;

  BOOST_DESCRIBE_CLASS(LumoRoleBodyHolder, (LumoHolderBase), (bodyBones, bodyRenderers), (), ())
};

/// Somebody who can be dressed.
struct LumoRoleHolder : LumoHolderBase {
  /// Its first model is the skeleton.
  std::string boneItemId = "player";
  /// What it wears when nothing is saved.
  std::vector<std::string> basicItemIds{"head", "body"};
  std::string dressId = "common", bodyId = "common";
  bool enableShadow = false;

  LumoRoleDressHolder* DressHolder = nullptr;
  LumoRoleBodyHolder* BodyHolder = nullptr;

  void LinkParent(LumoHolderBase* parent) override;
  /// What is left of the saved clothes in the catalogue, or else the basic ones.
  std::vector<std::string> GetInitDressItemIds(std::vector<std::string> saved) const;

  BOOST_DESCRIBE_CLASS(LumoRoleHolder, (LumoHolderBase), (boneItemId, basicItemIds, dressId, bodyId, enableShadow), (),
                       ())
};

// The catalogue's documents, one for each category, dress scene, wardrobe, body and role.
struct LumoDressCategoryConfigHolder : LumoAssetJsonHolder<LumoDressCategoryHolder> {
  BOOST_DESCRIBE_CLASS(LumoDressCategoryConfigHolder, (LumoAssetJsonHolder<LumoDressCategoryHolder>), (), (), ())
};
struct LumoDressSceneConfigHolder : LumoAssetJsonHolder<LumoDressSceneHolder> {
  BOOST_DESCRIBE_CLASS(LumoDressSceneConfigHolder, (LumoAssetJsonHolder<LumoDressSceneHolder>), (), (), ())
};
struct LumoRoleDressConfigHolder : LumoAssetJsonHolder<LumoRoleDressHolder> {
  BOOST_DESCRIBE_CLASS(LumoRoleDressConfigHolder, (LumoAssetJsonHolder<LumoRoleDressHolder>), (), (), ())
};
struct LumoRoleBodyConfigHolder : LumoAssetJsonHolder<LumoRoleBodyHolder> {
  BOOST_DESCRIBE_CLASS(LumoRoleBodyConfigHolder, (LumoAssetJsonHolder<LumoRoleBodyHolder>), (), (), ())
};
struct LumoRoleConfigHolder : LumoAssetJsonHolder<LumoRoleHolder> {
  BOOST_DESCRIBE_CLASS(LumoRoleConfigHolder, (LumoAssetJsonHolder<LumoRoleHolder>), (), (), ())
};

/// The whole dress catalogue: everything that can be worn, and everybody who can wear it.
struct LumoAssetConfigHolder : LumoAssetHolderBase {
  std::vector<std::shared_ptr<LumoDressCategoryConfigHolder>> categoryConfigHolders;
  std::vector<std::shared_ptr<LumoDressSceneConfigHolder>> sceneConfigHolders;
  std::vector<std::shared_ptr<LumoRoleDressConfigHolder>> roleDressConfigHolders;
  std::vector<std::shared_ptr<LumoRoleBodyConfigHolder>> roleBodyConfigHolders;
  std::vector<std::shared_ptr<LumoRoleConfigHolder>> roleConfigHolders;

  /// Ties all documents together. What was added since is tied in too.
  void LinkParent(LumoHolderBase* parent) override;

  // Look-ups give none for what isn't there; wardrobes, bodies and roles fall back to "common".
  LumoDressCategoryHolder* GetCategoryHolder(const std::string& categoryId) const;
  LumoDressItemHolder* GetItemHolder(const std::string& itemId) const;
  LumoDressItemHolder* GetItemHolder(const std::string& categoryId, const std::string& itemId) const;
  /// In the order of the ids; those that the catalogue lacks are logged and left out.
  std::vector<LumoDressItemHolder*> GetItemHolders(const std::vector<std::string>& itemIds) const;
  LumoDressSceneHolder* GetSceneHolder(const std::string& sceneId) const;
  LumoRoleDressHolder* GetRoleDressHolder(const std::string& dressId) const;
  LumoRoleBodyHolder* GetRoleBodyHolder(const std::string& bodyId) const;
  LumoRoleHolder* GetRoleHolder(const std::string& roleId) const;

  /// Of any category when none is named.
  LumoDressItemHolder* GetRandomItemHolder(const std::string& categoryId = "") const;
  /// The main ones, and about half of the others.
  std::vector<std::string> GetRandomSuitCategoryIds(const std::vector<std::string>& categoryIds) const;

  /// A new piece after the model of another, in the same category; the one that is there when the id is taken. None when
  /// there is no such model.
  LumoDressItemHolder* AddItemLike(const std::string& modelItemId, const std::string& newId);
  /// No look-up finds it any more; whoever holds it may go on.
  void RemoveItem(const std::string& itemId);

  // For tools that write the catalogue: all documents, as files below some folder. False when one failed.
  bool LoadSubConfigs(const std::string& rootDirectory);
  bool SaveSubConfigs(const std::string& rootDirectory, bool pretty) const;
  /// See `PrintCatalogue`.
  std::string Print() const;

 protected:
  Holders SubHolders() const override;

 private:
  /// Does it with every document; false when it was false for one.
  template <class Work>
  bool ForAll(Work work) const {
    bool all = true;
    const auto each = [&](auto& documents) {
      for (auto& document : documents) all = work(*document) && all;
    };
    each(categoryConfigHolders);
    each(sceneConfigHolders);
    each(roleDressConfigHolders);
    each(roleBodyConfigHolders);
    each(roleConfigHolders);
    return all;
  }

  std::vector<LumoDressCategoryHolder*> categories;
  std::unordered_map<std::string, LumoDressItemHolder*> items;
  std::vector<std::shared_ptr<LumoDressItemHolder>> removed;

  BOOST_DESCRIBE_CLASS(LumoAssetConfigHolder, (LumoAssetHolderBase),
                       (categoryConfigHolders, sceneConfigHolders, roleDressConfigHolders, roleBodyConfigHolders,
                        roleConfigHolders),
                       (), ())
};

}  // namespace RezeZedi
