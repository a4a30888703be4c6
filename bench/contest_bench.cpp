/*
 * Measures the catwalk in two ways: the steady frames while she poses, and the slowest frame
 * around a photo. Both start from Catwalk, which enters the contest, taps its way to the show and
 * draws a few frames before the timing begins. Each checks HasArrived at the end, so that numbers
 * from the wrong scene aren't taken for a result.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>

#include <ctime>

#include "bench/tour.h"
#include "engine/draw/gpu/draw_statistics.h"

// The catwalk with its hall and all who cheer there, and the moment in which a photo is taken.

namespace {

// Adds the heap in use and the large blocks mapped on their own, in units of 1024 * 1024 bytes.
double Held() { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / (1 << 20); }

// Processor time of all threads together, in milliseconds: 2 s and 500,000,000 ns give 2500. With
// several threads it can grow faster than the clock on the wall.
double CoresNow() {
  timespec now;
  clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &now);
  return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

struct Catwalk : Tour {
  Catwalk() {
    Enter(Game::LumoSceneID::Contest, "Contest");
    // Taken after the scene is entered but before the first tap, so the difference later shows
    // what the show itself adds.
    before = Held();
    Tap("Free");
    Tap("btnBounsReady");
    Play(240);
    // What is drawn for the first time takes longer.
    for (int frame = 0; frame < 3; ++frame) Show();
  }

  double before = 0;
};

void Poses(benchmark::State& state) {
  Catwalk catwalk;
  const double begun = CoresNow();
  for (auto _ : state) catwalk.Show();
  state.counters["ms of all cores"] = (CoresNow() - begun) / static_cast<double>(state.iterations());
  state.counters["MB more than the cards"] = Held() - catwalk.before;
  catwalk.Show();
  state.counters["draw calls"] = Engine::DrawStatistics::Now().drawCalls;
  state.counters["triangles"] = Engine::DrawStatistics::Now().triangles;
  if (!catwalk.HasArrived()) state.SkipWithError("the catwalk never came");
}

void Shutter(benchmark::State& state) {
  Catwalk catwalk;
  for (auto _ : state) {
    catwalk.Tap("TakePhoto");
    // Down, up, and what follows from it.
    double longest = 0;
    // The longest of three frames counts: 12, 40 and 15 ms give 40. SetIterationTime expects
    // seconds, so Show has to return them.
    for (int frame = 0; frame < 3; ++frame) longest = std::max(longest, catwalk.Show());
    state.SetIterationTime(longest);
    // Lets the photo run its course before the next one; with manual time these frames aren't
    // counted.
    catwalk.Play(90);
  }
  if (!catwalk.HasArrived()) state.SkipWithError("the catwalk never came");
}

constexpr auto title = "A frame of the catwalk_";
BENCHMARK(Poses)->Name(title + std::string("while she poses"))->Unit(benchmark::kMillisecond)->Iterations(10);
BENCHMARK(Shutter)
    ->Name(title + std::string("with the shutter"))
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(3);

}  // namespace
