/*
 * Compares writing and reading JSON through ToJson and FromJson with nlohmann's own parse and
 * dump. The measures work on the same data: a list of 4600 made-up records and its text, each
 * built once on first use and shared from then on. The text comes from ToJson, so it is our own
 * output that both readers are given.
 */
#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>

#include "engine/classes/class_info.h"
#include "engine/classes/json.h"

using namespace Engine;

namespace {

// Mixes strings, numbers, a flag, a vector, a list and a map, so that more than one kind of value
// is converted.
struct Garment {
  std::string id, name;
  int category = 0, level = 1;
  int64_t owner = 0;
  float price = 0;
  bool locked = false;
  glm::vec3 place{0};
  std::vector<std::string> tags;
  std::map<std::string, int> counts;

  // Boost.Describe makes known just the members named here, so a new field has to be added to this
  // list too.
  BOOST_DESCRIBE_CLASS(Garment, (), (id, name, category, level, owner, price, locked, place, tags, counts), (), ())
};

const std::vector<Garment>& Wardrobe() {
  static const auto wardrobe = [] {
    std::vector<Garment> garments(4600);
    for (int i = 0; auto& garment : garments) {
      // Counting starts at 1: the first record is dress_1 with category 1, price 0.35 and owner
      // 9,000,000,001, which no longer fits into 32 bits.
      const std::string number = std::to_string(++i);
      garment = {"dress_" + number,
                 "Evening dress no. " + number,
                 i % 9,
                 i % 40,
                 9'000'000'000 + i,
                 i * 0.25f + 0.1f,
                 i % 3 == 0,
                 {i * 0.5f, 1, -2.25f},
                 {"silk", "new", "coral"},
                 {{"worn", i}, {"liked", i % 7}}};
    }
    return garments;
  }();
  return wardrobe;
}

const std::string& Text() {
  static const std::string text = ToJson(Wardrobe());
  return text;
}

void ReadRecords(benchmark::State& state) {
  for (auto _ : state) {
    std::vector<Garment> garments;
    if (!FromJson(Text(), garments)) state.SkipWithError("the text can't be read");
    benchmark::DoNotOptimize(garments);
  }
}

void Parse(benchmark::State& state) {
  for (auto _ : state) {
    auto tree = nlohmann::json::parse(Text());
    benchmark::DoNotOptimize(tree);
  }
}

void WriteRecords(benchmark::State& state) {
  for (auto _ : state) benchmark::DoNotOptimize(ToJson(Wardrobe()));
}

void Dump(benchmark::State& state) {
  // Parsed before the loop, so that only the dump is timed.
  const auto tree = nlohmann::json::parse(Text());
  for (auto _ : state) benchmark::DoNotOptimize(tree.dump());
}

constexpr auto reading = "Reading 1 MB of JSON_", writing = "Writing 1 MB of JSON_";
BENCHMARK(ReadRecords)->Name(reading + std::string("ours, into records"))->Unit(benchmark::kMillisecond);
BENCHMARK(Parse)->Name(reading + std::string("the library's parse, into its tree"))->Unit(benchmark::kMillisecond);
BENCHMARK(WriteRecords)->Name(writing + std::string("ours, from records"))->Unit(benchmark::kMillisecond);
BENCHMARK(Dump)->Name(writing + std::string("the library's dump, from its tree"))->Unit(benchmark::kMillisecond);

}  // namespace
