#include <cstdio>
#include <cstdlib>
#include <optional>

#include "engine/files/content_files.h"
#include "engine/files/folders.h"
#include "engine/run/play.h"

/// A room in which everything that the engine promises can be tried, by hand and by scripts. It needs no floor but the
/// engine's, and borrows the game's pictures, models and sounds.
int main(int count, char** words) {
  Engine::LoopOptions options;
  std::string script, scene = "Trial";
  std::optional<unsigned> seed;
  for (int i = 1; i + 1 < count; i += 2) {
    const std::string option = words[i], value = words[i + 1];
    if (option == "--drive") script = value;
    else if (option == "--data") options.data = value;
    else if (option == "--scene") scene = value;
    else if (option == "--random") seed = static_cast<unsigned>(std::strtoul(value.c_str(), nullptr, 10));
  }
  const auto begin = [&](Engine::GameLoop& loop, bool) {
    Engine::ContentFiles::Mount(TRIAL_CONTENT, "", true);
    loop.GetWorld().scenes.Load(scene);
  };
  if (!script.empty()) return Engine::PlayScript(options, script, words, begin);
  if (seed) return Engine::PlayAtRandom(options, *seed, begin);

  if (options.data.empty()) options.data = Engine::Folders::UsualData("lumo-trial");
  Engine::GameLoop loop(options);
  begin(loop, true);
  loop.Run();
}
