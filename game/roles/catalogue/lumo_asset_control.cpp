/*
 * Reads the catalogue's root document once, then loads and links what it names. `configHolder` is
 * set only after the text has parsed, so a failed read never leaves a half-filled catalogue
 * behind.
 */
#include "game/roles/catalogue/lumo_asset_control.h"

#include "engine/base/log.h"
#include "shell/resources/resource_manager.h"

namespace RezeZedi {

LUMO_CLASS(LumoAssetControl);

using Engine::Log;

bool LumoAssetControl::LoadConfigData(const std::string& path) {
  if (!configIsReady && !LoadConfigHolder(path)) {
    Log::Error("[{}<{}>]->OnConfigHolderLoadFinish: FAILED !", GetObject().name, Tag());
    return false;
  }
  // Returns at once when the catalogue is loaded already, which makes a repeated call a mere
  // relinking.
  configHolder->LoadAsset();
  configHolder->LinkParent(nullptr);
  configIsReady = true;
  return true;
}

bool LumoAssetControl::LoadConfigHolder(const std::string& path) {
  const auto file = ResourceManagement::ResourceManager::Load<Engine::TextFile>(path);
  if (!file) {
    Log::Error("GLOBAL CONFIG LOAD FAILED: config data NOT exists in path: [{}].", path);
    return false;
  }
  auto read = std::make_shared<LumoAssetConfigHolder>();
  if (!Engine::FromJson(file->text, *read)) {
    Log::Error("GLOBAL CONFIG LOAD FAILED: config data parse failed!");
    return false;
  }
  configHolder = std::move(read);
  return true;
}

}  // namespace RezeZedi
