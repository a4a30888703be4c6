/*
 * Makes the units of the social game on demand and hands them the shared state model and each
 * other. `Startup` takes up the record, lets the rivals catch up and starts a loop that ticks the
 * timers each second. When a sync replaces the record, all units are dropped and made anew from
 * it.
 */
#include "game/social/gld_control.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "game/awards/game_center_data.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_mission_unit.h"
#include "game/social/gld_timer_unit.h"
#include "game/social/gld_vote_unit.h"
#include "shell/load/lumo_data.h"

namespace Game::GLD {

LUMO_CLASS(GLDControl);

namespace {

template <class T>
T LoadData(const std::string& path) {
  // Without a readable resource the unit gets a default configuration instead of failing.
  return RezeZedi::LumoData::LoadFromJsonResource<T>(path).value_or(T());
}

}  // namespace

// Both are defined here because the header only declares the units, and a `unique_ptr` needs the
// whole type to delete one.
GLDControl::GLDControl() = default;
GLDControl::~GLDControl() = default;

// `make` runs only while the slot is empty. The name is the key in the saved `UnitInitDic`: with
// another name, `InitState` would run again for players who already have progress.
template <class T, class Make>
T& GLDControl::Unit(std::unique_ptr<T>& unit, const char* name, Make make) {
  if (unit) return *unit;
  unit = std::make_unique<T>(make());
  // Injected fields are filled first, so that `InitState` can use them.
  Engine::Context::Of(*this)->Fill(*unit);
  if (auto& inited = stateModel->Data().UnitInitDic; !inited.contains(name)) {
    if constexpr (requires { unit->InitState(); }) unit->InitState();
    inited[name] = true;
    stateModel->KeepState();
  }
  return *unit;
}

GLDStatisticsUnit& GLDControl::StatisticsUnit() {
  return Unit(statisticsUnit, "GLDStatisticsUnit", [this] { return GLDStatisticsUnit(*stateModel); });
}

GLDTimerUnit& GLDControl::TimerUnit() {
  return Unit(timerUnit, "GLDTimerUnit", [this] { return GLDTimerUnit(*stateModel, *timerTargetReached); });
}

GLDLikeUnit& GLDControl::LikeUnit() {
  return Unit(likeUnit, "GLDLikeUnit",
              [this] { return GLDLikeUnit(StatisticsUnit(), LoadData<GLDLikeUnitConfigData>("gld/gld_like_config")); });
}

GLDVoteUnit& GLDControl::VoteUnit() {
  return Unit(voteUnit, "GLDVoteUnit", [this] {
    // Asking for the other units makes them if need be. None of them may ask for this one while
    // being made: its slot is still empty, and the calls would never end.
    return GLDVoteUnit(*stateModel, StatisticsUnit(), LikeUnit(), LeaderboardUnit(), *voteResultGenerated,
                       LoadData<GLDVoteUnitConfigData>("gld/gld_vote_config"));
  });
}

GLDMissionUnit& GLDControl::MissionUnit() {
  return Unit(missionUnit, "GLDMissionUnit", [this] {
    return GLDMissionUnit(StatisticsUnit(), LikeUnit(), LoadData<GLDMissionUnitConfigData>("gld/gld_mission_config"));
  });
}

GLDLeaderboardUnit& GLDControl::LeaderboardUnit() {
  return Unit(leaderboardUnit, "GLDLeaderboardUnit", [this] {
    return GLDLeaderboardUnit(*stateModel, LoadData<GLDLeaderboardUnitConfigData>("gld/gld_leaderboard_config"));
  });
}

void GLDControl::AddListeners() {
  GameView::AddListeners();
  timerTargetReached->AddListener(this, &GLDControl::OnTimerTargetReached);
  statesChanged->AddListener(this, &GLDControl::OnStatesChanged);
}

// References taken from the getters before this are dead afterwards, so ask for a unit each time
// instead of keeping it.
void GLDControl::OnStatesChanged(const std::vector<std::string>& names) {
  if (std::ranges::find(names, stateModel->Data().GetStateName()) == names.end()) return;
  // They hold on to each other, and know things of the old record.
  voteUnit.reset();
  missionUnit.reset();
  // Goes after the vote and mission units, which were given it, and before the statistics, which
  // it was given itself.
  likeUnit.reset();
  leaderboardUnit.reset();
  timerUnit.reset();
  statisticsUnit.reset();
  // Before `Startup` nothing more is done; the units are made when next asked for.
  if (isActiving) GoOnFromRecord();
}

void GLDControl::Startup() {
  isActiving = true;
  GoOnFromRecord();
  StartRoutine(RunTimerLoop());
}

void GLDControl::GoOnFromRecord() {
  lastActiveTime = stateModel->Data().LastActiveTime;
  LeaderboardUnit().RefreshAILikes();
  LeaderboardUnit().CheckFirstStay();
  GameCenterData::SendLeaderBoard(LeaderboardUnit().mainRoleRankData().Likes);
}

Routine GLDControl::RunTimerLoop() {
  for (;;) {
    // Fetched anew in each round, so the loop carries on with the new unit after a sync.
    TimerUnit().TimerTick();
    co_yield Engine::Seconds(1);
  }
}

void GLDControl::OnTimerTargetReached(GLDTimerID id) {
  Engine::Log::Info("{}->OnTimerTargetReached: {}", Tag(), Engine::NameOf(id));
}

void GLDControl::OnPause(bool paused) {
  if (paused) RecordActiveTime();
}

void GLDControl::RecordActiveTime() {
  // A pause before `Startup` must not write the present time over the saved one, which hasn't been
  // read yet.
  if (!isActiving) return;
  stateModel->Data().LastActiveTime = lastActiveTime = Engine::UtcTime::Now();
  stateModel->KeepState();
}

}  // namespace Game::GLD
