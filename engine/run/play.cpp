/*
 * Runs a game without a window, from a script or with random touches, and turns the outcome into
 * an exit code. A script is played inside one loop. Where it asks for a restart, that loop is torn
 * down first, the remaining lines go to a file in the data folder, and the same executable is
 * started on them, whose exit code is then passed on. Random play keeps one set of fingers over
 * several loops and counts the errors that are logged meanwhile.
 */
#include "engine/run/play.h"

#include <spawn.h>
#include <sys/wait.h>

#include <cstdio>
#include <iostream>
#include <iterator>
#include <optional>

#include "engine/base/log.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/run/drive.h"
#include "engine/run/random_touches.h"

extern char** environ;

namespace Engine {
namespace {

std::optional<std::string> ReadScript(const std::string& file) {
  if (file != "-") return Files::Read(file);
  return std::string(std::istreambuf_iterator<char>(std::cin), {});
}

void QuitAndSave(GameLoop& loop) {
  if (loop.GetWorld().HasQuit()) return;
  loop.GetWorld().Quit();
  loop.Step();
}

/// The program's own words with another script and, where none was given, the same data.
std::vector<std::string> WordsFor(char** words, const std::string& script, const std::string& data) {
  // With "--drive a.txt" as the given words, script "/d/rest.drive" and data "/d", this yields
  // "--drive /d/rest.drive --data /d". A word is judged by the one before it, so the program's
  // name passes unchanged.
  std::vector<std::string> again;
  bool hasData = false;
  for (; *words; ++words) {
    const std::string last = again.empty() ? "" : again.back();
    hasData |= last == "--data";
    again.push_back(last == "--drive" ? script : *words);
  }
  if (!hasData) again.insert(again.end(), {"--data", data});
  return again;
}

/// Plays the rest of a script in a new process on the same data.
int GoOn(char** words, const std::string& data, const std::string& rest) {
  // The new process may ask for a restart itself and write to this same file. By then it has read
  // its own script to the end.
  const std::string file = data + "/rest.drive";
  if (!Files::Write(file, rest)) return 1;
  auto again = WordsFor(words, file, data);
  std::vector<char*> pointers;
  // The pointers lead into the strings of `again`, which therefore must not change until the
  // process is started.
  for (auto& word : again) pointers.push_back(word.data());
  pointers.push_back(nullptr);
  // Otherwise what is still buffered here would appear after the words of the new process.
  std::fflush(stdout);
  pid_t child = 0;
  if (posix_spawn(&child, "/proc/self/exe", nullptr, nullptr, pointers.data(), environ) != 0) return 1;
  int status = 0;
  waitpid(child, &status, 0);
  Files::Delete(file);
  // A process that was ended by a signal has no exit code and counts as failed.
  return WIFEXITED(status) ? WEXITSTATUS(status) : 1;
}

}  // namespace

int PlayScript(LoopOptions options, const std::string& file, char** words, const BeginGame& begin, bool slowly) {
  const auto script = ReadScript(file);
  if (!script) {
    std::fprintf(stderr, "there is no script [%s]\n", file.c_str());
    return 2;
  }
  options.window = false;
  std::string data, rest;
  {
    // The loop has to be gone before the new process starts: its destructor saves the preferences
    // and lets go of the data folder. What is needed afterwards is copied out of the block.
    GameLoop loop(options);
    Drive drive(loop, *script);
    drive.isSlow = slowly;
    begin(loop, drive.IsForNewPlayer());
    const bool isPlayed = drive.Run();
    if (!isPlayed) std::fprintf(stderr, "%s\n", drive.Problem().c_str());
    QuitAndSave(loop);
    if (!isPlayed || !drive.WantsRestart()) return isPlayed ? 0 : 1;
    data = Folders::Data();
    rest = drive.RestOfScript();
  }
  return GoOn(words, data, rest);
}

int PlayAtRandom(LoopOptions options, unsigned seed, const BeginGame& begin) {
  constexpr double seconds = 5 * 60;
  options.window = false;
  int errors = 0;
  Log::Handler earlier;
  // `earlier` is captured by reference, as it is known only when SetHandler returns.
  earlier = Log::SetHandler([&](LogLevel level, std::string_view tag, std::string_view text) {
    errors += level >= LogLevel::Error;
    earlier(level, tag, text);
  });
  // Made outside of the loop below, so that the time and the row of random numbers go on when the
  // game is started again.
  RandomTouches touches(seed);
  const auto goesOn = [&] { return touches.Seconds() < seconds && touches.DeadEnd().empty(); };
  // Who leaves the game starts it again.
  while (goesOn()) {
    GameLoop loop(options);
    begin(loop, true);
    while (goesOn() && !loop.GetWorld().HasQuit()) touches.Step(loop);
    QuitAndSave(loop);
  }
  // The handler refers to local variables and must be gone before they are.
  Log::SetHandler(earlier);
  std::printf("%.0f seconds, %d errors\n", touches.Seconds(), errors);
  const auto deadEnd = touches.DeadEnd();
  if (!deadEnd.empty()) std::printf("seed %u: no way leads out of [%s]\n", seed, deadEnd.c_str());
  return errors > 0 || !deadEnd.empty();
}

}  // namespace Engine
