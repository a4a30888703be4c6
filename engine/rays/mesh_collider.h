#pragma once

#include <memory>

#include "engine/draw/mesh.h"
#include "engine/rays/collider.h"
#include "engine/rays/triangle_runs.h"

namespace Engine {

/// Rays meet the front of a mesh. Without one of its own it is what the renderer on the same object shows, bones and
/// blend shapes included.
class MeshCollider : public Collider {
 public:
  std::shared_ptr<Mesh> mesh;
  /// Bits of the parts that rays meet; they pass the others.
  unsigned parts = ~0u;

  Box Bounds() override;
  /// Where a place that was hit is now, however the mesh has moved since.
  glm::vec3 PlaceOf(int triangle, const glm::vec2& shares);

 protected:
  bool Meet(const Ray& ray, float length, RayHit& hit) override;

 private:
  struct Shown {
    std::shared_ptr<const Mesh> mesh;
    /// From the mesh to the world, one for each bone; empty when it is rigid.
    std::span<const glm::mat4> pose;
  };
  Shown Now();

  TriangleRuns runs;

  BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (mesh, parts), (), ())
};

}  // namespace Engine
