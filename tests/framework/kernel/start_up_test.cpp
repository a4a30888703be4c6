/*
 * Runs the start of the whole application from content written for each test, and checks the scene
 * it ends in, the messages and the events. Boot writes the application's template and the first
 * scene as JSON, loads that scene and lets frames pass; the initializer in it brings up the
 * application with its services and modules and then switches to the scene Second. The components
 * declared here take their fields from that JSON, so a test can make them slow or have them fail.
 * A test that looks only at later messages must first empty the log with Lines.
 */
#include "engine/content/object_tree.h"
#include "engine/device/device.h"
#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "framework/kernel/i_application_pre_init.h"
#include "framework/kernel/i_injection_root.h"
#include "framework/scenes/game_initializer.h"
#include "tests/framework/kernel/kernel_fixture.h"

namespace Quarvel {

using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsSupersetOf;
using testing::StartsWith;

/// Stands in for the one that binds the game's services.
class TestInjectionRoot : public Module, public IInjectionRoot {
 public:
  int Stage() const override { return 1; }
  // Reports to the application three frames after its start. If fails is set it throws instead,
  // the report never comes and the game ends.
  void StartModule() override {
    if (fails) throw std::runtime_error("no database");
    StartRoutine(Finish());
  }
  Engine::Context* MainContext() const override { return nullptr; }
  Engine::Context* GameContext() const override { return nullptr; }
  Engine::Object* GameRoot() const override { return nullptr; }

 private:
  Routine Finish() {
    co_yield Engine::Frames(3);
    GameApplication::Instance()->SetInjectionServicesInitDone();
  }
  bool fails = false;

  // The private field is described so that the template's JSON can set it.
  BOOST_DESCRIBE_CLASS(TestInjectionRoot, (Module), (), (), (fails))
};
LUMO_CLASS(TestInjectionRoot);

/// Takes its time, and may fail at it.
class SlowModule : public Module {
 public:
  Routine ModuleInitializer(ModuleContainer&) override {
    co_yield Engine::Frames(2);
    if (fails) throw std::runtime_error("no wool");
  }

 private:
  bool fails = false;

  BOOST_DESCRIBE_CLASS(SlowModule, (Module), (), (), (fails))
};
LUMO_CLASS(SlowModule);

class TestPreInit : public Engine::Component, public IApplicationPreInit {
 public:
  // There are three ways out: a throw, an answer within the call when seconds is 0, or an answer
  // after that time. Whoever listens to Done must do so before calling Init, since the second way
  // raises it at once.
  void Init() override {
    if (throws) throw std::runtime_error("no needle");
    if (seconds == 0) Done.Raise(succeeds);
    else StartRoutine(Finish());
  }

 private:
  Routine Finish() {
    co_yield Engine::Seconds(seconds);
    Done.Raise(succeeds);
  }
  float seconds = 0;
  bool succeeds = true, throws = false;

  BOOST_DESCRIBE_CLASS(TestPreInit, (Engine::Component), (), (), (seconds, succeeds, throws))
};
LUMO_CLASS(TestPreInit);

class TestDialogs : public Engine::Component, public NullGeneralDialogService {
  BOOST_DESCRIBE_CLASS(TestDialogs, (Engine::Component), (), (), ())
};
LUMO_CLASS(TestDialogs);

class StartUpTest : public KernelFixture {
 protected:
  // The folder must be mounted and hold Second before a test boots, because the start ends by
  // switching there. The destructor unmounts the folder before it deletes it.
  StartUpTest() {
    Engine::Files::MakeFolder(folder);
    Engine::ContentFiles::Mount(folder, "", true);
    world.scenes.source = Engine::LoadSceneTree;
    WriteContent("scenes/Second", R"({"children": [{"name": "Curtain"}]})");
  }
  ~StartUpTest() override {
    // The templates make it a development build.
    Engine::Device::Facts().isDebugBuild = false;
    Engine::ContentFiles::Unmount(folder);
    Engine::Files::Delete(folder);
  }
  void WriteContent(const std::string& file, const std::string& json) {
    Engine::Files::Write(folder + "/" + file + ".json", json);
  }
  /// From the first scene, with these beside the initializer and the application.
  void Boot(const std::string& application, const std::string& initializer = "") {
    // The arguments are pieces of JSON that begin with a comma: , "TestInjectionRoot": {} makes
    // the template {"GameApplication": {"initTimeout": 0}, "TestInjectionRoot": {}}. An empty
    // piece adds nothing.
    WriteContent("templates/LocalFramework/Quarvel_Application",
                 R"({"GameApplication": {"initTimeout": 0})" + application + "}");
    WriteContent("scenes/First", R"({"children": [{"GameInitializer": "Second")" + initializer + "}]}");
    world.scenes.Load("First");
    Step(30);
  }
  std::string Scene() { return world.scenes.Active().name; }

