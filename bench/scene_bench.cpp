#include <benchmark/benchmark.h>
#include <malloc.h>

#include <algorithm>

#include "bench/tour.h"

// The whole game goes from its cover to the map and back.

namespace {

void FromTheTapToTheMap(benchmark::State& state) {
  // The cover over the old scene, and the pause in the empty one.
  constexpr double fixed = 1 + 0.5, frame = 1.0 / 60;
  Tour tour;
  for (auto _ : state) {
    tour.Tap("btnCoverPageStart");
    double played = 0;
    while (tour.GetWorld().scenes.Active().name != "Map" && played < 10) played += std::max(frame, tour.Show());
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
