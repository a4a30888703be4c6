#include <benchmark/benchmark.h>

#include "bench/tour.h"

// Whole frames of the rooms in which Lumo is styled, in a window of 1366 x 768, each with its drawing waited for.

namespace {

/// The room behind her grows with every frame.
void TheCameraBendsToHerShoes(benchmark::State& state) {
  Tour tour;
  tour.Enter(Game::LumoSceneID::DressupDesigner, "DressupDesigner");
  double longest = 0;
  for (auto _ : state) {
    for (auto* tab : {"shoes", "dress"}) {
      tour.Tap(tab);
      for (int frame = 0; frame < 60; ++frame) longest = std::max(longest, tour.Show());
    }
  }
  state.counters["ms of the longest frame"] = longest * 1000;
  if (!tour.HasArrived()) state.SkipWithError("the dressing room never came");
}

/// From the touch to the colour on her lips.
void Lipstick(benchmark::State& state) {
  Tour tour;
  tour.Enter(Game::LumoSceneID::Makeup, "Makeup");
  for (int frame = 0; frame < 60; ++frame) tour.Show();
  tour.Tap("Lipstick");
  for (int frame = 0; frame < 90; ++frame) tour.Show();
  glm::vec2 finger = Engine::DriveTarget::Touchable("Lipstick_2");
  Engine::Input::FeedTouch(1, Engine::TouchPhase::Began, finger);
  for (int frame = 0; frame < 90; ++frame) {
    tour.Show();
    finger = glm::mix(finger, glm::vec2(745, 340), 0.1f);
    Engine::Input::FeedTouch(1, Engine::TouchPhase::Moved, finger);
  }
  int frame = 0;
  for (auto _ : state) {
    const float x = static_cast<float>(++frame % 40) * 2;
    Engine::Input::FeedTouch(1, Engine::TouchPhase::Moved, {705 + x, 340});
    tour.Show();
  }
  if (!tour.HasArrived()) state.SkipWithError("the make-up bar never came");
}

BENCHMARK(TheCameraBendsToHerShoes)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK(Lipstick)->Name("A stroke of lipstick")->Unit(benchmark::kMillisecond);

}  // namespace
