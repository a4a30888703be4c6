#pragma once

#include <memory>

#include "engine/base/utc_time.h"
#include "framework/views/game_view.h"
#include "game/social/gld_state_model.h"

namespace Game::GLD {

class GLDLeaderboardUnit;
class GLDLikeUnit;
class GLDMissionUnit;
class GLDStatisticsUnit;
class GLDTimerUnit;
class GLDVoteUnit;
struct GLDTimerTargetReachedSignal;
struct GLDVoteResultGeneratedSignal;

/// The simulated social life around the player: what people think of her, and what happens while she is away.
class GLDControl : public Quarvel::GameView {
 public:
  GLDControl();
  ~GLDControl() override;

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
  T& Unit(std::unique_ptr<T>& unit, const char* name, Make make);

  void OnStatesChanged(const std::vector<std::string>& names);
  void GoOnFromRecord();
  Routine RunTimerLoop();
  void OnTimerTargetReached(GLDTimerID id);

  std::unique_ptr<GLDStatisticsUnit> statisticsUnit;
  std::unique_ptr<GLDTimerUnit> timerUnit;
  std::unique_ptr<GLDLikeUnit> likeUnit;
  std::unique_ptr<GLDLeaderboardUnit> leaderboardUnit;
  std::unique_ptr<GLDVoteUnit> voteUnit;
  std::unique_ptr<GLDMissionUnit> missionUnit;
  bool isActiving = false;
  Engine::UtcTime lastActiveTime;

  Inject<GLDStateModel> stateModel;
  Inject<Quarvel::SyncStatesSignal> statesChanged;
  Inject<GLDTimerTargetReachedSignal> timerTargetReached;
  Inject<GLDVoteResultGeneratedSignal> voteResultGenerated;

  BOOST_DESCRIBE_CLASS(GLDControl, (Quarvel::GameView), (), (), ())
};

}  // namespace Game::GLD
