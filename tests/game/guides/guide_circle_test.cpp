/*
 * Checks that a ring grows to its end scale while it fades, pauses, starts over, and is back at
 * scale 1 when hidden.
 */
#include "game/guides/guide_circle.h"

#include "engine/ui/image.h"
#include "tests/engine/world_fixture.h"

TEST_F(WorldFixture, ARingGrowsAndFadesAgainAndAgain) {
  auto& object = world.Create("Ring");
  object.SetActive(false);
  auto& image = object.Add<Engine::Image>();
  auto& ring = object.Add<GuideCircle>();
  ring.EndScale = glm::vec3(3);
  ring.m_time = 1;
  ring.m_delaytime = 0.5f;
  object.SetActive(true);
  for (int pulse = 0; pulse < 2; ++pulse) {
    // Halfway through the growth: scale 2 lies between 1 and 3. The 60 steps below complete the
    // period of growth and pause.
    Step(30);
    EXPECT_NEAR(object.LocalScale().x, 2, 0.15f) << pulse;
    EXPECT_NEAR(image.colour.a, 0.5f, 0.1f) << pulse;
    Step(60);
  }
  Step(30);
  object.SetActive(false);
  EXPECT_EQ(object.LocalScale(), glm::vec3(1));
}
