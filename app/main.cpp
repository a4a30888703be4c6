/*
 * Reads the command line and runs the game in one of four ways: a check of the content, random
 * play, a script, or play in a window. Read turns the words into Options, and main hands Begin to
 * the three ways that play, as the callback that prepares a GameLoop and loads its first scene.
 * Play in a window builds a new loop as long as DebugLoadingView::startsAnew is set when the last
 * one ends. The exit code is 2 for words that can't be read, 1 for content problems or a runtime
 * error, and 3 where no window opens.
 */
#include <cstdio>
#include <cstdlib>
#include <optional>
#include <stdexcept>
#include <string>

#include "engine/content/content_check.h"
#include "engine/device/device.h"
#include "engine/draw/screen.h"
#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/run/play.h"
#include "framework/data/database/game_db.h"
#include "framework/debug/debug_loading_view.h"
#include "game/town/game_cover_scene_manage.h"
#include "game/town/game_start_module.h"
#include "shell/ids/scene_id.h"

namespace {

struct Options {
  Engine::LoopOptions loop;
  std::string script, scene = "Startup";
  std::optional<unsigned> seed;
  bool playsSlowly = false, checksContent = false;
};

/// Lets tools/play know that it has to play the tour.
constexpr int noWindow = 3;

constexpr const char* usage =
    "lumo [--data FOLDER] [--content FOLDER] [--size WIDTHxHEIGHT] [--scene NAME]\n"
    "     [--drive SCRIPT [--slowly] | --random SEED | --check-content]\n";

/// Most scripts are about something else than the first way. Who has played already keeps what she has.
void SkipFirstWay() {
  // An existing database is left as it is, so a second call changes nothing.
  if (Engine::Files::Exists(Engine::Folders::Persistent() + "/DB/game.db")) return;
  Quarvel::GameDB database;
  database.InitDB();
  // SaveStr holds JSON as a text inside the JSON, hence its escaped quotes. The raw string passes
  // the backslashes on unchanged.
  database.UpdateState("GameRecordState", R"({"isIntroFinished":true,"isFTUEFinished":true,"gameFlowStep":5,
    "isRegisterNotifications":true,"SaveStr":"{\"GameAgeGateAgeKey\":30}"})");
}

// An empty result means that the words can't be understood; main then prints the usage.
std::optional<Options> Read(int count, char** words) {
  Options options;
  for (int i = 1; i < count; ++i) {
    const std::string option = words[i];
    if (option == "--slowly") options.playsSlowly = true;
    if (option == "--check-content") options.checksContent = true;
    if (option == "--slowly" || option == "--check-content") continue;
    // From here on an option needs a value, so the index moves on to it. With "lumo --scene" count
    // is 2, i goes from 1 to 2, and the result is empty.
    if (++i == count) return {};
    const std::string value = words[i];
    // The last branch also catches unknown options: only "--size" with two numbers, such as
    // 1366x768, gets past it.
    if (option == "--data") options.loop.data = value;
    else if (option == "--content") options.loop.content = value;
    else if (option == "--drive") options.script = value;
    else if (option == "--scene") options.scene = value;
    else if (option == "--random") options.seed = static_cast<unsigned>(std::strtoul(value.c_str(), nullptr, 10));
    else if (option != "--size" || std::sscanf(value.c_str(), "%dx%d", &options.loop.size.x, &options.loop.size.y) != 2)
      return {};
  }
  return options;
}

void Begin(Engine::GameLoop& loop, const std::string& name, bool isNew) {
  auto& facts = Engine::Device::Facts();
  facts.identifier = "lumo";
  facts.productName = "Lumo";
  facts.version = "1.0";
  // A scene of the game needs all that stands behind the cover; others bring their own.
  const auto scene = Game::GameStartModule::SceneOf(name);
  // A name the game doesn't know must have a scene file of its own, otherwise the exception ends
  // the program with its message.
  const bool isOfGame = scene != Game::LumoSceneID::None;
  if (!isOfGame && !Engine::ContentFiles::Exists("scenes/" + name + ".json"))
    throw std::runtime_error("there is no scene [" + name + "]");
  // Set in either case, so None also clears what an earlier round has left here. It comes before
  // Load, since the cover scene is to find it.
  Game::GameCoverSceneManage::leadsTo = scene;
  // The first way is kept only for a new start in a scene that isn't one of the game's.
  if (!isNew || isOfGame) SkipFirstWay();
  loop.GetWorld().scenes.Load(isOfGame ? "Startup" : name);
}

// The options are a copy, so turning off the window stays in here. The loop is built before the
// check and lives until it is over.
int CheckContent(Engine::LoopOptions options) {
  options.window = false;
  Engine::GameLoop loop(options);
  const auto problems = Engine::CheckContent();
  for (auto& problem : problems) std::puts(problem.c_str());
  return problems.empty() ? 0 : 1;
}

int PlayInWindow(Engine::LoopOptions options, const Engine::BeginGame& begin) {
  // Only play in a window falls back to the usual folder; the other ways get the data folder just
  // as it was given.
  if (options.data.empty()) options.data = Engine::Folders::UsualData("lumo");
  options.icon = "art/coin.svg";
  int exitCode = 0;
  // The old loop is destroyed at the end of each round, before the next one is built. The flag is
  // cleared first, or a single restart would repeat for ever. The exit code of the last round
  // counts.
  do {
    DebugLoadingView::startsAnew = false;
    Engine::GameLoop loop(options);
    if (!Engine::Screen::Get().HasWindow()) {
      std::fputs("No window can be opened here.\n", stderr);
      return noWindow;
    }
    begin(loop, true);
    loop.Run();
    exitCode = loop.exitCode;
  } while (DebugLoadingView::startsAnew);
  return exitCode;
}

}  // namespace

// The try spans the whole function, so a runtime error from reading, loading or playing ends here
// with exit code 1.
int main(int count, char** words) try {
  const auto options = Read(count, words);
  if (!options) {
    std::fputs(usage, stderr);
    return 2;
  }
  const auto begin = [&](Engine::GameLoop& loop, bool isNew) { Begin(loop, options->scene, isNew); };
  // The order decides when several are given: the check goes before the seed, and the seed before
  // the script.
  if (options->checksContent) return CheckContent(options->loop);
  if (options->seed) return Engine::PlayAtRandom(options->loop, *options->seed, begin);
  if (!options->script.empty())
    return Engine::PlayScript(options->loop, options->script, words, begin, options->playsSlowly);
  return PlayInWindow(options->loop, begin);
} catch (const std::runtime_error& error) {
  std::fprintf(stderr, "Lumo can't go on: %s\n", error.what());
  return 1;
}
