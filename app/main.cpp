#include <spawn.h>
#include <sys/wait.h>

#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <iterator>
#include <optional>
#include <string>
#include <vector>

#include "engine/content/content_check.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/run/drive.h"

extern char** environ;

namespace {

struct Options {
  Engine::LoopOptions loop;
  std::string script, scene = "CoverPage";
  bool checksContent = false;
};

constexpr const char* usage =
    "lumo [--data FOLDER] [--content FOLDER] [--size WIDTHxHEIGHT] [--scene NAME] [--drive SCRIPT | --check-content]\n";

std::optional<Options> Read(int count, char** words) {
  Options options;
  for (int i = 1; i < count; ++i) {
    const std::string option = words[i];
    if (option == "--check-content") {
      options.checksContent = true;
      continue;
    }
    if (++i == count) return {};
    const std::string value = words[i];
    if (option == "--data") options.loop.data = value;
    else if (option == "--content") options.loop.content = value;
    else if (option == "--drive") options.script = value;
    else if (option == "--scene") options.scene = value;
    else if (option != "--size" ||
             std::sscanf(value.c_str(), "%dx%d", &options.loop.size.x, &options.loop.size.y) != 2)
      return {};
  }
  return options;
}

std::optional<std::string> ReadScript(const std::string& file) {
  if (file != "-") return Engine::Files::Read(file);
  return std::string(std::istreambuf_iterator<char>(std::cin), {});
}

/// Plays the rest of a script in a new process on the same data.
int GoOnInNewProcess(const char* program, const std::string& data, const std::string& rest) {
  const std::string file = data + "/rest.drive";
  if (!Engine::Files::Write(file, rest)) return 1;
  std::vector<const char*> words{program, "--drive", file.c_str(), "--data", data.c_str(), nullptr};
  pid_t child = 0;
  if (posix_spawn(&child, "/proc/self/exe", nullptr, nullptr, const_cast<char**>(words.data()), environ) != 0) return 1;
  int status = 0;
  waitpid(child, &status, 0);
  return WIFEXITED(status) ? WEXITSTATUS(status) : 1;
}

int PlayScript(Options options, const char* program) {
  const auto script = ReadScript(options.script);
  if (!script) {
    std::fprintf(stderr, "there is no script [%s]\n", options.script.c_str());
    return 2;
  }
  options.loop.window = false;
  std::string data, rest;
  {
    Engine::GameLoop loop(options.loop);
    loop.GetWorld().scenes.Load(options.scene);
    Engine::Drive drive(loop, *script);
    if (!drive.Run()) {
      std::fprintf(stderr, "%s\n", drive.Problem().c_str());
      return 1;
    }
    if (!loop.GetWorld().HasQuit()) {
      loop.GetWorld().Quit();
      loop.Step();
    }
    if (!drive.WantsRestart()) return 0;
    data = Engine::Folders::Data();
    rest = drive.RestOfScript();
  }
  return GoOnInNewProcess(program, options.loop.data.empty() ? data : options.loop.data, rest);
}

}  // namespace

int main(int count, char** words) {
  auto options = Read(count, words);
  if (!options) {
    std::fputs(usage, stderr);
    return 2;
  }
  if (!options->script.empty()) return PlayScript(*options, words[0]);

  if (options->checksContent) {
    options->loop.window = false;
    Engine::GameLoop loop(options->loop);
    const auto problems = Engine::CheckContent();
    for (auto& problem : problems) std::puts(problem.c_str());
    return problems.empty() ? 0 : 1;
  }

  if (options->loop.data.empty()) options->loop.data = Engine::Folders::UsualData("lumo");
  Engine::GameLoop loop(options->loop);
  loop.GetWorld().scenes.Load(options->scene);
  loop.Run();
}
