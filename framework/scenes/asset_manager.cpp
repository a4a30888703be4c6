/*
 * Finds assets by path, in bundles from an asset server or among the game's own resources.
 * InitService starts fetching a catalogue that maps each asset path to a bundle and a name inside
 * it. LoadResource and the resource cacher wait until that fetch has ended, well or badly, and
 * then look up the bundle; FindResource doesn't wait and takes what is at hand. An asset without a
 * catalogue entry has an empty bundle name, and the callers rely on that.
 */
#include "framework/scenes/asset_manager.h"

#include <set>

#include "engine/classes/json.h"
#include "engine/net/http_request.h"
#include "framework/kernel/framework_resources.h"
#include "framework/log/core_logger.h"
#include "framework/scenes/scene_log.h"

namespace Quarvel::AssetManagement {

LUMO_CLASS(AssetManager);

using Engine::Resources;

namespace {

// The server's answer; only its first catalogue counts.
struct AssetEntry {
  // The members bear the names of the JSON fields they are read from, so renaming one here breaks
  // the reading.
  std::string path, name;
  BOOST_DESCRIBE_CLASS(AssetEntry, (), (path, name), (), ())
};
struct BundleEntry {
  std::string path, sha256;
  std::vector<AssetEntry> asset_set;
  BOOST_DESCRIBE_CLASS(BundleEntry, (), (path, sha256, asset_set), (), ())
};
struct CatalogEntry {
  std::vector<BundleEntry> assetbundle_set;
  BOOST_DESCRIBE_CLASS(CatalogEntry, (), (assetbundle_set), (), ())
};

template <class... Values>
void Warn(fmt::format_string<Values...> text, Values&&... values) {
  CoreLogger::LogWarning(LoggerModules::AssetManager, fmt::format(text, std::forward<Values>(values)...));
}

template <class... Values>
void Inform(fmt::format_string<Values...> text, Values&&... values) {
  CoreLogger::LogInfo(LoggerModules::AssetManager, fmt::format(text, std::forward<Values>(values)...));
}

template <class... Values>
void Debug(fmt::format_string<Values...> text, Values&&... values) {
  CoreLogger::LogDebug(LoggerModules::AssetManager, fmt::format(text, std::forward<Values>(values)...));
}

}  // namespace

Routine AssetManager::InitService(ServiceResolver& /*resolver*/) {
  // The fetch runs on its own, so the start of the other services isn't held up by a slow server.
  StartRoutine(FetchCatalog());
  co_return;
}

Routine AssetManager::FetchCatalog() {
  // Without a server address the catalogue stays empty, and assets come from the local resources.
  if (!assetServerAddress.ip.empty()) {
    const std::string url = fmt::format("http://{}/api/assetcatalogs", assetServerAddress.ToString());
    Inform("url {} requested", url);
    const auto request = Engine::HttpRequest::Get(url);
    co_yield request;
    if (!request->Error().empty()) Warn("failed to retrieve url - {}", request->Error());
    // Read after an error, too: an answer that is no catalogue ends in a warning there and changes
    // nothing.
    ReadCatalog(request->Text());
  }
  // Set however the fetch went. LoadResource and CacheResources wait for it each frame and would
  // otherwise never go on.
  catalogReady = true;
}

void AssetManager::ReadCatalog(const std::string& answer) {
  std::vector<CatalogEntry> catalogs;
  if (!Engine::FromJson(answer, catalogs) || catalogs.empty()) {
    Warn("response is not a json array - no catalog will be available");
    return;
  }
  Inform("received catalog: {}", answer);
  for (auto& bundle : catalogs.front().assetbundle_set) {
    sha256s[bundle.path] = bundle.sha256;
    // An asset listed in two bundles belongs to the later one, since it overwrites the entry.
    for (auto& asset : bundle.asset_set) catalog[asset.path] = {asset.name, bundle.path};
  }
}

std::string AssetManager::GetBundleName(const std::string& assetPath) const {
  const auto found = catalog.find(assetPath);
  return found == catalog.end() ? "" : found->second.bundle;
}

std::string AssetManager::GetAssetName(const std::string& assetPath) const {
  const auto found = catalog.find(assetPath);
  return found == catalog.end() ? "" : found->second.name;
}

std::string AssetManager::Sha256Of(const std::string& bundleName) const {
  const auto found = sha256s.find(bundleName);
  return found == sha256s.end() ? "" : found->second;
}

// Tries the bundle first and the local resources second. The path is taken by value because the
// routine goes on after the call has returned; result is a reference, so the caller must keep it
// alive until the routine ends. When neither place has the asset, it isn't given a new one.
Routine AssetManager::LoadResource(const Engine::ClassInfo& type, std::string assetPath,
                                   std::shared_ptr<Engine::Thing>& result) {
  while (!catalogReady) co_yield Engine::NextFrame();
  const std::string bundleName = GetBundleName(assetPath);
  if (bundleName.empty()) {
    Warn("unable to find asset bundle for asset {}", assetPath);
  } else {
    std::shared_ptr<Engine::Bundle> bundle;
    co_yield DownloadAndCache(bundleName, 0, bundle);
    if (bundle) {
      Inform("requesting load of asset {} from bundle {} - waiting...", assetPath, bundleName);
      const auto load = bundle->LoadLater(type, GetAssetName(assetPath));
      co_yield load;
      result = load->result;
      if (result) {
        Inform("finished loading asset {}", assetPath);
        co_return;
      }
      Warn("failed to retrieve asset {} from bundle {} - will try to load locally", assetPath, bundleName);
    } else {
      Warn("unable to load bundle {} for asset {} - will try to load locally", bundleName, assetPath);
    }
  }
  // Reached when the catalogue doesn't know the asset, its bundle didn't load, or the bundle
  // didn't hold it.
  if (!Resources::Has(type, assetPath)) co_return;
  const auto load = Resources::LoadLater(type, assetPath);
  co_yield load;
  result = load->result;
}

// Answers at once, so it uses a bundle only if GetBundle has it already, and then returns whatever
// that bundle gives. Otherwise it loads locally: with isCascading the path from
// FindFrameworkResource goes first, and the plain path serves when that is empty. Null when there
// is neither.
std::shared_ptr<Engine::Thing> AssetManager::FindResource(const Engine::ClassInfo& type, const std::string& assetPath,
                                                          bool isCascading) {
  const SceneManager::TimeTaken loading;
  const std::string bundleName = GetBundleName(assetPath);
  if (const auto bundle = GetBundle(bundleName, 0)) {
    auto found = bundle->Load(type, GetAssetName(assetPath));
    Debug("resource {} requested immediately, loaded from bundle {} in {} seconds", assetPath, bundleName,
          loading.RealSeconds());
    return found;
  }
  std::string path = isCascading ? FindFrameworkResource(type, assetPath) : "";
  if (path.empty() && Resources::Has(type, assetPath)) path = assetPath;
  auto found = path.empty() ? nullptr : Resources::Load(type, path);
  Debug("unable to obtain bundle {} from cache; loading {} locally in {} seconds", bundleName, assetPath,
        loading.RealSeconds());
  return found;
}

// The action keeps its own list, and each run starts a new routine with a copy of it.
EnumerableAction AssetManager::GetBundleCacher(std::vector<std::string> bundleNames) {
  return {[this, bundleNames = std::move(bundleNames)] { return CacheBundles(bundleNames); }, "cache bundles"};
}

EnumerableAction AssetManager::GetResourceCacher(std::vector<std::string> assetPaths) {
  return {[this, assetPaths = std::move(assetPaths)] { return CacheResources(assetPaths); }, "cache resources"};
}

Routine AssetManager::CacheBundles(std::vector<std::string> bundleNames) {
  for (auto& name : bundleNames) {
    std::shared_ptr<Engine::Bundle> bundle;
    // One bundle after another; the next waits for the one before. Empty names come from
    // CacheResources, for paths that the catalogue doesn't know.
    if (!name.empty()) co_yield DownloadAndCache(name, 0, bundle);
  }
}

Routine AssetManager::CacheResources(std::vector<std::string> assetPaths) {
  while (!catalogReady) co_yield Engine::NextFrame();
  std::set<std::string> names;
  // The set fetches a shared bundle once: three assets from two bundles make two downloads.
  for (auto& path : assetPaths) names.insert(GetBundleName(path));
  const std::vector<std::string> bundleNames(names.begin(), names.end());
  co_yield CacheBundles(bundleNames);
}

}  // namespace Quarvel::AssetManagement
