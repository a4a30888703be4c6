#include <benchmark/benchmark.h>

#include <ctime>

#include <algorithm>
#include <chrono>
#include <cmath>

#include "engine/base/log.h"
#include "engine/content/object_tree.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/run/drive_target.h"
#include "engine/run/game_loop.h"
#include "engine/touch/input.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/ids/scene_id.h"

// Whole frames of the workshop, from the touch to the changed pixel, drawn as in a window. 16.7 ms make 60 a second.
// Where the processor paints, all its cores do; "ms of all cores" is what they took together, on however busy a
// machine; there, the fastest frame says most about how long one takes.

namespace {

using Game::DIY::DIYSceneManager;
using Game::DIY::DIYStepType;

class Workshop {
 public:
  explicit Workshop(DIYStepType step) {
    before = Engine::Log::SetHandler([](auto&&...) {});
    auto& scenes = loop.GetWorld().scenes;
    scenes.source = [step](const std::string& name) {
      auto tree = Engine::LoadSceneTree(name);
      if (name == "DIY") Offer(*tree, step);
      return tree;
    };
    scenes.Load("Boot");
    StepUntil([&] { return scenes.Active().name == "CoverPage" && RezeZedi::LumoMainController::TouchEnable(); });
    RezeZedi::LumoMainController::EnterScene(Game::LumoSceneID::DIY);
    StepUntil([&] { return scenes.Active().name == "DIY" && RezeZedi::LumoMainController::TouchEnable(); });
    auto& manager = *loop.GetWorld().FindFirst<DIYSceneManager>();
    for (int i = 0; i < 300; ++i) loop.Step();
    for (int i = 1; manager.CurrStep()->Kind().StepType != step && i < 9; ++i) {
      manager.SwitchStep(i);
      for (int frame = 0; frame < 300; ++frame) loop.Step();
    }
    // What is drawn for the first time takes longer.
    for (int i = 0; i < 20; ++i) Frame();
  }
  ~Workshop() { Engine::Log::SetHandler(before); }

  /// Puts the finger down, or moves it; pixels at a screen of 1366 x 768, from the upper left.
  void Touch(const glm::vec2& place) {
    const auto phase = std::exchange(isTouched, true) ? Engine::TouchPhase::Moved : Engine::TouchPhase::Began;
    Engine::Input::FeedTouch(1, phase, {place.x, 768 - place.y});
  }
  /// The GPU is done when one pixel can be read.
  void Frame() {
    loop.Step();
    Engine::DrawCameras();
    Engine::Screen::Get().Picture().Read(0, 0, 1, 1);
  }
  /// Round and round over the garment, 30 pixels a frame.
  static glm::vec2 Finger(int frame) {
    const float turn = static_cast<float>(frame) * 0.3f;
    return glm::vec2(550, 420) + glm::vec2(std::cos(turn), std::sin(turn * 0.97f)) * 100.0f;
  }

  Engine::Log::Handler before;
  Engine::GameLoop loop{{.window = false, .content = "", .data = ""}};

 private:
  /// Orders and chance choose the steps; this one shall be there.
  static void Offer(Engine::Object& tree, DIYStepType step) {
    auto* manager = tree.GetInChildren<DIYSceneManager>();
    const auto* steps = manager->GetClass().FindField("stepSequence");
    static_cast<std::vector<DIYStepType>*>(steps->In(manager))->push_back(step);
  }
  void StepUntil(const std::function<bool()>& holds) {
    for (int frame = 0; frame < 2000 && !holds(); ++frame) loop.Step();
  }

  bool isTouched = false;
};

double CoresNow() {
  timespec now;
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

void Measure(benchmark::State& state, const std::function<void()>& frame) {
  using Clock = std::chrono::steady_clock;
  const double before = CoresNow();
  auto fastest = Clock::duration::max();
  for (auto _ : state) {
    const auto begin = Clock::now();
    frame();
    fastest = std::min(fastest, Clock::now() - begin);
  }
  state.counters["ms the fastest"] = std::chrono::duration<double, std::milli>(fastest).count();
  state.counters["ms of all cores"] = (CoresNow() - before) / static_cast<double>(state.iterations());
}

void Rest(benchmark::State& state) {
  Workshop workshop(DIYStepType::Paint);
  Measure(state, [&] { workshop.Frame(); });
}

void Follow(benchmark::State& state, Workshop& workshop) {
  int frame = 0;
  Measure(state, [&] {
    workshop.Touch(Workshop::Finger(++frame));
    workshop.Frame();
  });
}

void Stroke(benchmark::State& state) {
  Workshop workshop(DIYStepType::Paint);
  Follow(state, workshop);
}

/// Along the hem. The blades go before the finger.
void Cut(benchmark::State& state) {
  Workshop workshop(DIYStepType::Cut);
  float way = 0;
  const auto go = [&] {
    workshop.Touch({620 + way, 529});
    workshop.Frame();
    way += 8;
  };
  go();
  go();
  Measure(state, go);
}

void ScreenOnce(benchmark::State& state) {
  Workshop workshop(DIYStepType::Paint);
  auto& back = *workshop.loop.GetWorld().Find("Camera_Back")->Get<Engine::Camera>();
  Measure(state, [&] {
    back.Draw();
    Engine::Screen::Get().Picture().Read(0, 0, 1, 1);
  });
}

void Pull(benchmark::State& state, DIYStepType step, const char* item) {
  Workshop workshop(step);
  const auto cell = Engine::DriveTarget::Touchable(item);
  workshop.Touch({cell.x, 768 - cell.y});
  workshop.Frame();
  for (int way = 20; way < 300; way += 20) {
    workshop.Touch({cell.x - static_cast<float>(way), 768 - cell.y});
    workshop.Frame();
  }
  Follow(state, workshop);
}
void Sticker(benchmark::State& state) { Pull(state, DIYStepType::Sticker, "sticker_007"); }
void Pattern(benchmark::State& state) { Pull(state, DIYStepType::Pattern, "repeat_pattern_cherries"); }

constexpr auto title = "A frame of the workshop_";
BENCHMARK(Stroke)->Name(title + std::string("while she paints"))->UseRealTime()->Unit(benchmark::kMillisecond);
BENCHMARK(Sticker)->Name(title + std::string("with a sticker under the finger"))->UseRealTime();
BENCHMARK(Pattern)->Name(title + std::string("with printed cloth under the finger"))->UseRealTime();
BENCHMARK(Cut)->Name(title + std::string("while she cuts"))->UseRealTime()->Iterations(20);
BENCHMARK(Rest)->Name(title + std::string("while nothing happens"))->UseRealTime();
BENCHMARK(ScreenOnce)->Name(title + std::string("painting the screen once"))->UseRealTime();

}  // namespace
