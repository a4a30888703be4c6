#pragma once

#include <GLES3/gl3.h>

#include <algorithm>
#include <chrono>
#include <string_view>

#include "engine/base/log.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/run/drive_target.h"
#include "engine/run/game_loop.h"
#include "engine/touch/input.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"

/// The whole game, from its cover on.
class Tour {
 public:
  Tour() {
    loop.GetWorld().scenes.Load("Boot");
    Await("CoverPage");
    // The picture of the start fades away over it.
    for (int frame = 0; frame < 90; ++frame) Show();
  }

  Engine::World& GetWorld() { return loop.GetWorld(); }
  /// All scenes and buttons were there that were asked for.
  bool HasArrived() const { return arrived; }

  /// A frame as a window shows it, with the drawing waited for. It lasts as long as the one before took, which is given
  /// in seconds.
  double Show() {
    const auto begin = std::chrono::steady_clock::now();
    loop.Step(std::max(1.0 / 60, took), true);
    Engine::DrawCameras();
    Engine::Screen::Get().Picture().Upload();
    glFinish();
    return took = std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
  }
  /// Waits for it first, and for what covers it to go.
  void Tap(const std::string& button) {
    for (int frame = 0; frame < 2000 && !Engine::DriveTarget::Find(button); ++frame) loop.Step();
    Play(60);
    try {
      const auto pixel = Engine::DriveTarget::Touchable(button);
      Engine::Input::FeedTouch(1, Engine::TouchPhase::Began, pixel);
      Engine::Input::FeedTouch(1, Engine::TouchPhase::Ended, pixel);
    } catch (const Engine::DriveError&) {
      arrived = false;
    }
  }
  void Play(int frames) {
    for (int frame = 0; frame < frames; ++frame) loop.Step();
  }
  /// A whole change of scene, with a picture of where it led.
  void Enter(Game::LumoSceneID id, std::string_view name) {
    RezeZedi::LumoMainController::EnterScene(id);
    Await(name);
    Show();
  }
  /// The player may act there.
  bool IsPlaying(std::string_view scene) {
    const auto controller = RezeZedi::LumoMainController::Instance();
    return GetWorld().scenes.Active().name == scene && controller && controller->TouchEnable();
  }
  void Await(std::string_view scene) {
    int frame = 0;
    while (!IsPlaying(scene) && ++frame < 2000) loop.Step();
    arrived &= frame < 2000;
  }

 private:
  /// The game's own lines have no place among the figures.
  struct Silence {
    Silence() : before(Engine::Log::SetHandler([](auto&&...) {})) {}
    ~Silence() { Engine::Log::SetHandler(before); }
    Engine::Log::Handler before;
  };

  Silence silence;
  Engine::GameLoop loop{{.window = false, .content = "", .data = ""}};
  bool arrived = true;
  double took = 0;
};
