/*
 * Runs the registered measures and prints their medians in groups, or, when started with the
 * single word of firstWay, plays that way and leaves. Otherwise default options are put before
 * those of the command line, the library takes what it knows from them, and the log is cut down to
 * warnings and worse. The reporter then gets the runs from the library, and its memory of failed
 * ones becomes the exit code.
 */
#include <benchmark/benchmark.h>

#include <cctype>
#include <iostream>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <fmt/format.h>

#include "bench/picture_bench.h"
#include "engine/base/log.h"
#include "tests/framework/player.h"

namespace {

/// "KeptOpen" as a person writes it.
std::string Words(std::string_view name) {
  // A capital right after a small letter starts a new word, so "KeptOpen" becomes "Kept open",
  // while a row of capitals stays whole. The casts matter because isupper and its kin are
  // undefined for negative chars.
  std::string words;
  for (size_t i = 0; i < name.size(); ++i) {
    const auto letter = static_cast<unsigned char>(name[i]);
    const bool begins = i > 0 && std::isupper(letter) && std::islower(static_cast<unsigned char>(name[i - 1]));
    if (begins) words += ' ';
    words += begins ? static_cast<char>(std::tolower(letter)) : name[i];
  }
  return words;
}

std::string Time(double seconds) {
  constexpr std::pair<double, const char*> units[] = {{1, "s"}, {1e-3, "ms"}, {1e-6, "us"}, {1e-9, "ns"}};
  // Takes the largest unit that fits and keeps about three digits: 0.00123 gives "1.23 ms", 0.0123
  // "12.3 ms" and 0.123 "123 ms". Anything below a nanosecond is still told in ns, so the loop
  // itself returns.
  for (auto [unit, name] : units)
    if (seconds >= unit || unit == 1e-9)
      return fmt::format("{:.{}f} {}", seconds / unit, seconds < unit * 10 ? 2 : seconds < unit * 100 ? 1 : 0, name);
  return "";
}

/// Prints the measures side by side. A measure is called "What is measured_who does it"; all that measure the same
/// thing stand together, and the first of them, ours, is what the others are compared with.
class PairReporter : public benchmark::BenchmarkReporter {
 public:
  bool ReportContext(const Context&) override {
    std::cout << "Each time is the median of five runs, after a warm-up. \"x 2.00\" took twice as long as ours.\n";
    return true;
  }

  void ReportRuns(const std::vector<Run>& runs) override {
    for (const Run& run : runs) {
      // The function name comes without suffixes such as "/iterations:1", which would spoil the
      // headings.
      const std::string& name = run.run_name.function_name;
      if (run.error_occurred) fmt::print(stderr, "{}: {}\n", name, run.error_message);
      hasFailed |= run.error_occurred;
      // The library makes a median only from two or more repetitions; a measure that runs once
      // prints nothing here.
      if (run.aggregate_name == "median") Print(run, name);
    }
  }

  bool HasFailed() const { return hasFailed; }

 private:
  void Print(const Run& run, const std::string& name) {
    const auto cut = name.find('_');
    // A new heading makes this run the yardstick for those after it. With ours at 2 ms, a run of 3
    // ms shows "x 1.50".
    if (const auto what = name.substr(0, cut); what != heading) {
      heading = what;
      ours = Seconds(run);
      std::cout << '\n' << Words(what) << '\n';
    }
    const std::string who = cut == std::string::npos ? "ours" : Words(name.substr(cut + 1));
    const std::string share = Seconds(run) == ours ? "" : fmt::format("x {:.2f}", Seconds(run) / ours);
    std::string line = fmt::format("  {:<44}{:>12}  {:>8}", who, Time(Seconds(run)), share);
    // Rates are left out; the other counters follow the time.
    for (const auto& [counter, value] : run.counters)
      if (!counter.ends_with("_per_second")) line += fmt::format("  {:.5g} {}", value.value, counter);
    line.erase(line.find_last_not_of(' ') + 1);
    std::cout << line << std::endl;
  }

  static double Seconds(const Run& run) {
    // The library gives the time of one iteration in the run's own unit: 2.5 in milliseconds,
    // divided by 1000, is 0.0025 s.
    return run.GetAdjustedRealTime() / benchmark::GetTimeUnitMultiplier(run.time_unit);
  }

  std::string heading;
  double ours = 0;
  bool hasFailed = false;
};

}  // namespace

int main(int count, char** values) {
  if (count == 2 && std::string_view(values[1]) == firstWay) return PlayFirstWay();
  // What is said later counts, so the command line can still ask for something else.
  std::vector<std::string> options = {values[0], "--benchmark_repetitions=5", "--benchmark_min_warmup_time=0.2",
                                      "--benchmark_min_time=0.2"};
  options.insert(options.end(), values + 1, values + count);
  // These point into the strings, so options must not grow or change after this.
  std::vector<char*> pointers;
  for (std::string& option : options) pointers.push_back(option.data());
  int left = static_cast<int>(pointers.size());
  benchmark::Initialize(&left, pointers.data());
  if (benchmark::ReportUnrecognizedArguments(left, pointers.data())) return 1;
  // What the game says of itself would stand between the figures.
  const auto usual = Engine::Log::SetHandler({});
  Engine::Log::SetHandler([usual](Engine::LogLevel level, std::string_view tag, std::string_view text) {
    if (level >= Engine::LogLevel::Warning) usual(level, tag, text);
  });
  BeginPlayer();
  PairReporter reporter;
  benchmark::RunSpecifiedBenchmarks(&reporter);
  return reporter.HasFailed();
}
