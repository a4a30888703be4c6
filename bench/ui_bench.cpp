#include <benchmark/benchmark.h>

#include <string>

#include "bench/allocations.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "engine/world/world.h"

// A list of 250 cells, each with a ground, an icon and six letters: 2,000 quads.

namespace {

using namespace Engine;

struct List {
  List() {
    Screen::Resize(1366, 768);
    auto& eye = world.Create("Camera");
    eye.SetLocalPosition({0, 0, -10});
    camera = &eye.Add<Camera>();
    camera->orthographic = true;
    camera->halfHeight = 10;
    canvas = &world.Create("Canvas").Add<Canvas>();
    canvas->Update();
    content = &world.Create("Content", &canvas->GetObject());
    for (int i = 0; i < 250; ++i) {
      auto& cell = Add<Image>(*content, {(i % 25 - 12) * 54, (i / 25 - 5) * 70 + 35}, {50, 66}).GetObject();
      Add<Image>(cell, {0, 10}, {40, 40}).colour = {0.9f, 0.4f, 0.3f, 1};
      auto& label = Add<Text>(cell, {0, -24}, {50, 16});
      label.words = "Dress7";
      label.fontSize = 12;
    }
  }

  template <class T>
  T& Add(Object& parent, glm::vec2 at, glm::vec2 size) {
    auto& object = world.Create("Part", &parent);
    Rect::Ensure(object).SetSize(size);
    Rect::Of(object)->SetAnchoredPosition(at);
    return object.Add<T>();
  }

  void Collect() {
    calls.calls.clear();
    canvas->Collect(calls, *camera);
  }

  void Count(benchmark::State& state) const {
    state.counters["draw calls"] = static_cast<double>(calls.calls.size());
    state.counters["quads"] = static_cast<double>(calls.calls.empty() ? 0 : calls.calls[0].mesh->positions.size() / 4);
  }

  World world;
  Camera* camera = nullptr;
  Canvas* canvas = nullptr;
  Object* content = nullptr;
  DrawList calls;
};

void Moving(benchmark::State& state) {
  List list;
  float way = 0;
  for (auto _ : state) {
    way = way > 0 ? 0.0f : 0.5f;
    list.content->SetLocalPosition({0, way, 0});
    list.Collect();
  }
  list.Count(state);
}

void Resting(benchmark::State& state) {
  List list;
  for (int i = 0; i < 3; ++i) list.Collect();
  const size_t before = Allocations();
  for (auto _ : state) list.Collect();
  state.counters["allocations"] = static_cast<double>(Allocations() - before) / static_cast<double>(state.iterations());
  list.Count(state);
}

constexpr auto title = "A list of 2,000 rectangles in the interface_";
BENCHMARK(Moving)->Name(title + std::string("built anew, because it moves"))->Unit(benchmark::kMillisecond);
BENCHMARK(Resting)->Name(title + std::string("at rest"))->Unit(benchmark::kMillisecond);

}  // namespace
