#include "game/town/game_cover_scene_manage.h"

#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"

namespace Game {

LUMO_CLASS(GameCoverSceneManage);

void GameCoverSceneManage::initUI() {
  GameGenericSceneBase::initUI();
  buttons.On("btnCoverPageStart", [] { RezeZedi::LumoMainController::EnterScene(LumoSceneID::Map); });
  buttons.On("btnCoverPageSettings", [this] { ShowSettings(); });
  if (GlobalData->CurSceneID() == LumoSceneID::None) m_loadingEffect->StartRoutine(m_loadingEffect->TransitionOut());
  else m_loadingEffect->GetObject().SetActive(false);
}

void GameCoverSceneManage::PlaySceneBgMusic() { RezeZedi::LumoAudio::PlayBgMusic("bgm/lumo_diy_cover_music"); }

}  // namespace Game
