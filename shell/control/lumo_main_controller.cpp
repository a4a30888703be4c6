/*
 * Starts the framework's modules and then serves as the one place through which scene changes,
 * pop-ups, pauses and touch blocking go. `OnStart` stores the instance that the static functions
 * work on. A running scene change is held in `sceneSwitchControl`: while it is set, further
 * changes are dropped and a pause is only noted, until `EndSceneSwitch` clears it.
 */
#include "shell/control/lumo_main_controller.h"

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/touch/event_system.h"
#include "engine/world/world.h"
#include "framework/publishing/analytics/analytics_service.h"
#include "framework/views/modals/app_modal_handle.h"
#include "framework/views/modals/app_modal_view.h"
#include "shell/audio/lumo_audio.h"
#include "shell/buttons/lumo_ui_basic_module.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/economy/lumo_ads_control.h"
#include "shell/gestures/lumo_finger_gesture_controller.h"
#include "shell/ids/scene_id.h"
#include "shell/resources/resource_manager.h"
#include "shell/scenes/lumo_scene_switch_control.h"
#include "shell/state/lumo_global_record_model.h"
#include "shell/toolkit/lumo_debug_settings_data.h"

namespace RezeZedi {

LUMO_CLASS(LumoMainController);

using Engine::Log;
using Quarvel::IModalMaskType;

namespace {
Ref<LumoMainController> instance;
}  // namespace

Ref<LumoMainController> LumoMainController::Instance() { return instance; }

void LumoMainController::OnStart() {
  // Set before the modules are added and the game starts, since code run from there may call the
  // static functions that go through it.
  instance = this;
  GameView::OnStart();
  Quarvel::Analytics::AnalyticsService::LogsEvents = LumoDebugSettingsData::Instance().isFlurryLogEnabled;
  AddModule<LumoUIBasicModule>();
  // The concrete start module is found by the class name in the described field
  // `startModuleClass`; this code knows only its base type.
  startModule = AddModule<LumoStartModule>(Engine::ClassInfo::Find(startModuleClass), "GameStartModule");
  usualTransition =
      ResourceManagement::ResourceManager::Load<Engine::Object>(LumoSceneSwitchControl::DEFAULT_TRANSITION_ASSET_PATH);
  LumoAudio::SetIsOn(true);
  startModule->StartGame();
  StartRoutine(CountPlayTime());
  // Raised after `StartGame`, so whatever that call reads directly still sees the count of the
  // earlier sessions.
  globalRecordModel->SetSessionNumber(globalRecordModel->SessionNumber() + 1);
}

// Counts whole minutes only: after 150 seconds of waiting the stored duration has grown by 2, and
// the unfinished minute is lost when the game ends.
Routine LumoMainController::CountPlayTime() {
  for (;;) {
    co_yield Engine::Seconds(60);
    globalRecordModel->SetGameDuration(globalRecordModel->GameDuration() + 1);
  }
}

void LumoMainController::EnterScene(Game::LumoSceneID id) {
  Log::Info("EnterScene is {}", Engine::NameOf(id));
  if (instance->sceneSwitchControl) return;
  // An unknown id is turned away before a switch is created, so `sceneSwitchControl` stays empty
  // and later calls still get through.
  if (!instance->startModule->GetSceneModuleData(id)) {
    Log::Error("{}->EnterScene: there is no scene [{}]!", instance->GetClass().name, Engine::NameOf(id));
    return;
  }
  instance->sceneSwitchControl = LumoSceneSwitchControl::Create(id);
}

std::shared_ptr<Quarvel::BasicModalHandle> LumoMainController::ShowPopup(const std::string& name,
                                                                         IModalMaskType maskType,
                                                                         Game::LumoAudioID audioID) {
  LumoAudio::PlaySound(audioID);
  auto handle = std::make_shared<Quarvel::AppModalHandle<>>(name, maskType);
  instance->popManager->Add(handle, true, false);
  return handle;
}

Engine::Object* LumoMainController::OpenPopup(const std::string& name, IModalMaskType maskType,
                                              Game::LumoAudioID audioID) {
  // Reads the view straight from the new handle, which relies on the manager opening the pop-up
  // while it is being added.
  auto* view = ShowPopup(name, maskType, audioID)->AppModalView();
  return view ? &view->GetObject() : nullptr;
}

bool LumoMainController::IsPopupShowing() { return instance->popManager->IsModalPresent(); }

bool LumoMainController::TouchEnable() { return !Engine::EventSystem::IsBlocked(); }
void LumoMainController::SetTouchEnable(const Engine::Thing& owner, bool enable) {
  if (enable) Engine::EventSystem::Allow(owner);
  else Engine::EventSystem::Block(owner);
}

Engine::Camera* LumoMainController::UICamera() {
  auto& camera = instance->m_UICamera;
  // Searches by tag only while the cached reference is empty. If nothing is found it stays empty,
  // and the next call searches again.
  if (!camera)
    if (auto* object = instance->GetWorld().FindByTag("UICamera")) camera = object->Get<Engine::Camera>();
  return camera.Get();
}

Engine::Object* LumoMainController::Canvas_UI() {
  auto& canvas = instance->m_CanvasUI;
  if (!canvas) canvas = instance->GetWorld().FindByTag("Canvas_UI");
  return canvas.Get();
}

void LumoMainController::PauseGame() {
  // A second pause must not store the scale again. With a scale of 1 the first pause stores 1 and
  // sets 0; a second would store 0, and `ResumeGame` would leave the clock standing.
  if (isGamePaused) return;
  isGamePaused = true;
  curTimeScale = GetWorld().clock.Scale();
  // A change of scene plays in game time: the pause begins when it is over.
  if (!sceneSwitchControl) GetWorld().clock.SetScale(0);
}

// Pauses aren't counted: one call ends them, however many callers had asked for one.
void LumoMainController::ResumeGame() {
  isGamePaused = false;
  GetWorld().clock.SetScale(curTimeScale);
}

// Forgets the stored scale, unlike `ResumeGame`: a game paused at 0.5 goes on at 1.
void LumoMainController::EndPause() {
  isGamePaused = false;
  curTimeScale = 1;
  GetWorld().clock.SetScale(1);
}

void LumoMainController::EndSceneSwitch() {
  sceneSwitchControl = nullptr;
  // Carries out a pause that was asked for during the switch, when `PauseGame` had only noted it.
  if (isGamePaused) GetWorld().clock.SetScale(0);
}

LumoAdsControl* LumoMainController::AdsControl() { return instance->Get<LumoAdsControl>(); }
LumoPluginManager* LumoMainController::PluginManager() { return instance->Get<LumoPluginManager>(); }
LumoFingerGestureController* LumoMainController::FingerControl() {
  // Tests the instance, unlike its two neighbours, so it may be called before `OnStart`.
  return instance ? instance->Get<LumoFingerGestureController>() : nullptr;
}
LumoStartModule* LumoMainController::StartModule() const { return startModule.Get(); }

}  // namespace RezeZedi
