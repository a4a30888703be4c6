/*
 * Runs the whole game from a first scene through its start, and checks what can be seen from
 * outside: log lines, scenes, dialogs, requests and what the two contexts hand out. The fixture's
 * constructor sets the switches and asks for the scene; StartUp() then steps the loop until the
 * log says that the start is done. Most tests go on from there with Main() and Game(), the two
 * contexts of the injection root. Tests that need a special server, folder or database prepare it
 * before they step, and put shared settings back at their end.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/content/resources.h"
#include "engine/device/device.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/files/preferences.h"
#include "engine/inject/context.h"
#include "engine/net/http_request.h"
#include "engine/ui/text.h"
#include "framework/config/configuration.h"
#include "framework/data/database/game_db.h"
#include "framework/data/models/wexo_settings_data.h"
#include "framework/debug/debug_panel.h"
#include "framework/economy/store/store_manager.h"
#include "framework/economy/timers/ticker_service.h"
#include "framework/events/application_signals.h"
#include "framework/events/game_state_model.h"
#include "framework/kernel/game_application.h"
#include "framework/kernel/i_injection_root.h"
#include "framework/log/core_logger.h"
#include "framework/matches/match_state_model.h"
#include "framework/net/connection_handler.h"
#include "framework/net/server_time.h"
#include "framework/net/social/request_state_model.h"
#include "framework/net/social_signals.h"
#include "framework/net/teams/team_sync_service.h"
#include "framework/net/timed_events/event_system_service.h"
#include "framework/publishing/adverts/advert_signals.h"
#include "framework/publishing/adverts/i_popup_handle.h"
#include "framework/publishing/back_button_service.h"
#include "framework/publishing/rate_us_service.h"
#include "framework/publishing/social_service.h"
#include "framework/scenes/scene_manager_events.h"
#include "framework/scenes/scene_signals.h"
#include "shell/state/lumo_global_record_model.h"
#include "tests/shell/start_fixture.h"

namespace {

using namespace Quarvel;

/// The program from its first scene on, with all that it logs.
class WholeRoadTest : public StartFixture {
 protected:
  // The switches are set before the scene is asked for, so that the start is logged from its first
  // line. Without the old preferences TimesLaunched counts from zero.
  explicit WholeRoadTest(const char* scene = "Boot") {
    Engine::Device::Facts().isDebugBuild = true;
    CoreLogger::Enabled = true;
    WexoSettingsData::Instance().isDebugEnabled = false;
    Engine::Preferences::DeleteAll();
    world.scenes.Load(scene);
  }
  ~WholeRoadTest() override {
    WexoSettingsData::Instance().isDebugEnabled = true;
    CoreLogger::Enabled = false;
    Engine::Device::Facts().isDebugBuild = false;
  }

  bool HasLine(std::string_view text) const { return Find(text, lines.begin()) != lines.end(); }
  // Gives the first line at or after a place that contains the text, or the end of the log.
  // Starting from a place lets a caller check the order of lines.
  std::vector<std::string>::const_iterator Find(std::string_view text,
                                                std::vector<std::string>::const_iterator from) const {
    return std::find_if(from, lines.end(), [&](const std::string& line) { return line.find(text) != line.npos; });
  }
  // A failed ASSERT leaves only this method, and the test that called it goes on. The text is
  // spelt as the log has it, so the two have to change together.
  void StartUp() {
    ASSERT_TRUE(StepUntil([this] { return HasLine("succesfully finished Init!"); }));
  }
  IInjectionRoot& Root() { return *GameApplication::Instance()->ModuleContainer().Get<IInjectionRoot>(); }
  Engine::Context& Main() { return *Root().MainContext(); }
  Engine::Context& Game() { return *Root().GameContext(); }

  // Refers to the fixture's log itself and so shows new lines at once. An iterator into it may not
  // outlive a step, as a line that is added can move them all.
  const std::vector<std::string>& lines = log.All();
};

TEST_F(WholeRoadTest, GoesFromTheBootSceneThroughEveryStepToTheOpeningScene) {
  // A value that the start has to replace; the 60 below can't be there by chance.
  loop.frameRate = 1;
  StartUp();
  EXPECT_EQ(loop.frameRate, 60) << "as the application's template has it";
  EXPECT_TRUE(StepUntil([this] { return Main().Get<GameStateModel>()->CurrentSceneName() == "CoverPage"; }));

  // The search goes on behind each line that was found, so the steps must come in this order, each
  // in a line of its own. Other lines may lie between them.
  auto at = lines.cbegin();
  for (const char* step : {
           "InjectionRoot:StartModule",
           "LoadBindingsCommand:Execute",
           "no provider for ILocationManager loaded from wexo_config json bindings, loading null provider "
           "NullLocations",
           "no provider for ICrashTools",
           "SetupOrvoCommand: Execute",
           "SceneManagerEvents: Init",
           "InitCommand: Execute",
           "Init Notification Service",
           "NullSocialNetworkProvider:Init",
           "InitCommand: InitCommand: Wexo Initialisation is done",
           "requested scene CoverPage",
           "FirstSceneLoadedCommand - Scene name :CoverPage",
           R"(Analytics event loadingTime to 4: {"clientVersion": ")",
       }) {
    const auto found = Find(step, at);
    ASSERT_NE(found, lines.cend()) << step << "\n" << fmt::format("{}", fmt::join(lines, "\n"));
    at = found + 1;
  }
  // Here at is one past the analytics line, the last step. Only its beginning and end are
  // compared, as the version between them changes.
  EXPECT_TRUE(at[-1].ends_with(R"(", "loadingTime": 0, "platform": "ANDROID"})")) << at[-1];
  // The steps above name two of these lines; the count covers the services that have only a null
  // provider, so it changes when one is added or gets a real one.
  EXPECT_EQ(std::ranges::count_if(lines, [](auto& line) { return line.find("no provider for") != line.npos; }), 7);
  EXPECT_EQ(Engine::Preferences::Get("TimesLaunched", 0), 1);
  EXPECT_TRUE(Main().Get<GameStateModel>()->GameStarted());
}

TEST_F(WholeRoadTest, WhoNeedsAnUpdateIsToldBeforeTheGameBegins) {
  Data::DataObject connection{Configuration::Get("connection")};
  // Set for the whole program and not just for this test, hence the "Off" at the end.
  connection.Set("syncType", "Continuous");
  Engine::HttpRequest::SetServer([](const Engine::HttpRequest& request) -> std::optional<Engine::HttpAnswer> {
    if (!request.address.starts_with("https://game.lumo")) return {};
    // The refusal is in the body alone: the status is 200, and the title is what the dialog has to
    // show.
    return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, R"({"error":{"code":17,"title":"New dresses"}})"};
  });
  Wait(2);
  // The dialog stands there before the start is done; only after the tap does the test wait for
  // the line that ends it.
  EXPECT_EQ(Engine::DriveTarget::Need("GenericDialog/Top/Title/Words").Get<Engine::Text>()->words, "New dresses");
  Tap("DialogMainButton");
  EXPECT_TRUE(StepUntil([this] { return HasLine("succesfully finished Init!"); }));
  connection.Set("syncType", "Off");
  Engine::HttpRequest::SetServer(nullptr);
}

// The same road, but from the scene that uploads the configuration.
class UploadSceneTest : public WholeRoadTest {
 protected:
  UploadSceneTest() : WholeRoadTest("UploadConfig") {}
};

TEST_F(UploadSceneTest, SendsWhatShipsHoweverTheGameSyncs) {
  // Leaves a database with another value for rank_01, as if a server had changed it, and closes it
  // before the program is stepped.
  GameDB played;
  played.InitDB();
  played.SaveConfig("text_config", "rank_01", R"({"id":"rank_01","value":"as the server has it"})");
  played.Terminate();
  Data::DataObject connection{Configuration::Get("connection")};
  connection.Set("syncType", "Continuous");
  std::string sent;
  // The server writes to a variable of this test, so it has to be taken away before the test ends.
  Engine::HttpRequest::SetServer([&](const Engine::HttpRequest& request) -> std::optional<Engine::HttpAnswer> {
    if (!request.address.starts_with("https://game.lumo")) return {};
    if (request.address.ends_with("admin/gamedata/Text")) sent += *request.body;
    return Engine::HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, "{}"};
  });
  StartUp();
  Tap("Upload");
  Wait(1);
  EXPECT_THAT(sent, testing::HasSubstr("rank_01"));
  // The entry is sent, but not with the value from the database: what is uploaded comes from the
  // shipped content.
  EXPECT_EQ(sent.find("as the server has it"), sent.npos);
  connection.Set("syncType", "Off");
  Engine::HttpRequest::SetServer(nullptr);
}

TEST_F(WholeRoadTest, EndsWithoutADatabaseInsteadOfWaitingForEver) {
  Engine::Folders::SetData(Engine::Folders::Temporary() + "/blocked");
  // A file named DB where the database needs a folder, so none can be opened.
  Engine::Files::Write(Engine::Folders::Persistent() + "/DB", "no folder");
  EXPECT_TRUE(StepUntil([this] { return world.HasQuit(); }));
  EXPECT_THAT(log.Take(), testing::Contains(testing::HasSubstr("there is no game database")));
  Engine::Folders::SetData("");
}

TEST_F(WholeRoadTest, TellsOfScenesAndPauses) {
  StartUp();
  ASSERT_TRUE(StepUntil([this] { return HasLine("FirstSceneLoadedCommand"); }));
  std::vector<std::string> told;
  // Makes a listener that fits a signal with whatever arguments and only notes its word. The word
  // is copied into it, while the list stays that of the test.
  auto tell = [&](const char* what) { return [&told, what](const auto&...) { told.emplace_back(what); }; };
  Main().Get<SceneLoadedSignal>()->AddListener(nullptr, [&](const std::string& name) { told.push_back(name); });
  Main().Get<FirstSceneLoadedSignal>()->AddListener(nullptr, tell("first"));
  Main().Get<GamePausedSignal>()->AddListener(nullptr, tell("paused"));
  Main().Get<GameResumedSignal>()->AddListener(nullptr, tell("resumed"));

  world.scenes.Load("Empty", true);
  Step();
  world.SetPaused(true);
  Step();
  world.SetPaused(false);
  Step();
  // The list is exact: a second scene isn't a first one again, and the end of this pause
  // dispatches no GameResumedSignal.
  EXPECT_THAT(told, testing::ElementsAre("Empty", "paused"));
}

TEST_F(WholeRoadTest, ATesterReadsHowALongLogBegan) {
  StartUp();
  ASSERT_TRUE(StepUntil([this] { return HasLine("FirstSceneLoadedCommand"); }));
  auto& object = *world.Instantiate(*Engine::Resources::Load<Engine::Object>("Debug/DebugCanvas")).Find("DebugPanel");
  object.SetActive(true);
  object.Get<DebugPanel>()->OnTestLogging();
  // With "begin " this makes 15006 characters, more than the panel shows of it.
  Engine::Log::Info("begin {}", std::string(15000, 'x'));
  Engine::Log::Info("after");
  Step();
  const auto& shown = object.Find("Log/List/Words")->Get<Engine::Text>()->words;
  // The first line on the panel, up to the long one: it names the build.
  const auto build = shown.substr(0, shown.find("\nbegin x"));
  EXPECT_THAT(build, testing::MatchesRegex("Lumo .* [0-9-]+ [0-9:]+ [0-9a-z]+"));
  EXPECT_EQ(std::ranges::count(lines, build), 2) << "at the start, too";
  // All that comes before "after", the build's line included, takes up exactly 14000 characters;
  // the long line is cut to fit, and what is logged later still follows.
  EXPECT_EQ(shown.find("after"), 14000u);
  object.Get<DebugPanel>()->OnTestLogging();
}

TEST_F(WholeRoadTest, ATesterMovesTheServersClockAlone) {
  StartUp();
  auto& object = *world.Instantiate(*Engine::Resources::Load<Engine::Object>("Debug/DebugCanvas")).Find("DebugPanel");
  object.SetActive(true);
  const auto serverTime = Main().Get<ServerTime>();
  // No step is made between these readings and the checks, so the world's clock stands still and
  // the phone's time can be compared exactly.
  const auto before = serverTime->GetLocalTime(), phones = Engine::DateTime::Now();
  for (int hour = 0; hour < 3; ++hour) object.Get<DebugPanel>()->OnSkipTime("Hour");
  EXPECT_EQ((serverTime->GetLocalTime() - before).TotalHours(), 3);
  EXPECT_EQ(Engine::DateTime::Now(), phones);
}

TEST_F(WholeRoadTest, StartsOnce) {
  StartUp();
  // The signal comes a second time in both contexts; had either start run again, the count would
  // be 2.
  Main().Get<StartSignal>()->Dispatch();
  Game().Get<StartSignal>()->Dispatch();
  EXPECT_EQ(Engine::Preferences::Get("TimesLaunched", 0), 1);
}

TEST_F(WholeRoadTest, BothContextsSeeWhatIsSharedAndKeepTheRest) {
  StartUp();
  // Equal pointers mean one object for both contexts, different ones mean that each has its own.
  // ConnectionHandler differs even within one context, as each Get makes a new one.
  EXPECT_EQ(Main().Get<SceneManagerEvents>().Get(), Game().Get<SceneManagerEvents>().Get());
  EXPECT_NE(Main().Get<StartSignal>().Get(), Game().Get<StartSignal>().Get());
  EXPECT_NE(Main().Get<ConnectionHandler>().Get(), Main().Get<ConnectionHandler>().Get());
  EXPECT_EQ(Main().Get<FirstSceneLoadedSignal>().Get(), Game().Get<FirstSceneLoadedSignal>().Get());
  EXPECT_EQ(Main().Get<IBackButtonService>().Get(), &GameApplication::Instance()->BackButtonService());
  EXPECT_EQ(Main().Get<ISocialService>().Get(), Game().Get<ISocialService>().Get());

  // What is bound in one context without being shared can't be found from the other; the last line
  // checks this the other way round.
  EXPECT_FALSE(Game().Has<SocialNetworkUserEmailReadySignal>());
  EXPECT_FALSE(Game().Has<ConnectionAllowUserToStartNewGameSignal>());
  EXPECT_FALSE(Game().Has<IPopupHandle>());
  EXPECT_FALSE(Main().Has<RezeZedi::LumoGlobalRecordModel>());
}

TEST_F(WholeRoadTest, EveryServiceFindsWhatItNeeds) {
  StartUp();
  // Asks a context for each type of the list in turn. EXPECT_TRUE is a statement and can't stand
  // in a fold expression, hence the inner lambda; the name tells which service failed.
  auto make = [&]<class... T>(Engine::Context& context) {
    ([&] { EXPECT_TRUE(context.Get<T>()) << Engine::keyOf<T>.Name(); }(), ...);
  };
  // The types appear in no argument and can't be deduced, so the operator is called by its name.
  make.operator()<MatchStateModel, RequestsManager, ITeamSyncService, EventSystemService, StoreManager, TickerService,
                  IPopupHandle>(Main());
  make.operator()<IRateUsService, RezeZedi::LumoGlobalRecordModel>(Game());
}

TEST_F(WholeRoadTest, AnAdvertThatIsNotThereKeepsNobodyWaiting) {
  StartUp();
  std::vector<bool> results;
  Main().Get<RewardedAdResultSignal>()->AddListener(
      nullptr, [&](bool watched, const GameElementData&) { results.push_back(watched); });
  // No step follows, so each request has to be answered within its own Dispatch, and with false,
  // as nothing was watched.
  for (int i = 0; i < 2; ++i) Main().Get<RequestRewardedAdsSignal>()->Dispatch({GameElementType::Currency, "gold", 5});
  EXPECT_THAT(results, testing::ElementsAre(false, false));
}

}  // namespace
