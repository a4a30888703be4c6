/*
 * Opens bundles by name and version, and downloads over the web those that aren't open.
 * `DownloadAndCache` is the way in: it waits for a running load of the same name, asks
 * `GetBundle`, and only then builds the URL and loads. What arrives goes through `Keep`, which
 * either replaces the older version in `bundles` or makes room with `CollectGarbage` and adds an
 * entry. The request counts that `GetBundle` raises decide which bundle has to go.
 */
#include "framework/scenes/bundle_manager.h"

#include <algorithm>

#include "engine/world/world.h"
#include "framework/log/core_logger.h"

namespace Quarvel::AssetManagement {

LUMO_CLASS(BundleManager);

namespace {

constexpr char module[] = "BundleManager";

}  // namespace

bool BundleManager::IsPlainName(std::string_view bundleName) {
  const auto isPlain = [](char c) {
    return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_' || c == '-' ||
           c == '.';
  };
  // A leading dot is refused and a slash is no plain character, so "ui-menu.v2" passes while "",
  // ".." and "../x" don't.
  return !bundleName.empty() && bundleName.front() != '.' && std::ranges::all_of(bundleName, isPlain);
}

std::string BundleManager::GetBundleUrl(const std::string& bundleName) const {
  return fmt::format("http://{}/{}.engine3d", bundleServerAddress.ToString(), bundleName);
}

std::shared_ptr<Engine::Bundle> BundleManager::GetBundle(const std::string& bundleName, int version) {
  const auto found = bundles.find(bundleName);
  // Another version counts as not open, so asking for version 3 while 2 is held leads to a
  // download, after which `Keep` replaces version 2.
  if (found == bundles.end() || found->second.version != version) return nullptr;
  ++found->second.numRequests;
  return found->second.bundle;
}

// The name is a copy because the routine runs on after the call; `result` is the caller's own
// variable and has to live until the routine ends. `underway` holds loads weakly, so a waiting
// routine goes on once the one that loads has let go, whether it succeeded or not, and then finds
// the bundle open or tries by itself.
Routine BundleManager::DownloadAndCache(std::string bundleName, int version, std::shared_ptr<Engine::Bundle>& result) {
  while (!underway[bundleName].expired()) co_yield Engine::NextFrame();
  result = GetBundle(bundleName, version);
  if (result) co_return;
  if (!IsPlainName(bundleName) || bundleServerAddress.ip.empty()) {
    CoreLogger::LogWarning(module, fmt::format("bundle \"{}\" can't be fetched: {}", bundleName,
                                               IsPlainName(bundleName) ? "no server is set" : "that is no name"));
    co_return;
  }
  if (!maintainBundleCache) Engine::BundleLoad::ClearCache();
  const std::string url = GetBundleUrl(bundleName);
  CoreLogger::LogInfo(module, fmt::format("for bundle {}, full url is {}", bundleName, url));
  const auto load = Engine::BundleLoad::FromWeb(url, version, Sha256Of(bundleName));
  underway[bundleName] = load;
  co_yield load;

  result = load->Result();
  if (!result) {
    CoreLogger::LogWarning(GetObject().name, fmt::format("unable to retrieve bundle {}:{}", url, load->Error()));
    co_return;
  }
  CoreLogger::LogDebug(module, fmt::format("successfully retrieved bundle {} from {}", bundleName, url));
  Keep(bundleName, version, result);
}

void BundleManager::Keep(const std::string& bundleName, int version, std::shared_ptr<Engine::Bundle> bundle) {
  if (const auto old = bundles.find(bundleName); old != bundles.end()) {
    CoreLogger::LogDebug(module, fmt::format("New version ({}) of bundle {} retrieved - unloading old version ({}) and "
                                             "caching new one",
                                             version, bundleName, old->second.version));
    // The entry itself stays, so the request count and the time of the first request carry over to
    // the new version.
    old->second.bundle->Close(false);
    old->second.bundle = std::move(bundle);
    old->second.version = version;
    return;
  }
  // Comes before the insert, so that the new bundle can't be the one that is dropped.
  CollectGarbage();
  CoreLogger::LogDebug(module, fmt::format("caching version {} of bundle {}", version, bundleName));
  bundles.insert({bundleName, {std::move(bundle), version, GetWorld().clock.GameSeconds()}});
}

void BundleManager::CollectGarbage() {
  if (static_cast<int>(bundles.size()) <= memoryCachedBundles) return;
  const double now = GetWorld().clock.GameSeconds();
  // Lowest requests per second since the first one: 6 requests in 60 seconds make 0.1, 1 request
  // in 5 seconds makes 0.2, so the first goes. The lower bound of 1e-6 keeps a bundle added at
  // this very moment from dividing by zero.
  const auto leastWanted = std::ranges::min_element(bundles, {}, [now](auto& named) {
    return named.second.numRequests / std::max(now - named.second.initialRequest, 1e-6);
  });
  leastWanted->second.bundle->Close(false);
  bundles.erase(leastWanted);
}

}  // namespace Quarvel::AssetManagement
