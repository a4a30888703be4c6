#pragma once

#include <string>

#include "engine/inject/inject.h"
#include "engine/world/thing.h"

namespace Quarvel {
class AchievementsConfigModel;
class ISocialService;
class LeaderboardConfigModel;
}

namespace Game {

class GameRecordStateModel;

/// The phone's game service, for whoever is old enough: leaderboards and awards. The game's names of them are turned into
/// the store's.
class LumoGcGpgsService : public Engine::Thing {
 public:
  /// She was asked, and may have skipped it.
  bool AgeGateAgeSelected() const;
  bool IsGcGpgsAllowed() const;
  /// Asks how old she is, unless she has said. Then she is signed in if she may be.
  void ShowAgeGatePopup();
  void SetAgeGateAge(int age);

  void AuthenticateGcGpgs();
  bool IsGcGpgsReady() const;
  void ShowLeaderboard();
  void ShowAchievements();
  void SetLeaderboardScoreByName(const std::string& name, int score);
  void SetAchievementProgressByName(const std::string& name, int progress);

 private:
  void onAuthenticateEvent(bool success);

  /// The question stands there.
  bool processingAgeGate = false;
  bool isListening = false;

  Inject<GameRecordStateModel> recordStateModel;
  Inject<Quarvel::ISocialService> socialService;
  Inject<Quarvel::LeaderboardConfigModel> leaderboardConfigModel;
  Inject<Quarvel::AchievementsConfigModel> achieveConfigModel;
};

}  // namespace Game
