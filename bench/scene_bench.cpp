#include <benchmark/benchmark.h>
#include <malloc.h>

#include <chrono>

#include "engine/base/log.h"
#include "engine/run/drive_target.h"
#include "engine/run/game_loop.h"
#include "engine/touch/input.h"
#include "shell/control/lumo_main_controller.h"

// The whole game goes from its cover to the map and back.

namespace {

using RezeZedi::LumoMainController;

/// The game's own lines have no place among the figures.
struct Silence {
  Silence() : before(Engine::Log::SetHandler([](auto&&...) {})) {}
  ~Silence() { Engine::Log::SetHandler(before); }
  Engine::Log::Handler before;
};

class Tour {
 public:
  Tour() {
    loop.GetWorld().scenes.Load("Boot");
    Await("CoverPage");
    // The picture of the start fades away over it.
    for (int frame = 0; frame < 90; ++frame) loop.Step();
  }

  bool HasArrived() const { return arrived; }
  void Tap(std::string_view button) {
    const auto pixel = Engine::DriveTarget::Touchable(button);
    Engine::Input::FeedTouch(1, Engine::TouchPhase::Began, pixel);
    Engine::Input::FeedTouch(1, Engine::TouchPhase::Ended, pixel);
  }
  /// A whole change of scene, with a picture of where it led.
  void Enter(Game::LumoSceneID id, std::string_view name) {
    LumoMainController::EnterScene(id);
    Await(name);
    loop.TakePicture();
  }
  /// Until the player may act there.
  void Await(std::string_view scene) {
    int frame = 0;
    while (!IsPlaying(scene) && ++frame < 2000) loop.Step();
    arrived &= frame < 2000;
  }

  Silence silence;
  Engine::GameLoop loop{{.window = false, .content = "", .data = ""}};

 private:
  bool IsPlaying(std::string_view scene) {
    const auto controller = LumoMainController::Instance();
    return loop.GetWorld().scenes.Active().name == scene && controller && controller->TouchEnable();
  }

  bool arrived = true;
};

void FromTheTapToTheMap(benchmark::State& state) {
  // The cover over the old scene, and the pause in the empty one.
  constexpr double fixed = 1 + 0.5, frame = 1.0 / 60;
  Tour tour;
  auto& world = tour.loop.GetWorld();
  for (auto _ : state) {
    tour.Tap("btnCoverPageStart");
    // Each frame lasts as long as its work took, as in a window.
    double played = 0, took = frame;
    while (world.scenes.Active().name != "Map" && played < 10) {
      const auto start = std::chrono::steady_clock::now();
      tour.loop.Step(took);
      tour.loop.TakePicture();
      took = std::max(frame, std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
      played += took;
    }
    if (!tour.HasArrived() || played >= 10) {
      state.SkipWithError("the map never came");
      break;
    }
    state.SetIterationTime(played - fixed);
    tour.Await("Map");
    tour.Enter(Game::LumoSceneID::CoverPage, "CoverPage");
  }
}

/// Megabytes that the program holds.
double Held() { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / (1 << 20); }

void FiftyChanges(benchmark::State& state) {
  constexpr double tolerance = 0.1;
  for (auto _ : state) {
    Tour tour;
    double early = 0;
    for (int change = 1; change <= 50; ++change) {
      if (change % 2) tour.Enter(Game::LumoSceneID::Map, "Map");
      else tour.Enter(Game::LumoSceneID::CoverPage, "CoverPage");
      if (change == 6) early = Held();
    }
    const double late = Held();
    state.counters["MB after 6"] = early;
    state.counters["MB after 50"] = late;
    if (!tour.HasArrived()) state.SkipWithError("a scene never came");
    else if (late > early + tolerance) state.SkipWithError("changes of scene leave something behind");
  }
}

BENCHMARK(FromTheTapToTheMap)
    ->Name("From the tap on the start button to the map, beyond the fixed times_ours")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);
BENCHMARK(FiftyChanges)
    ->Name("Fifty changes of scene_ours")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1)
    ->Repetitions(2);

}  // namespace
