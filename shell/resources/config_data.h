#pragma once

#include <boost/describe.hpp>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/classes/class_info.h"
#include "engine/classes/nullable.h"

namespace RezeZedi::ResourceManagement {

/// Shipped with the game, on a server, or in the store, which hands it out on demand.
enum class LocationType { Streaming, Server, ODR };
BOOST_DESCRIBE_ENUM(LocationType, Streaming, Server, ODR)

struct AssetBundleData;

struct ResourceData {
  std::string Path;
  /// "Engine.Sprite"
  std::string Type;

  const AssetBundleData* InAssetBundle = nullptr;
  BOOST_DESCRIBE_CLASS(ResourceData, (), (Path, Type), (), ())
};

struct SceneData {
  std::string SceneName;

  const AssetBundleData* InAssetBundle = nullptr;
  BOOST_DESCRIBE_CLASS(SceneData, (), (SceneName), (), ())
};

struct LocationData;

struct AssetBundleData {
  /// Also the name of its file.
  std::string Id;
  std::vector<ResourceData> ResourceDatas;
  std::vector<SceneData> SceneDatas;
  /// Bundles that it needs, in the order in which they are loaded.
  Engine::Nullable<std::vector<std::string>> Dependencies;

  const LocationData* InLocation = nullptr;
  std::vector<const AssetBundleData*> DependencyDatas;
  BOOST_DESCRIBE_CLASS(AssetBundleData, (), (Id, ResourceDatas, SceneDatas, Dependencies), (), ())
};

struct LocationData {
  std::string Id;
  LocationType Location = LocationType::Streaming;
  std::vector<AssetBundleData> AssetBundleDatas;

  BOOST_DESCRIBE_CLASS(LocationData, (), (Id, Location, AssetBundleDatas), (), ())
};

/// resource_config.json: which bundle holds what, and where the bundles lie. Of two with the same name, the first
/// counts.
class ConfigData {
 public:
  std::vector<LocationData> LocationDatas;

  /// Fills the tables. From then on it must stay where it is.
  void Init();

  // None for what is not configured.
  const LocationData* GetLocationData(std::string_view id) const;
  const AssetBundleData* GetAssetBundleData(std::string_view id) const;
  const ResourceData* GetResourceData(std::string_view path, const Engine::ClassInfo& type) const;
  const SceneData* GetSceneData(std::string_view sceneName) const;

 private:
  void Add(AssetBundleData& bundle, const LocationData& location);

  template <class T>
  using Table = std::map<std::string, T*, std::less<>>;
  Table<const LocationData> locations;
  Table<AssetBundleData> bundles;
  Table<const ResourceData> resources;
  Table<const SceneData> scenes;

  BOOST_DESCRIBE_CLASS(ConfigData, (), (LocationDatas), (), ())
};

}  // namespace RezeZedi::ResourceManagement
