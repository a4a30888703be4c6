/*
 * Puts together where the bundles and their config lie, from two settings kept for the whole
 * program: the platform's folder and the server's root. The full paths are built anew at each
 * call, so a changed setting shows in the next one. An unset value is logged and goes into the
 * text as an empty part.
 */
#include "shell/resources/resource_settings.h"

#include "engine/files/folders.h"
#include "shell/resources/resource_debug.h"

namespace RezeZedi::ResourceManagement {

namespace {

std::string platformDirectory, serverRootUri;

}  // namespace

void ResourceSettings::SetPlatformDirectory(std::string_view folder) { platformDirectory = folder; }

void ResourceSettings::SetServerRootUri(std::string_view uri) { serverRootUri = uri; }

const std::string& ResourceSettings::PlatformDirectory() {
  if (platformDirectory.empty())
    ResourceDebug::Log("ResourceManager->PlatformDirectory: platform directory NOT be set !");
  return platformDirectory;
}

const std::string& ResourceSettings::ServerRootUri() {
  if (serverRootUri.empty()) ResourceDebug::Log("ResourceWebLocation->RootUri: uri NOT be set !");
  return serverRootUri;
}

std::string ResourceSettings::RuntimeConfigFullFileUri() {
  return fmt::format("file://{}/_resources/{}/config/resource_config.json", Engine::Folders::Shipped(),
                     PlatformDirectory());
}

std::string ResourceSettings::RuntimeAssetBundleFullRootPath() {
  return fmt::format("{}/_resources/{}/assetbundle", Engine::Folders::Shipped(), PlatformDirectory());
}

// With the root "root" and the folder "google" this is "root/google/assetbundle", without the
// "_resources" of the shipped layout.
std::string ResourceSettings::AssetBundleFullRootUri() {
  return fmt::format("{}/{}/assetbundle", ServerRootUri(), PlatformDirectory());
}

}  // namespace RezeZedi::ResourceManagement
