#include <gmock/gmock.h>

#include "engine/content/resources.h"
#include "engine/draw/camera.h"
#include "engine/files/content_files.h"
#include "engine/run/game_loop.h"
#include "framework/scenes/scene_manager.h"
#include "tests/engine/world_fixture.h"

namespace {

using testing::ElementsAre;

/// Scenes that are nothing but their name's colour.
class SceneManagerTest : public testing::Test {
 protected:
  SceneManagerTest() {
    Engine::ContentFiles::Mount(content, "", true);
    world.scenes.source = [](const std::string& name) -> std::shared_ptr<Engine::Object> {
      if (name != "Red" && name != "Blue") return nullptr;
      auto scene = std::make_shared<Engine::Object>(name);
      scene->Add<Engine::Camera>().background = name == "Red" ? glm::vec4(1, 0, 0, 1) : glm::vec4(0, 0, 1, 1);
      auto tree = std::make_shared<Engine::Object>("root");
      scene->SetParent(tree.get());
      return tree;
    };
  }
  ~SceneManagerTest() override { Engine::ContentFiles::Unmount(content); }

  void Use(const std::string& name) {
    auto& object = world.Instantiate(*Engine::Resources::Load<Engine::Object>(name));
    world.scenes.KeepAlive(object);
    scenes = object.Get<Quarvel::SceneManager::SceneManager>();
    scenes->SceneLoaded.AddListener(nullptr, [this](const std::string& scene) { loaded.push_back(scene); });
  }
  void Play(double seconds) {
    for (int i = 0; i < seconds * 20; ++i) loop.Step(0.05);
  }
  glm::vec4 Colour() { return loop.TakePicture()->Pixel(10, 10); }

  LogWatch log;
  Engine::GameLoop loop{{.window = false, .content = "", .data = ""}};
  Engine::World& world = loop.GetWorld();
  Ref<Quarvel::SceneManager::SceneManager> scenes;
  std::vector<std::string> loaded;

 private:
  static constexpr const char* content = TESTS_FOLDER "/framework/scenes/content";
};

TEST_F(SceneManagerTest, GoesToOneSceneAfterTheOtherBehindAColour) {
  Use("FadingScenes");
  world.clock.SetScale(0);
  for (const char* name : {"Home", "Red", "Blue"}) scenes->SwitchScene(name);
  Play(1.1);
  EXPECT_THAT(loaded, ElementsAre("Red"));
  EXPECT_GT(Colour().g, 0.8f);
  Play(5);
  EXPECT_THAT(loaded, ElementsAre("Red", "Blue"));
  EXPECT_EQ(Colour(), glm::vec4(0, 0, 1, 1));
  EXPECT_FALSE(world.Find("Fade"));
}

TEST_F(SceneManagerTest, StaysWhereItIsWhenASceneIsMissingAndGoesOnAfterwards) {
  Use("FadingScenes");
  scenes->SwitchScene("Red");
  scenes->SwitchScene("Nowhere");
  Play(5);
  EXPECT_THAT(log.Take(), ElementsAre("scene [Nowhere] could not be loaded"));
  EXPECT_EQ(Colour(), glm::vec4(1, 0, 0, 1));
  scenes->SwitchScene("Nowhere");
  scenes->SwitchScene("Blue");
  Play(5);
  EXPECT_THAT(loaded, ElementsAre("Red", "Blue"));
  log.Take();
}

/// By an overlay, and by a shader on the camera.
class MeltingScenesTest : public SceneManagerTest, public testing::WithParamInterface<const char*> {};

TEST_P(MeltingScenesTest, LeadFromTheOldPictureToTheNewScene) {
  Use(GetParam());
  scenes->SwitchScene("Blue");
  Play(2);
  scenes->SwitchScene("Red");
  Play(0.6);
  EXPECT_THAT(loaded, ElementsAre("Blue", "Red"));
  const auto between = Colour();
  EXPECT_NEAR(between.r, 0.5, 0.2);
  EXPECT_NEAR(between.b, 0.5, 0.2);
  Play(1);
  EXPECT_EQ(Colour(), glm::vec4(1, 0, 0, 1));
}

INSTANTIATE_TEST_SUITE_P(Scenes, MeltingScenesTest, testing::Values("MeltingScenes", "ShadingScenes"));

TEST_F(SceneManagerTest, AColourThatDoesNotFadeIsWholeAllTheTime) {
  Use("ShutScenes");
  scenes->SwitchScene("Red");
  for (int i = 0; i < 9; ++i) {
    Play(0.2);
    EXPECT_EQ(Colour(), glm::vec4(0, 1, 0, 1));
  }
  Play(0.5);
  EXPECT_EQ(Colour(), glm::vec4(1, 0, 0, 1));
}

TEST_F(SceneManagerTest, TellsEachStepAndDoesItsErrandsInBetween) {
  Use("FadingScenes");
  scenes->SwitchScene("Red");
  Play(4);
  std::vector<std::string> steps;
  const auto tell = [&](HandlerList<std::string>& event, const std::string& what) {
    event.AddListener(nullptr, [&steps, what](const std::string& scene) { steps.push_back(what + scene); });
  };
  tell(scenes->SceneRequested, "requested ");
  tell(scenes->TransitionOutStarted, "covers ");
  tell(scenes->TransitionOutEnded, "covered ");
  tell(scenes->SceneLoadStarted, "loads ");
  tell(scenes->SceneLoaded, "loaded ");
  tell(scenes->TransitionInStarted, "uncovers ");
  tell(scenes->TransitionInEnded, "uncovered ");
  scenes->SwitchScene("Blue", {[&] { steps.push_back("first errand"); }, [&] { steps.push_back("second errand"); }});
  EXPECT_EQ(scenes->PendingLoad(), "Blue");
  Play(4);
  EXPECT_THAT(steps, ElementsAre("requested Blue", "covers Red", "covered Red", "first errand", "second errand",
                                 "loads Blue", "uncovers Blue", "loaded Blue", "uncovered Blue"));
  EXPECT_EQ(scenes->PendingLoad(), "");
}

}  // namespace
