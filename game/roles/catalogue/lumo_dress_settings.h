/*
 * Puts together the folders and file paths that catalogue tools use, from fixed names and without
 * touching the disk.
 */
#pragma once

#include <string>

namespace RezeZedi {

/// Where tools that write the catalogue find what it is made of, and where they put it.
struct LumoDressSettings {
  // `DEFAULT_CONFIG_DIRECTORY` and `DEFAULT_CONFIG_FILE_NAME`, joined and without the ending,
  // match the default path of `LumoAssetControl::LoadConfigData`; change them together.
  static constexpr const char *DEFAULT_ORIGIN_ROOT_DIRECTORY = "_Game/RezeZedi/Role", *DEFAULT_ASSET_DIRECTORY = "role",
                              *DEFAULT_OUTPUT_DIRECTORY = "output", *DEFAULT_CONFIG_DIRECTORY = "asset_config",
                              *DEFAULT_CONFIG_FILE_NAME = "config_asset_global.json";
  static constexpr const char *ASSET_BUNDLE_TAG_PREFIX = "dress_", *ASSET_BUNDLE_TAG_SHARE = "dress__s_h_a_r_e_",
                              *ASSET_BUNDLE_TAG_CONFIG = "dress__c_o_n_f_i_g_";

  static std::string EditorConfigFilePath() { return InRoot("Editor/config_dress_editor.json"); }
  static std::string GetResourceTopDirectory(bool useAssetBundle) {
    return useAssetBundle ? "RuntimeResources" : "Resources";
  }
  // With asset bundles this gives "_Game/RezeZedi/Role/RuntimeResources", without them
  // "_Game/RezeZedi/Role/Resources".
  static std::string GetDefaultOriginRootDirectory(bool useAssetBundle) {
    return InRoot(GetResourceTopDirectory(useAssetBundle));
  }
  // Gives "_Resources/output", which unlike the paths above is not below the origin root.
  static std::string GetAssetBundleOutputDirectory() { return std::string("_Resources/") + DEFAULT_OUTPUT_DIRECTORY; }

 private:
  static std::string InRoot(const std::string& path) { return std::string(DEFAULT_ORIGIN_ROOT_DIRECTORY) + "/" + path; }
};

}  // namespace RezeZedi
