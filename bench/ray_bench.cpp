/*
 * Sends the same rays at the same bending mesh through our MeshCollider and through Embree. Limb
 * builds the mesh, its bones and the rays; each measure bends it, poses it with the watch stopped,
 * and then times ten rays together with the update that the new pose asks for. The summed time is
 * handed over as the iteration's own. Both report their hits, so that a difference in results
 * shows up beside the times.
 */
#include <benchmark/benchmark.h>
#include <embree3/rtcore.h>

#include <chrono>
#include <cmath>
#include <string>

#include "engine/models/skinned_renderer.h"
#include "engine/rays/mesh_collider.h"
#include "engine/world/world.h"

// 1,000 rays at a skinned mesh of 20,000 triangles that takes a new pose before every tenth ray. Posing counts for
// neither: only what the new pose costs the ray test, and the rays.

namespace {

using namespace Engine;

// 100 quads around times 100 along, two triangles each, make the 20,000. The 1000 rays need 100
// poses; rays must stay a multiple of raysInAPose, or the last group would run past it.
constexpr int bones = 20, around = 100, along = 100, rays = 1000, raysInAPose = 10;

/// A bending pipe of 1.6 m, bound like a limb: two bones for each point.
class Limb {
 public:
  Limb() {
    auto mesh = std::make_shared<Mesh>();
    // One row more than there are rings of quads: 101 rows of 100 points, since each ring needs a
    // lower and an upper edge.
    for (int row = 0; row <= along; ++row) {
      for (int i = 0; i < around; ++i) {
        const float angle = glm::two_pi<float>() * i / around, y = 1.6f * row / along;
        const float radius = 0.2f + 0.03f * std::sin(y * 20);
        mesh->positions.emplace_back(radius * std::cos(angle), y, radius * std::sin(angle));
        // Height as a place along the chain of bones: 0.8 m gives 9.5, so bones 9 and 10 share the
        // point half and half. The cap of 18.999 keeps first at 18 or less at the very top, so
        // that first + 1 is still a bone.
        const float bone = std::min(y / 1.6f * (bones - 1), bones - 1.001f);
        const auto first = static_cast<uint16_t>(bone);
        const float share = bone - first;
        mesh->weights.push_back({{first, static_cast<uint16_t>(first + 1), 0, 0}, {1 - share, share, 0, 0}});
      }
    }
    auto& corners = mesh->subMeshes.emplace_back();
    for (uint32_t row = 0; row < along; ++row) {
      for (uint32_t i = 0; i < around; ++i) {
        // The remainder closes the ring: for i = 99 in row 0, a is 99 and b is point 0 again.
        const uint32_t a = row * around + i, b = row * around + (i + 1) % around;
        corners.insert(corners.end(), {a, b, a + around, b, b + around, a + around});
      }
    }
    Object& object = world.Create("Limb");
    renderer = &object.Add<SkinnedRenderer>();
    renderer->mesh = mesh;
    Object* parent = &object;
    for (int i = 0; i < bones; ++i) {
      parent = &world.Create("Bone", parent);
      // The first bone stays at the foot; the other 19 each sit 1.6 / 19 m above their parent, so
      // the last one reaches the top.
      if (i) parent->SetLocalPosition({0, 1.6f / (bones - 1), 0});
      // Must be taken after the bone has its place and before anything bends, because it records
      // the straight pose that the points were made for.
      mesh->bindPoses.push_back(glm::inverse(parent->WorldMatrix()));
      renderer->bones.push_back(parent);
    }
    collider = &object.Add<MeshCollider>();
  }

  void Bend(int step) {
    // Each bone turns by the same small angle, and the turns add up along the chain. Step 0 leaves
    // the pipe straight; step 10 gives about 0.02 rad a bone, some 0.4 rad at the end.
    for (auto& bone : renderer->bones)
      bone->SetLocalRotation(glm::angleAxis(0.03f * std::sin(step * 0.7f), glm::vec3(0, 0, 1)));
  }

  static Ray RayNumber(int i) {
    // Starts 3 m from the axis, between 0.2 and about 1.39 m high, and flies level towards a point
    // at most 0.1 m off the axis in x and z. It depends on i alone, so both measures get the same
    // rays. Ray 1 starts at 0.644 m and aims at x = -0.04, z = 0.04.
    const float angle = i * 2.4f;
    const glm::vec3 from(3 * std::cos(angle), 0.2f + (i * 37 % 100) * 0.012f, 3 * std::sin(angle));
    const glm::vec3 to((i * 13 % 10 - 5) * 0.02f, from.y, (i * 7 % 10 - 5) * 0.02f);
    return {from, glm::normalize(to - from)};
  }

