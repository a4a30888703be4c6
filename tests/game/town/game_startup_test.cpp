/*
 * Plays the startup scene against a store, either a scripted one or StoreObbDownloader itself, and
 * reads the scene's own texts to see where it stands. With the file in place it leaves after about
 * a second. Otherwise it follows the store's state and progress, and a completed download isn't
 * enough: the store must also name a path for the file. Old phones are asked for the storage as
 * well, where silence doesn't hold up the start but a last refusal ends the game.
 */
#include "game/town/game_startup.h"

#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/files/preferences.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/localization/lumo_localization.h"
#include "tests/shell/start_fixture.h"

namespace Game {
namespace {

using Engine::Phone;
using RezeZedi::Localization::LumoLocalization;
using enum OBBDownloadState;

/// A store that does what a test says.
struct ScriptedStore : StoreObbDownloader {
  std::string GetMainOBBPath() const override { return file; }
  void FetchOBB() override { state = STATE_CONNECTING; }
  // A plain resume changes nothing here, so a test that then sees STATE_DOWNLOADING knows that the
  // scene passed true.
  void OnResumeDownload(bool withoutWifi) override { state = withoutWifi ? STATE_DOWNLOADING : state; }
  OBBDownloadState GetDownloadState() const override { return state; }
  DownloadProgressInfo GetDownloadProgressInfo() const override { return progress; }
  bool GetIsFinish() const override { return state == STATE_COMPLETED; }

  std::string file;
  OBBDownloadState state = STATE_NONE;
  DownloadProgressInfo progress;
};

class GameStartupTest : public StartFixture {
 protected:
  ~GameStartupTest() override {
    if (usual) Use(usual);
    Engine::Device::Facts().systemLevel = 33;
  }

  // Remembers the store it replaces, which the destructor puts back. A test may call it once; a
  // second call would remember the test's own store instead.
  void Use(std::shared_ptr<IStoreObbDownloader> store) {
    usual = StoreObbDownloadManager::SetStoreObbDownloader(store);
  }
  void Start() {
    world.scenes.Load("Startup");
    Step(3);
  }
  bool GoesOn() const { return world.scenes.Active().name != "Startup"; }
  std::string Words(const char* name) const { return world.Find(name)->Get<Engine::Text>()->words; }

  std::shared_ptr<IStoreObbDownloader> usual;
};

TEST_F(GameStartupTest, GoesOnAfterASecondWhenTheFileIsThere) {
  Start();
  EXPECT_EQ(Words("Words"), LumoLocalization::Get("txt_start_checking"));
  EXPECT_FALSE(GoesOn());
  Wait(1);
  EXPECT_TRUE(GoesOn());
}

TEST_F(GameStartupTest, ShowsHowFarTheStoreIsAndGoesOnWithTheWholeFile) {
  const auto store = std::make_shared<ScriptedStore>();
  Use(store);
  Start();
  EXPECT_EQ(Words("Words"), LumoLocalization::Get("txt_start_checking"));
  EXPECT_EQ(Words("State"), LumoLocalization::Get("txt_download_03"));

  store->state = STATE_PAUSED_NEED_WIFI;
  // 875'400 of 3'500'000 is 25.01 percent and is shown as 25, while the sizes are rounded to 875KB
  // and 4MB.
  store->progress = {.OverallTotal = 3'500'000, .OverallProgress = 875'400};
  Wait(0.3);
  EXPECT_EQ(store->state, STATE_DOWNLOADING) << "it may use any network";
  EXPECT_EQ(Words("Words"), LumoLocalization::Format("txt_start_downloading", "875KB", "4MB"));
  EXPECT_EQ(Words("Percent"), LumoLocalization::Format("txt_percent", 25));

  store->state = STATE_COMPLETED;
  Wait(0.3);
  // The progress still says 875'400, but a completed download is shown as whole.
  EXPECT_EQ(Words("Words"), LumoLocalization::Format("txt_start_downloading", "4MB", "4MB"));
  EXPECT_FALSE(GoesOn()) << "the file isn't in its place yet";
  store->file = "main.obb";
  Wait(0.3);
  EXPECT_EQ(Words("Words"), LumoLocalization::Get("txt_start_extracting"));
  Wait(1);
  EXPECT_TRUE(GoesOn());
}

TEST_F(GameStartupTest, APausedDownloadGoesOnWhereItWas) {
  Phone::Get().SetAnswer("storeFile", Phone::Answer::No);
  const auto store = std::make_shared<StoreObbDownloader>();
  Use(store);
  Start();
  Wait(2);
  store->OnPauseDownload();
  const auto paused = store->GetDownloadProgressInfo().OverallProgress;
  EXPECT_GT(paused, 0);
  // Twenty seconds are enough for the rest of the download, as the last wait shows, so an
  // unchanged progress means that the pause held.
  Wait(20);
  EXPECT_EQ(Words("State"), LumoLocalization::Get("txt_download_07"));
  EXPECT_EQ(store->GetDownloadProgressInfo().OverallProgress, paused);
  store->OnResumeDownload(false);
  // Stopping the app halts even a download that was just resumed, and it takes OnAppResume to
  // carry it on.
  store->OnAppStop();
  Wait(20);
  EXPECT_EQ(store->GetDownloadProgressInfo().OverallProgress, paused);
  store->OnAppResume();
  Wait(20);
  EXPECT_TRUE(GoesOn());
}

TEST_F(GameStartupTest, WithoutAStoreItSaysSo) {
  Use(nullptr);
  Start();
  EXPECT_EQ(Words("Words"), LumoLocalization::Get("txt_start_no_server"));
}

// Units go up in steps of 1000 and halves go to the even number: 1.5 and 3.5 become 2 and 4, but
// 2.5 becomes 2. Nothing larger than PB is used, so 7e18 gives 7000PB.
TEST_F(GameStartupTest, WritesSizesAsPeopleReadThem) {
  for (const auto& [bytes, text] : {std::pair(0.0, "0B"),
                                    {999.0, "999B"},
                                    {1000.0, "1KB"},
                                    {1'500'000.0, "2MB"},
                                    {2'500'000.0, "2MB"},
                                    {3'500'000.0, "4MB"},
                                    {7e18, "7000PB"}})
    EXPECT_EQ(GameStartup::HumanReadableFilesize(bytes), text);
}

TEST_F(GameStartupTest, GoesOnWhileAnOldPhoneAsksForTheStorage) {
  Engine::Device::Facts().systemLevel = 23;
  Phone::Get().SetAnswer(RezeZedi::LumoPluginManager::PERMISSION_WRITE_EXTERNAL_STORAGE, Phone::Answer::Silence);
  Start();
  Wait(1);
  EXPECT_TRUE(GoesOn());
}

TEST_F(GameStartupTest, EndsWithALastRefusalOfTheStorage) {
  auto& phone = Phone::Get();
  Engine::Device::Facts().systemLevel = 23;
  phone.SetAnswer(RezeZedi::LumoPluginManager::PERMISSION_WRITE_EXTERNAL_STORAGE, Phone::Answer::No);
  // Stored before the start, because it is a refusal on top of this value that brings up the card;
  // answering it with 1 quits the game.
  Engine::Preferences::Set("PermissionRequestFlag", 2);
  phone.cardView = [](auto&, const std::function<void(int)>& pressed) { pressed(1); };
  Start();
  EXPECT_TRUE(world.HasQuit());
  phone.cardView = nullptr;
}

}  // namespace
}  // namespace Game
