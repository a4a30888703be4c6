/*
 * Follows scenes from their start to their end: a controller waits for its entries before it
 * starts and for its exits before it goes, a manager switches between scenes, and a proxy scene or
 * a loader task brings in another one. The scenes are made up on the spot, and a test knows one is
 * there when its name can be found in the world. Much depends on time, so the waits are chosen to
 * fall before, within or after a certain step.
 */
#include <gmock/gmock.h>

#include "engine/content/resources.h"
#include "framework/kernel/game_application.h"
#include "framework/log/core_logger.h"
#include "framework/scenes/loading/additive_scene_loader_task.h"
#include "framework/scenes/loading/asset_preloader.h"
#include "framework/scenes/loading/scene_loader.h"
#include "framework/scenes/scene_controller.h"
#include "framework/scenes/scene_manager.h"
#include "tests/engine/loop_fixture.h"

namespace Quarvel::SceneManager {
namespace {

using testing::ElementsAre;

struct Gate : SceneEntry {
  bool Done() const override { return isOpen; }
  bool isOpen = false;
  BOOST_DESCRIBE_CLASS(Gate, (SceneEntry), (), (), ())
};

// Holds a scene back for some real seconds, whatever the speed of the game clock. The length is
// read when the sequence runs, so a test may set it after adding the component.
struct Farewell : SceneExit {
  Routine ExitSequence() override { co_yield Engine::RealSeconds(length); }
  double length = 2;
  BOOST_DESCRIBE_CLASS(Farewell, (SceneExit), (), (), ())
};

class SceneLoaderTest : public LoopFixture {
 protected:
  SceneLoaderTest() : LoopFixture(TESTS_FOLDER "/framework/scenes/content") {
    // Any name gives a root with one child of that name, except Nowhere, which gives null and so
    // plays a scene that can't be loaded.
    world.scenes.source = [](const std::string& name) -> std::shared_ptr<Engine::Object> {
      if (name == "Nowhere") return nullptr;
      auto tree = std::make_shared<Engine::Object>("root");
      std::make_shared<Engine::Object>(name)->SetParent(tree.get());
      return tree;
    };
    auto& application = world.Create("application");
    application.Add<GameApplication>();
    GameApplication::CreateOrGet();
    // Without this the application would go with the first scene that is switched away.
    world.scenes.KeepAlive(application);
  }

