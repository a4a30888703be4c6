/*
 * Loads the game's resources in an order that must hold: the runtime config, then the locations,
 * then the asset bundles. InitAsync waits for each step while RunLoadRequest moves the bar and
 * reports errors. Finish ends every path by raising Done, whose flag says whether the game may go
 * on.
 */
#include "game/town/game_asset_pre_init_sample.h"

#include "engine/base/log.h"
#include "engine/net/http_request.h"
#include "framework/kernel/game_application.h"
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
    Finish(false, false);
    co_return;
  }
  const auto locations =
      LoadRequest::Start<GroupLoadRequest>(ResourceManager::GetAllLocationIds(), ResourceManager::LoadLocationAsync);
  // Locations fill the bar from 0.1 to 0.7: half loaded, it stands at 0.1 + 0.6 * 0.5 = 0.4. The
  // bundles are started only after this wait.
  co_yield RunLoadRequest(locations, 0.1f, 0.7f);
  const auto bundles = LoadRequest::Start<GroupLoadRequest>(ResourceManager::GetAllAssetBundleIds(),
                                                            ResourceManager::LoadAssetBundleAsync);
  co_yield RunLoadRequest(bundles, 0.7f, 1);
  Finish(locations->Error().empty() && bundles->Error().empty(), true);
}

void GameAssetPreInitSample::Finish(bool isWhole, bool goesOn) {
  if (isWhole) return Done.Raise(goesOn);
  // Done is raised from the callback here, and this component may be gone by then, hence the look
  // at self.
  Quarvel::GameApplication::TellOfDamage([self = Ref(this), goesOn] {
    if (self) self->Done.Raise(goesOn);
  });
}

Routine GameAssetPreInitSample::RunLoadRequest(std::shared_ptr<LoadRequest> request, float from, float to) {
  for (; !request->IsDone(); co_yield Engine::EndOfFrame()) ShowProgress(glm::mix(from, to, request->Progress()));
  // A request that is already done skips the loop, so the end of its share is set here.
  ShowProgress(to);
  if (request->Error().empty()) co_return;
  Engine::Log::Error("GameAssetPreInitSample->InitAsync: {}", request->Error());
  if (loadingInfo) loadingInfo->words += request->Error() + "\n";
}

void GameAssetPreInitSample::ShowProgress(float value) {
  if (loadingBar) loadingBar->fill = value;
}

}  // namespace Game
