/*
 * Drives the game from scene to scene and measures the changes, the memory that stays behind after
 * many of them, and a settled frame of each scene. The changes and the frames are registered from
 * the table of rooms while the program starts, so a new entry there is measured without further
 * work. The changes report played time instead of the clock's, and the work of the main thread
 * beside it.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>

#include <algorithm>
#include <ctime>

#include "bench/tour.h"
#include "tests/framework/player.h"

// The whole game goes from its cover to the map, and through all rooms.

namespace {

using Game::LumoSceneID;

// scene is the name that a Tour waits for, title the one that stands in the report.
struct Room {
  LumoSceneID id;
  const char *scene, *title;
};
// The cover has to stay at index 5, where the registration of the changes looks for it.
constexpr Room rooms[]{
    {LumoSceneID::DIY, "DIY", "workshop"},          {LumoSceneID::DressupDesigner, "DressupDesigner", "dressing room"},
    {LumoSceneID::Makeup, "Makeup", "make-up bar"}, {LumoSceneID::Hairsalon, "HairSalon", "hair salon with its mirror"},
    {LumoSceneID::Contest, "Contest", "contest"},   {LumoSceneID::CoverPage, "CoverPage", "cover"}};
constexpr Room map{LumoSceneID::Map, "Map", "map"};

/// Who has seen the story, and finds all houses open. The next player is a new one again.
struct KnownPlayer {
  KnownPlayer() { BeginPlayer(knowsHerWay); }
  ~KnownPlayer() { BeginPlayer(); }
};

/// What this thread has worked. Others paint where there is no chip for it.
double MainThreadNow() {
  // Counts processor time only: while the thread sleeps or waits, this clock stands still. The
  // result is in milliseconds.
  timespec now;
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

void Change(benchmark::State& state, const Room& from, const Room& to) {
  // Made before the tour, so that the tour starts with this player, and undone only after the tour
  // has ended.
  const KnownPlayer player;
  Tour tour;
  if (!tour.IsPlaying(from.scene)) tour.Enter(from.id, from.scene);
  for (int frame = 0; frame < 60; ++frame) tour.Show();
  double longest = 0, work = 0;
  for (auto _ : state) {
    RezeZedi::LumoMainController::EnterScene(to.id);
    double played = 0;
    while (!tour.IsPlaying(to.scene) && played < 20) {
      const double before = MainThreadNow();
      // The two are set from left to right, so worked is read after Show and covers it.
      const double took = tour.Show(), worked = MainThreadNow() - before;
      longest = std::max(longest, worked);
      work += worked;
      // A frame counts for at least a sixtieth of a second, as on a screen: one of 5 ms adds 16.7
      // ms, one of 40 ms adds 40. This also lets the limit of 20 seconds be reached however fast
      // the frames are.
      played += std::max(1.0 / 60, took);
    }
    state.SetIterationTime(played);
    if (played >= 20) state.SkipWithError("the scene never came");
  }
  state.counters["ms of work"] = work;
  state.counters["ms the longest frame"] = longest;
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
      // Two rounds of six rooms come first, so that what is loaded once and kept doesn't count as
      // growth. From 300 MB, an end at 331 passes and one at 333 fails.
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

const bool changesAreKnown = [] {
  // One iteration only: after it the game is already in the new scene, and a second would find
  // nothing to wait for.
  const auto add = [](const Room& from, const Room& to) {
    const auto name = fmt::format("A change of place_from {} to {}", from.title, to.title);
    benchmark::RegisterBenchmark(name.c_str(), Change, from, to)
        ->Unit(benchmark::kMillisecond)
        ->UseManualTime()
        ->Iterations(1)
        ->Repetitions(2);
  };
  // Registered first, so the way from the cover to the map is what the other changes are compared
  // with.
  add(rooms[5], map);
  for (auto& room : rooms) add(map, room);
  return true;
}();

// Initialising this constant runs the registration before main; its value means nothing.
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

BENCHMARK(FiftyVisits)
    ->Name("Fifty visits from the map_ours")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1)
    ->Repetitions(2);

}  // namespace