  World world;
  SkinnedRenderer* renderer;
  MeshCollider* collider;
};

class Watch {
 public:
  // Go and Stop may be called in turn many times; seconds holds the sum of the stretches between
  // them.
  void Go() { start = std::chrono::steady_clock::now(); }
  void Stop() { seconds += std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count(); }
  double seconds = 0;

 private:
  std::chrono::steady_clock::time_point start;
};

void OurRays(benchmark::State& state) {
  Limb limb;
  int hits = 0;
  for (auto _ : state) {
    Watch watch;
    // Starts anew in each iteration, so that the counter tells the hits of one round of 1000 rays.
    hits = 0;
    for (int i = 0; i < rays; i += raysInAPose) {
      limb.Bend(i);
      limb.renderer->Pose();
      // Started only after Pose, but before the first ray, so that whatever Hit has to renew for
      // the pose is counted.
      watch.Go();
      for (int k = i; k < i + raysInAPose; ++k) hits += limb.collider->Hit(Limb::RayNumber(k)).has_value();
      watch.Stop();
    }
    state.SetIterationTime(watch.seconds);
  }
  state.counters["hits"] = hits;
}

void EmbreeRays(benchmark::State& state) {
  Limb limb;
  const Mesh& mesh = *limb.renderer->mesh;
  RTCDevice device = rtcNewDevice(nullptr);
  RTCScene scene = rtcNewScene(device);
  // The manual's advice for a mesh that keeps its triangles and moves, and what measures fastest here.
  rtcSetSceneFlags(scene, RTC_SCENE_FLAG_DYNAMIC);
  rtcSetSceneBuildQuality(scene, RTC_BUILD_QUALITY_LOW);
  RTCGeometry geometry = rtcNewGeometry(device, RTC_GEOMETRY_TYPE_TRIANGLE);
  rtcSetGeometryBuildQuality(geometry, RTC_BUILD_QUALITY_REFIT);
  // Embree owns this memory and points stays valid while the geometry lives, so each new pose is
  // written into the same place.
  auto* points = static_cast<glm::vec3*>(rtcSetNewGeometryBuffer(geometry, RTC_BUFFER_TYPE_VERTEX, 0, RTC_FORMAT_FLOAT3,
                                                                 sizeof(glm::vec3), mesh.positions.size()));
  auto* corners = rtcSetNewGeometryBuffer(geometry, RTC_BUFFER_TYPE_INDEX, 0, RTC_FORMAT_UINT3, 3 * sizeof(uint32_t),
                                          mesh.subMeshes[0].size() / 3);
  std::copy(mesh.positions.begin(), mesh.positions.end(), points);
  std::copy(mesh.subMeshes[0].begin(), mesh.subMeshes[0].end(), static_cast<uint32_t*>(corners));
  rtcCommitGeometry(geometry);
  rtcAttachGeometry(scene, geometry);
  rtcCommitScene(scene);

  int hits = 0;
  for (auto _ : state) {
    Watch watch;
    hits = 0;
    for (int i = 0; i < rays; i += raysInAPose) {
      limb.Bend(i);
      const auto posed = limb.renderer->Bake();
      std::copy(posed->positions.begin(), posed->positions.end(), points);
      watch.Go();
      // Embree has to be told that the points changed, then the geometry is committed, and the
      // scene last. Without these steps the rays would not meet the new pose.
      rtcUpdateGeometryBuffer(geometry, RTC_BUFFER_TYPE_VERTEX, 0);
      rtcCommitGeometry(geometry);
      rtcCommitScene(scene);
      for (int k = i; k < i + raysInAPose; ++k) {
        const Ray ray = Limb::RayNumber(k);
        RTCIntersectContext context;
        rtcInitIntersectContext(&context);
        RTCRayHit query{};
        // In the order of RTCRay: origin, nearest distance, direction, time, farthest distance,
        // mask, id and flags. The mask has all bits set.
        query.ray = {ray.origin.x,
                     ray.origin.y,
                     ray.origin.z,
                     0,
                     ray.direction.x,
                     ray.direction.y,
                     ray.direction.z,
                     0,
                     anyDistance,
                     ~0u,
                     0,
                     0};
        // A miss leaves this as it is. Left at 0, it would read as a hit on geometry 0.
        query.hit.geomID = RTC_INVALID_GEOMETRY_ID;
        rtcIntersect1(scene, &context, &query);
        hits += query.hit.geomID != RTC_INVALID_GEOMETRY_ID;
      }
      watch.Stop();
    }
    state.SetIterationTime(watch.seconds);
  }
  state.counters["hits"] = hits;
  rtcReleaseGeometry(geometry);
  rtcReleaseScene(scene);
  rtcReleaseDevice(device);
}

constexpr auto title = "1,000 rays at 20,000 triangles that take a new pose before every tenth ray_";
BENCHMARK(OurRays)->Name(title + std::string("ours"))->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK(EmbreeRays)
    ->Name(title + std::string("Embree, rebuilds counted"))
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
