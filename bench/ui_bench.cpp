/*
 * Measures what collecting a long list costs in the interface, once while it moves and once while
 * it rests. Both benchmarks build the same list and collect it in each round; the resting one also
 * counts allocations.
 */
#include <benchmark/benchmark.h>

#include <string>

#include "bench/allocations.h"
#include "bench/sheet.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

// A list of 250 cells, each with a ground, an icon and six letters: 2,000 quads.

namespace {

using namespace Engine;

struct List {
  List() {
    for (int i = 0; i < 250; ++i) {
      // 25 columns and 10 rows around the middle: cell 0 is at (-648, -315), cell 249 at (648,
      // 315).
      const glm::vec2 at((i % 25 - 12) * 54, (i / 25 - 5) * 70 + 35);
      auto& cell = sheet.Add<Image>(content, at, {50, 66}).GetObject();
      sheet.Add<Image>(cell, {0, 10}, {40, 40}).colour = {0.9f, 0.4f, 0.3f, 1};
      auto& label = sheet.Add<Text>(cell, {0, -24}, {50, 16});
      label.words = "Dress7";
      label.fontSize = 12;
    }
  }

  World world;
  // The order of these members matters: the sheet needs the world, and the content needs the
  // sheet's canvas.
  Sheet sheet{world};
  Object& content = world.Create("Content", &sheet.canvas->GetObject());
};

void Moving(benchmark::State& state) {
  List list;
  float way = 0;
  for (auto _ : state) {
    // Goes between 0.5 and 0, so the position differs in each round.
    way = way > 0 ? 0.0f : 0.5f;
    list.content.SetLocalPosition({0, way, 0});
    list.sheet.Collect();
  }
  list.sheet.Count(state);
}

void Resting(benchmark::State& state) {
  List list;
  // What the first rounds allocate stays out of the count.
  for (int i = 0; i < 3; ++i) list.sheet.Collect();
  const size_t before = Allocations();
  for (auto _ : state) list.sheet.Collect();
  state.counters["allocations"] = static_cast<double>(Allocations() - before) / static_cast<double>(state.iterations());
  list.sheet.Count(state);
}

constexpr auto title = "A list of 2,000 rectangles in the interface_";
BENCHMARK(Moving)->Name(title + std::string("built anew, because it moves"))->Unit(benchmark::kMillisecond);
BENCHMARK(Resting)->Name(title + std::string("at rest"))->Unit(benchmark::kMillisecond);

}  // namespace
