#include "game/social/gld_control.h"

namespace Game::GLD {

LUMO_CLASS(GLDControl);

GLDLeaderboardUnit& GLDControl::LeaderboardUnit() {
  if (!leaderboardUnit) leaderboardUnit.emplace(*stateModel);
  return *leaderboardUnit;
}

GLDTimerUnit& GLDControl::TimerUnit() {
  if (!timerUnit) timerUnit.emplace(*stateModel);
  return *timerUnit;
}

GLDStatisticsUnit& GLDControl::StatisticsUnit() {
  if (!statisticsUnit) statisticsUnit.emplace(*stateModel);
  return *statisticsUnit;
}

GLDMissionUnit& GLDControl::MissionUnit() {
  if (!missionUnit) missionUnit.emplace(StatisticsUnit());
  return *missionUnit;
}

void GLDControl::OnPause(bool paused) {
  if (paused) RecordActiveTime();
}

void GLDControl::RecordActiveTime() {
  if (!isActiving) return;
  stateModel->Data().LastActiveTime = Engine::DateTime::Now();
  stateModel->SaveState();
}

}  // namespace Game::GLD
