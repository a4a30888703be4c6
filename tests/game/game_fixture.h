#pragma once

#include "engine/run/drive.h"
#include "game/data/game_record_state_model.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/social/gld_control.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"
#include "tests/shell/start_fixture.h"

namespace Game {

/// The whole game in a scene that a test names, for a player who knows her way.
class GameFixture : public StartFixture {
 protected:
  explicit GameFixture(LumoSceneID scene = LumoSceneID::Map, const char* player = knowsHerWay) : StartFixture(player) {
    StartGame();
    record = RezeZedi::LumoRoot::GetInstance<GameRecordStateModel>();
    if (scene != LumoSceneID::CoverPage) Enter(scene);
  }

  void Enter(LumoSceneID scene) {
    RezeZedi::LumoMainController::EnterScene(scene);
    Arrive();
  }
  /// Waits where a tap or the back button has led, until everything has come in.
  void Arrive() {
    Step();
    EXPECT_TRUE(StepUntil(RezeZedi::LumoMainController::TouchEnable));
    Wait(1);
  }
  /// Acts, one a line, as in a `.drive` file.
  void Play(const std::string& script) {
    Engine::Drive drive(loop, script);
    EXPECT_TRUE(drive.Run()) << drive.Problem();
  }

  static RezeZedi::LumoRoleEntity& Lumo() {
    return *RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoRoleControl>()->CurRole;
  }
  static bool IsDone(GLD::GLDStatisticsFlagType flag) {
    return RezeZedi::LumoRoot::GetInstance<GLD::GLDControl>()->StatisticsUnit().IsFlagCompleted(flag);
  }

  Inject<GameRecordStateModel> record;
};

}  // namespace Game
