/*
 * Leads one scene through phases that its subclasses fill in. OnStart sets up scene, character and
 * UI; play begins when the signal says that loading is over, or at the end of the frame for the
 * game's first scene; Clear ends play and undoes the set-up backwards. Clicks and the back button
 * are sifted here before they reach the scene's own handlers.
 */
#include "shell/scenes/lumo_generic_scene_base.h"

#include "engine/device/device.h"
#include "engine/touch/event_system.h"
#include "engine/world/world.h"
#include "framework/views/modals/app_modal_view.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"
#include "shell/scenes/lumo_scene_module_base.h"
#include "shell/scenes/scene_signals.h"
#include "shell/state/lumo_global_data.h"

namespace RezeZedi {

LUMO_CLASS(LumoGenericSceneBase);

using Game::LumoSceneID;

// From here on the start module can reach this manager to clear it. The module's Data has to be
// filled before, as the scene takes its id from it.
void LumoGenericSceneBase::OnRegister() {
  GameView::OnRegister();
  sceneModule->SceneManager = this;
  sceneID = sceneModule->Data.sceneId;
}

void LumoGenericSceneBase::AddListeners() {
  GameView::AddListeners();
  SubscribeToBackButtonEvent();
  uiButtonClickSignal->AddListener(this, &LumoGenericSceneBase::OnUIButtonClick);
  loadFinishedSignal->AddListener(this, &LumoGenericSceneBase::OnLoadingFinished);
  loadStartSignal->AddListener(this, &LumoGenericSceneBase::OnLoadingStart);
}

void LumoGenericSceneBase::OnStart() {
  GameView::OnStart();
  buttons.On(Game::LumoUIButtonID::Common_Back, [this] { OnBackButtonClick(); });
  Run({&LumoGenericSceneBase::initScene, &LumoGenericSceneBase::initCharacter, &LumoGenericSceneBase::initUI});
  if (GlobalData->CurSceneID() != LumoSceneID::None) return;
  // The first scene: no change of scene will say that it is over.
  GlobalData->StartWith(sceneID);
  StartRoutine(FinishLoading());
}

// Stands in for the signal of a change, and keeps play from starting inside OnStart.
Routine LumoGenericSceneBase::FinishLoading() {
  co_yield Engine::EndOfFrame();
  OnLoadingFinished();
}

void LumoGenericSceneBase::Clear() {
  Run({&LumoGenericSceneBase::PlayEnd, &LumoGenericSceneBase::cleanUI, &LumoGenericSceneBase::cleanCharacter,
       &LumoGenericSceneBase::cleanScene});
}

void LumoGenericSceneBase::Run(std::initializer_list<void (LumoGenericSceneBase::*)()> phases) {
  // A heroine who can't be dressed must not cost the player the scene's buttons.
  for (auto phase : phases) Engine::World::Guard(this, "a scene", [&] { (this->*phase)(); });
}

// The threshold is half a centimetre in pixels: at 160 dpi, 160 * 0.5 / 2.54 is about 31.5, cut to
// 31. A dpi of zero or less counts as unknown. An override has to call this one, or PlayStart
// isn't reached.
void LumoGenericSceneBase::OnLoadingFinished() {
  constexpr float usualDpi = 160, centimetres = 0.5f, perInch = 2.54f;
  const float known = Engine::Device::Facts().dpi, dpi = known > 0 ? known : usualDpi;
  if (auto* events = Engine::EventSystem::Current())
    events->dragThreshold = static_cast<int>(dpi * centimetres / perInch);
  PlayStart();
}

void LumoGenericSceneBase::OnUIButtonClick(LumoUINormalButton& button) {
  if (!button.GetInParents<Quarvel::AppModalView>()) OnButtonClick(button);
}

bool LumoGenericSceneBase::OnBackButtonPress() {
  // True uses the press up, so that while touch is blocked it does nothing at all.
  if (!LumoMainController::TouchEnable()) return true;
  // One that came before the scene is asked after it.
  if (LumoMainController::IsPopupShowing()) return false;
  if (BackSceneID != LumoSceneID::None) OnBackButtonClick();
  else backButtonService->DefaultBackButtonAction();
  return true;
}

void LumoGenericSceneBase::OnBackButtonClick() { LumoMainController::EnterScene(BackSceneID); }

}  // namespace RezeZedi
