#pragma once

#include "engine/content/bundle_load.h"
#include "shell/resources/config_data.h"
#include "shell/resources/load_request.h"

namespace RezeZedi::ResourceManagement {

/// A place where bundles lie. It has to be opened before any of them; the store's on-demand places never open here.
class LocationHolder : public std::enable_shared_from_this<LocationHolder> {
 public:
  LocationHolder(std::string id, LocationType type) : id(std::move(id)), type(type) {}

  bool IsLoaded() const { return isLoaded; }
  bool Load();
  /// None when it is open already.
  std::shared_ptr<LoadRequest> LoadAsync();

  bool IsAssetBundleSyncLoadSupported() const { return type == LocationType::Streaming; }
  std::shared_ptr<Engine::Bundle> LoadAssetBundle(const std::string& name) const;
  /// None when it can't even be asked for.
  std::shared_ptr<Engine::BundleLoad> LoadAssetBundleAsync(const std::string& name) const;

 private:
  class Request;

  std::string id;
  LocationType type;
  bool isLoaded = false;
  std::shared_ptr<LoadRequest> request;
};

}  // namespace RezeZedi::ResourceManagement
