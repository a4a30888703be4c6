#pragma once

#include <cmath>

#include "engine/files/content_files.h"
#include "engine/run/game_loop.h"
#include "engine/touch/input.h"
#include "tests/engine/world_fixture.h"
#include "tests/shell/new_player.h"

/// The engine's loop without a window, for a new player. The tests' own templates lie on top of what ships.
class LoopFixture : public testing::Test {
 protected:
  LoopFixture() { Engine::ContentFiles::Mount(content, "", true); }
  ~LoopFixture() override {
    Engine::Input::Reset();
    Engine::ContentFiles::Unmount(content);
  }

  void Step(int frames = 1) {
    for (int i = 0; i < frames; ++i) loop.Step();
  }
  void Wait(double seconds) { Step(static_cast<int>(std::lround(seconds * 60))); }

  LogWatch log;
  Engine::GameLoop loop{{.window = false, .content = "", .data = NewPlayer()}};
  Engine::World& world = loop.GetWorld();

 private:
  static std::string NewPlayer() {
    BeginNewPlayer();
    return "";
  }

  static constexpr const char* content = TESTS_FOLDER "/shell/content";
};
