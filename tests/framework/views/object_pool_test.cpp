/*
 * Follows copies of one original through a pool: allocated, released, given out again in order of
 * release, destroyed while resting, and released once the original is no longer pooled.
 */
#include "framework/views/object_pool.h"

#include "tests/engine/world_fixture.h"

using namespace Quarvel;

namespace {

using ObjectPoolTest = WorldFixture;

TEST_F(ObjectPoolTest, GivesOutFirstWhatHasRestedLongest) {
  auto& pool = world.Create("Pool").Add<ObjectPool>();
  auto& pattern = world.Create("Pattern");
  auto original = Engine::World::CopyTree(pattern);
  auto* first = &pool.Allocate(*original);
  auto* second = &pool.Allocate(*original);
  EXPECT_TRUE(pool.IsInPool(*original));
  pool.Release(*second);
  pool.Release(*first);
  EXPECT_FALSE(second->IsActive());
  EXPECT_EQ(&pool.Allocate(*original), second);

  pool.DebugPrint();
  EXPECT_EQ(log.All().back(), "=========Pattern 1");

  // One that was destroyed meanwhile is not given out.
  world.Destroy(*first);
  Step();
  pool.DebugPrint();
  // The copy destroyed above was the only one resting, so the count falls from 1 to 0.
  EXPECT_EQ(log.All().back(), "=========Pattern 0");
  auto* third = &pool.Allocate(*original);
  EXPECT_TRUE(third->IsActive());

  pool.RemoveFromPool(*original);
  EXPECT_FALSE(third->IsGone());
  // With its original taken out of the pool, third is destroyed on release.
  pool.Release(*third);
  EXPECT_TRUE(third->IsGone());
}

}  // namespace
