/*
 * Times two frames of the salon at once, with the mirror's camera on or off, so that the
 * difference is the price of the mirror. The map is entered first, as the base for the memory
 * figure.
 */
#include <benchmark/benchmark.h>
#include <malloc.h>

#include "bench/tour.h"
#include "engine/draw/camera.h"
#include "engine/draw/gpu/draw_statistics.h"

// Frames of the hair salon, whose mirror shows her a second time.

namespace {

void Salon(benchmark::State& state, bool hasMirror) {
  Tour tour;
  // Bytes in use from the heap plus those mapped directly, as megabytes.
  const auto held = [] { return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / (1 << 20); };
  tour.Enter(Game::LumoSceneID::Map, "Map");
  const double before = held();
  tour.Enter(Game::LumoSceneID::Hairsalon, "HairSalon");
  if (!tour.HasArrived()) return state.SkipWithError("the salon never came");
  tour.GetWorld().Find("Camera_Mirror")->SetActive(hasMirror);
  // Every second frame has it.
  for (auto _ : state) {
    tour.Show();
    tour.Show();
  }
  // Two frames from zero, to match what one iteration shows.
  Engine::DrawStatistics::Now() = {};
  tour.Show();
  tour.Show();
  state.counters["draw calls"] = Engine::DrawStatistics::Now().drawCalls;
  state.counters["triangles"] = Engine::DrawStatistics::Now().triangles;
  state.counters["MB more than on the map"] = held() - before;
}

BENCHMARK_CAPTURE(Salon, mirror, true)
    ->Name("Two frames of the salon, with its mirror_ours")
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Salon, none, false)
    ->Name("Two frames of the salon, without its mirror_ours")
    ->Unit(benchmark::kMillisecond);

}  // namespace
