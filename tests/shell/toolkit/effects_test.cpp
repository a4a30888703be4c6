/*
 * Runs the small effect components on a content object called "Effects" and checks what can be
 * seen of them as time passes. Each test gets its own copy of that object and finds the parts by
 * their path in it. Time moves in steps of a hundredth of a second through Wait, so the values
 * hold for set moments after the start.
 */
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/mesh_renderer.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "shell/toolkit/effects/destroyers.h"
#include "shell/toolkit/effects/lumo_render_queue_setter.h"
#include "shell/toolkit/effects/message_animation.h"
#include "shell/toolkit/effects/rotate_guide.h"
#include "tests/engine/world_fixture.h"

using namespace Engine;

namespace {

class EffectsTest : public WorldFixture {
 protected:
  EffectsTest() {
    // Being static, the folders are mounted once, however many tests build the fixture.
    static const bool mounted =
        ContentFiles::Mount(TESTS_FOLDER "/../content") && ContentFiles::Mount(TESTS_FOLDER "/shell/toolkit/content");
    EXPECT_TRUE(mounted);
    effects = &world.Instantiate(*Resources::Load<Object>("Effects"));
  }
  void Wait(double seconds) { Step(static_cast<int>(seconds * 100 + 0.5), 0.01); }
  const std::string& Shown(const std::string& name) const { return effects->Find(name)->Get<Image>()->sprite->name; }

  Object* effects = nullptr;
};

TEST_F(EffectsTest, RunByThemselves) {
  const auto& ring = *effects->Find("Spinner/Ring")->Get<Image>();
  // At 0.25 seconds the ring is half full on its way up. At 0.75 it is half full again, with the
  // direction turned, so the flag is needed to tell the two apart.
  Wait(0.25);
  EXPECT_NEAR(ring.fill, 0.5, 0.05);
  EXPECT_FALSE(ring.fillsBackwards);
  EXPECT_TRUE(effects->Find("Sparks"));
  Wait(0.5);
  EXPECT_NEAR(ring.fill, 0.5, 0.05);
  EXPECT_TRUE(ring.fillsBackwards);
  EXPECT_FALSE(effects->Find("Sparks"));
}

TEST_F(EffectsTest, PicturesGoRoundAlsoWhenThereIsOne) {
  std::string seen;
  for (int i = 0; i < 4; ++i) {
    // The picture is read before each wait of 0.1 seconds. The film has three, so the fourth
    // reading is the first picture again, while a single picture has to follow itself.
    seen += Shown("Film") + " ";
    EXPECT_EQ(Shown("Still"), "art/coin.svg");
    Wait(0.1);
  }
  EXPECT_EQ(seen, "art/heart.svg art/dot.svg art/coin.svg art/heart.svg ");
}

TEST_F(EffectsTest, SomeEndTheirObjectInTime) {
  // Dust is left alone and goes between 0.15 and 0.5 seconds. Letter is switched off at 0.1 and is
  // gone by 0.5 as well, while Keepsake, where Destory was called by hand, is still there.
  effects->Find("Keepsake")->Get<AutoDelayDestory>()->Destory();
  Wait(0.1);
  effects->Find("Letter")->SetActive(false);
  Wait(0.05);
  EXPECT_TRUE(effects->Find("Dust"));
  Wait(0.35);
  EXPECT_FALSE(effects->Find("Dust"));
  EXPECT_FALSE(effects->Find("Letter"));
  EXPECT_TRUE(effects->Find("Keepsake"));
}

TEST_F(EffectsTest, ALineIsAsLongAsItsText) {
  auto& text = *effects->Find("Link")->Get<Text>();
  const auto& line = *effects->Find("Link/Line")->Get<Text>();
  for (const char* words : {"Terms", "Datenschutzbestimmungen"}) {
    text.words = words;
    Wait(0.01);
    // The line can grow by whole characters only. With a text 50 wide and characters of 4, it may
    // be from 50 to 58 wide.
    const float letter = line.PreferredWidth() / static_cast<float>(line.words.size());
    EXPECT_NEAR(line.PreferredWidth() - letter, text.PreferredWidth(), letter) << words;
  }
}

TEST_F(EffectsTest, ThingsTurnAndAreDrawnAsContentSays) {
  Wait(1);
  for (const char* name : {"Fan", "Globe"}) {
    const auto angles = effects->Find(name)->LocalAngles();
    EXPECT_LT(glm::distance(angles, glm::vec3(0, 0, 90)), 0.5f) << name << " " << angles.x << " " << angles.y;
  }
  EXPECT_EQ(effects->Find("Shadow")->Get<MeshRenderer>()->OwnMaterial().queue, 3005);
}

TEST_F(EffectsTest, WhatIsMissingIsALineInTheLog) {
  auto& bare = world.Create("Bare");
  bare.Add<RotateGuide>();
  // Three seconds are 300 steps, yet the missing animator gives one line and not one for each
  // step.
  Wait(3);
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"RotateGuide: Bare has no animator"});
  world.Destroy(*effects->Find("Film")->Get<Image>());
  Wait(0.2);
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"SpriteAnimaton: Effects/Film has no image"});
}

TEST_F(EffectsTest, ABubbleShakesUntilItIsToldToStop) {
  auto& bubble = *effects->Find("Bubble")->Get<MessageAnimation>();
  const auto& turned = *effects->Find("Bubble");
  bubble.Play();
  Wait(0.05);
  // Angles run from 0 to 360, so 354 is a tilt of 6 degrees the other way.
  EXPECT_NEAR(turned.LocalAngles().z, 354, 0.5);
  // Playing again while it still shakes must not leave a second shake that Stop does not reach.
  // The long wait at the end would show one.
  bubble.Play();
  Wait(0.05);
  bubble.Stop();
  Wait(0.2);
  EXPECT_NEAR(turned.LocalAngles().z, 0, 0.01);
  Wait(4);
  EXPECT_NEAR(turned.LocalAngles().z, 0, 0.01);
}

}  // namespace
