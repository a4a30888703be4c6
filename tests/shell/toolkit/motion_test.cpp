/*
 * Plays, reverses and samples a clip through the helper functions, and slides a camera's viewport.
 * The door moves one unit per second, so its x is also the time within the clip, and each check of
 * a place is a check of a time.
 */
#include "engine/draw/screen.h"
#include "shell/toolkit/motion/lm_action.h"
#include "shell/toolkit/motion/lumo_animation_extensions.h"
#include "tests/engine/world_fixture.h"

using namespace RezeZedi;
using Clips = LumoAnimationExtensions;

namespace {

/// A door whose clip of 2 seconds moves it from x = 0 to 2.
class MotionTest : public WorldFixture {
 protected:
  MotionTest() {
    auto open = std::make_shared<Engine::Clip>();
    open->name = "open";
    auto& track = open->tracks.emplace_back();
    track.clock = open->ClockOf({0, 2});
    // Three values for each of the two times: x, y and z at 0 seconds, then at 2.
    track.values = {0, 0, 0, 2, 0, 0};
    player.clip = open;
    player.playAutomatically = false;
  }
  float X() const { return door.LocalPosition().x; }

  Engine::Object& door = world.Create("Door");
  Engine::ClipPlayer& player = door.Add<Engine::ClipPlayer>();
};

TEST_F(MotionTest, AClipGoesBothWaysAndOnFromWhereItStands) {
  EXPECT_EQ(Clips::Play(player), 2);
  // The first step shows the start of the clip, so eleven steps of 0.1 seconds lead to 1.0.
  Step(11, 0.1);
  EXPECT_NEAR(X(), 1, 0.01);
  // Goes backwards from x = 1, where the door stands. Plain Play backwards, further down, starts
  // from the end at 2 instead.
  EXPECT_EQ(Clips::PlayWithBreakpoint(player, "open", false), 2);
  Step(5, 0.1);
  EXPECT_NEAR(X(), 0.5, 0.11);
  Clips::Play(player, "open", false);
  Step(2, 0.1);
  EXPECT_NEAR(X(), 1.9, 0.11);

  int ended = 0;
  player.StartRoutine(Clips::WaitForPlay(player, "open", true, [&] { ++ended; }));
  // An unknown clip calls back at once instead of never. Adding 10 here and 1 above keeps the two
  // calls apart in one number.
  player.StartRoutine(Clips::WaitForPlay(player, "no such clip", true, [&] { ended += 10; }));
  EXPECT_EQ(ended, 10);
  Step(21, 0.1);
  EXPECT_EQ(ended, 11);
}

TEST_F(MotionTest, APoseOutOfAClipStandsStill) {
  auto& other = world.Create("Other");
  auto& borrower = other.Add<Engine::ClipPlayer>();
  Clips::AddClips(borrower, player, std::vector<std::string>{"open", "no such clip"});
  // Normalized times are shares of the clip's 2 seconds: 0.25 gives 0.5, and 1 gives the end at 2
  // without wrapping to the start. The row with 1.5 is in seconds.
  const std::tuple<float, bool, float> rows[] = {{0.25f, true, 0.5f}, {1.5f, false, 1.5f}, {1, true, 2}};
  for (auto [time, normalized, x] : rows) {
    Clips::Sample(borrower, time, "open", normalized);
    EXPECT_NEAR(other.LocalPosition().x, x, 0.001);
    Step(3, 0.1);
    EXPECT_NEAR(other.LocalPosition().x, x, 0.001);
  }

  auto controller = std::make_shared<Engine::AnimatorController>();
  controller->clips = {player.clip};
  controller->states.emplace_back().name = "open";
  auto& puppet = world.Create("Puppet");
  auto& animator = puppet.Add<Engine::Animator>();
  animator.controller = controller;
  Clips::Sample(animator, 0.25f, "open");
  EXPECT_NEAR(puppet.LocalPosition().x, 0.5, 0.001);
}

TEST_F(MotionTest, ACamerasFrameMovesAside) {
  const glm::ivec2 screen = Engine::Screen::Size();
  Engine::Screen::Resize(2048, 1536);
  auto& camera = world.Create("Eye").Add<Engine::Camera>();
  // In this window of 2048 the 512 move the viewport by half its width, so 1024 of these pixels
  // span it. Half of the one second brings it to -0.25.
  LMAction::MoveCameraRectXByPixels(camera, 512, 1, true);
  Step(5, 0.1);
  EXPECT_NEAR(camera.viewport.x, -0.25, 0.01);
  Step(6, 0.1);
  EXPECT_EQ(camera.viewport, glm::vec4(-0.5f, 0, 1, 1));
  Engine::Screen::Resize(screen.x, screen.y);
}

}  // namespace
