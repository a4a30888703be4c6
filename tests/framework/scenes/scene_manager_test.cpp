/*
 * Judges scene switches by what is on the screen. Each scene is just a camera with a plain red or
 * blue background, so one pixel tells whether the old scene, the new one, a cover or a mixture is
 * showing. A test first picks a manager from the content by name, and these managers differ in how
 * they pass from one scene to the next. The names of loaded scenes are gathered in their order,
 * next to the picture.
 */
#include <gmock/gmock.h>

#include "engine/content/resources.h"
#include "engine/draw/camera.h"
#include "framework/scenes/scene_manager.h"
#include "tests/engine/loop_fixture.h"

namespace {

using testing::ElementsAre;

/// Scenes that are nothing but their name's colour.
class SceneManagerTest : public LoopFixture {
 protected:
  SceneManagerTest() : LoopFixture(TESTS_FOLDER "/framework/scenes/content") {
    world.scenes.source = [](const std::string& name) -> std::shared_ptr<Engine::Object> {
      if (name != "Red" && name != "Blue") return nullptr;
      auto scene = std::make_shared<Engine::Object>(name);
      scene->Add<Engine::Camera>().background = name == "Red" ? glm::vec4(1, 0, 0, 1) : glm::vec4(0, 0, 1, 1);
      auto tree = std::make_shared<Engine::Object>("root");
      scene->SetParent(tree.get());
      return tree;
    };
  }

  // Has to come first in a test, as it fills the scenes reference. The manager is kept alive
  // because it would otherwise vanish with the scene it leaves.
  void Use(const std::string& name) {
    auto& object = world.Instantiate(*Engine::Resources::Load<Engine::Object>(name));
    world.scenes.KeepAlive(object);
    scenes = object.Get<Quarvel::SceneManager::SceneManager>();
    scenes->SceneLoaded.AddListener(nullptr, [this](const std::string& scene) { loaded.push_back(scene); });
  }
  glm::vec4 Colour() { return loop.TakePicture()->Pixel(10, 10); }

  Ref<Quarvel::SceneManager::SceneManager> scenes;
  std::vector<std::string> loaded;
};

TEST_F(SceneManagerTest, GoesToOneSceneAfterTheOtherBehindAColour) {
  Use("FadingScenes");
  // Game time stands still from here on, yet the switches must go through, so the transitions
  // can't depend on the game clock.
  world.clock.SetScale(0);
  // Home is no name the source knows, so only Red and Blue can turn up in the loaded list.
  for (const char* name : {"Home", "Red", "Blue"}) scenes->SwitchScene(name);
  Wait(1.1);
  EXPECT_THAT(loaded, ElementsAre("Red"));
  // Neither scene has any green in it, so this much of it can only come from the cover.
  EXPECT_GT(Colour().g, 0.8f);
  Wait(5);
  EXPECT_THAT(loaded, ElementsAre("Red", "Blue"));
  EXPECT_EQ(Colour(), glm::vec4(0, 0, 1, 1));
  EXPECT_FALSE(world.Find("Fade"));
}

TEST_F(SceneManagerTest, StaysWhereItIsWhenASceneIsMissingAndGoesOnAfterwards) {
  Use("FadingScenes");
  scenes->SwitchScene("Red");
  scenes->SwitchScene("Nowhere");
  Wait(5);
  EXPECT_THAT(log.Take(), ElementsAre("scene [Nowhere] could not be loaded"));
  EXPECT_EQ(Colour(), glm::vec4(1, 0, 0, 1));
  // A failed switch must not block the queue: Blue was asked for right behind it and still
  // arrives.
  scenes->SwitchScene("Nowhere");
  scenes->SwitchScene("Blue");
  Wait(5);
  EXPECT_THAT(loaded, ElementsAre("Red", "Blue"));
  log.Take();
}

TEST_F(SceneManagerTest, ASlowCoverHoldsNobodyUp) {
  Use("HastyScenes");
  scenes->SwitchScene("Red");
  // Half a second is enough for Red to be loaded, although the cover isn't ready; the manager
  // notes this in the log and goes on.
  Wait(0.5);
  EXPECT_THAT(loaded, ElementsAre("Red"));
  EXPECT_THAT(log.Take(), ElementsAre(testing::HasSubstr("received SceneClosing without being ready!")));
  Wait(1);
  EXPECT_EQ(Colour(), glm::vec4(1, 0, 0, 1));
}

/// By an overlay, and by a shader on the camera.
class MeltingScenesTest : public SceneManagerTest, public testing::WithParamInterface<const char*> {};

TEST_P(MeltingScenesTest, LeadFromTheOldPictureToTheNewScene) {
  Use(GetParam());
  scenes->SwitchScene("Blue");
  // Blue gets time to be shown in full, since it is the old picture that the next switch starts
  // from.
  Wait(2);
  scenes->SwitchScene("Red");
  // Red is already loaded at this point, but the screen is about half way: both channels lie
  // between 0.3 and 0.7, one rising and one falling.
  Wait(0.6);
  EXPECT_THAT(loaded, ElementsAre("Blue", "Red"));
  const auto between = Colour();
  EXPECT_NEAR(between.r, 0.5, 0.2);
  EXPECT_NEAR(between.b, 0.5, 0.2);
  Wait(1);
  EXPECT_EQ(Colour(), glm::vec4(1, 0, 0, 1));
}

INSTANTIATE_TEST_SUITE_P(Scenes, MeltingScenesTest, testing::Values("MeltingScenes", "ShadingScenes"));

TEST_F(SceneManagerTest, AColourThatDoesNotFadeIsWholeAllTheTime) {
  Use("ShutScenes");
  scenes->SwitchScene("Red");
  // Nine looks, 0.2 seconds apart, cover the first 1.8 seconds. Green belongs to neither scene,
  // and the exact comparison allows no half-faded frame; at 2.3 seconds Red is there without a
  // trace of it.
  for (int i = 0; i < 9; ++i) {
    Wait(0.2);
    EXPECT_EQ(Colour(), glm::vec4(0, 1, 0, 1));
  }
  Wait(0.5);
  EXPECT_EQ(Colour(), glm::vec4(1, 0, 0, 1));
}

TEST_F(SceneManagerTest, TellsEachStepAndDoesItsErrandsInBetween) {
  Use("FadingScenes");
  scenes->SwitchScene("Red");
  // The switch to Red is over before the listeners are added, so the list holds the steps of the
  // second switch alone.
  Wait(4);
  std::vector<std::string> steps;
  const auto tell = [&](HandlerList<std::string>& event, const std::string& what) {
    // The text is captured by value because it is gone when tell() returns, while the list
    // outlives the listeners' use of it.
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
  Wait(4);
  // The covering steps name the scene that is left, the later ones the scene that comes. The
  // errands run in the order given, when the screen is fully covered and before it is uncovered.
  EXPECT_THAT(steps, ElementsAre("requested Blue", "covers Red", "covered Red", "first errand", "second errand",
                                 "uncovers Blue", "loaded Blue", "uncovered Blue"));
  EXPECT_EQ(scenes->PendingLoad(), "");
}

}  // namespace