  const std::string folder = Engine::Folders::Temporary() + "/start-up";
};

TEST_F(StartUpTest, GoesFromTheFirstSceneToTheOpeningScene) {
  Boot(R"(, "TestDialogs": {}, "children": [{"SlowModule": {"loadingStage": -1}}, {"TestInjectionRoot": {}}])");
  EXPECT_EQ(Scene(), "Second");
  std::string told = "\n";
  for (auto& line : Lines()) {
    // What the resolver says of its search has a test of its own.
    if (!line.starts_with("adding") && !line.starts_with("successfully ini")) told += line + "\n";
  }
  // The timeout of 0 is reported while SlowModule is still initialising, yet the start goes on.
  // Stage -1 falls into the first range and the injection root's stage 1 into the last; the middle
  // range, stage 0 alone, has no module to initialise. Both modules are started only after all
  // three ranges are through, and the scene is switched after that.
  EXPECT_EQ(told, R"(
done creating module containers: Done
done finding service providers: Done
done preparing service IModalityManager: Done; provider is: NullModalityManager
done preparing service IBackButtonService: Done; provider is: NullBackButtonService
done preparing service IGeneralDialogService: Done; provider is: TestDialogs
requesgted non blocking initialization of modules stages -2147483648 to -1; total available: 2
located module SlowModule - starting init
timeout in creating GameApplication object
successfully done with module SlowModule (Done); 0 modules remaining
done preparing service IAssetManager: Done; provider is: EngineAssetManager
done preparing service ISceneManager: Done; provider is: EngineSceneManager
done preparing service ILocalNotificationServices: Done; provider is: NullNotifications
requesgted non blocking initialization of modules stages 0 to 0; total available: 1
requesgted non blocking initialization of modules stages 1 to 2147483647; total available: 1
located module TestInjectionRoot - starting init
successfully done with module TestInjectionRoot (Done); 0 modules remaining
starting module SlowModule
starting module TestInjectionRoot
switching to scene Second
GameApplication succesfully finished Init!
)");
  auto application = GameApplication::Instance();
  EXPECT_TRUE(application->ModuleContainer().Get<SlowModule>());
  EXPECT_NE(dynamic_cast<TestDialogs*>(&application->GeneralDialog()), nullptr);
  EXPECT_THAT(Lines(), ElementsAre());
}

TEST_F(StartUpTest, ShowsTheSplashScreenUntilAllIsReady) {
  // The pre-init answers only after 0.2 seconds, so the start has something to wait for with a
  // splash screen present.
  Boot(R"(, "TestInjectionRoot": {})", R"(, "SplashScreen": {}, "TestPreInit": {"seconds": 0.2})");
  EXPECT_EQ(Scene(), "Second");
}

TEST_F(StartUpTest, AnApplicationCanBeHadWithinOneCall) {
  WriteContent("templates/LocalFramework/Quarvel_Application",
               R"({"GameApplication": {}, "TestDialogs": {}, "SlowModule": {}, "TestInjectionRoot": {}})");
  // SlowModule yields for two frames and no Step is made here, so the whole start must have been
  // run within the call.
  auto application = GameApplication::CreateInstanceSync();
  EXPECT_TRUE(application->ModuleContainer().HasStarted<SlowModule>());
  EXPECT_NE(dynamic_cast<TestDialogs*>(&application->GeneralDialog()), nullptr);
}

TEST_F(StartUpTest, ContentMayForbidThat) {
  WriteContent(
      "templates/LocalFramework/Quarvel_Application",
      R"({"GameApplication": {"allowSynchronousCreation": false, "synchronousCreationFallbackScene": "Second"}})");
  EXPECT_FALSE(GameApplication::CreateInstanceSync());
  Step(2);
  EXPECT_EQ(Scene(), "Second");
  EXPECT_EQ(world.FindFirst<GameApplication>(), nullptr);
}

TEST_F(StartUpTest, GoesOnWithTheSameApplicationFromTheFirstSceneAgain) {
  Boot(R"(, "TestInjectionRoot": {})");
  const auto first = GameApplication::Instance();
  Lines();
  // The template now has no injection root. An application newly made from it would end the game,
  // as the first hopeless case shows, so reaching Second proves that the first one was kept.
  Boot("");
  EXPECT_EQ(Scene(), "Second");
  EXPECT_EQ(GameApplication::Instance(), first);
  EXPECT_THAT(Lines(), IsSupersetOf({"GameApplication initialization called twice!", "Start called twice!"}));
  EXPECT_THAT(TakeLog(), ElementsAre(EndsWith("GameApplication initialization called twice!")));
}

TEST_F(StartUpTest, TellsOfPausesAndFocus) {
  Boot(R"(, "TestInjectionRoot": {})");
  Lines();
  lowest = CoreLogger::Info;
  auto application = GameApplication::Instance();
  std::string told;
  application->Paused.AddListener(nullptr, [&] { told += "paused "; });
  application->Resumed.AddListener(nullptr, [&](float seconds) { told += fmt::format("for {:.2} s ", seconds); });
  application->LostFocus.AddListener(nullptr, [&] { told += "unwatched "; });
  application->LevelLoaded.AddListener(nullptr, [&](int) { told += "loaded "; });
  application->Quit.AddListener(nullptr, [&] { told += "quit"; });
  world.SetFocus(false);
  world.SetPaused(true);
  // One frame of 0.25 seconds passes while paused; this is the span that Resumed and the log give.
  Step(1, 0.25);
  world.SetPaused(false);
  Step(1, 0.25);
  world.scenes.Load("Second");
  Step();
  world.Quit();
  Step();
  EXPECT_EQ(told, "unwatched paused for 0.25 s loaded quit");
  EXPECT_THAT(Lines(), ElementsAre(StartsWith("Game lost focus at time: "), StartsWith("Game Paused at time "),
                                   EndsWith(", after 0.25 seconds"), "application quit!"));
}

TEST_F(StartUpTest, TheDefaultSceneServiceNeverSaysThatASceneIsThere) {
  Boot(R"(, "TestInjectionRoot": {})");
  auto& scenes = GameApplication::Instance()->SceneManager();
  std::string told;
  scenes.SceneLoadStarted.AddListener(nullptr, [&](const std::string& name) { told += name + " begins"; });
  scenes.SceneLoaded.AddListener(nullptr, [&](const std::string& name) { told += name + " is there"; });
  scenes.SwitchScene("Second");
  Step(5);
  // SceneLoaded is not raised even after five frames, so nobody may wait for it with this service.
  EXPECT_EQ(told, "Second begins");
}

TEST_F(StartUpTest, EndsTheGameWhenTheOpeningSceneIsMissing) {
  // The constructor wrote this scene, so it is removed before booting. The start then ends in a
  // quit.
  Engine::Files::Delete(folder + "/scenes/Second.json");
  Boot(R"(, "TestInjectionRoot": {})");
  EXPECT_TRUE(world.HasQuit());
  TakeLog();
}

struct Hopeless {
  const char *application, *initializer, *line;
};

class HopelessStartUpTest : public StartUpTest, public testing::WithParamInterface<Hopeless> {};

TEST_P(HopelessStartUpTest, EndsTheGame) {
  Boot(GetParam().application, GetParam().initializer);
  EXPECT_TRUE(world.HasQuit());
  EXPECT_NE(Scene(), "Second");
  EXPECT_THAT(Lines(), Contains(GetParam().line));
  TakeLog();
}

// An injection root that is missing and one that throws give the same message, and so do a
// pre-init that answers false and one that throws. In the third case the pre-init on the child
// object would answer true after 0.1 seconds, which does not outweigh the failure of the first.
INSTANTIATE_TEST_SUITE_P(
    All, HopelessStartUpTest,
    testing::Values(Hopeless{"", "", "the injection root has not started - quitting"},
                    Hopeless{R"(, "TestInjectionRoot": {"fails": true})", "",
                             "the injection root has not started - quitting"},
                    Hopeless{R"(, "TestInjectionRoot": {})",
                             R"(, "TestPreInit": {"succeeds": false}, "children": [{"TestPreInit": {"seconds": 0.1}}])",
                             "failed to start the application"},
                    Hopeless{R"(, "TestInjectionRoot": {})", R"(, "TestPreInit": {"throws": true})",
                             "failed to start the application"}));

}  // namespace Quarvel
