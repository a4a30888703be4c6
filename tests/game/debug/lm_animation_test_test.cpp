#include "game/debug/lm_animation_test.h"

#include "engine/classes/class_info.h"
#include "engine/touch/input.h"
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
  *static_cast<std::string*>(tried.GetClass().FindField("m_AniName")->In(&tried)) = "open";
  for (const bool isPressed : {false, true}) {
    Engine::Input::FeedKey(Engine::Key::P, isPressed);
    Engine::Input::BeginFrame();
    Step();
    EXPECT_EQ(player.IsPlaying("open"), isPressed);
  }
  Engine::Input::Reset();
}

}  // namespace
