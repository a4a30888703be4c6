#pragma once

#include "engine/ui/canvas.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"
#include "tests/engine/tap.h"
#include "tests/shell/loop_fixture.h"

/// The whole game on its cover, with something of a test's on top of it, and a finger.
class CoverFixture : public LoopFixture {
 protected:
  explicit CoverFixture(const std::string& shown) {
    world.scenes.Load("Boot");
    Wait(6);
    log.Take();
    sheet = RezeZedi::LumoLoad::Instantiate(shown, RezeZedi::LumoMainController::Canvas_UI());
    Step();
  }

  template <class T>
  T& Get(const std::string& path) {
    return *sheet->Find(path)->Get<T>();
  }

  /// On the middle of something; from there it goes by pixels.
  void Down(const Engine::Component& on) {
    finger = PixelOf(on);
    Touch(Engine::TouchPhase::Began);
  }
  void Move(glm::vec2 by) {
    finger += by;
    Touch(Engine::TouchPhase::Moved);
  }
  void Up() { Touch(Engine::TouchPhase::Ended); }
  void Tap(const Engine::Component& on) { TapAt(PixelOf(on), [this] { Step(); }); }

  Engine::Object* sheet = nullptr;

 private:
  static glm::vec2 PixelOf(const Engine::Component& on) {
    auto& canvas = *Engine::Canvas::Of(on.GetObject());
    canvas.Update();
    return canvas.WorldToScreen(on.GetObject().Position());
  }
  void Touch(Engine::TouchPhase phase) {
    Engine::Input::FeedTouch(1, phase, finger);
    Step();
  }
  glm::vec2 finger{0};
};
