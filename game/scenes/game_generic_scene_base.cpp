/*
 * Carries a scene from its start to its end: counts and reports the entry, fetches the shared
 * heroine, plays the scene's music and leads on to the next scene. The heroine outlives the scene:
 * `initCharacter` borrows her from the role control, and `cleanCharacter` hands her back. Both
 * ways out, back and complete, note how the scene was left, then call `DDNASceneExit`, and only
 * then leave.
 */
#include "game/scenes/game_generic_scene_base.h"

#include "framework/kernel/services/i_modality_manager.h"
#include "game/analytics/game_ddna.h"
#include "game/data/game_audio_data.h"
#include "game/data/game_global_data.h"
#include "game/data/game_record_state_model.h"
#include "game/data/game_scene.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/look/shaping_role_data.h"
#include "game/social/gld_control.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/popups/popup_signals.h"
#include "shell/toolkit/lumo_transform_info.h"

namespace Game {

LUMO_CLASS(GameGenericSceneBase);

void GameGenericSceneBase::OnStart() {
  buttons.On(LumoUIButtonID::Common_Complete, [this] { EnterNextScene(); });
  LumoGenericSceneBase::OnStart();
  // This and the report are virtual: a scene that needs its own numbers overrides them and keeps
  // this order.
  IncreaseSceneNumber();
  DDNASceneEnter();
}

void GameGenericSceneBase::IncreaseSceneNumber() {
  gameRecordStateModel->AddOneSceneEnter(DDNA::DDNADefine::DDNASceneName(SceneID()));
}

void GameGenericSceneBase::DDNASceneEnter() { DDNA::GameDDNASceneEnterData::LunchDDNA(SceneID()); }

void GameGenericSceneBase::initCharacter() {
  LumoGenericSceneBase::initCharacter();
  m_CurRole = roleControl->GetOrCreateMainRole(GameGlobalData::heroineRoleId, GameGlobalData::heroineName, true);
  roleControl->CurRole = m_CurRole;
  // Without a role the rest is skipped and `CurRole()` stays null, so subclasses have to check it.
  if (!m_CurRole) return;
  // The saved look is put on only when the entity is a new one. Doing it in each scene would undo
  // what was changed on her since.
  if (shapingRoleData->LoadedRole.Get() != m_CurRole.Get()) shapingRoleData->SetRoleData(*m_CurRole);
  // Whatever place, angles or size the last scene left her with give way to the defaults.
  RezeZedi::LumoTransformInfo().ApplyToTransform(m_CurRole->GetObject());
  m_CurRole->GetObject().SetActive(false);
}

void GameGenericSceneBase::cleanCharacter() {
  // She goes on to the next scene.
  if (m_CurRole) {
    m_CurRole->GetObject().SetActive(false);
    // She has to be out of this scene's objects before the base class cleans up.
    m_CurRole->GetObject().SetParent(&roleControl->GetObject(), Engine::Keep::Nothing);
  }
  LumoGenericSceneBase::cleanCharacter();
}

void GameGenericSceneBase::OnBackButtonClick() {
  DDNA::GameDDNASceneDataBase::EnterInfo("SceneBack", false);
  DDNASceneExit();
  LumoGenericSceneBase::OnBackButtonClick();
}

LumoSceneID GameGenericSceneBase::NextScene() const {
  return gameRecordStateModel->IsFTUEFinished() ? GameScene::Of(SceneID()).next : LumoSceneID::Map;
}

void GameGenericSceneBase::EnterNextScene() {
  const bool knowsHerWay = gameRecordStateModel->IsFTUEFinished();
  // The flag is true only for a new player, and even then not in the contest.
  DDNA::GameDDNASceneDataBase::EnterInfo("SceneComplete", !knowsHerWay && SceneID() != LumoSceneID::Contest);
  DDNASceneExit();
  RezeZedi::LumoMainController::EnterScene(NextScene());
}

void GameGenericSceneBase::ResumeBGMusic() {
  RezeZedi::LumoAudio::StopBgMusic();
  // With the sound off all of it is stopped and no music begins; otherwise the mute has to go
  // before the music starts.
  if (!RezeZedi::LumoAudio::IsOn()) return RezeZedi::LumoAudio::StopAll();
  RezeZedi::LumoAudio::MuteAll(false);
  PlaySceneBgMusic();
}

void GameGenericSceneBase::MarkStylingSceneCompleted() {
  // The type is None until a subclass sets it, so a styling scene must do that before it calls
  // this.
  gldControl->StatisticsUnit().CompleteFlag(m_StylistSceneType);
}

void GameGenericSceneBase::AddListeners() {
  popupCloseSignal->AddListener(this, &GameGenericSceneBase::OnPopupClose);
  popupShowSignal->AddListener(this, &GameGenericSceneBase::OnPopupShow);
  LumoGenericSceneBase::AddListeners();
}

void GameGenericSceneBase::PlayStart() {
  LumoGenericSceneBase::PlayStart();
  PlaySceneBgMusic();
}

void GameGenericSceneBase::PlaySceneBgMusic() {
  RezeZedi::LumoAudio::PlayBgMusic(GameAudioData::GetSceneBgMusicID(SceneID()));
}

void GameGenericSceneBase::ShowSettings() {
  RezeZedi::LumoMainController::ShowPopup("GamePopups/SettingsModal", Quarvel::IModalMaskType::CloseOnOutSideTap);
}

}  // namespace Game
