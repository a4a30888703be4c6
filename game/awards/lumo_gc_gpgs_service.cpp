/*
 * Lets a player into the phone's game service once an age is stored that allows it, and passes
 * scores and awards on to it. ShowAgeGatePopup asks for the age or goes straight on to
 * AuthenticateGcGpgs, which checks it, starts to listen and calls Init. The answer comes back
 * through onAuthenticateEvent, and a success makes GameCenterData report again. The age is kept in
 * the game record, so the question isn't asked once a value is there.
 */
#include "game/awards/lumo_gc_gpgs_service.h"

#include "engine/base/log.h"
#include "framework/data/models/achievements_config_model.h"
#include "framework/net/leaderboard_config_model.h"
#include "framework/net/social/i_social_service.h"
#include "game/analytics/game_ddna.h"
#include "game/awards/game_age_gate_manager_view.h"
#include "game/awards/game_center_data.h"
#include "game/data/game_record_state_model.h"
#include "shell/control/lumo_main_controller.h"

namespace Game {

using Engine::Log;

namespace {
constexpr const char *ageGatePopupPath = "GameAgeGatePopup", *ageGateAgeKey = "GameAgeGateAgeKey";
}

bool LumoGcGpgsService::AgeGateAgeSelected() const { return recordStateModel->Bag().HasKey(ageGateAgeKey); }

// From 13 on: a stored 12 counts as an answer for AgeGateAgeSelected, yet opens nothing here.
bool LumoGcGpgsService::IsGcGpgsAllowed() const { return recordStateModel->Bag().GetInt(ageGateAgeKey) > 12; }

void LumoGcGpgsService::SetAgeGateAge(int age) { recordStateModel->SetData(ageGateAgeKey, age); }

void LumoGcGpgsService::ShowAgeGatePopup() {
  if (AgeGateAgeSelected()) return AuthenticateGcGpgs();
  // A second call while the question is open ends here, until onClose clears the flag.
  if (std::exchange(processingAgeGate, true)) return;
  auto* popup = RezeZedi::LumoMainController::ShowPopup<GameAgeGateManagerView>(ageGatePopupPath);
  DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Age_gate_open);
  // The age has to be set before the pop-up closes, since AuthenticateGcGpgs reads it at once.
  popup->onClose = [this] {
    processingAgeGate = false;
    AuthenticateGcGpgs();
  };
}

void LumoGcGpgsService::AuthenticateGcGpgs() {
  if (!IsGcGpgsAllowed()) return;
  Log::Info("Initialize social service");
  // Added before Init so that no answer is missed, and added once, though each allowed call runs
  // Init again.
  if (!std::exchange(isListening, true))
    socialService->onAuthenticateEvent.AddListener(this, &LumoGcGpgsService::onAuthenticateEvent);
  Log::Info("SocialService.Init");
  socialService->Init();
}

void LumoGcGpgsService::onAuthenticateEvent(bool success) {
  Log::Info("onAuthenticateEvent {}", success ? "True" : "False");
  // What she earned while nobody was signed in.
  if (success) RezeZedi::LumoRoot::GetInstance<GameCenterData>()->ReportAgain();
}

bool LumoGcGpgsService::IsGcGpgsReady() const { return socialService->IsAuthenticated(); }

void LumoGcGpgsService::ShowLeaderboard() {
  Log::Info("LeaderBoardButton.IsAuthenticated");
  socialService->ShowLeaderboard();
}

void LumoGcGpgsService::ShowAchievements() {
  Log::Info("AchievementButton.IsAuthenticated");
  socialService->ShowAchievements();
}

void LumoGcGpgsService::SetLeaderboardScoreByName(const std::string& name, int score) {
  socialService->SetPlayerScore(leaderboardConfigModel->GetLeaderboardId(name), score);
}

void LumoGcGpgsService::SetAchievementProgressByName(const std::string& name, int progress) {
  socialService->ReportProgress(achieveConfigModel->GetAchievementId(name), progress);
}

}  // namespace Game
