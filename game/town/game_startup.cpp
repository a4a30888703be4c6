/*
 * Makes sure the game's expansion file is on the device before the "Boot" scene is loaded. Startup
 * loads the language first, because the messages it shows come from the localization. It then asks
 * the store's downloader for the file's path and, if there is none, waits in DownLoadObb, which
 * polls the download and shows its state. Without a downloader it leaves a message and "Boot" is
 * not loaded.
 */
#include "game/town/game_startup.h"

#include <cmath>

#include "engine/device/device.h"
#include "engine/device/phone_card_view.h"
#include "engine/touch/input.h"
#include "engine/world/world.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/localization/lumo_language_setting.h"
#include "shell/localization/lumo_localization.h"

namespace Game {

LUMO_CLASS(GameStartup);

using Engine::Seconds;
using RezeZedi::LumoPluginManager;
using RezeZedi::Localization::LumoLocalization;

void GameStartup::OnUpdate() {
  // PhoneCardView has the first go at the Back key; the game quits only when nothing there took
  // it.
  if (Engine::Input::WentUp(Engine::Key::Back) && !Engine::PhoneCardView::PressBack()) GetWorld().Quit();
}

Routine GameStartup::Startup() {
  RezeZedi::Localization::LumoLanguageSetting::LoadLanguage();
  // Only these phones ask before the game may write its files. It goes on without the answer, but not with a last "no".
  const int level = Engine::Device::Facts().systemLevel;
  if (level == 23 || level == 24)
    LumoPluginManager::RequestPermission(
        LumoPluginManager::PERMISSION_WRITE_EXTERNAL_STORAGE, LumoLocalization::Get("txt_start_storage"), [](bool) {},
        [&world = GetWorld()] { world.Quit(); });
  auto* store = StoreObbDownloadManager::GetStoreObbDownloader();
  if (!store) {
    m_ProcressText->words = LumoLocalization::Get("txt_start_no_server");
    co_return;
  }
  m_ProcressText->words = LumoLocalization::Get("txt_start_checking");
  if (store->GetMainOBBPath().empty()) co_yield DownLoadObb(*store);
  else co_yield Seconds(1);
  GetWorld().scenes.Load("Boot");
}

Routine GameStartup::DownLoadObb(IStoreObbDownloader& store) {
  store.FetchOBB();
  for (;;) {
    ShowState(store);
    // Both must hold: a path alone doesn't end the wait while the download is unfinished. The
    // state was shown just before, so the last one is seen too.
    if (!store.GetMainOBBPath().empty() && store.GetIsFinish()) break;
    // The test below takes in every state between the two named ones, so it depends on their order
    // in OBBDownloadState.
    const auto state = store.GetDownloadState();
    if (state >= OBBDownloadState::STATE_PAUSED_WIFI_DISABLED_NEED_CELLULAR_PERMISSION &&
        state <= OBBDownloadState::STATE_PAUSED_NEED_WIFI)
      store.OnResumeDownload(true);
    co_yield Seconds(0.2);
  }
  m_ProcressText->words = LumoLocalization::Get("txt_start_extracting");
  co_yield Seconds(1);
}

void GameStartup::ShowState(const IStoreObbDownloader& store) {
  const auto state = store.GetDownloadState();
  // State 4 looks for "txt_download_04"; a state without a text of its own falls back to
  // "txt_download_00".
  const auto key = fmt::format("txt_download_{:02}", static_cast<int>(state));
  m_SeverState->words = LumoLocalization::Get(LumoLocalization::Exists(key) ? key : "txt_download_00");

  const auto progress = store.GetDownloadProgressInfo();
  const auto total = progress.OverallTotal;
  // Until there are real numbers the old text and bar stay, and the division below never meets a
  // total of zero.
  if (total < 1 || progress.OverallProgress < 1) return;
  // Held to the total, so the bar can't pass 1: 150 of 200 gives 0.75, and a completed download
  // gives 1 whatever was last counted.
  const auto done = state == OBBDownloadState::STATE_COMPLETED ? total : std::min(progress.OverallProgress, total);
  m_ProcressText->words =
      LumoLocalization::Format("txt_start_downloading", HumanReadableFilesize(static_cast<double>(done)),
                               HumanReadableFilesize(static_cast<double>(total)));
  m_Loading->Show(static_cast<float>(done) / static_cast<float>(total));
}

std::string GameStartup::HumanReadableFilesize(double bytes) {
  constexpr const char* units[]{"B", "KB", "MB", "GB", "TB", "PB"};
  size_t unit = 0;
  // Steps are of 1000, not 1024: 45,300,000 becomes 45,300, then 45.3, and reads "45MB". The
  // second condition stops at the last unit, so larger sizes stay in PB.
  for (; bytes >= 1000 && unit + 1 < std::size(units); ++unit) bytes /= 1000;
  return fmt::format("{:.0f}{}", bytes, units[unit]);
}

}  // namespace Game
