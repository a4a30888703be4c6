#include "game/town/game_map_scene_manager.h"

#include "engine/animate/clip_player.h"
#include "engine/tween/tweens.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/control/lumo_main_controller.h"

LUMO_CLASS(GameMapSceneManager);

using Engine::Ease;
using Game::LumoUIButtonID;
using RezeZedi::LumoMainController;
using RezeZedi::LumoUINormalButton;

void GameMapSceneManager::initUI() {
  GameGenericSceneBase::initUI();
  buttons.On("btnMapSettings", [this] { ShowSettings(); });
  buttons.On(LumoUIButtonID::Map_DailyBonus, [] {
    LumoMainController::ShowPopup("GamePopups/DailyBonus", Quarvel::IModalMaskType::Masked);
  });
  for (const char* house : {"Dressup", "Makeup", "Contest", "Hairsalon"})
    buttons.On(house, [this](LumoUINormalButton& button) { Knock(button); });
  buttons.On("DIY", [] { LumoMainController::EnterScene(Game::LumoSceneID::DIY); });
  StartRoutine(FinishInit());
}

Routine GameMapSceneManager::FinishInit() {
  // Her clothes are on when the first picture is drawn.
  co_yield Engine::EndOfFrame();
  SceneInitFinishSignal->Dispatch(true);
}

void GameMapSceneManager::Knock(LumoUINormalButton& house) {
  auto* bounce = house.Get<Engine::ClipPlayer>();
  bounce->Stop();
  bounce->Play();
  Say("txt_map_building");
}

void GameMapSceneManager::Say(const std::string& key) {
  constexpr double reading = 2.5;
  bubbleWords->SetKey(key);
  Tweens::CancelAll(*bubble);
  bubble->SetActive(true);
  Tweens::Scale(*bubble, 1, 0.22).From(glm::vec3(0.85f)).Ease(Ease::OutBack);
  Tweens::Scale(*bubble, 0, 0.14).Delay(reading).Ease(Ease::InQuad).OnEnd([this] { bubble->SetActive(false); });
}
