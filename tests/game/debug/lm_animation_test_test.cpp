/*
 * Checks that pressing P plays the clip named in m_AniName on the object's own player, and that
 * without the key nothing plays.
 */
#include "game/debug/lm_animation_test.h"

#include "engine/touch/input.h"
#include "tests/engine/field.h"
#include "tests/engine/world_fixture.h"

namespace {

class LMAnimationTestTest : public WorldFixture {};

TEST_F(LMAnimationTestTest, PPlaysTheClip) {
  auto& object = world.Create("Door");
  auto& player = object.Add<Engine::ClipPlayer>();
  auto clip = std::make_shared<Engine::Clip>();
  clip->length = 1;
  player.AddClip(clip, "open");
  auto& tried = object.Add<LMAnimationTest>();
  FieldOf<std::string>(tried, "m_AniName") = "open";
  for (const bool isPressed : {false, true}) {
    Engine::Input::FeedKey(Engine::Key::P, isPressed);
    Engine::Input::BeginFrame();
    Step();
    EXPECT_EQ(player.IsPlaying("open"), isPressed);
  }
  // Input is shared by the whole process, so P would otherwise still be held in the next test.
  Engine::Input::Reset();
}

}  // namespace
