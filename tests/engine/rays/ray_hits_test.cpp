/*
 * Shoots rays at colliders and compares what they hit with distances known beforehand. Boxes show
 * the order of hits and the limits by length and layer, and a capsule shows that position, turn
 * and scale of its object count. For a skinned mesh there is no simple answer, so the test bakes
 * each pose and searches all its triangles itself, then expects the collider to find the same one.
 */
#include "engine/rays/ray_hits.h"

#include <random>

#include "engine/models/skinned_renderer.h"
#include "engine/rays/box_collider.h"
#include "engine/rays/capsule_collider.h"
#include "engine/rays/mesh_collider.h"
#include "tests/engine/world_fixture.h"

using namespace Engine;

namespace {

class RayTest : public WorldFixture {};

TEST_F(RayTest, HitsComeNearestFirstWithinLengthAndLayers) {
  auto add = [&](float z, int layer) {
    auto& object = world.Create("Box");
    object.SetPosition({0, 0, z});
    object.layer = layer;
    return &object.Add<BoxCollider>();
  };
  auto *far = add(9, 0), *near = add(3, 5), *passed = add(1, 2);
  // The direction is 7 long on purpose, for distances must come out in units of the world. The
  // near box begins at 2.5, which is 7.5 from -5.
  const Ray ray{{0.1f, 0.2f, -5}, {0, 0, 7}};

  const auto all = AllHits(ray);
  ASSERT_EQ(all.size(), 2u);
  EXPECT_EQ(all[0].collider, near);
  EXPECT_EQ(all[1].collider, far);
  EXPECT_FLOAT_EQ(all[0].distance, 7.5f);
  EXPECT_EQ(all[0].normal, glm::vec3(0, 0, -1));
  // The near box is 7.5 away, so a limit of 7 leaves nothing.
  EXPECT_EQ(NearestHit(ray, 7), std::nullopt);
  // Each bit of the mask stands for a layer. Bit 0 alone leaves the far box, and all bits let in
  // the one on layer 2, which the rays above went through.
  EXPECT_EQ(NearestHit(ray, anyDistance, 1u << 0)->collider, far);
  EXPECT_EQ(NearestHit(ray, anyDistance, ~0u)->collider, passed);
  near->GetObject().SetActive(false);
  EXPECT_EQ(NearestHit(ray)->collider, far);
}

TEST_F(RayTest, ShapesStandAsTheirObjectsDo) {
  auto& object = world.Create("Thing");
  object.SetPosition({0, 1, 0});
  object.SetAngles({0, 0, 90});
  object.SetLocalScale({2, 2, 2});
  auto& rod = object.Add<CapsuleCollider>();
  rod.radius = 0.25f;
  rod.height = 2;
  // Lying, 4 long and 1 thick.
  const struct {
    // Distance 0 marks a miss. The scale of 2 makes the radius 0.5, so the straight part ends at
    // 1.5 and the tip at 2. At 1.9 the ray meets the round end 0.4 from its middle, where it is
    // sqrt(0.25 - 0.16) = 0.3 thick towards the ray: 10 - 0.3 = 9.7.
    glm::vec2 at;
    float distance;
  } rows[] = {
      {{0, 1}, 9.5f}, {{1.4f, 1}, 9.5f}, {{1.9f, 1}, 10 - std::sqrt(0.25f - 0.16f)}, {{2.1f, 1}, 0}, {{0, 1.6f}, 0}};
  for (auto& row : rows) {
    const auto hit = rod.Hit({{row.at, -10}, {0, 0, 1}});
    EXPECT_EQ(hit.has_value(), row.distance > 0) << row.at.x << " " << row.at.y;
    EXPECT_NEAR(hit ? hit->distance : 0, row.distance, 1e-4f);
  }
}

/// Against every triangle one by one, at random poses.
TEST_F(RayTest, APosedMeshIsHitWhereItIs) {
  // A fixed seed, so that a failure can be repeated.
  std::mt19937 random(7);
  std::uniform_real_distribution<float> any(-1, 1);
  auto point = [&] { return glm::vec3(any(random), any(random), any(random)); };
  auto mesh = std::make_shared<Mesh>();
  mesh->subMeshes.resize(2);
  for (uint32_t i = 0; i < 900; ++i) {
    const glm::vec3 middle = point();
    for (int k = 0; k < 3; ++k) {
      mesh->positions.push_back(middle + point() * 0.15f);
      mesh->uv.emplace_back(any(random), any(random));
      const float share = any(random) * 0.5f + 0.5f;
      // The two shares add up to 1, as skinning needs. Every third triangle names bone 2 twice and
      // so follows it alone.
      mesh->weights.push_back({{static_cast<uint16_t>(i % 3), 2, 0, 0}, {share, 1 - share, 0, 0}});
      // No corner is shared between triangles, and they go to the two parts by turns.
      mesh->subMeshes[i % 2].push_back(i * 3 + k);
    }
  }
  mesh->bindPoses.assign(3, glm::mat4(1));
  mesh->blendShapes.push_back({"Puff", {0, 5, 300}, {point(), point(), point()}, {}});
  auto& object = world.Create("Cloud");
  auto& renderer = object.Add<SkinnedRenderer>();
  renderer.mesh = mesh;
  for (int i = 0; i < 3; ++i) renderer.bones.push_back(world.Create("Bone", &object));
  auto& collider = object.Add<MeshCollider>();

  int hits = 0;
  for (int pose = 0; pose < 20; ++pose) {
    for (auto& bone : renderer.bones) {
      bone->SetLocalPosition(point() * 0.3f);
      bone->SetLocalAngles(point() * 40.0f);
    }
    object.SetAngles(point() * 90.0f);
    renderer.SetWeight("Puff", pose * 5.0f);
    // Baked after bones, angles and weight are set, or the search below would look at another pose
    // than the collider.
    const auto baked = renderer.Bake();
    // Now and then rays pass the first part.
    collider.parts = pose % 4 == 3 ? 2 : ~0u;
    for (int i = 0; i < 50; ++i) {
      const glm::vec3 from = point() * 3.0f;
      const Ray ray{from, glm::normalize(point() * 0.5f - from)};
      float nearest = anyDistance;
      int triangle = -1;
      for (int k = 0; k < baked->TriangleCount(); ++k) {
        if (!(collider.parts >> baked->SubMeshOf(k) & 1)) continue;
        const auto corners = baked->Corners(k);
        const glm::vec3 a = object.ToWorld(baked->positions[corners[0]]);
        const glm::vec3 b = object.ToWorld(baked->positions[corners[1]]) - a;
        const glm::vec3 c = object.ToWorld(baked->positions[corners[2]]) - a;
        const glm::vec3 across = glm::cross(b, c);
        // Where the ray meets the triangle's plane. For a ray along the plane this divides by
        // zero, but the next line then skips the triangle, whatever came out.
        const float distance = glm::dot(a - from, across) / glm::dot(ray.direction, across);
        // Only a triangle whose front faces the ray counts, hence the negative product.
        if (glm::dot(ray.direction, across) >= 0 || distance < 0 || distance >= nearest) continue;
        const glm::vec3 at = from + ray.direction * distance - a;
        const float size = glm::dot(across, across);
        // With at = v * b + w * c, the product of at and c is v times that of b and c, so dividing
        // by its squared length leaves v; w likewise. Inside the triangle neither is negative and
        // their sum is at most 1.
        const float v = glm::dot(glm::cross(at, c), across) / size, w = glm::dot(glm::cross(b, at), across) / size;
        if (v < 0 || w < 0 || v + w > 1) continue;
        nearest = distance;
        triangle = k;
      }
      const auto hit = collider.Hit(ray);
      ASSERT_EQ(hit.has_value(), triangle >= 0);
      if (!hit) continue;
      ++hits;
      EXPECT_EQ(hit->triangle, triangle);
      EXPECT_NEAR(hit->distance, nearest, 1e-3f);
      EXPECT_LT(glm::distance(collider.PlaceOf(hit->triangle, hit->shares), hit->point), 1e-3f);
    }
  }
  // Of 1000 rays, so that the test can't pass by missing everywhere.
  EXPECT_GT(hits, 200);
}

}  // namespace
