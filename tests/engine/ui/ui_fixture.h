#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/touch/event_system.h"
#include "engine/touch/input.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "tests/engine/tap.h"
#include "tests/engine/world_fixture.h"

/// A world with a canvas on a 1366 x 768 screen, and a finger. Points are reference pixels from the middle.
class UiFixture : public WorldFixture {
 protected:
  void SetUp() override {
    Engine::Screen::Resize(1366, 768);
    Engine::Input::Reset();
    Engine::ConnectTouch(world);
    auto& eye = world.Create("Camera_UI");
    eye.SetLocalPosition({0, 0, -10});
    camera = &eye.Add<Engine::Camera>();
    camera->orthographic = true;
    camera->halfHeight = 10;
    events = &world.Create("Events").Add<Engine::EventSystem>();
    canvas = &world.Create("Canvas").Add<Engine::Canvas>();
    canvas->Update();
  }

  /// A plain rectangle below another object, or on the canvas.
  Engine::Object& Box(const std::string& name, glm::vec2 at, glm::vec2 size, Engine::Object* parent = nullptr) {
    auto& object = world.Create(name, parent ? parent : &canvas->GetObject());
    auto& rect = object.Add<Engine::Rect>();
    rect.SetSize(size);
    rect.SetAnchoredPosition(at);
    object.Add<Engine::Image>();
    return object;
  }

  static glm::vec2 Pixel(glm::vec2 point) { return point + glm::vec2(683, 384); }
  void Finger(Engine::TouchPhase phase, glm::vec2 point, int id = 1) {
    Engine::Input::FeedTouch(id, phase, Pixel(point));
    Step();
  }
  void Tap(glm::vec2 point) {
    TapAt(Pixel(point), [this] { Step(); });
  }
  /// Goes down, moves in steps and stays down.
  void Pull(glm::vec2 from, glm::vec2 to, int steps = 4) {
    Finger(Engine::TouchPhase::Began, from);
    for (int i = 1; i <= steps; ++i) Finger(Engine::TouchPhase::Moved, from + (to - from) * (float(i) / steps));
  }

  Engine::Camera* camera = nullptr;
  Engine::EventSystem* events = nullptr;
  Engine::Canvas* canvas = nullptr;
};
