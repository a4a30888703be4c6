#include <benchmark/benchmark.h>

#include <memory>
#include <string>
#include <vector>

#include "bench/allocations.h"
#include "engine/world/world.h"

// A frame of a big scene that rests: 10,000 objects live, 500 of them do something in every frame.

namespace {

using namespace Engine;

constexpr int objects = 10000, busy = 500;

/// Does next to nothing, so that what is measured is how it gets called.
class Counter : public Component {
 public:
  void OnUpdate() override { ++count; }
  int count = 0;
};

class Idle : public Component {};

void OurFrame(benchmark::State& state) {
  World world;
  Object* parent = nullptr;
  for (int i = 0; i < objects; ++i) {
    // Ten to a family, as scenes have it.
    Object& object = world.Create("Object", i % 10 ? parent : nullptr);
    if (i % 10 == 0) parent = &object;
    if (i % (objects / busy)) {
      object.Add<Idle>();
    } else {
      object.Add<Counter>();
    }
  }
  for (int i = 0; i < 3; ++i) world.StepFrame();
  const size_t before = Allocations();
  for (auto _ : state) world.StepFrame();
  state.counters["allocations"] = static_cast<double>(Allocations() - before) / static_cast<double>(state.iterations());
}

void BareLoop(benchmark::State& state) {
  std::vector<std::unique_ptr<Component>> components;
  for (int i = 0; i < busy; ++i) components.push_back(std::make_unique<Counter>());
  for (auto _ : state) {
    for (auto& component : components) component->OnUpdate();
    benchmark::ClobberMemory();
  }
}

constexpr auto title = "A frame at rest, 10,000 objects of which 500 have a hook_";
BENCHMARK(OurFrame)->Name(title + std::string("ours, all but drawing"))->Unit(benchmark::kMicrosecond);
BENCHMARK(BareLoop)->Name(title + std::string("500 virtual calls in a bare loop"))->Unit(benchmark::kMicrosecond);

}  // namespace
