#include "game/town/game_asset_pre_init_sample.h"

#include "engine/base/log.h"
#include "engine/net/http_request.h"
#include "shell/resources/group_load_request.h"
#include "shell/resources/resource_manager.h"
#include "shell/resources/resource_settings.h"

namespace Game {

LUMO_CLASS(GameAssetPreInitSample);

using namespace RezeZedi::ResourceManagement;

Routine GameAssetPreInitSample::InitAsync() {
  ResourceSettings::SetPlatformDirectory(ResourceSettings::PLATFORM_DIRECTORY_GP);
  const auto config = Engine::HttpRequest::Get(ResourceSettings::RuntimeConfigFullFileUri());
  co_yield config;
  if (!config->Error().empty() || !ResourceManager::Init(config->Text())) {
    Engine::Log::Error("GameAssetPreInitSample->InitAsync: init failed. {}", config->Error());
    Done.Raise(false);
    co_return;
  }
  const auto locations =
      LoadRequest::Start<GroupLoadRequest>(ResourceManager::GetAllLocationIds(), ResourceManager::LoadLocationAsync);
  co_yield locations;
  const auto bundles = LoadRequest::Start<GroupLoadRequest>(ResourceManager::GetAllAssetBundleIds(),
                                                            ResourceManager::LoadAssetBundleAsync);
  co_yield bundles;
  if (const auto errors = locations->Error() + bundles->Error(); !errors.empty())
    Engine::Log::Error("GameAssetPreInitSample->InitAsync: {}", errors);
  Done.Raise(true);
}

}  // namespace Game
