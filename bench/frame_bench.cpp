#include <benchmark/benchmark.h>

#include <memory>
#include <vector>

#include "engine/world/world.h"

// A frame of a big scene that rests: 10,000 objects live, 500 of them do something in every frame.

namespace {

using namespace Engine;

constexpr int Objects = 10000, Busy = 500;

/// Does next to nothing, so that what is measured is how it gets called.
class Counter : public Component {
 public:
  void OnUpdate() override { ++count; }
  int count = 0;
};

class Idle : public Component {};

void Frame_Ours(benchmark::State& state) {
  World world;
  Object* parent = nullptr;
  for (int i = 0; i < Objects; ++i) {
    // Ten to a family, as scenes have it.
    Object& object = world.Create("Object", i % 10 ? parent : nullptr);
    if (i % 10 == 0) parent = &object;
    if (i % (Objects / Busy)) {
      object.Add<Idle>();
    } else {
      object.Add<Counter>();
    }
  }
  world.StepFrame();
  for (auto _ : state) world.StepFrame();
}

void Frame_BareLoop(benchmark::State& state) {
  std::vector<std::unique_ptr<Component>> components;
  for (int i = 0; i < Busy; ++i) components.push_back(std::make_unique<Counter>());
  for (auto _ : state) {
    for (auto& component : components) component->OnUpdate();
    benchmark::ClobberMemory();
  }
}

BENCHMARK(Frame_Ours)->Unit(benchmark::kMicrosecond);
BENCHMARK(Frame_BareLoop)->Unit(benchmark::kMicrosecond);

}  // namespace
