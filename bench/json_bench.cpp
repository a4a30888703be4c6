#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

#include "engine/classes/json.h"

using namespace Engine;

namespace {

struct Garment {
  std::string id, name;
  int category = 0, level = 1;
  int64_t owner = 0;
  float price = 0;
  bool locked = false;
  glm::vec3 place{0};
  std::vector<std::string> tags;
  std::map<std::string, int> counts;

  BOOST_DESCRIBE_CLASS(Garment, (), (id, name, category, level, owner, price, locked, place, tags, counts), (), ())
};

const std::vector<Garment>& Wardrobe() {
  static const auto wardrobe = [] {
    std::vector<Garment> garments(4600);
    for (int i = 0; auto& garment : garments) {
      const std::string number = std::to_string(++i);
      garment = {"dress_" + number, "Evening dress no. " + number, i % 9, i % 40, 9'000'000'000 + i, i * 0.25f + 0.1f,
                 i % 3 == 0, {i * 0.5f, 1, -2.25f}, {"silk", "new", "coral"}, {{"worn", i}, {"liked", i % 7}}};
    }
    return garments;
  }();
  return wardrobe;
}

const std::string& Text() {
  static const std::string text = ToJson(Wardrobe());
  return text;
}

void Measured(benchmark::State& state) { state.SetBytesProcessed(state.iterations() * Text().size()); }

void ReadRecords(benchmark::State& state) {
  for (auto _ : state) {
    std::vector<Garment> garments;
    if (!FromJson(Text(), garments)) state.SkipWithError("the text can't be read");
    benchmark::DoNotOptimize(garments);
  }
  Measured(state);
}

void ReadRecordsLibrary(benchmark::State& state) {
  for (auto _ : state) {
    auto tree = nlohmann::json::parse(Text());
    benchmark::DoNotOptimize(tree);
  }
  Measured(state);
}

void WriteRecords(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(ToJson(Wardrobe()));
  Measured(state);
}

void WriteRecordsLibrary(benchmark::State& state) {
  const auto tree = nlohmann::json::parse(Text());
  for (auto _ : state) benchmark::DoNotOptimize(tree.dump());
  Measured(state);
}

BENCHMARK(ReadRecords)->Unit(benchmark::kMillisecond);
BENCHMARK(ReadRecordsLibrary)->Unit(benchmark::kMillisecond);
BENCHMARK(WriteRecords)->Unit(benchmark::kMillisecond);
BENCHMARK(WriteRecordsLibrary)->Unit(benchmark::kMillisecond);

}  // namespace
