#pragma once

#include "engine/ui/text.h"
#include "framework/publishing/device/store_obb_downloader.h"
#include "shell/scenes/transitions/game_loading_bar.h"

namespace Game {

/// The very first scene: once the store's data file is there, it goes on to the one that starts the kernel.
class GameStartup : public Engine::Component {
 public:
  void OnStart() override { StartRoutine(Startup()); }
  /// The phone's back button ends the game.
  void OnUpdate() override;

  /// "1KB", "2MB": steps of 1000, whole numbers.
  static std::string HumanReadableFilesize(double bytes);

 private:
  Routine Startup();
  Routine DownLoadObb(IStoreObbDownloader& store);
  void ShowState(const IStoreObbDownloader& store);

  /// How far the file is, and what the store does.
  Ref<Engine::Text> m_ProcressText, m_SeverState;
  Ref<GameLoadingBar> m_Loading;

  BOOST_DESCRIBE_CLASS(GameStartup, (Engine::Component), (), (), (m_ProcressText, m_SeverState, m_Loading))
};

}  // namespace Game
