/*
 * Runs the story as a scene of its own. Each override lets the base class do its step first; when
 * the story routine is over, analytics are told and the map is entered.
 */
#include "game/town/intro_scene_manager.h"

#include "game/analytics/game_ddna.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"

LUMO_CLASS(IntroSceneManager);

void IntroSceneManager::initCharacter() {
  GameGenericSceneBase::initCharacter();
  // This manager is a field and doesn't come from Create, so Init has to be called here.
  m_IntroManager->Init();
}

void IntroSceneManager::PlayStart() {
  GameGenericSceneBase::PlayStart();
  StartRoutine(Play());
}

Routine IntroSceneManager::Play() {
  co_yield m_IntroManager->Play();
  Game::DDNA::GameDDNASceneDataBase::EnterInfo("FromIntro", false);
  Game::DDNA::GameDDNASceneExitData::LunchDDNA("Intro");
  RezeZedi::LumoMainController::EnterScene(Game::LumoSceneID::Map);
}
