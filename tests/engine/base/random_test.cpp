/*
 * Checks that equal seeds give equal draws and that the bounds hold: Int leaves out its upper
 * bound, so Int(-2, 3) yields -2 to 2.
 */
#include "engine/base/random.h"

namespace Engine {

TEST(Random, RepeatsItselfFromASeedWithinItsBounds) {
  Random one(7), other(7);
  std::set<int> seen;
  for (int i = 0; i < 200; ++i) {
    const int drawn = one.Int(-2, 3);
    EXPECT_EQ(drawn, other.Int(-2, 3));
    seen.insert(drawn);
    const float real = one.Real(0.5f, 0.75f);
    EXPECT_TRUE(real >= 0.5f && real <= 0.75f && real == other.Real(0.5f, 0.75f));
  }
  EXPECT_EQ(seen, (std::set{-2, -1, 0, 1, 2}));
  // Bounds the wrong way round give the first one.
  EXPECT_EQ(one.Int(7, 3), 7);
  std::vector<int> list{1, 2, 3, 4};
  one.Shuffle(list);
  EXPECT_THAT(list, testing::UnorderedElementsAre(1, 2, 3, 4));
}

}  // namespace Engine
