#pragma once

#include <optional>

#include "framework/views/game_view.h"
#include "game/social/gld_mission_unit.h"
#include "game/social/gld_timer_unit.h"
#include "game/social/gld_vote_unit.h"

namespace Game::GLD {

/// The simulated social life around the player: what people think of her, and what happens while she is away.
class GLDControl : public Quarvel::GameView {
 public:
  // Each is made when it is first asked for.
  GLDStatisticsUnit& StatisticsUnit();
  GLDTimerUnit& TimerUnit();
  GLDLikeUnit& LikeUnit();
  GLDVoteUnit& VoteUnit();
  GLDMissionUnit& MissionUnit();
  GLDLeaderboardUnit& LeaderboardUnit();

  /// The player is back: her rivals have not slept, and from now on the game knows when she was there.
  void Startup();
  /// When she left last; the beginning of time when she never did.
  Engine::UtcTime LastActiveTime() const { return lastActiveTime; }
  void RecordActiveTime();

  void OnPause(bool paused) override;
  void OnQuit() override { RecordActiveTime(); }

 protected:
  void AddListeners() override;

 private:
  /// Sets it up for a player who hasn't met it yet.
  template <class T, class Make>
  T& Unit(std::optional<T>& unit, const char* name, Make make);

  void OnStatesChanged(const std::vector<std::string>& names);
  void GoOnFromRecord();
  Routine RunTimerLoop();
  void OnTimerTargetReached(GLDTimerID id);

  std::optional<GLDStatisticsUnit> statisticsUnit;
  std::optional<GLDTimerUnit> timerUnit;
  std::optional<GLDLikeUnit> likeUnit;
  std::optional<GLDLeaderboardUnit> leaderboardUnit;
  std::optional<GLDVoteUnit> voteUnit;
  std::optional<GLDMissionUnit> missionUnit;
  bool isActiving = false;
  Engine::UtcTime lastActiveTime;

  Inject<GLDStateModel> stateModel;
  Inject<Quarvel::SyncStatesSignal> statesChanged;
  Inject<GLDTimerTargetReachedSignal> timerTargetReached;
  Inject<GLDVoteResultGeneratedSignal> voteResultGenerated;

  BOOST_DESCRIBE_CLASS(GLDControl, (Quarvel::GameView), (), (), ())
};

}  // namespace Game::GLD
