#pragma once

#include <optional>

#include "framework/views/game_view.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_mission_unit.h"
#include "game/social/gld_timer_unit.h"

namespace Game::GLD {

/// The simulated social life around the player: her likes, and what happens while she is away.
class GLDControl : public Quarvel::GameView {
 public:
  GLDLeaderboardUnit& LeaderboardUnit();
  GLDTimerUnit& TimerUnit();
  GLDStatisticsUnit& StatisticsUnit();
  GLDMissionUnit& MissionUnit();

  /// From now on the game knows when the player was there.
  void Startup() { isActiving = true; }
  /// When she left last; the beginning of time when she never did.
  Engine::DateTime LastActiveTime() { return stateModel->Data().LastActiveTime; }
  void RecordActiveTime();

  void OnPause(bool paused) override;
  void OnQuit() override { RecordActiveTime(); }

 private:
  std::optional<GLDLeaderboardUnit> leaderboardUnit;
  std::optional<GLDTimerUnit> timerUnit;
  std::optional<GLDStatisticsUnit> statisticsUnit;
  std::optional<GLDMissionUnit> missionUnit;
  bool isActiving = false;

  Inject<GLDStateModel> stateModel;

  BOOST_DESCRIBE_CLASS(GLDControl, (Quarvel::GameView), (), (), ())
};

}  // namespace Game::GLD
