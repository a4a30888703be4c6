/*
 * Runs the cover scene until the player leaves it. OnLoadingFinished either goes straight to the
 * scene in leadsTo or starts startButtonAnim, which clears the loading effect, waits for the age
 * gate and then brings up the start button. The buttons for map and intro leave through LeaveFor
 * as leadsTo does, so the analytics entries are made before the scene changes.
 */
#include "game/town/game_cover_scene_manage.h"

#include "engine/tween/tweens.h"
#include "game/analytics/game_ddna.h"
#include "game/awards/lumo_gc_gpgs_service.h"
#include "game/data/game_record_state_model.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/state/lumo_global_data.h"
#include "shell/toolkit/lm_tool.h"

namespace Game {

LUMO_CLASS(GameCoverSceneManage);

using Engine::Ease;
using Engine::Seconds;
using Engine::Tweens;
using RezeZedi::LumoGlobalData;

void GameCoverSceneManage::OnStart() {
  // When no scene was current, the loading effect stays up and startButtonAnim plays its way out;
  // otherwise it is hidden here and that step is skipped.
  if (GlobalData->CurSceneID() == LumoSceneID::None) DDNA::GameDDNASceneDataBase::EnterInfo("GameStart", false);
  else m_loadingEffect->GetObject().SetActive(false);
  GameGenericSceneBase::OnStart();
}

void GameCoverSceneManage::initUI() {
  GameGenericSceneBase::initUI();
  buttons.On("btnCoverPageStart", [this] { EnterMapScene(); });
  buttons.On("btnCoverPageSettings", [this] { ShowSettings(); });
  buttons.On("Intro", [this] { LeaveFor(LumoSceneID::Intro); });
  m_IntroButton->SetActive(gameRecordStateModel->KnowsStory());
}

void GameCoverSceneManage::OnLoadingFinished() {
  GameGenericSceneBase::OnLoadingFinished();
  // The exchange empties leadsTo first, so the next visit to the cover shows the button again.
  if (leadsTo != LumoSceneID::None) LeaveFor(std::exchange(leadsTo, LumoSceneID::None));
  else StartRoutine(startButtonAnim());
}

Routine GameCoverSceneManage::startButtonAnim() {
  if (m_loadingEffect->GetObject().IsActive()) co_yield m_loadingEffect->TransitionOut();
  gameServices->ShowAgeGatePopup();
  co_yield Engine::Until(
      [this] { return gameServices->AgeGateAgeSelected() && !RezeZedi::LumoMainController::IsPopupShowing(); });
  auto& button = m_BtnStart->GetObject();
  // Shrunk before its parent appears, or the button would stand there at its old size for 0.2
  // seconds before it springs open.
  button.SetLocalScale(glm::vec3(0));
  button.Parent()->SetActive(true);
  co_yield Seconds(0.2);
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::Box_Open);
  Tweens::Scale(button, 1, 0.8).Ease(Ease::OutElastic).OnEnd([this] { m_BtnStart->PlayTweenScale(); });
  co_yield Seconds(0.15);
  LMTool::PlayParticle(*button.Parent());
}

// While the story is unknown, the && stops before the exchange and m_GamePlayIsStarted stays
// untouched, which lets GameMapSceneManager::PlayIntro dispatch the session start later.
void GameCoverSceneManage::EnterMapScene() {
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Start_button);
  // For a new player, play begins after the story.
  if (gameRecordStateModel->KnowsStory() && !std::exchange(LumoGlobalData::m_GamePlayIsStarted, true))
    orvoSessionStartSignal->Dispatch();
  LeaveFor(LumoSceneID::Map);
}

void GameCoverSceneManage::LeaveFor(LumoSceneID scene) {
  DDNA::GameDDNASceneDataBase::EnterInfo("FromCover", false);
  DDNA::GameDDNASceneExitData::LunchDDNA("Cover");
  RezeZedi::LumoMainController::EnterScene(scene);
}

}  // namespace Game
