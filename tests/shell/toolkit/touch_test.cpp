/*
 * Checks which colliders lie under a point on the screen and where rays meet planes and boxes. The
 * fixture's camera carries the main camera tag, which the calls without a camera argument rely on.
 * Two boxes share one line of sight, so a single point can tell the nearest hit from the list of
 * hits.
 */
#include "engine/rays/box_collider.h"
#include "engine/touch/input.h"
#include "shell/toolkit/lm_collider.h"
#include "shell/toolkit/lumo_ray.h"
#include "tests/engine/world_fixture.h"

using RezeZedi::LumoRay;

namespace {

/// Two boxes behind each other before a camera, and one far away to the left.
class TouchTest : public WorldFixture {
 protected:
  TouchTest() {
    camera.GetObject().tag = "MainCamera";
    camera.GetObject().SetPosition({0, 0, -10});
  }
  // The pointer is global state and would still be there for the next test.
  ~TouchTest() override { Engine::Input::Reset(); }
  Engine::BoxCollider& Box(const glm::vec3& place, float size) {
    auto& object = world.Create("Box");
    object.SetPosition(place);
    object.SetLocalScale(glm::vec3(size));
    return object.Add<Engine::BoxCollider>();
  }
  glm::vec2 ScreenPoint(const Engine::Collider& box) const { return camera.WorldToScreen(box.GetObject().Position()); }

  Engine::Camera& camera = world.Create("Eye").Add<Engine::Camera>();
  Engine::BoxCollider &near = Box({0, 0, 0}, 1), &behind = Box({0, 0, 5}, 1), &far = Box({-100, 0, 490}, 50);
};

TEST_F(TouchTest, FindsWhatLiesUnderAPoint) {
  Engine::Input::FeedPointer(ScreenPoint(behind));
  // The step lets the fed pointer take effect before it is read.
  Step();
  EXPECT_EQ(LMCollider::GetTouchHit()->collider, &near);
  EXPECT_EQ(LMCollider::GetHitList(ScreenPoint(near)).size(), 2u);
  EXPECT_EQ(LMCollider::GetComponents<Engine::BoxCollider>(camera, ScreenPoint(near)), (std::vector{&near, &behind}));
  EXPECT_TRUE(LMCollider::IsTouchCollider(camera, behind));
  EXPECT_FALSE(LMCollider::IsTouchCollider(camera, far));

  // The far box is about 510 units from the camera. The call without a camera does not find it,
  // while the one that is given the camera does.
  EXPECT_FALSE(LMCollider::GetColliderHit(far, ScreenPoint(far)));
  EXPECT_TRUE(LMCollider::GetColliderHit(camera, far, ScreenPoint(far)));
  // The depth of 80 plays no part. What counts is x against the box's half width of 0.5, so 0.4 is
  // inside and 0.6 is not.
  EXPECT_TRUE(LMCollider::IsTouchUICollider(behind, {0.4f, 0, 80}));
  EXPECT_FALSE(LMCollider::IsTouchUICollider(behind, {0.6f, 0, 80}));

  world.Destroy(camera.GetObject());
  EXPECT_FALSE(LMCollider::GetTouchHit());
}

TEST_F(TouchTest, RaysMeetPlanesAndBoxesThatMove) {
  const Engine::Ray ray{{0, 0, -10}, glm::normalize(glm::vec3(1, 2, 2))};
  // The direction is (1, 2, 2) / 3. To reach x = 2 the ray goes 6 units, to (2, 4, -6), and to
  // reach y = 2 it goes 3, to (1, 2, -8).
  EXPECT_LT(glm::distance(LumoRay::GetWorldPosByX(ray, 2), {2, 4, -6}), 0.001f);
  EXPECT_LT(glm::distance(LumoRay::GetWorldPosByY(ray, 2), {1, 2, -8}), 0.001f);
  auto& target = world.Create("Target");
  // The bounds are relative to the target: at the origin the ray passes them by, and moved to a
  // point on the ray they are hit.
  const Engine::Box box{glm::vec3(-0.5f), glm::vec3(0.5f)};
  EXPECT_FALSE(LumoRay::IsRayInTargetBounds(ray, target, box));
  target.SetPosition({2, 4, -6});
  EXPECT_TRUE(LumoRay::IsRayInTargetBounds(ray, target, box));
}

}  // namespace
