/*
 * Binds the signals that scenes and pop-ups share, and keeps the current scene and its module
 * together. A table of rows turns a scene's id into its name and its module. LoadScene adds the
 * module and then loads the scene; on the way out ClearCurrScene comes first and UnloadCurrScene
 * after it.
 */
#include "shell/scenes/lumo_start_module.h"

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/world/world.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "shell/audio/lumo_audio_mute_command.h"
#include "shell/ids/scene_id.h"
#include "shell/localization/lumo_localization_module.h"
#include "shell/modules/lumo_module_container.h"
#include "shell/popups/popup_signals.h"
#include "shell/scenes/lumo_generic_scene_base.h"
#include "shell/scenes/scene_signals.h"

namespace RezeZedi {

LUMO_CLASS(LumoStartModule);

using Engine::Log;
using Game::LumoSceneID;

void LumoStartModule::InitSignals() {
  LumoModuleBase::InitSignals();
  Bind<LumoPopupShowSignal>();
  Bind<LumoPopupClosedSignal>();
  Bind<LumoRemovePopupSignal>();
  Bind<LumoSceneLoadingFinishSignal>();
  Bind<LumoSceneInitFinishSignal>();
  Bind<LumoSceneLoadingStartSignal>();
  BindCommand<Quarvel::PauseGameMusicSignal, LumoAudioMuteCommand>();
}

void LumoStartModule::InitDatas() {
  LumoModuleBase::InitDatas();
  InitSceneModuleDatas();
}

void LumoStartModule::InitSubModules() {
  LumoModuleBase::InitSubModules();
  BindSubModule<Localization::LumoLocalizationModule>();
}

const LumoSceneModuleData* LumoStartModule::GetSceneModuleData(LumoSceneID id) const {
  for (auto& row : sceneConfigDatas)
    if (row.sceneId == id) return &row;
  return nullptr;
}

// An id without a row doesn't wait, as no scene would come to report.
bool LumoStartModule::GetSceneWaitInit(LumoSceneID id) const {
  auto* row = GetSceneModuleData(id);
  return row && row->waitInit;
}

// Adds just the module of the table's first row and loads no scene. An empty table makes at()
// throw.
void LumoStartModule::StartGame() {
  const auto& first = sceneConfigDatas.at(0);
  AddSceneModule(first.sceneId);
  Log::Info("---- START FIRST SCENE: [{}<{}>] --------------------------", Engine::NameOf(first.sceneId),
            first.sceneName);
}

// The module comes first, because the scene's manager writes itself into it and reads its Data on
// registering.
std::shared_ptr<Engine::SceneChange> LumoStartModule::LoadScene(LumoSceneID id) {
  return AddSceneModule(id) ? GetWorld().scenes.Load(currSceneModule->Data.sceneName) : nullptr;
}

// SceneManager is empty until the scene has registered; before that there is nothing to clear.
void LumoStartModule::ClearCurrScene() {
  if (currSceneModule && currSceneModule->SceneManager) currSceneModule->SceneManager->Clear();
}

void LumoStartModule::UnloadCurrScene() {
  GetWorld().scenes.Load(EMPTY_SCENE_NAME);
  RemoveSceneModule();
}

bool LumoStartModule::AddSceneModule(LumoSceneID id) {
  auto* row = GetSceneModuleData(id);
  if (!row) {
    Log::Error("{}->AddSceneModule: can NOT found scene module for scene [{}]!", GetClass().name, Engine::NameOf(id));
    return false;
  }
  // This overwrites the pointer to a former module, so that one has to be removed before.
  currSceneModule =
      GetInParents<LumoModuleContainer>()->AddModule<LumoSceneModuleBase>(row->moduleType, row->moduleAssetPath);
  if (!currSceneModule) return false;
  currSceneModule->Data = *row;
  return true;
}

void LumoStartModule::RemoveSceneModule() {
  if (!currSceneModule) return;
  GetInParents<LumoModuleContainer>()->RemoveModule<LumoSceneModuleBase>();
  currSceneModule = nullptr;
}

}  // namespace RezeZedi
