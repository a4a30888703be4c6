/*
 * Starts the real game as a child process with a script that asks for a picture and then quits,
 * and times it until it has ended. Each measure works in a temporary folder, which is removed
 * afterwards, after a failure too.
 */
#include <benchmark/benchmark.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <fstream>
#include <string>

// The whole game, from its start to the first picture of a scene that a player could touch.

namespace {

namespace fs = std::filesystem;

/// Runs the game beside this program; gives its largest memory in megabytes, or 0 when it failed.
double Play(const fs::path& folder, const fs::path& script) {
  const auto game = fs::read_symlink("/proc/self/exe").parent_path() / "lumo";
  const pid_t child = fork();
  if (child == 0) {
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    // On failure the child leaves by _exit, so that it doesn't flush buffers or run exit handlers
    // copied from this program.
    if (!freopen("/dev/null", "w", stdout) || !freopen("/dev/null", "w", stderr)) _exit(1);
    execl(game.c_str(), game.c_str(), "--data", (folder / "data").c_str(), "--drive", script.c_str(), nullptr);
    _exit(1);
  }
  int status = 1;
  rusage used{};
  if (child < 0 || wait4(child, &status, 0, &used) < 0 || status != 0) return 0;
  // Linux gives ru_maxrss in kilobytes.
  return static_cast<double>(used.ru_maxrss) / 1024;
}

void Start(benchmark::State& state, const std::string& wait) {
  std::string name = (fs::temp_directory_path() / "lumo-bench-XXXXXX").string();
  // mkdtemp writes the real name over the X's, so the paths are made only after it.
  if (!mkdtemp(name.data())) return state.SkipWithError("no folder to play in");
  const fs::path folder = name, script = folder / "start.drive";
  // The stream is a temporary: it closes at the end of this statement, and the script is complete
  // before the game reads it.
  std::ofstream(script) << "new player\n" << wait << "picture " << (folder / "first.png").string() << "\nquit\n";
  double megabytes = 0;
  for (auto _ : state) {
    megabytes = Play(folder, script);
    if (megabytes == 0) {
      state.SkipWithError("the game did not get as far as its first picture");
      break;
    }
  }
  state.counters["MB"] = megabytes;
  fs::remove_all(folder);
}

constexpr auto title = "From the game's start_";
BENCHMARK_CAPTURE(Start, first, "")->Name(title + std::string("to the first picture"))->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Start, cover, "wait scene CoverPage\n")
    ->Name(title + std::string("to the cover"))
    ->Unit(benchmark::kMillisecond);

}  // namespace
