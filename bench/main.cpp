#include <benchmark/benchmark.h>

#include <iostream>
#include <map>
#include <string>
#include <vector>

#include <fmt/ostream.h>

namespace {

/// Prints the measures side by side: `Rays_Ours` and `Rays_Embree` are one row, with our share of the other's time.
class PairReporter : public benchmark::BenchmarkReporter {
 public:
  bool ReportContext(const Context&) override { return true; }

  void ReportRuns(const std::vector<Run>& runs) override {
    for (const Run& run : runs) {
      const std::string& name = run.run_name.function_name;
      if (run.error_occurred) fmt::print(std::cerr, "{}: {}\n", name, run.error_message);
      if (run.aggregate_name != "median") continue;
      const std::string what = name.substr(0, name.find('_'));
      if (!rows.count(what)) order.push_back(what);
      rows[what].push_back(run);
    }
  }

  void Finalize() override {
    for (const std::string& what : order) {
      const std::vector<Run>& row = rows[what];
      std::string line = fmt::format("{:<28}", what);
      line += Cell(row[0]);
      for (size_t i = 1; i < row.size(); ++i)
        line += fmt::format(" | {} (x {:.2f})", Cell(row[i]), Seconds(row[0]) / Seconds(row[i]));
      std::cout << line << std::endl;
    }
  }

 private:
  static double Seconds(const Run& run) {
    return run.GetAdjustedRealTime() / benchmark::GetTimeUnitMultiplier(run.time_unit);
  }

  static std::string Cell(const Run& run) {
    const std::string& name = run.run_name.function_name;
    const size_t side = name.find('_');
    std::string cell = side == std::string::npos ? "" : name.substr(side + 1) + " ";
    cell += fmt::format("{:.4g} {}", run.GetAdjustedRealTime(), benchmark::GetTimeUnitString(run.time_unit));
    for (const auto& [counter, value] : run.counters) {
      if (!counter.ends_with("_per_second")) cell += fmt::format(", {:.5g} {}", value.value, counter);
    }
    return cell;
  }

  std::vector<std::string> order;
  std::map<std::string, std::vector<Run>> rows;
};

}  // namespace

int main(int count, char** values) {
  // What is said later counts, so the command line can still ask for something else.
  std::vector<std::string> options = {values[0], "--benchmark_repetitions=5", "--benchmark_min_warmup_time=0.2",
                                      "--benchmark_min_time=0.2"};
  options.insert(options.end(), values + 1, values + count);
  std::vector<char*> pointers;
  for (std::string& option : options) pointers.push_back(option.data());
  int left = static_cast<int>(pointers.size());
  benchmark::Initialize(&left, pointers.data());
  if (benchmark::ReportUnrecognizedArguments(left, pointers.data())) return 1;
  PairReporter reporter;
  benchmark::RunSpecifiedBenchmarks(&reporter);
}
