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

  Box Bounds() override;

 protected:
  bool Meet(const Ray& ray, float length, RayHit& hit) override;

 private:
  TriangleRuns runs;

  BOOST_DESCRIBE_CLASS(MeshCollider, (Collider), (mesh), (), ())
};

}  // namespace Engine
