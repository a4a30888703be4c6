/*
 * Gives the game's scenes their pop-up callbacks, which last from AddListeners to RemoveListeners,
 * and starts their music at the end of PlayStart.
 */
#include "game/town/game_generic_scene_base.h"

#include "game/town/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"

namespace Game {

LUMO_CLASS(GameGenericSceneBase);

void GameGenericSceneBase::AddListeners() {
  // OnPopupClose is virtual, so this pointer reaches a scene's own override, as in
  // GameMapSceneManager. Whatever is added here has to be taken off in RemoveListeners.
  popupCloseSignal->AddListener(this, &GameGenericSceneBase::OnPopupClose);
  popupShowSignal->AddListener(this, &GameGenericSceneBase::OnPopupShow);
  LumoGenericSceneBase::AddListeners();
}

void GameGenericSceneBase::RemoveListeners() {
  popupCloseSignal->RemoveListener(this, &GameGenericSceneBase::OnPopupClose);
  popupShowSignal->RemoveListener(this, &GameGenericSceneBase::OnPopupShow);
  LumoGenericSceneBase::RemoveListeners();
}

void GameGenericSceneBase::PlayStart() {
  LumoGenericSceneBase::PlayStart();
  // An override of PlayStart that doesn't call this one must start its music itself.
  PlaySceneBgMusic();
}

void GameGenericSceneBase::PlaySceneBgMusic() {
  RezeZedi::LumoAudio::PlayBgMusic(GameAudioData::GetSceneBgMusicID(SceneID()));
}

void GameGenericSceneBase::ShowSettings() {
  RezeZedi::LumoMainController::ShowPopup("GamePopups/SettingsModal", Quarvel::IModalMaskType::CloseOnOutSideTap);
}

}  // namespace Game
