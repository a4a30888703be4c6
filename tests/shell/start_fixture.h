#pragma once

#include "engine/touch/event_system.h"
#include "tests/engine/loop_fixture.h"
#include "tests/framework/player.h"

/// The program before its start, for one player. What the game has to find is saved before.
class StartFixture : public LoopFixture {
 protected:
  explicit StartFixture(const char* player = newPlayer)
      : LoopFixture(TESTS_FOLDER "/shell/content", BeginPlayer(player)) {}

  /// Until its cover can be touched.
  void StartGame() {
    world.scenes.Load("Boot");
    EXPECT_TRUE(StepUntil([this] { return Scene() == "CoverPage" && !Engine::EventSystem::IsBlocked(); }));
  }
  const std::string& Scene() const { return world.scenes.Active().name; }
};
