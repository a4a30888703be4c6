/*
 * Plays a change of scene as one routine on an object of its own: touch is blocked, the screen
 * covered, the old scene left, the new one opened, an advert perhaps shown, and the screen
 * uncovered. The steps share the target's id and a few flags, which a signal and the advert's
 * callbacks set while the routine looks at them once a frame. At the end the object destroys
 * itself.
 */
#include "shell/scenes/lumo_scene_switch_control.h"

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/draw/render_target.h"
#include "engine/run/heap.h"
#include "engine/world/world.h"
#include "framework/kernel/game_application.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/economy/lumo_ads_control.h"
#include "shell/ids/scene_id.h"
#include "shell/load/lumo_load.h"

namespace RezeZedi {

LUMO_CLASS(LumoSceneTransitionBase);
LUMO_CLASS(LumoSceneSwitchControl);

using Engine::EndOfFrame;
using Game::LumoSceneID;

LumoSceneSwitchControl& LumoSceneSwitchControl::Create(LumoSceneID id, std::string_view transitionAssetPath) {
  auto& control = LumoLoad::InstantiateOrCreate<LumoSceneSwitchControl>(
      transitionAssetPath.empty() ? DEFAULT_TRANSITION_ASSET_PATH : transitionAssetPath);
  control.enterSceneID = id;
  return control;
}

void LumoSceneSwitchControl::AddListeners() {
  GameView::AddListeners();
  SceneInitFinishSignal->AddListener(this, &LumoSceneSwitchControl::OnSceneInitFinish);
}

// Without a transition among the children the change still takes place, but nothing covers it.
void LumoSceneSwitchControl::OnStart() {
  GameView::OnStart();
  transition = GetInChildren<LumoSceneTransitionBase>();
  StartRoutine(PlayLoadScene());
}

Routine LumoSceneSwitchControl::PlayLoadScene() {
  auto& controller = *LumoMainController::Instance();
  // The object has to outlive the old scene, or the routine would end with it halfway.
  GetWorld().scenes.KeepAlive(GetObject());
  LumoMainController::SetTouchEnable(*this, false);
  // Set before the signal, so that its listeners can already read where the change leads.
  LumoGlobalData::EnterSceneID = enterSceneID;
  SceneLoadingStartSignal->Dispatch(enterSceneID);
  // The transition plays in game time.
  controller.EndPause();
  co_yield CoverScreen();
  co_yield LeaveScene();
  co_yield OpenScene();
  // What the old scene left has been of use for the new one, whose first frame takes long enough.
  co_yield Engine::NextFrame();
  Engine::TidyHeap();
  co_yield OfferAdvert();
  co_yield UncoverScreen();
  Finish();
}

Routine LumoSceneSwitchControl::CoverScreen() {
  if (transition) co_yield transition->TransitionInAsync();
  co_yield EndOfFrame();
}

Routine LumoSceneSwitchControl::LeaveScene() {
  // The scene tidies up while its objects and its module still exist; both go with the unload a
  // frame later.
  StartModule->ClearCurrScene();
  co_yield EndOfFrame();
  StartModule->UnloadCurrScene();
  LumoMainController::Instance()->EndPause();
  co_yield Engine::Seconds(0.5);
  Engine::RenderTarget::EmptyPool();
}

Routine LumoSceneSwitchControl::OpenScene() {
  // Remembered for the way back, as the next line overwrites it.
  const auto cameFrom = GlobalData->CurSceneID();
  GlobalData->SetCurSceneID(enterSceneID);
  const auto change = Load(enterSceneID);
  co_yield change;
  // No change at all means that the target has no row or its module couldn't be made.
  if (!change || change->HasFailed()) {
    Engine::Log::Error("{}->OpenScene: can NOT open scene [{}], back to [{}]!", GetClass().name,
                       Engine::NameOf(enterSceneID), Engine::NameOf(cameFrom));
    Quarvel::GameApplication::TellOfDamage([] {});
    // The failed attempt may have left its module, which has to go before the old scene's is added
    // again.
    StartModule->UnloadCurrScene();
    LumoGlobalData::EnterSceneID = enterSceneID = cameFrom;
    GlobalData->StartWith(cameFrom);
    co_yield Load(cameFrom);
  }

  // Counted in frames, so that a phone that was put away meanwhile makes no difference.
  constexpr int patience = 600;
  // At 60 frames a second this is ten seconds. After that the change goes on all the same, so a
  // silent scene can't keep the player behind the cover.
  for (int frame = 0; !sceneInitFinished && frame < patience; ++frame) co_yield EndOfFrame();
  if (!sceneInitFinished)
    Engine::Log::Error("{}->OpenScene: scene [{}] never said that it is ready", GetClass().name,
                       Engine::NameOf(enterSceneID));
}

// The flag is set before the load starts, so that a scene which reports early isn't overruled.
std::shared_ptr<Engine::SceneChange> LumoSceneSwitchControl::Load(LumoSceneID id) {
  sceneInitFinished = !StartModule->GetSceneWaitInit(id);
  return StartModule->LoadScene(id);
}

// Waits until the advert is up or has come to nothing, not until it is closed; that wait is at the
// end of UncoverScreen.
Routine LumoSceneSwitchControl::OfferAdvert() {
  if (!GlobalData->CanShowInterstitialBetweenScene(GlobalData->FrontSceneID(), enterSceneID)) co_return;
  // Lowered before the routine starts, as its callbacks may come at once.
  interstitialDone = false;
  auto onShown = [this] { interstitialShown = true; };
  auto onDone = [this] { interstitialDone = true; };
  StartRoutine(LumoMainController::AdsControl()->ShowInterstitial(onShown, onDone));
  while (!interstitialShown && !interstitialDone) co_yield EndOfFrame();
}

Routine LumoSceneSwitchControl::UncoverScreen() {
  if (transition) {
    if (interstitialShown) co_yield Engine::Seconds(0.5);
    co_yield transition->TransitionOutAsync();
    // Hidden by its scale, since the object itself has to stay until the advert is done.
    if (auto* visuals = GetObject().Child(0)) visuals->SetLocalScale(glm::vec3(0));
  }
  // The advert is still on the screen.
  while (!interstitialDone) co_yield EndOfFrame();
}

void LumoSceneSwitchControl::Finish() {
  auto& controller = *LumoMainController::Instance();
  // Touch was blocked in this object's name, so it has to be freed before the object goes.
  LumoMainController::SetTouchEnable(*this, true);
  // Over before it is told, as a scene may lead on at once.
  controller.EndSceneSwitch();
  SceneLoadingFinishSignal->Dispatch();
  GetWorld().Destroy(GetObject());
}

}  // namespace RezeZedi
