/*
 * Follows a cache with room for two by the letters it makes and sends away, which its callbacks
 * append to two strings.
 */
#include "framework/util/cache.h"

#include "tests/engine/world_fixture.h"

namespace Quarvel {

class CacheTest : public WorldFixture {
 protected:
  // Declared before the cache, whose callbacks write to them, so they also outlive it.
  std::string made, sentAway;
  Cache<char, std::string> cache{[this](char key) { return made += key, std::string(1, key); }, 2,
                                 [this](const std::string& value) { sentAway += value; }};
};

TEST_F(CacheTest, SendsAwayWhatIsAskedForLeast) {
  cache.Get('a');
  cache.Get('b');
  for (int i = 0; i < 4; ++i) cache.Get('a');
  for (int i = 0; i < 9; ++i) EXPECT_EQ(cache.TryGetValue('b'), "b") << "looking doesn't count";
  Step();
  // By now a has been asked for five times and b once, so b makes room.
  cache.Get('c');
  EXPECT_TRUE(cache.ContainsKey('a'));
  EXPECT_EQ(cache.TryGetValue('b'), std::nullopt);
  cache.Get('a');
  EXPECT_EQ(made, "abc");
  EXPECT_EQ(sentAway, "b");
}

TEST_F(CacheTest, GrowsRatherThanTakeWhatIsHeld) {
  cache.Get('a', true);
  cache.Get('b', true);
  // Nobody held it so often.
  cache.Release('b');
  // One release too many must count for nothing: the holds on b go 1, 0, 0, 1. From -1 the next
  // Get would only bring it to 0.
  cache.Release('b');
  cache.Get('b', true);
  Step();
  cache.Add('c');
  cache.Add('d', "dress");
  EXPECT_EQ(cache.Size(), 4u);
  cache.Release(std::string("b"));
  Step();
  cache.Get('e', true);
  cache.Get('f', true);
  cache.Get('g', true);
  EXPECT_TRUE(cache.ContainsKey('a'));
  EXPECT_FALSE(cache.ContainsKey('b'));
}

}  // namespace Quarvel
