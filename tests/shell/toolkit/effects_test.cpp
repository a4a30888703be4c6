#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/ui/image.h"
#include "shell/toolkit/effects/message_animation.h"
#include "tests/engine/world_fixture.h"

using namespace Engine;

namespace {

class EffectsTest : public WorldFixture {
 protected:
  EffectsTest() {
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
    seen += Shown("Film") + " ";
    EXPECT_EQ(Shown("Still"), "art/coin.svg");
    Wait(0.1);
  }
  EXPECT_EQ(seen, "art/heart.svg art/dot.svg art/coin.svg art/heart.svg ");
}

TEST_F(EffectsTest, ABubbleShakesUntilItIsToldToStop) {
  auto& bubble = *effects->Find("Bubble")->Get<MessageAnimation>();
  const auto& turned = *effects->Find("Bubble");
  bubble.Play();
  Wait(0.05);
  EXPECT_NEAR(turned.LocalAngles().z, 354, 0.5);
  bubble.Play();
  Wait(0.05);
  bubble.Stop();
  Wait(0.2);
  EXPECT_NEAR(turned.LocalAngles().z, 0, 0.01);
  Wait(4);
  EXPECT_NEAR(turned.LocalAngles().z, 0, 0.01);
}

}  // namespace
