/*
 * Gives the pose switcher an animator with a looping "idle" and a "pose" clip, and counts how many
 * rests pass before it sets the "pose" flag. The switcher has to bear running without an animator,
 * before one is set and after CleanAnimator.
 */
#include "engine/animate/animator.h"
#include "game/town/map/animator_idle_pose_switcher.h"
#include "tests/engine/world_fixture.h"

namespace Game::AnimatorState {
namespace {

TEST_F(WorldFixture, SomebodyPosesAfterAFewRests) {
  auto& switcher = world.Create("Idle").Add<AnimatorIdlePoseSwitcher>();
  Step();
  // She comes later.
  auto& animator = world.Create("Lumo").Add<Engine::Animator>();
  animator.controller = std::make_shared<Engine::AnimatorController>();
  for (const char* name : {"idle", "pose"}) {
    auto clip = std::make_shared<Engine::Clip>();
    clip->name = name;
    Engine::ClipTrack track;
    track.clock = clip->ClockOf({0, 1});
    track.values = {0, 0, 0, 1, 0, 0};
    clip->tracks.push_back(track);
    animator.controller->clips.push_back(clip);
    auto& state = animator.controller->states.emplace_back();
    state.name = name;
    state.loops = 1;
  }
  animator.Play("idle");
  switcher.SetTargetAnimator(&animator);
  Step(1, 0.5);
  int rests = 0;
  // Each step is one second, the length of the idle clip, so steps count rests. The limit of 9
  // ends the loop if the flag never comes.
  for (; !animator.GetBool("pose") && rests < 9; ++rests) Step(1, 1);
  EXPECT_GE(rests, 2);
  EXPECT_LE(rests, 4);
  animator.Play("pose");
  Step(2, 1);
  EXPECT_FALSE(animator.GetBool("pose"));
  switcher.CleanAnimator();
  // Nine seconds are more than the four rests a pose may take, so a switcher that still held the
  // animator would have set the flag.
  Step(9, 1);
  EXPECT_FALSE(animator.GetBool("pose"));
}

}  // namespace
}  // namespace Game::AnimatorState
