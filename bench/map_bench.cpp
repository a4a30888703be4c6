/*
 * Measures a frame of the map in three ways: step and painting together, the step with only the
 * collecting of draw calls, and the painting of the backdrop alone. Each measure builds its own
 * Map, which plays the game up to a settled scene before the timing starts.
 */
#include <benchmark/benchmark.h>

#include "bench/allocations.h"
#include "engine/base/log.h"
#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/renderer.h"
#include "engine/draw/screen.h"
#include "engine/run/game_loop.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"

// A frame of the map, as a new player finds it after the story: Lumo moves, ring and hand wait at the workshop.

namespace {

using namespace Engine;

struct Map {
  Map() : before(Log::SetHandler([](auto&&...) {})) {
    loop.GetWorld().scenes.Load("Boot");
    Play(300);
    RezeZedi::LumoMainController::EnterScene(Game::LumoSceneID::Map);
    Play(1500);
  }
  ~Map() { Log::SetHandler(before); }

  void Play(int frames) {
    for (int frame = 0; frame < frames; ++frame) loop.Step();
  }

  // Stands before loop because members are made in this order: the log is already silent while the
  // loop is built.
  Log::Handler before;
  GameLoop loop{{.window = false, .content = "", .data = ""}};
};

void BeforePainting(benchmark::State& state) {
  Map map;
  DrawList calls;
  for (auto _ : state) {
    map.loop.Step();
    for (auto* camera : Camera::Live()) {
      calls.calls.clear();
      // Bit number layer of the mask tells whether this camera sees the object: a mask of binary
      // 100 shows layer 2 and nothing else.
      for (auto* renderer : Renderer::Live())
        if (camera->cullingMask >> renderer->GetObject().layer & 1) renderer->Collect(calls, *camera);
    }
  }
  // Taken over 100 further steps, outside the timing, and divided to give the figure for one.
  const size_t before = Allocations();
  map.Play(100);
  state.counters["allocations"] = static_cast<double>(Allocations() - before) / 100;
  // Set to zero first, so that the figures are those of a single drawing.
  DrawStatistics::Now() = {};
  DrawCameras();
  state.counters["draw calls"] = DrawStatistics::Now().drawCalls;
  state.counters["triangles"] = DrawStatistics::Now().triangles;
}

void Whole(benchmark::State& state) {
  Map map;
  for (auto _ : state) {
    map.loop.Step();
    DrawCameras();
    // Reading a pixel back needs the finished picture, so the painting falls into the measured
    // time.
    Screen::Get().Picture().Read(0, 0, 1, 1);
  }
}

void BackdropAlone(benchmark::State& state) {
  Map map;
  auto& town = *map.loop.GetWorld().Find("Canvas_Back/Town");
  for (auto& part : town.Children()) part->SetActive(part->name == "Backdrop");
  // Walks over a copy, so that switching cameras off can't disturb the list being walked.
  for (auto* camera : std::vector(Camera::Live()))
    if (camera->GetObject().name != "Camera_Back") camera->SetEnabled(false);
  for (auto _ : state) {
    Screen::Get().Picture().Begin();  // As if something else had been drawn, so that all of it comes anew.
    DrawCameras();
    Screen::Get().Picture().Read(0, 0, 1, 1);
  }
}

constexpr auto title = "A frame of the map_";
BENCHMARK(Whole)->Name(title + std::string("ours"))->Unit(benchmark::kMillisecond);
BENCHMARK(BeforePainting)->Name(title + std::string("before anything is painted"))->Unit(benchmark::kMillisecond);
BENCHMARK(BackdropAlone)->Name(title + std::string("painting the screen once"))->Unit(benchmark::kMillisecond);

}  // namespace
