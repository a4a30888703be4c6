#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/log.h"
#include "engine/content/resources.h"
#include "engine/world/scenes.h"
#include "shell/resources/resource_load_request.h"

namespace RezeZedi::ResourceManagement {

class AssetBundleHolder;
class LocationHolder;

/// Loads what studio and game code asks for: out of the bundle that holds it, as the config says, else from the game's
/// own content. What lies in a bundle that isn't loaded is not there.
class ResourceManager {
 public:
  /// None when it is nowhere.
  template <class T>
  static std::shared_ptr<T> Load(std::string_view path) {
    return std::dynamic_pointer_cast<T>(Load(Engine::ClassOf<T>(), path));
  }
  static std::shared_ptr<Engine::Thing> Load(const Engine::ClassInfo& type, std::string_view path);
  /// The same for what the game can't do without: it is told when it is nowhere.
  template <class T>
  static std::shared_ptr<T> Need(std::string_view path) {
    auto found = Load<T>(path);
    if (!found) Engine::Log::Error("There is no {} \"{}\"", Engine::ClassOf<T>().shortName, path);
    return found;
  }
  /// None when its bundle isn't loaded.
  static std::shared_ptr<ResourceLoadRequest> LoadAsync(const Engine::ClassInfo& type, std::string_view path);
  static std::shared_ptr<Engine::SceneChange> LoadScene(const std::string& sceneName, bool additive = false);

  /// Takes the text of resource_config.json; without one there are no bundles. False when it can't be read. What is
  /// loaded stays so.
  static bool Init(std::string_view configText);
  // In the order of the config.
  static std::vector<std::string> GetAllLocationIds();
  static std::vector<std::string> GetAllAssetBundleIds();
  /// All that has to be loaded before a bundle, the first one first.
  static std::vector<std::string> GetAssetBundleDependenceDatas(std::string_view id);

  // Locations are opened first, then bundles are loaded. A request is none when there is nothing to wait for: it is
  // loaded, or not configured.
  static std::shared_ptr<LocationHolder> LoadLocation(std::string_view id);
  static std::shared_ptr<LoadRequest> LoadLocationAsync(std::string_view id);
  static std::shared_ptr<AssetBundleHolder> LoadAssetBundle(std::string_view id);
  static std::shared_ptr<LoadRequest> LoadAssetBundleAsync(std::string_view id);
  static void UnloadAssetBundle(std::string_view id);
  // None unless it is loaded.
  static std::shared_ptr<LocationHolder> GetLoadedLocationHolder(std::string_view id);
  static std::shared_ptr<AssetBundleHolder> GetLoadedAssetBundleHolder(std::string_view id);
};

}  // namespace RezeZedi::ResourceManagement
