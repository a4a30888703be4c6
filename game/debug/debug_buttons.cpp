/*
 * Carries out what the debug buttons do: flip the player's progress flags or the advert setting,
 * enter a scene, or wipe the saved data. Buttons that show a setting write their text anew after
 * each click.
 */
#include "game/debug/debug_buttons.h"

#include "engine/classes/enum_names.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/files/preferences.h"
#include "engine/touch/event_system.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/toolkit/lumo_debug_settings_data.h"

namespace Game {

LUMO_CLASS(GameSkipFirstFlowButton);
LUMO_CLASS(GameAddLikesButton);
LUMO_CLASS(GameDummyMapSceneButton);

void GameSkipFirstFlowButton::ShowStatus() {
  m_ftueStatus->words = std::string("First way over: ") + (gameRecordStateModel->IsFTUEFinished() ? "True" : "False");
}

void GameSkipFirstFlowButton::OnClick() {
  // Both flags get the opposite of the first one, so they agree afterwards: false and true become
  // true and true.
  const bool isFinished = !gameRecordStateModel->IsFTUEFinished();
  gameRecordStateModel->SetIsFTUEFinished(isFinished);
  gameRecordStateModel->SetIsIntroFinished(isFinished);
  ShowStatus();
}

void GameDummyMapSceneButton::OnCreate() { GetInChildren<Engine::Text>(true)->words = Engine::NameOf(_sceneId); }

void GameDummyMapSceneButton::OnClick() { RezeZedi::LumoMainController::EnterScene(_sceneId); }

}  // namespace Game

LUMO_CLASS(GameShowInterstitialButton);

void GameShowInterstitialButton::ShowState() {
  // The setting says "skip" but the text says "show", hence the reversed words.
  const bool skips = RezeZedi::LumoDebugSettingsData::Instance().isSkipInterstitialEnabled;
  GetInChildren<Engine::Text>(true)->words = std::string("Show Interstitial:") + (skips ? "false" : "true");
}

void GameShowInterstitialButton::OnClick() {
  // This must stay a reference: with a copy, the flip would be lost.
  auto& skips = RezeZedi::LumoDebugSettingsData::Stored().isSkipInterstitialEnabled;
  skips = !skips;
  ShowState();
}

namespace RezeZedi {

LUMO_CLASS(LumoResetButton);

void LumoResetButton::OnClick() {
  Engine::Preferences::DeleteAll();
  Engine::Preferences::Save();
  Engine::Files::Delete(Engine::Folders::Cache());
  Engine::Files::Delete(Engine::Folders::Persistent());
  GetInChildren<Engine::Text>(true)->words = "Restart";
  // The game still runs with what it has in memory, so the event system is switched off until the
  // restart.
  Engine::EventSystem::Current()->SetEnabled(false);
}

}  // namespace RezeZedi
