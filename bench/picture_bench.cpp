#include "bench/picture_bench.h"

#include <benchmark/benchmark.h>

#include <cstdio>
#include <filesystem>
#include <memory>
#include <string>

#include "bench/tour.h"

// What a player sees: whole frames of the game in a window of 1366 x 768, each with its drawing waited for.

namespace {

void Frame(benchmark::State& state, Game::LumoSceneID scene, const char* name) {
  Tour tour;
  if (scene != Game::LumoSceneID::CoverPage) tour.Enter(scene, name);
  for (int frame = 0; frame < 60; ++frame) tour.Show();
  for (auto _ : state) tour.Show();
  if (!tour.HasArrived()) state.SkipWithError("the scene never came");
}

void FirstWay(benchmark::State& state) {
  for (auto _ : state) {
    // In a process of its own, which has seen nothing of the game yet.
    const auto self = std::filesystem::read_symlink("/proc/self/exe").string();
    const std::unique_ptr<FILE, int (*)(FILE*)> child(popen((self + " " + firstWay).c_str(), "r"), pclose);
    double longest = 0;
    if (!child || std::fscanf(child.get(), "%lf", &longest) != 1) return state.SkipWithError("the map never came");
    state.SetIterationTime(longest);
  }
}

BENCHMARK_CAPTURE(Frame, cover, Game::LumoSceneID::CoverPage, "CoverPage")
    ->Name("A frame_the cover")
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Frame, map, Game::LumoSceneID::Map, "Map")->Name("A frame_the map")->Unit(benchmark::kMillisecond);
BENCHMARK(FirstWay)
    ->Name("The longest frame on the first way from the cover to the map_ours")
    ->Unit(benchmark::kMillisecond)
    ->UseManualTime()
    ->Iterations(1);

}  // namespace

int PlayFirstWay() {
  Tour tour;
  // A new player is asked for her age first.
  tour.Tap("age_skip");
  for (int frame = 0; frame < 120; ++frame) tour.Show();
  tour.Tap("btnCoverPageStart");
  const auto isThere = [&] { return tour.GetWorld().scenes.Active().name == "Map"; };
  double longest = 0;
  for (int frame = 0; frame < 2000 && !isThere(); ++frame) longest = std::max(longest, tour.Show());
  for (int frame = 0; frame < 180; ++frame) longest = std::max(longest, tour.Show());
  std::printf("%f\n", longest);
  return isThere() ? 0 : 1;
}
