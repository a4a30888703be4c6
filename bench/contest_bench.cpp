#include <benchmark/benchmark.h>
#include <malloc.h>

#include <ctime>

#include "engine/base/log.h"
#include "engine/draw/camera.h"
#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/screen.h"
#include "engine/run/drive_target.h"
#include "engine/run/game_loop.h"
#include "engine/touch/input.h"
#include "shell/control/lumo_main_controller.h"

// The catwalk with its hall and all who cheer there, and the moment in which a photo is taken.

namespace {

using namespace Engine;

double Held() { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / (1 << 20); }

double CoresNow() {
  timespec now;
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

struct Catwalk {
  Catwalk() : log(Log::SetHandler([](auto&&...) {})) {
    loop.GetWorld().scenes.Load("Boot");
    Play(300);
    RezeZedi::LumoMainController::EnterScene(Game::LumoSceneID::Contest);
    Play(600);
    Show();
    before = Held();
    Tap("Free");
    Play(90);
    Tap("btnBounsReady");
    Play(240);
    // What is drawn for the first time takes longer.
    for (int frame = 0; frame < 3; ++frame) Show();
  }
  ~Catwalk() { Log::SetHandler(log); }

  void Play(int frames) {
    for (int frame = 0; frame < frames; ++frame) loop.Step();
  }
  void Show() {
    loop.Step();
    DrawCameras();
    Screen::Get().Picture().Read(0, 0, 1, 1);
  }
  void Tap(std::string_view button) {
    const auto pixel = DriveTarget::Touchable(button);
    Input::FeedTouch(1, TouchPhase::Began, pixel);
    Input::FeedTouch(1, TouchPhase::Ended, pixel);
  }

  Log::Handler log;
  GameLoop loop{{.window = false, .content = "", .data = ""}};
  double before = 0;
};

void Poses(benchmark::State& state) {
  Catwalk catwalk;
  const double begun = CoresNow();
  for (auto _ : state) catwalk.Show();
  state.counters["ms of all cores"] = (CoresNow() - begun) / static_cast<double>(state.iterations());
  state.counters["MB more than the cards"] = Held() - catwalk.before;
  catwalk.loop.Step();
  DrawStatistics::Now() = {};
  DrawCameras();
  state.counters["draw calls"] = DrawStatistics::Now().drawCalls;
  state.counters["triangles"] = DrawStatistics::Now().triangles;
}

void Shutter(benchmark::State& state) {
  Catwalk catwalk;
  for (auto _ : state) {
    catwalk.Tap("TakePhoto");
    catwalk.Show();
    state.PauseTiming();
    catwalk.Play(90);
    state.ResumeTiming();
  }
}

constexpr auto title = "A frame of the catwalk_";
BENCHMARK(Poses)->Name(title + std::string("while she poses"))->Unit(benchmark::kMillisecond)->Iterations(10);
BENCHMARK(Shutter)->Name(title + std::string("with the shutter"))->Unit(benchmark::kMillisecond)->Iterations(3);

}  // namespace
