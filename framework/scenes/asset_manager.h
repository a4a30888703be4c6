#pragma once

#include <map>
#include <string>
#include <vector>

#include "framework/kernel/services/i_asset_manager.h"
#include "framework/scenes/bundle_manager.h"

namespace Quarvel::AssetManagement {

/// Takes things out of bundles from a server, as the server's catalogue says, and all others from the shipped content.
/// Serves when it stands on the application object.
class AssetManager : public BundleManager, public IAssetManager {
 public:
  /// Asks for the catalogue, and doesn't wait for it: loads do.
  Routine InitService(ServiceResolver& resolver) override;
  bool CatalogReady() const { return catalogReady; }

  /// Empty when the catalogue doesn't know the asset.
  std::string GetBundleName(const std::string& assetPath) const;
  std::string GetAssetName(const std::string& assetPath) const;

  Routine LoadResource(const Engine::ClassInfo& type, std::string assetPath,
                       std::shared_ptr<Engine::Thing>& result) override;
  EnumerableAction GetBundleCacher(std::vector<std::string> bundleNames) override;
  EnumerableAction GetResourceCacher(std::vector<std::string> assetPaths) override;

 protected:
  /// Out of a bundle only when that is open already.
  std::shared_ptr<Engine::Thing> FindResource(const Engine::ClassInfo& type, const std::string& assetPath,
                                              bool isCascading) override;
  std::string Sha256Of(const std::string& bundleName) const override;

 private:
  Routine FetchCatalog();
  void ReadCatalog(const std::string& answer);
  Routine CacheBundles(std::vector<std::string> bundleNames);
  Routine CacheResources(std::vector<std::string> assetPaths);

  struct Place {
    std::string name, bundle;
  };
  ServerAddress assetServerAddress;

  bool catalogReady = false;
  std::map<std::string, Place> catalog;
  std::map<std::string, std::string> sha256s;

  BOOST_DESCRIBE_CLASS(AssetManager, (BundleManager, IAssetManager), (), (), (assetServerAddress))
};

}  // namespace Quarvel::AssetManagement
