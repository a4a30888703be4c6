/*
 * Drives a camera that follows a target at the origin through turns by finger and through timed
 * moves. The fixture puts the camera 10 units in front of the target, and the follow component
 * holds it there until a move switches following off.
 */
#include "game/scenes/game_camera_control.h"

#include "engine/draw/camera.h"
#include "tests/engine/world_fixture.h"

namespace Game {
namespace {

class GameCameraControlTest : public WorldFixture {
 protected:
  GameCameraControlTest() {
    auto& eye = world.Create("Eye");
    eye.tag = "MainCamera";
    eye.SetPosition({0, 0, 10});
    eye.SetAngles({0, 180, 0});
    eye.Add<Engine::Camera>();
    follow = eye.Add<RezeZedi::LumoSceneObjectFollow>();
    // With this cleared, one Step is enough for the tests to compare positions.
    follow->followDumpping.reset();
    follow->InitFollowTarget(world.Create("Lumo"), {});
    control = world.Create("Control").Add<GameCameraControl>();
    Step(2);
  }

  Ref<RezeZedi::LumoSceneObjectFollow> follow;
  Ref<GameCameraControl> control;
};

TEST_F(GameCameraControlTest, TurnsOnlyTheWayInWhichTheFingerGoesFarther) {
  // The drag is longer in y, so the height changes while x stays near 0.
  control->RotateCamera({3, 50});
  Step();
  const auto above = follow->GetObject().Position();
  EXPECT_NEAR(above.x, 0, 0.001);
  EXPECT_GT(std::abs(above.y), 1);
  control->RotateCamera({50, 3});
  Step();
  EXPECT_GT(std::abs(follow->GetObject().Position().x), 1);
  EXPECT_NEAR(follow->GetObject().Position().y, above.y, 0.001);
}

TEST_F(GameCameraControlTest, CirclesOnAfterAMoveThatTookThePlaceOfAnother) {
  int ends = 0;
  control->MoveCamera({0, 0, 14}, {0, 180, 0}, 1, [&] { ++ends; });
  Step(10);
  // Starts before the first move is over and replaces it, so one callback runs, not two.
  control->MoveCamera({0, 0, 12}, {0, 180, 0}, 0.5, [&] { ++ends; });
  EXPECT_FALSE(follow->IsEnabled());
  Step(40);
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(follow->IsEnabled());
  // The follow goes on from the end of the second move, at 12, not from its old distance of 10.
  EXPECT_NEAR(follow->GetObject().Position().z, 12, 0.01);
}

}  // namespace
}  // namespace Game