  Engine::Object& Make(const std::string& name) {
    return world.Instantiate(*Engine::Resources::Load<Engine::Object>(name));
  }
};

TEST_F(SceneLoaderTest, ASceneStartsWhenItsEntriesAreDone) {
  auto& scene = Make("Prepared");
  // This gate is a child of the scene and the controller finds it unaided; the other one stands
  // outside and has to be handed over with AddEntry(). The scene starts only when both are open,
  // and after that AddEntry() refuses newcomers.
  auto& gate = world.Create("gate", &scene).Add<Gate>();
  auto& controller = *scene.Get<SceneController>();
  auto& elsewhere = world.Create("elsewhere").Add<Gate>();
  EXPECT_TRUE(controller.AddEntry(elsewhere));
  EXPECT_EQ(SceneController::Current(), &controller);
  int started = 0;
  controller.SceneStarted.AddListener(nullptr, [&] { ++started; });
  Wait(1);
  EXPECT_EQ(started, 0);
  gate.isOpen = true;
  Wait(1);
  EXPECT_EQ(started, 0);
  elsewhere.isOpen = true;
  Wait(1);
  EXPECT_EQ(started, 1);
  EXPECT_FALSE(controller.AddEntry(elsewhere));
  EXPECT_TRUE(controller.GetResource<Engine::Object>("Fade"));
  EXPECT_FALSE(controller.GetResource<Engine::Object>("Melt"));
}

TEST_F(SceneLoaderTest, AStartedSceneHearsTheBackButtonUntilItIsLeft) {
  struct Back : Quarvel::NullBackButtonService {
    void AddListener(Quarvel::IBackButtonListener& listener) override { listeners.push_back(&listener); }
    void RemoveListener(Quarvel::IBackButtonListener& listener) override { std::erase(listeners, &listener); }
    void DefaultBackButtonAction() override { ++ended; }
    std::vector<Quarvel::IBackButtonListener*> listeners;
    int ended = 0;
  };
  const auto back = std::make_shared<Back>();
  world.Create("Application").Add<Quarvel::GameApplication>();
  Quarvel::GameApplication::CreateOrGet().SetBackButtonService(back);
  auto& controller = world.Create("scene").Add<SceneController>();
  EXPECT_TRUE(back->listeners.empty());
  // The controller signs up for the back button only once its scene has started, which takes a few
  // frames even without entries.
  Wait(0.2);
  ASSERT_EQ(back->listeners.size(), 1u);
  // Nothing in the scene claims the press, so it is passed on to the default action, and the
  // controller still reports it as handled.
  EXPECT_TRUE(back->listeners[0]->HandleBackButtonPress());
  EXPECT_EQ(back->ended, 1);
  // The routine is started but no time passes: the listener must be gone before Leave() pauses for
  // the first time.
  controller.StartRoutine(controller.Leave());
  EXPECT_TRUE(back->listeners.empty());
}

TEST_F(SceneLoaderTest, ASceneStaysForItsExitsButNotForEver) {
  auto& manager = world.Create("manager");
  world.scenes.KeepAlive(manager);
  auto& scenes = manager.Add<SceneManager>();
  // The exit of 2 seconds is waited for in full: Red is missing at 1.8 seconds and there at 5.4.
  // The one of 60 seconds is cut short, as Blue is there at 5.4 too. Only that second round leaves
  // a line in the log, and it names Red, the scene being left.
  for (const auto& [length, name] : {std::pair{2.0, "Red"}, std::pair{60.0, "Blue"}}) {
    auto& farewell = world.Create("elsewhere").Add<Farewell>();
    farewell.length = length;
    EXPECT_TRUE(world.Create("scene").Add<SceneController>().AddExit(farewell));
    scenes.SwitchScene(name);
    Wait(1.8);
    EXPECT_FALSE(world.Find(name));
    Wait(3.6);
    EXPECT_TRUE(world.Find(name));
  }
  EXPECT_THAT(log.Take(), ElementsAre(testing::HasSubstr("scene Red received SceneClosing without being ready!")));
}

TEST_F(SceneLoaderTest, AProxySceneGivesWayToTheRealOne) {
  // The hud is no part of the proxy scene, yet it is switched off while the loading lasts and on
  // again afterwards.
  auto& hud = world.Create("Hud");
  auto& loader = *Make("Proxy").Get<SceneLoader>();
  Wait(0.5);
  EXPECT_FALSE(hud.IsActive());
  EXPECT_FALSE(world.Find("Red"));
  // The progress has passed the half before the scene itself is there, and 1 is kept for the very
  // end.
  EXPECT_GE(loader.Progress(), 0.5f);
  EXPECT_LT(loader.Progress(), 1);
  Wait(5);
  EXPECT_TRUE(world.Find("Red"));
  EXPECT_FALSE(world.Find("Curtain"));
  EXPECT_FALSE(world.Find("Fade"));
  EXPECT_TRUE(hud.IsActive());
  EXPECT_EQ(loader.Progress(), 1);
}

TEST_F(SceneLoaderTest, TheLogTellsHowLongEachStepTook) {
  CoreLogger::Enabled = true;
  Engine::Log::SetLowest(Engine::LogLevel::Info);
  auto& manager = world.Create("manager");
  world.scenes.KeepAlive(manager);
  auto& scenes = manager.Add<SceneManager>();
  auto& home = world.Create("scene");
  home.Add<SceneController>();
  // These 2 seconds of farewell return in the expected lines, as 120 frames at 60 a second and as
  // a wait of 2.0.
  home.Add<Farewell>();
  Wait(0.5);
  // Both are asked for at once, so that Blue has to queue behind the loading of Red and the log
  // says so.
  for (const char* name : {"Red", "Blue"}) scenes.SwitchScene(name);
  Wait(3);
  Make("Proxy");
  Wait(5);
  // The switch is static and would otherwise stay on for the tests that follow.
  CoreLogger::Enabled = false;
  for (const char* line : {"Init Done - took 0.0", "Terminate Done in 2 seconds, 120 frames", "done - wait took 2.0",
                           "scene Red was loaded; loading took 0.0", "Blue: waiting on loader loading scene Red done!",
                           "performed load action Proxy in 0 seconds and 0 frames",
                           "beginning to proxy-load scene Red, actions took 0 seconds real time, 0 seconds game time",
                           "done proxy-loading of scene Red: took 2."})
    EXPECT_THAT(log.All(), testing::Contains(testing::HasSubstr(line)));
}

TEST_F(SceneLoaderTest, ALoadThatEndsEarlyLeavesNothingBehind) {
  auto& host = world.Create("host").Add<SceneController>();
  auto& curtain = world.Create("Curtain");
  // In the midst of the delay, and in the midst of covering the screen.
  for (const auto& [scene, timeout, ending] :
       {std::tuple{"Nowhere", 9.0f, TaskEnding::Exception}, std::tuple{"Red", 0.5f, TaskEnding::Timeout},
        std::tuple{"Red", 1.5f, TaskEnding::Timeout}}) {
    const auto task = std::make_shared<AdditiveSceneLoaderTask>(host, scene);
    task->sceneTransition = Engine::Resources::Load<Engine::Object>("Fade");
    // The curtain may be removed only by a load that succeeds. All three rows share it, so it has
    // to survive each of them.
    task->removals = {curtain};
    task->Start(timeout);
    // Longer than the timeouts of 0.5 and 1.5 seconds but shorter than 9, so the missing scene can
    // only have ended by its exception.
    Wait(5);
    EXPECT_EQ(task->Ending(), ending);
    EXPECT_FALSE(world.Find(scene));
    EXPECT_FALSE(world.Find("Fade"));
    EXPECT_TRUE(world.Find("Curtain"));
  }
  EXPECT_THAT(log.Take(), ElementsAre("scene [Nowhere] could not be loaded"));
  // An ordinary load must still work after the broken ones.
  world.scenes.Load("Blue");
  Wait(0.1);
  EXPECT_TRUE(world.Find("Blue"));
}

TEST_F(SceneLoaderTest, TheGameMayEndWhileTheScreenIsBeingCovered) {
  Make("Proxy");
  // At 1.6 seconds the cover is up and the loader is in the middle of its work. The test ends
  // right there, and what it tries is the tearing down of the world in that state.
  Wait(1.6);
  EXPECT_TRUE(world.Find("Fade"));
}

}  // namespace
}  // namespace Quarvel::SceneManager
