#pragma once

#include "engine/draw/box.h"
#include "engine/rays/collider.h"

namespace Engine {

/// A box that stands as its object stands.
class BoxCollider : public Collider {
 public:
  glm::vec3 centre{0}, size{1};

  Box Bounds() override;

 protected:
  bool Meet(const Ray& ray, float length, RayHit& hit) override;

  BOOST_DESCRIBE_CLASS(BoxCollider, (Collider), (centre, size), (), ())
};

}  // namespace Engine
