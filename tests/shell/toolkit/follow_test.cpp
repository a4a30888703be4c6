/*
 * Moves a camera around a target and checks where it comes to rest. Zoom, Rotate and
 * ReturnInitPosition set a goal which the steps then approach, so places are compared after Settle
 * and in whole tenths.
 */
#include "engine/rays/box_collider.h"
#include "shell/toolkit/motion/lumo_scene_object_follow.h"
#include "tests/engine/world_fixture.h"

using RezeZedi::LumoSceneObjectFollow;

namespace {

class FollowTest : public WorldFixture {
 protected:
  void Settle() { Step(120, 0.1); }
  /// Where the camera has come to, in tenths.
  glm::ivec3 Place() {
    Settle();
    return glm::ivec3(glm::round(camera.Position() * 10.0f));
  }

  Engine::Object& heroine = world.Create("Heroine");
  Engine::Object& camera = world.Create("Camera");
  LumoSceneObjectFollow& follow = camera.Add<LumoSceneObjectFollow>();
};

TEST_F(FollowTest, StaysWithinItsLimitsAndLooksAtTheTarget) {
  camera.SetPosition({0, 0, -30});
  follow.InitFollowTarget(heroine, {0, 0, 0});
  // The distance is held to 20 at once, before any step has run.
  EXPECT_EQ(camera.Position(), glm::vec3(0, 0, -20));
  follow.Zoom(5);
  EXPECT_EQ(Place(), glm::ivec3(0, 0, -150));
  // Zooming by 100 stops at a distance of 10, and turning up by 100 stops at 75 degrees: 10 * cos
  // 75 = 2.6 and 10 * sin 75 = 9.7.
  follow.Zoom(100);
  follow.Rotate({90, 0});
  EXPECT_EQ(Place(), glm::ivec3(-100, 0, 0));
  EXPECT_NEAR(camera.Forward().x, 1, 0.001);
  follow.Rotate({0, 100});
  EXPECT_EQ(Place(), glm::ivec3(-26, 97, 0));
  follow.ReturnInitPosition();
  EXPECT_EQ(Place(), glm::ivec3(0, 0, -200));
}

TEST_F(FollowTest, AWallPullsItInFront) {
  camera.SetPosition({0, 0, -20});
  follow.InitFollowTarget(heroine, {0, 0, 0});
  auto& wall = world.Create("Wall");
  // The box reaches from -11 to -10, and the camera ends at the side that faces the heroine.
  wall.SetPosition({0, 0, -10.5f});
  wall.Add<Engine::BoxCollider>();
  EXPECT_EQ(Place(), glm::ivec3(0, 0, -100));
}

TEST_F(FollowTest, StandingOnTheTargetItStaysASanePlace) {
  follow.InitFollowTarget(heroine, {0, 0, 0});
  // With no distance there is no direction to normalize, and the place must still be a number.
  follow.Zoom(-5);
  follow.Rotate({10, 10});
  EXPECT_EQ(Place(), glm::ivec3(0));
}

}  // namespace
