#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <string>

#include "engine/draw/texture.h"
#include "engine/files/folder_lock.h"
#include "engine/world/world.h"

namespace Engine {

struct LoopOptions {
  std::string title = "Lumo";
  /// Of the window; a file of the content.
  std::string icon{};
  glm::ivec2 size{1366, 768};
  /// Without a window the clock is stepped by hand, and the screen is drawn only when its picture is asked for.
  bool window = true;
  /// The shipped files, and where everything is written; the usual places when empty.
  std::string content{}, data{};
};

/// The engine put together: a world with its content, touches, sounds and pictures, and what drives its frames.
class GameLoop {
 public:
  explicit GameLoop(LoopOptions options);
  ~GameLoop();

  /// The one that runs; none in tests of single parts.
  static GameLoop* Current();

  World& GetWorld() { return *world; }
  int frameRate = 60;
  /// What the program gives back; 0 unless something went wrong.
  int exitCode = 0;
  /// False when another game plays on the data folder. What this one writes then goes with it.
  bool HasDataFolder() const { return dataFolder->IsOurs(); }

  /// Until the window is closed or the game quits by itself.
  void Run();
  /// One frame by hand. Where somebody watches, what a new scene reads and draws for the first time is spread over
  /// several frames, so that the picture never stands still.
  void Step(double seconds = 1.0 / 60, bool isWatched = false);
  /// The screen as it looks now.
  std::shared_ptr<Texture> TakePicture();

 private:
  void TakeWindowEvents();
  /// While nobody sees the window, until something happens to it.
  void Rest();
  void SpreadWork();
  void Draw();

  LoopOptions options;
  std::unique_ptr<FolderLock> dataFolder;
  std::unique_ptr<World> world;
  bool isMinimised = false;
  /// Frames since then.
  int unseen = 0;
};

}  // namespace Engine
