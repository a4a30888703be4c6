#pragma once

#include "engine/ui/canvas.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"
#include "tests/shell/start_fixture.h"

/// The whole game on its cover, with something of a test's on top of it.
class CoverFixture : public StartFixture {
 protected:
  explicit CoverFixture(const std::string& shown) {
    StartGame();
    sheet = RezeZedi::LumoLoad::Instantiate(shown, RezeZedi::LumoMainController::Canvas_UI());
    Step();
  }

  template <class T>
  T& Get(const std::string& path) {
    return *sheet->Find(path)->Get<T>();
  }

  Engine::Object* sheet = nullptr;
};
