/*
 * Answers requests for assets, scenes, locations and bundles out of one shared state: the config
 * and the holders made from it, kept by id. A request goes from its row in the config to a holder,
 * which is made at the first demand and then found again. The order is Init, then a location, then
 * the bundles in it, then their assets; a step that comes too early gives null and a line in the
 * debug log. Assets that the config doesn't place in a bundle are sought in the game's own
 * content.
 */
#include "shell/resources/resource_manager.h"

#include <functional>
#include <optional>
#include <set>

#include "engine/classes/json.h"
#include "engine/world/world.h"
#include "shell/resources/asset_bundle_holder.h"
#include "shell/resources/config_data.h"
#include "shell/resources/location_holder.h"
#include "shell/resources/resource_debug.h"

namespace RezeZedi::ResourceManagement {

using Engine::ClassInfo;
using Engine::Resources;
using Engine::Thing;

namespace {

// The config is empty before Init and after a text that can't be read. Locations stay through a
// new Init; of the bundles, those that are loaded or loading do.
struct State {
  std::optional<ConfigData> config;
  // The open comparison lets a string_view be looked up without making a string of it.
  std::map<std::string, std::shared_ptr<LocationHolder>, std::less<>> locations;
  std::map<std::string, std::shared_ptr<AssetBundleHolder>, std::less<>> bundles;
};
/// Made at the first use, so that it ends before what bundles need to close.
State& The() {
  static State state;
  return state;
}

// Null for an unknown id, and also for a bundle whose place is taken but whose holder is still
// being made.
template <class T>
std::shared_ptr<T> Find(const std::map<std::string, std::shared_ptr<T>, std::less<>>& holders, std::string_view id) {
  const auto found = holders.find(id);
  return found == holders.end() ? nullptr : found->second;
}

// A holder that isn't loaded counts as none. The log tells the two cases apart: "created" for an
// id without a holder, "loaded" for a holder at rest or still on its way.
template <class T>
std::shared_ptr<T> FindLoaded(const std::map<std::string, std::shared_ptr<T>, std::less<>>& holders,
                              std::string_view id, const char* unit) {
  auto holder = Find(holders, id);
  if (holder && holder->IsLoaded()) return holder;
  ResourceDebug::Log("{}->GetLoadedHolder: holder [{}] not be {}.", unit, id, holder ? "loaded" : "created");
  return nullptr;
}

// A known location is found before the config is asked, so it can still be had after an Init that
// failed or dropped its row.
std::shared_ptr<LocationHolder> GetOrCreateLocation(std::string_view id) {
  if (auto known = Find(The().locations, id)) return known;
  const auto* data = The().config ? The().config->GetLocationData(id) : nullptr;
  if (!data) {
    ResourceDebug::Log("ResourceManager->LoadLocation: location data [{}] NOT be configured.", id);
    return nullptr;
  }
  // Relies on the order of LocationType: what lies outside the range from Streaming to ODR gets no
  // holder.
  if (data->Location < LocationType::Streaming || data->Location > LocationType::ODR) {
    ResourceDebug::Log("LocationUnit->GetOrCreateHolder: holder [{}(LocationData)] NOT be supported.", id);
    return nullptr;
  }
  return The().locations[data->Id] = std::make_shared<LocationHolder>(data->Id, data->Location);
}

// Makes the holder and, depth first, those of the bundles that it needs. A needed bundle for which
// no holder can be had is left out of the dependencies and doesn't stop this one.
std::shared_ptr<AssetBundleHolder> GetOrCreateBundle(const AssetBundleData& data) {
  const auto location = ResourceManager::GetLoadedLocationHolder(data.InLocation->Id);
  if (!location) {
    ResourceDebug::Log(
        "AssetBundleUnit->CreateHolder: can NOT create asset bundle holder because location [{}] not be loaded.",
        data.InLocation->Id);
    return nullptr;
  }
  // Its place is taken at once, so that bundles which need each other come to an end.
  const auto [place, isNew] = The().bundles.try_emplace(data.Id);
  // When A needs B and B needs A, A's place is taken while still empty; B then asks for A, gets
  // that null and is made without it, and A is made with B.
  if (!isNew) return place->second;
  AssetBundleHolder::Holders dependencies;
  for (auto* needed : data.DependencyDatas)
    if (auto holder = GetOrCreateBundle(*needed)) dependencies.push_back(std::move(holder));
  // The iterator still holds after the recursion, as a std::map doesn't move its nodes when others
  // are added.
  return place->second = std::make_shared<AssetBundleHolder>(data.Id, location, std::move(dependencies));
}

// Unlike a location, a bundle needs its row in the present config even when its holder exists
// already.
std::shared_ptr<AssetBundleHolder> GetOrCreateBundle(std::string_view id) {
  const auto* data = The().config ? The().config->GetAssetBundleData(id) : nullptr;
  if (data) return GetOrCreateBundle(*data);
  ResourceDebug::Log("ResourceManager->LoadAssetBundle: assetBundle data [{}] NOT be configured.", id);
  return nullptr;
}

/// The bundle that has to be loaded first, and isn't.
bool IsMissing(const AssetBundleData& data, const char* operation) {
  if (ResourceManager::GetLoadedAssetBundleHolder(data.Id)) return false;
  ResourceDebug::Log("ResourceManager->{}: can NOT load because the asset bundle [{}] not loaded.", operation, data.Id);
  return true;
}

// Null without a config, without a row for this path and type, or when the row names no bundle.
// Callers then turn to the game's own content.
const AssetBundleData* BundleOf(const ClassInfo& type, std::string_view path) {
  const auto* data = The().config ? The().config->GetResourceData(path, type) : nullptr;
  return data ? data->InAssetBundle : nullptr;
}

}  // namespace

// An asset with a bundle never falls back to the game's own content: while the bundle isn't loaded
// the answer is null, even if the same path lies there.
std::shared_ptr<Thing> ResourceManager::Load(const ClassInfo& type, std::string_view path) {
  const auto* data = BundleOf(type, path);
  if (!data) return Resources::Has(type, path) ? Resources::Load(type, path) : nullptr;
  // IsMissing has just found the loaded holder, so the second search finds it too.
  return IsMissing(*data, "Load") ? nullptr : GetLoadedAssetBundleHolder(data->Id)->Entity()->Load(type, path);
}

// An unloaded bundle gives null, but a path that is nowhere still gets a request. It is started
// without an operation and ends with an error and no Asset, so it can be waited for like the
// others.
std::shared_ptr<ResourceLoadRequest> ResourceManager::LoadAsync(const ClassInfo& type, std::string_view path) {
  ResourceLoadRequest::Operation load;
  if (const auto* data = BundleOf(type, path)) {
    if (IsMissing(*data, "LoadAsync")) return nullptr;
    load = GetLoadedAssetBundleHolder(data->Id)->Entity()->LoadLater(type, path);
  } else if (Resources::Has(type, path)) {
    load = Resources::LoadLater(type, path);
  }
  return LoadRequest::Start<ResourceLoadRequest>(load);
}

// The config serves only to check that the scene's bundle is loaded. The scene itself is then
// asked for by name, just as one without a row is.
std::shared_ptr<Engine::SceneChange> ResourceManager::LoadScene(const std::string& sceneName, bool additive) {
  const auto* data = The().config ? The().config->GetSceneData(sceneName) : nullptr;
  if (data && IsMissing(*data->InAssetBundle, "LoadScene")) return nullptr;
  return Engine::World::Get().scenes.Load(sceneName, additive);
}

bool ResourceManager::Init(std::string_view configText) {
  The().config.reset();
  if (const auto read = Engine::FromJson(configText, The().config); !read) {
    Engine::Log::Error("The resource config can't be read: {}", read.error);
    // A read that fails halfway may have filled in a part, which must not be used as a config.
    The().config.reset();
  }
  // Those at rest are made anew, as the new config wants them.
  std::erase_if(The().bundles, [](auto& one) { return !one.second->IsLoaded() && !one.second->IsLoading(); });
  if (The().config) The().config->Init();
  return The().config.has_value();
}

std::vector<std::string> ResourceManager::GetAllLocationIds() {
  std::vector<std::string> ids;
  if (!The().config) return ids;
  for (auto& location : The().config->LocationDatas) ids.push_back(location.Id);
  return ids;
}

std::vector<std::string> ResourceManager::GetAllAssetBundleIds() {
  std::vector<std::string> ids;
  if (!The().config) return ids;
  for (auto& location : The().config->LocationDatas)
    for (auto& bundle : location.AssetBundleDatas) ids.push_back(bundle.Id);
  return ids;
}

// A bundle is added after what it needs: if A needs B and B needs C, asking for A gives C, B. A
// itself isn't in the list.
std::vector<std::string> ResourceManager::GetAssetBundleDependenceDatas(std::string_view id) {
  std::vector<std::string> ids;
  std::set<const AssetBundleData*> seen;
  // It has to be a std::function, as the lambda calls itself by name.
  const std::function<void(const AssetBundleData&)> collect = [&](const AssetBundleData& bundle) {
    for (auto* needed : bundle.DependencyDatas) {
      // Two may need each other.
      if (!seen.insert(needed).second) continue;
      collect(*needed);
      ids.push_back(needed->Id);
    }
  };
  const auto* data = The().config ? The().config->GetAssetBundleData(id) : nullptr;
  // The bundle asked for counts as seen from the start, so a ring that leads back to it stops
  // there: if A and B need each other, asking for A gives just B.
  seen.insert(data);
  if (data) collect(*data);
  return ids;
}

std::shared_ptr<LocationHolder> ResourceManager::LoadLocation(std::string_view id) {
  const auto holder = GetOrCreateLocation(id);
  return holder && holder->Load() ? holder : nullptr;
}

// Null stands for an open location as well as for an unknown one; GetLoadedLocationHolder tells
// which it is.
std::shared_ptr<LoadRequest> ResourceManager::LoadLocationAsync(std::string_view id) {
  const auto holder = GetOrCreateLocation(id);
  return holder ? holder->LoadAsync() : nullptr;
}

std::shared_ptr<AssetBundleHolder> ResourceManager::LoadAssetBundle(std::string_view id) {
  const auto holder = GetOrCreateBundle(id);
  return holder && holder->Load() ? holder : nullptr;
}

std::shared_ptr<LoadRequest> ResourceManager::LoadAssetBundleAsync(std::string_view id) {
  const auto holder = GetOrCreateBundle(id);
  return holder ? holder->LoadAsync() : nullptr;
}

// Never makes a holder just to unload it. The holder stays in the map, so the bundle can be loaded
// again through it until an Init drops it.
void ResourceManager::UnloadAssetBundle(std::string_view id) {
  if (const auto holder = Find(The().bundles, id)) holder->Unload();
  else ResourceDebug::Log("ResourceManager->UnloadAssetBundle: assetBundle data [{}] NOT exists.", id);
}

std::shared_ptr<LocationHolder> ResourceManager::GetLoadedLocationHolder(std::string_view id) {
  return FindLoaded(The().locations, id, "LocationUnit");
}

std::shared_ptr<AssetBundleHolder> ResourceManager::GetLoadedAssetBundleHolder(std::string_view id) {
  return FindLoaded(The().bundles, id, "AssetBundleUnit");
}

}  // namespace RezeZedi::ResourceManagement
