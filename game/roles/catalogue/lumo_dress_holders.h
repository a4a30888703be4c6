#pragma once

#include <set>
#include <unordered_map>

#include "engine/draw/sprite.h"
#include "engine/models/model.h"
#include "game/roles/catalogue/lumo_asset_holder.h"

namespace Engine {
class Image;
}

namespace RezeZedi {

struct LumoRoleDressItemHolder;
struct LumoDressSceneItemHolder;

struct LumoAssetMaterialHolder : LumoAssetHolder<Engine::Material> {
  BOOST_DESCRIBE_CLASS(LumoAssetMaterialHolder, (LumoAssetHolder<Engine::Material>), (), (), ())
};

/// A model that a piece of clothing is made of.
struct LumoAssetModelHolder : LumoAssetHolder<Engine::Model> {
  /// Take the place of the model's own, in this order.
  std::vector<std::shared_ptr<LumoAssetMaterialHolder>> materialHolders;
  /// Only these of its renderers stay, once there are materials for them; empty means all.
  std::vector<std::string> targetSmrs;
  /// No more materials than the mesh has parts.
  bool trimMaterials = false;

  void LinkParent(LumoHolderBase* parent) override;

 protected:
  Holders SubHolders() const override { return All(materialHolders); }

  BOOST_DESCRIBE_CLASS(LumoAssetModelHolder, (LumoAssetHolder<Engine::Model>),
                       (materialHolders, targetSmrs, trimMaterials), (), ())
};

struct LumoAssetSpriteHolder : LumoAssetHolder<Engine::Sprite> {
  std::shared_ptr<LumoAssetMaterialHolder> materialHolder;

  void LinkParent(LumoHolderBase* parent) override;

 protected:
  Holders SubHolders() const override { return materialHolder ? Holders{materialHolder.get()} : Holders{}; }

  BOOST_DESCRIBE_CLASS(LumoAssetSpriteHolder, (LumoAssetHolder<Engine::Sprite>), (materialHolder), (), ())
};

/// Something to wear: its models, its icons, and what it covers.
struct LumoDressItemHolder : LumoAssetHolderBase {
  std::vector<std::shared_ptr<LumoAssetModelHolder>> modelHolders;
  std::vector<std::shared_ptr<LumoAssetSpriteHolder>> spriteHolders;

  /// Where wardrobes offer it, and the place of it in a dress scene; none for what the player made.
  std::set<LumoRoleDressItemHolder*> LinkedRoleDressItemHolders;
  LumoDressSceneItemHolder* LinkedSceneItemHolder = nullptr;

  void LinkParent(LumoHolderBase* parent) override;
  /// Its own, or else its category's.
  Game::LumoDressCoverLayer CoverLayer() const override;
  /// Of its category; empty before it is linked.
  const std::string& CategoryId() const;
  bool IsMain() const;

  /// Of its first icon; empty when it has none.
  std::string IconPath() const;
  /// Without an icon the image stays as it is.
  void LoadIconImage(Engine::Image& image, bool nativeSize = false);
  Routine LoadAsyncIconImage(Ref<Engine::Image> image, bool nativeSize = false);

 protected:
  Holders SubHolders() const override { return All(modelHolders); }

 private:
  void UpdateIconImage(Engine::Image& image, bool nativeSize) const;

  BOOST_DESCRIBE_CLASS(LumoDressItemHolder, (LumoAssetHolderBase), (modelHolders, spriteHolders), (), ())
};

/// A kind of clothes. Of a main one something is always worn, wherever there is a choice.
struct LumoDressCategoryHolder : LumoAssetHolderBase {
  bool isMain = false;
  std::vector<std::shared_ptr<LumoDressItemHolder>> itemHolders;

  std::unordered_map<std::string, LumoDressItemHolder*> ItemHolderDic;

  void LinkParent(LumoHolderBase* parent) override;

 protected:
  Holders SubHolders() const override { return All(itemHolders); }

  BOOST_DESCRIBE_CLASS(LumoDressCategoryHolder, (LumoAssetHolderBase), (isMain, itemHolders), (), ())
};

/// What a dressing room shows, by category.
struct LumoDressSceneItemHolder : LumoHolderBase {
  LumoDressItemHolder* LinkedDressItemHolder = nullptr;

  BOOST_DESCRIBE_CLASS(LumoDressSceneItemHolder, (LumoHolderBase), (), (), ())
};
struct LumoDressSceneCategoryHolder : LumoHolderBase {
  std::vector<std::shared_ptr<LumoDressSceneItemHolder>> itemHolders;
  std::unordered_map<std::string, LumoDressSceneItemHolder*> ItemHolderDic;

  void LinkParent(LumoHolderBase* parent) override;

  BOOST_DESCRIBE_CLASS(LumoDressSceneCategoryHolder, (LumoHolderBase), (itemHolders), (), ())
};
struct LumoDressSceneHolder : LumoHolderBase {
  std::vector<std::shared_ptr<LumoDressSceneCategoryHolder>> categoryHolders;
  std::unordered_map<std::string, LumoDressSceneCategoryHolder*> CategoryHolderDic;

  void LinkParent(LumoHolderBase* parent) override;

  BOOST_DESCRIBE_CLASS(LumoDressSceneHolder, (LumoHolderBase), (categoryHolders), (), ())
};

}  // namespace RezeZedi
