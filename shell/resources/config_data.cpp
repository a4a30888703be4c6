#include "shell/resources/config_data.h"

#include "shell/resources/resource_debug.h"

namespace RezeZedi::ResourceManagement {

namespace {

std::string GetResourceKey(std::string_view path, std::string_view typeName) {
  return fmt::format("{}|{}", typeName, path);
}

template <class T>
T* Find(const std::map<std::string, T*, std::less<>>& table, std::string_view key) {
  const auto found = table.find(key);
  return found == table.end() ? nullptr : found->second;
}

}  // namespace

void ConfigData::Init() {
  locations.clear();
  bundles.clear();
  resources.clear();
  scenes.clear();
  for (auto& location : LocationDatas) {
    if (!locations.try_emplace(location.Id, &location).second) {
      ResourceDebug::Log("ConfigData->InitData: location [{}] duplicated !", location.Id);
      continue;
    }
    for (auto& bundle : location.AssetBundleDatas) Add(bundle, location);
  }

  for (auto& [id, bundle] : bundles) {
    bundle->DependencyDatas.clear();
    for (auto& needed : bundle->Dependencies) {
      if (auto* data = GetAssetBundleData(needed)) bundle->DependencyDatas.push_back(data);
      else
        ResourceDebug::Log("ConfigData->GetDependencyDatas: can NOT found dependency data [{}] for asset bundle [{}]!",
                           needed, id);
    }
  }
}

void ConfigData::Add(AssetBundleData& bundle, const LocationData& location) {
  if (!bundles.try_emplace(bundle.Id, &bundle).second) {
    ResourceDebug::Log("ConfigData->InitData: asset bundle [{}] duplicated !", bundle.Id);
    return;
  }
  bundle.InLocation = &location;
  for (auto& resource : bundle.ResourceDatas) {
    resource.InAssetBundle = &bundle;
    const std::string key = GetResourceKey(resource.Path, resource.Type);
    if (!resources.try_emplace(key, &resource).second)
      ResourceDebug::Log("ConfigData->InitData: resource [{}({})] duplicated !", key, bundle.Id);
  }
  for (auto& scene : bundle.SceneDatas) {
    scene.InAssetBundle = &bundle;
    if (!scenes.try_emplace(scene.SceneName, &scene).second)
      ResourceDebug::Log("ConfigData->InitData: scene [{}({})] duplicated !", scene.SceneName, bundle.Id);
  }
}

const LocationData* ConfigData::GetLocationData(std::string_view id) const { return Find(locations, id); }

const AssetBundleData* ConfigData::GetAssetBundleData(std::string_view id) const { return Find(bundles, id); }

const ResourceData* ConfigData::GetResourceData(std::string_view path, const Engine::ClassInfo& type) const {
  return resources.empty() ? nullptr : Find(resources, GetResourceKey(path, type.name));
}

const SceneData* ConfigData::GetSceneData(std::string_view sceneName) const { return Find(scenes, sceneName); }

}  // namespace RezeZedi::ResourceManagement
