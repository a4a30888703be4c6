#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "engine/content/bundle_load.h"
#include "engine/world/component.h"
#include "framework/config/server_address.h"

namespace Quarvel::AssetManagement {

/// Fetches bundles from a server, which has to be set, and keeps those open that are asked for most.
class BundleManager : public Engine::Component {
 public:
  /// Letters, digits and "_-.", so that it can't lead to another place.
  static bool IsPlainName(std::string_view bundleName);

  std::string GetBundleUrl(const std::string& bundleName) const;
  /// An open one of just this version, which counts as a request; never fetches anything.
  std::shared_ptr<Engine::Bundle> GetBundle(const std::string& bundleName, int version);
  /// Fetches it when it isn't open; `result` is none when that fails.
  Routine DownloadAndCache(std::string bundleName, int version, std::shared_ptr<Engine::Bundle>& result);

 protected:
  /// What a bundle's bytes have to come to; empty when nobody has said it.
  virtual std::string Sha256Of(const std::string& /*bundleName*/) const { return {}; }

 private:
  struct LoadedBundle {
    std::shared_ptr<Engine::Bundle> bundle;
    int version;
    double initialRequest;
    int numRequests = 1;
  };
  void Keep(const std::string& bundleName, int version, std::shared_ptr<Engine::Bundle> bundle);
  void CollectGarbage();

  int memoryCachedBundles = 3;
  /// When off, all that was fetched before is forgotten before each download.
  bool maintainBundleCache = true;
  ServerAddress bundleServerAddress;

  std::map<std::string, LoadedBundle> bundles;
  std::map<std::string, std::weak_ptr<Engine::BundleLoad>> underway;

  BOOST_DESCRIBE_CLASS(BundleManager, (Engine::Component), (), (),
                       (memoryCachedBundles, maintainBundleCache, bundleServerAddress))
};

}  // namespace Quarvel::AssetManagement
