/*
 * Times one dispatch to ten component methods through our Signal and through Boost.Signals2, with
 * and without tracking of lifetimes. The listeners are connected before the loop, so only the
 * calls are measured.
 */
#include <benchmark/benchmark.h>
#include <boost/signals2.hpp>

#include <string>

#include "engine/inject/signal.h"
#include "engine/world/world.h"

// A signal with 10 listeners, each a component's member function.

namespace {

using namespace Engine;

class Counter : public Component {
 public:
  void Add(int amount) { total += amount; }
  long total = 0;
};

constexpr int listeners = 10;

std::vector<Counter*> MakeCounters(World& world) {
  std::vector<Counter*> counters;
  // The world keeps the components; the pointers are good only as long as it lives. That is why
  // each measure holds its World beside the signal.
  for (int i = 0; i < listeners; ++i) counters.push_back(&world.Create("Counter").Add<Counter>());
  return counters;
}

void OurSignal(benchmark::State& state) {
  World world;
  Signal<int> signal;
  for (auto* counter : MakeCounters(world)) signal.AddListener(counter, &Counter::Add);
  for (auto _ : state) signal.Dispatch(1);
}

// Tracks the components' lives, as ours does.
void Signals2(benchmark::State& state) {
  World world;
  boost::signals2::signal<void(int)> signal;
  // The slot keeps a weak pointer to the component and locks it at each call. One that has died
  // would be dropped instead of called.
  for (auto* counter : MakeCounters(world))
    signal.connect(decltype(signal)::slot_type(&Counter::Add, counter, boost::placeholders::_1)
                       .track_foreign(counter->shared_from_this()));
  for (auto _ : state) signal(1);
}

// Without knowing whether a listener still lives.
void Signals2Untracked(benchmark::State& state) {
  World world;
  boost::signals2::signal<void(int)> signal;
  // Holds a bare pointer, so the counters must outlive the signal's last call.
  for (auto* counter : MakeCounters(world)) signal.connect([counter](int amount) { counter->Add(amount); });
  for (auto _ : state) signal(1);
}

constexpr auto title = "A signal to 10 listeners_";
BENCHMARK(OurSignal)->Name(title + std::string("ours"));
BENCHMARK(Signals2)->Name(title + std::string("Boost.Signals2, knows who still lives"));
BENCHMARK(Signals2Untracked)->Name(title + std::string("Boost.Signals2, does not know"));

}  // namespace
