/*
 * Loads the game in a loop that the test steps itself, and offers scene changes, touches and
 * lookups to the styling tests. Entering a scene runs frames until touches are accepted again, so
 * a test can tap right after it.
 */
#pragma once

#include "engine/run/drive_target.h"
#include "engine/ui/canvas.h"
#include "game/data/game_record_state_model.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/social/gld_control.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/control/lumo_main_controller.h"
#include "tests/shell/loop_fixture.h"

namespace Game {

/// A room in which Lumo is styled, for a player who knows her way, and a finger.
class RoomFixture : public LoopFixture {
 protected:
  // The record is fetched only after the boot scene has had six seconds, then marked so that
  // neither intro nor FTUE is pending.
  RoomFixture() {
    world.scenes.Load("Boot");
    Wait(6);
    record = RezeZedi::LumoRoot::GetInstance<GameRecordStateModel>();
    record->SetIsIntroFinished(true);
    record->SetIsFTUEFinished(true);
  }

  void Enter(LumoSceneID scene) {
    RezeZedi::LumoMainController::EnterScene(scene);
    Arrive();
  }
  void Arrive() {
    // At least one frame runs before the first check, since touches may still be enabled from the
    // scene being left.
    do Step();
    while (!RezeZedi::LumoMainController::TouchEnable());
    Wait(1);
    log.Take();
  }
  const std::string& Scene() const { return world.scenes.Active().name; }
  bool IsDone(GLD::GLDStatisticsFlagType flag) const {
    return RezeZedi::LumoRoot::GetInstance<GLD::GLDControl>()->StatisticsUnit().IsFlagCompleted(flag);
  }

  void Tap(const char* what) {
    Touch(Engine::TouchPhase::Began, Engine::DriveTarget::Touchable(what));
    // finger still holds the place where the touch began.
    Touch(Engine::TouchPhase::Ended, finger);
  }
  void Touch(Engine::TouchPhase phase, glm::vec2 place) {
    finger = place;
    Engine::Input::FeedTouch(1, phase, finger);
    Step();
  }

  RezeZedi::LumoRoleEntity& Lumo() const {
    return *RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoRoleControl>()->CurRole;
  }

  Inject<GameRecordStateModel> record;
  glm::vec2 finger{0};
};

}  // namespace Game
