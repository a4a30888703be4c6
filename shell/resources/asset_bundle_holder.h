#pragma once

#include "shell/resources/location_holder.h"

namespace RezeZedi::ResourceManagement {

/// One bundle: loaded after those that it needs, and let go when neither a caller nor another bundle needs it.
class AssetBundleHolder : public std::enable_shared_from_this<AssetBundleHolder> {
 public:
  using Holders = std::vector<std::shared_ptr<AssetBundleHolder>>;
  AssetBundleHolder(std::string name, std::shared_ptr<LocationHolder> location, Holders dependencies)
      : Name(std::move(name)), location(std::move(location)), dependencies(std::move(dependencies)) {}

  const std::string Name;
  /// None while it isn't loaded.
  const std::shared_ptr<Engine::Bundle>& Entity() const { return entity; }
  bool IsLoaded() const { return entity != nullptr; }
  bool IsLoading() const { return request != nullptr; }
  /// One for whoever loaded it, and one for each loaded bundle that needs it.
  int ReferenceCount() const { return entity ? dependants + isWanted : 0; }

  bool Load();
  /// None when it is loaded already.
  std::shared_ptr<LoadRequest> LoadAsync();
  /// Takes back a load, finished or not. With the last reference go its files and all that was loaded from it.
  void Unload();

 private:
  class Request;
  void Take(std::shared_ptr<Engine::Bundle> bundle);
  void LetGoUnneeded();

  std::shared_ptr<LocationHolder> location;
  Holders dependencies;
  std::shared_ptr<Engine::Bundle> entity;
  std::shared_ptr<LoadRequest> request;
  bool isWanted = false;
  int dependants = 0;
};

}  // namespace RezeZedi::ResourceManagement
