/*
 * Sets up what the styling rooms share and decides where their exits lead. Next and back both ask
 * ReturnToContest first, and fall back to the generic scene's own way when no contest waits. Drags
 * and pinches are passed to the virtual handlers, which a room may override.
 */
#include "game/styling/styling_scene_base.h"

#include "game/analytics/game_ddna.h"
#include "game/contest/contest_data.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/gestures/lumo_touch_priority_control.h"
#include "shell/ids/scene_id.h"
#include "shell/load/lumo_sprite.h"

namespace Game {

LUMO_CLASS(StylingSceneBase);

void StylingSceneBase::initUI() {
  GameGenericSceneBase::initUI();
  auto& touches = GetObject().GetOrAdd<RezeZedi::LumoTouchPriorityControl>();
  touches.SetGesturePriorities(RezeZedi::LumoGestureType::Pinch, {RezeZedi::LumoGestureType::Drag});
  touches.EnableGesture(RezeZedi::LumoGestureType::Drag, this, &StylingSceneBase::OnSceneDrag);
  touches.EnableGesture(RezeZedi::LumoGestureType::Pinch, this, &StylingSceneBase::OnScenePinch);
  if (ContestData::InReady) RezeZedi::LumoSprite::SetSprite(*m_BackButtonImage, "ico_prev", true);
  // The button says next only if another room follows; with a contest waiting, or the map as next
  // scene, it says done.
  const bool leadsOn = !ContestData::InReady && NextScene() != LumoSceneID::Map;
  doneWords->SetKey(leadsOn ? "txt_button_next" : "txt_button_done");
}

void StylingSceneBase::PlayEnd() {
  GameGenericSceneBase::PlayEnd();
  modalityManager->CloseAllModals();
}

bool StylingSceneBase::ReturnToContest() {
  // Comes before the contest check, so that changes count as well when she leaves for an ordinary
  // scene.
  if (HasChanged()) MarkStylingSceneCompleted();
  if (!ContestData::InReady) return false;
  DDNA::GameDDNASceneDataBase::EnterInfo("SceneComplete", false);
  DDNASceneExit();
  RezeZedi::LumoMainController::EnterScene(LumoSceneID::Contest);
  return true;
}

void StylingSceneBase::EnterNextScene() {
  if (!ReturnToContest()) GameGenericSceneBase::EnterNextScene();
}

void StylingSceneBase::OnBackButtonClick() {
  if (!ReturnToContest()) GameGenericSceneBase::OnBackButtonClick();
}

}  // namespace Game
