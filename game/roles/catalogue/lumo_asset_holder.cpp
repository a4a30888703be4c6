/*
 * Loads, links and lets go of catalogue entries by walking down the tree that `SubHolders` gives.
 * The waiting and the routine way of loading share `Take` and the `isLoaded` flag, so what one has
 * loaded the other skips. A document holder names no sub-holders, so loading it stops at its own
 * text and brings in no models.
 */
#include "game/roles/catalogue/lumo_asset_holder.h"

#include "engine/classes/enum_names.h"
#include "engine/world/world.h"
#include "framework/util/class_name.h"
#include "shell/resources/resource_manager.h"

namespace RezeZedi {

using Engine::Log;
using Quarvel::ClassNameOf;
using ResourceManagement::ResourceManager;

void LumoAssetHolderBase::LinkParent(LumoHolderBase* parent) {
  LumoHolderBase::LinkParent(parent);
  // An empty id counts as "None"; one that can't be read is logged and leaves the entry covering
  // nothing of its own.
  const auto layer = Engine::FlagsFrom<Game::LumoDressCoverLayer>(coverLayerId.empty() ? "None" : coverLayerId);
  coverLayer = layer.value_or(Game::LumoDressCoverLayer::None);
  if (!layer) Log::Error("{0}->LinkParent: phase cover layer id [{0}] for [{1}] failed !", coverLayerId, id);
}

std::string LumoAssetHolderBase::AssetPathWithoutExtension() const {
  const size_t dot = assetPath.rfind('.');
  const size_t folder = assetPath.rfind('/');
  // The dot must come after the last slash: "role/hat.prefab" becomes "role/hat", but
  // "role/v1.2/hat" stays whole, as its dot is at 7 and its slash at 9.
  const bool hasExtension = dot != assetPath.npos && (folder == assetPath.npos || dot > folder);
  return hasExtension ? assetPath.substr(0, dot) : assetPath;
}

void LumoAssetHolderBase::Take(std::shared_ptr<Engine::Thing> asset, const char* operation) {
  if (!TakeAsset(std::move(asset)))
    Log::Error("{}->{}: asset load failed [{}].", ClassNameOf(typeid(*this)), operation, assetPath);
}

void LumoAssetHolderBase::LoadAsset() {
  if (isLoaded) return;
  if (const auto* type = AssetClass()) Take(ResourceManager::Load(*type, AssetPathWithoutExtension()), "LoadProcess");
  for (auto* holder : SubHolders()) holder->LoadAsset();
  isLoaded = true;
}

Routine LumoAssetHolderBase::LoadAssetAsync(std::function<void()> then) {
  if (!isLoaded) {
    if (const auto* type = AssetClass()) {
      const auto request = ResourceManager::LoadAsync(*type, AssetPathWithoutExtension());
      if (request) co_yield request;
      // Without a request nothing is waited for, and the null ends up logged as a failed load.
      Take(request ? request->Asset : nullptr, "LoadAsyncProcess");
    }
    co_yield LoadAsyncSubHolderAssets(SubHolders());
    isLoaded = true;
  }
  if (then) then();
}

void LumoAssetHolderBase::UnloadAsset() {
  for (auto* holder : SubHolders()) holder->UnloadAsset();
  // Goes round `Take`, because letting go gives false in the typed holders and would be logged as
  // a failure.
  TakeAsset(nullptr);
  isLoaded = false;
}

Routine LumoAssetHolderBase::LoadAsyncSubHolderAssets(Holders holders) {
  // On the heap because the callbacks and the wait share it. An entry that was loaded already or
  // whose asset is missing still counts down, and an empty list starts at 0, so neither holds up
  // the wait.
  auto left = std::make_shared<size_t>(holders.size());
  for (auto* holder : holders)
    Engine::World::Get().routines.Start(nullptr, holder->LoadAssetAsync([left] { --*left; }));
  auto allThere = [left] { return *left == 0; };
  co_yield Engine::Until(allThere);
}

}  // namespace RezeZedi
