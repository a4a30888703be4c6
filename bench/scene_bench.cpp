#include <benchmark/benchmark.h>
#include <malloc.h>

#include <algorithm>

#include "bench/tour.h"

// The whole game goes from its cover to the map, and through all rooms.

namespace {

using Game::LumoSceneID;

struct Room {
  LumoSceneID id;
  const char *scene, *title;
};
constexpr Room rooms[]{{LumoSceneID::DIY, "DIY", "workshop"},
                       {LumoSceneID::DressupDesigner, "DressupDesigner", "dressing room"},
                       {LumoSceneID::Makeup, "Makeup", "make-up bar"},
                       {LumoSceneID::Hairsalon, "HairSalon", "hair salon with its mirror"},
                       {LumoSceneID::Contest, "Contest", "contest"},
                       {LumoSceneID::CoverPage, "CoverPage", "cover"}};
constexpr Room map{LumoSceneID::Map, "Map", "map"};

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

void FiftyVisits(benchmark::State& state) {
  // Up to two blocks of 16 MB come and go.
  constexpr double tolerance = 32.1;
  for (auto _ : state) {
    Tour tour;
    double early = 0;
    for (int round = 1; round <= 9; ++round) {
      for (auto& room : rooms) {
        tour.Enter(room.id, room.scene);
        tour.Enter(map.id, map.scene);
      }
      if (round == 2) early = Held();
    }
    const double late = Held();
    state.counters["MB after 12"] = early;
    state.counters["MB after 54"] = late;
    if (!tour.HasArrived()) state.SkipWithError("a scene never came");
    else if (late > early + tolerance) state.SkipWithError("changes of scene leave something behind");
  }
}

/// As a window shows it, once everything stands and moves.
void FrameOf(benchmark::State& state, const Room& room) {
  Tour tour;
  tour.Enter(room.id, room.scene);
  for (int frame = 0; frame < 120; ++frame) tour.Show();
  for (auto _ : state) tour.Show();
  state.counters["MB"] = Held();
  if (!tour.HasArrived()) state.SkipWithError("the scene never came");
}

const bool framesAreKnown = [] {
  const auto add = [](const Room& room) {
    benchmark::RegisterBenchmark((std::string("A frame of every scene_") + room.title).c_str(), FrameOf, room)
        ->Unit(benchmark::kMillisecond)
        ->Iterations(100)
        ->Repetitions(2);
  };
  add(map);
  for (auto& room : rooms) add(room);
  return true;
}();

BENCHMARK(FromTheTapToTheMap)
    ->Name("From the tap on the start button to the map, beyond the fixed times_ours")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);
BENCHMARK(FiftyVisits)
    ->Name("Fifty visits from the map_ours")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1)
    ->Repetitions(2);

}  // namespace
