#pragma once

#include <string>
#include <string_view>

namespace RezeZedi::ResourceManagement {

/// Where bundles and their config lie, in the package and on a server:
/// "<content>/_resources/google/config/resource_config.json", "<content>/_resources/google/assetbundle/map".
class ResourceSettings {
 public:
  static constexpr std::string_view PLATFORM_DIRECTORY_GP = "google";

  /// Has to be set before anything of the layout is used.
  static void SetPlatformDirectory(std::string_view folder);
  /// Without one, which is the usual case, nothing is ever fetched.
  static void SetServerRootUri(std::string_view uri);
  static const std::string& ServerRootUri();

  static std::string RuntimeConfigFullFileUri();
  static std::string RuntimeAssetBundleFullRootPath();
  static std::string AssetBundleFullRootUri();

 private:
  static const std::string& PlatformDirectory();
};

}  // namespace RezeZedi::ResourceManagement
