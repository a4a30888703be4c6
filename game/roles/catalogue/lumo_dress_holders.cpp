/*
 * Links the clothes part of the catalogue from the top down and puts icons on images. Each
 * `LinkParent` sets its own parent, then links its children, and the ones with a dictionary refill
 * it last, so a further call takes in what was added. What an item covers and whether it is main
 * can depend on its parent, so ask only after linking.
 */
#include "game/roles/catalogue/lumo_dress_holders.h"

#include "engine/ui/image.h"

namespace RezeZedi {

namespace {
template <class T>
void LinkAll(const std::vector<std::shared_ptr<T>>& holders, LumoHolderBase* parent) {
  for (auto& holder : holders) holder->LinkParent(parent);
}
/// The first of an id wins.
template <class Dictionary, class T>
void Fill(Dictionary& dictionary, const std::vector<std::shared_ptr<T>>& holders) {
  // The dictionaries hold bare pointers to what the lists own, so old entries must go before the
  // current ones are put in.
  dictionary.clear();
  for (auto& holder : holders) dictionary.emplace(holder->id, holder.get());
}
}  // namespace

void LumoAssetModelHolder::LinkParent(LumoHolderBase* parent) {
  LumoAssetHolder::LinkParent(parent);
  LinkAll(materialHolders, this);
}

void LumoAssetSpriteHolder::LinkParent(LumoHolderBase* parent) {
  LumoAssetHolder::LinkParent(parent);
  if (materialHolder) materialHolder->LinkParent(this);
}

void LumoDressItemHolder::LinkParent(LumoHolderBase* parent) {
  LumoAssetHolderBase::LinkParent(parent);
  LinkAll(modelHolders, this);
  LinkAll(spriteHolders, this);
}

Game::LumoDressCoverLayer LumoDressItemHolder::CoverLayer() const {
  const auto own = LumoAssetHolderBase::CoverLayer();
  const auto* category = dynamic_cast<LumoDressCategoryHolder*>(ParentHolder);
  // The category's layer replaces a missing one and is never added to one that is there: a piece
  // with `Head_Hat` covers just that, whatever its category says. An item whose own id couldn't be
  // read also gets the category's.
  return own == Game::LumoDressCoverLayer::None && category ? category->CoverLayer() : own;
}

const std::string& LumoDressItemHolder::CategoryId() const {
  // Static, so that the returned reference stays valid after the call.
  static const std::string none;
  return ParentHolder ? ParentHolder->id : none;
}

bool LumoDressItemHolder::IsMain() const {
  const auto* category = dynamic_cast<LumoDressCategoryHolder*>(ParentHolder);
  return category && category->isMain;
}

std::string LumoDressItemHolder::IconPath() const {
  return spriteHolders.empty() ? "" : spriteHolders.front()->AssetPathWithoutExtension();
}

void LumoDressItemHolder::LoadIconImage(Engine::Image& image, bool nativeSize) {
  // `SubHolders` gives only the models, so loading the item doesn't bring its icons. They are
  // loaded just for this, and the image must be set before `UnloadAsset` empties `AssetEntity`.
  for (auto& sprite : spriteHolders) sprite->LoadAsset();
  UpdateIconImage(image, nativeSize);
  for (auto& sprite : spriteHolders) sprite->UnloadAsset();
}

Routine LumoDressItemHolder::LoadAsyncIconImage(Ref<Engine::Image> image, bool nativeSize) {
  co_yield LoadAsyncSubHolderAssets(All(spriteHolders));
  // Tested after the wait, since the image may have gone meanwhile; the sprites are let go either
  // way.
  if (image) UpdateIconImage(*image, nativeSize);
  for (auto& sprite : spriteHolders) sprite->UnloadAsset();
}

void LumoDressItemHolder::UpdateIconImage(Engine::Image& image, bool nativeSize) const {
  if (spriteHolders.empty()) return;
  const auto& shown = *spriteHolders.front();
  image.sprite = shown.AssetEntity;
  // A sprite without a material entry leaves the image the material it had.
  if (shown.materialHolder) image.material = shown.materialHolder->AssetEntity;
  if (nativeSize) image.SetNativeSize();
}

void LumoDressCategoryHolder::LinkParent(LumoHolderBase* parent) {
  LumoAssetHolderBase::LinkParent(parent);
  LinkAll(itemHolders, this);
  Fill(ItemHolderDic, itemHolders);
}

void LumoDressSceneCategoryHolder::LinkParent(LumoHolderBase* parent) {
  LumoHolderBase::LinkParent(parent);
  LinkAll(itemHolders, this);
  Fill(ItemHolderDic, itemHolders);
}

void LumoDressSceneHolder::LinkParent(LumoHolderBase* parent) {
  LumoHolderBase::LinkParent(parent);
  LinkAll(categoryHolders, this);
  Fill(CategoryHolderDic, categoryHolders);
}

}  // namespace RezeZedi
