/*
 * Runs the first loading step of the game's assets against three configs, written in turn into a
 * temporary shipped folder, and compares what it tells through Done, the log and the phone's card.
 * A config that can be read lets the game go on even when it names a bundle that isn't there; one
 * that can't be read ends with a failure. Both complaints put the apology on the card.
 */
#include "game/town/game_asset_pre_init_sample.h"

#include "engine/device/phone.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "shell/localization/lumo_localization.h"
#include "shell/resources/resource_manager.h"
#include "shell/resources/resource_settings.h"
#include "tests/engine/world_fixture.h"

namespace Game {
namespace {

using RezeZedi::ResourceManagement::ResourceManager;
using RezeZedi::ResourceManagement::ResourceSettings;

TEST(GameAssetPreInitSampleTest, OnlyAConfigThatCantBeReadStopsTheGame) {
  struct Case {
    const char *config, *told;
    bool isDone;
  };
  const std::string shipped = Engine::Folders::Shipped();
  // Read before the game's files are gone.
  const auto apology = RezeZedi::Localization::LumoLocalization::Get("txt_start_damaged");
  Engine::Folders::SetShipped(Engine::Folders::Temporary() + "/shipped");
  for (const auto& [config, told, isDone] :
       {Case{"{}", "", true},
        {R"({"LocationDatas": [{"Id": "here", "Location": 0, "AssetBundleDatas": [{"Id": "Gone"}]}]})", "Gone", true},
        {"no config", "can't be read", false}}) {
    ResourceSettings::SetPlatformDirectory(ResourceSettings::PLATFORM_DIRECTORY_GP);
    Engine::Files::Write(Engine::Folders::Shipped() + "/_resources/google/config/resource_config.json", config);
    LogWatch log;
    Engine::World world;
    auto& first = world.Create("First").Add<GameAssetPreInitSample>();
    std::vector<bool> done;
    std::string card;
    Engine::Phone::Get().cardView = [&](const Engine::PhoneCard& shown, const std::function<void(int)>& then) {
      card = shown.text;
      then(0);
    };
    first.Done.AddListener(nullptr, [&](bool succeeded) { done.push_back(succeeded); });
    first.Init();
    // Ends with the first answer or after 300 frames of a sixtieth, which is five seconds, so an
    // answer that never comes fails below instead of hanging.
    for (int frame = 0; frame < 300 && done.empty(); ++frame) world.StepFrame(1.0 / 60);
    EXPECT_EQ(done, std::vector{isDone}) << config;
    const auto lines = fmt::format("{}", fmt::join(log.Take(), "\n"));
    // An empty string is found in any text, so for "{}" this proves nothing and it is the next
    // check that demands a silent log.
    EXPECT_NE(lines.find(told), lines.npos) << lines;
    EXPECT_EQ(lines.empty(), std::string(told).empty());
    EXPECT_EQ(card, lines.empty() ? "" : apology) << "she is told";
  }
  // The view refers to locals of the loop's body, so it mustn't stay behind in the phone.
  Engine::Phone::Get().cardView = nullptr;
  ResourceManager::Init("null");
  Engine::Folders::SetShipped(shipped);
}

}  // namespace
}  // namespace Game
