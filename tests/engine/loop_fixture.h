#pragma once

#include <cmath>
#include <functional>

#include "engine/device/phone.h"
#include "engine/files/content_files.h"
#include "engine/run/drive_target.h"
#include "engine/run/game_loop.h"
#include "tests/engine/tap.h"
#include "tests/engine/world_fixture.h"

/// The whole engine without a window, and a player with one finger. Time is stepped.
class LoopFixture : public testing::Test {
 protected:
  /// A folder of the tests' own lies on top of what ships.
  explicit LoopFixture(const std::string& content = "", const std::string& data = "")
      : loop({.window = false, .content = "", .data = data}), content(content) {
    if (!content.empty()) Engine::ContentFiles::Mount(content, "", true);
  }
  ~LoopFixture() override {
    Engine::Input::Reset();
    // The next test finds nobody signed in, and no answers.
    Engine::Phone::Get() = {};
    if (!content.empty()) Engine::ContentFiles::Unmount(content);
  }

  void Step(int frames = 1) {
    for (int i = 0; i < frames; ++i) loop.Step();
  }
  void Wait(double seconds) { Step(static_cast<int>(std::lround(seconds * 60))); }
  /// False when it doesn't come about.
  bool StepUntil(const std::function<bool()>& holds, int frames = 1800) {
    for (; frames > 0 && !holds(); --frames) Step();
    return holds();
  }

  /// A button's key, an object's name or path, or a point "x,y" as in scripts.
  void Tap(std::string_view what) { TapAt(Engine::DriveTarget::Touchable(what)); }
  /// In its middle, whatever lies above.
  void Tap(const Engine::Component& on) { TapAt(PlaceOf(on)); }
  void TapAt(glm::vec2 pixel) {
    ::TapAt(pixel, [this] { Step(); });
  }
  void Press(Engine::Key key) {
    PressKey(key, [this] { Step(); });
  }
  void Back() { Press(Engine::Key::Back); }

  void Touch(Engine::TouchPhase phase, glm::vec2 pixel) {
    finger = pixel;
    Engine::Input::FeedTouch(1, phase, finger);
    Step();
  }
  void Down(const Engine::Component& on) { Touch(Engine::TouchPhase::Began, PlaceOf(on)); }
  void Move(glm::vec2 by) { Touch(Engine::TouchPhase::Moved, finger + by); }
  void Up() { Touch(Engine::TouchPhase::Ended, finger); }

  LogWatch log;
  Engine::GameLoop loop;
  Engine::World& world = loop.GetWorld();
  glm::vec2 finger{0};

 private:
  static glm::vec2 PlaceOf(const Engine::Component& on) { return Engine::DriveTarget::Place(on.GetObject()); }

  const std::string content;
};
