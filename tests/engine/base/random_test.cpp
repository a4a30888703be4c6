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
  EXPECT_EQ(one.Int(7, 3), 7);
  std::vector<int> list{1, 2, 3, 4};
  one.Shuffle(list);
  EXPECT_THAT(list, testing::UnorderedElementsAre(1, 2, 3, 4));
}

TEST(RandomBag, DealsAllAndThenAllButTheLast) {
  RandomBag bag(5);
  std::set<int> first;
  int last = -1;
  for (int i = 0; i < 5; ++i) first.insert(last = bag.Draw());
  EXPECT_EQ(first.size(), 5u);
  for (int round = 0; round < 20; ++round) {
    std::set<int> later;
    const int before = last;
    for (int i = 0; i < 4; ++i) later.insert(last = bag.Draw());
    EXPECT_EQ(later.size(), 4u);
    EXPECT_FALSE(later.contains(before));
  }
  EXPECT_EQ(RandomBag(1).Draw(), 0);
  EXPECT_EQ(RandomBag(0).Draw(), -1);
  EXPECT_EQ(RandomBag(-3).Draw(), -1);
}

}  // namespace Engine
