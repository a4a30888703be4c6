#pragma once

#include "engine/draw/box.h"
#include "engine/rays/collider.h"

namespace Engine {

/// An upright rod with round ends, as tall as `height` over all.
class CapsuleCollider : public Collider {
 public:
  glm::vec3 centre{0};
  float radius = 0.5f, height = 2;

  Box Bounds() override;

 protected:
  bool Meet(const Ray& ray, float length, RayHit& hit) override;

  BOOST_DESCRIBE_CLASS(CapsuleCollider, (Collider), (centre, radius, height), (), ())
};

}  // namespace Engine
