#pragma once

#include <glm/glm.hpp>

#include <limits>
#include <optional>
#include <vector>

#include "engine/draw/box.h"
#include "engine/draw/camera.h"
#include "engine/world/object.h"

namespace Engine {

class Collider;

/// Where a ray meets something.
struct RayHit {
  Collider* collider = nullptr;
  Object* object = nullptr;
  glm::vec3 point{0}, normal{0};
  float distance = 0;
  /// Counted through all sub-meshes; -1 when it is no mesh.
  int triangle = -1;
  /// How much of its second and third corner the place has.
  glm::vec2 shares{0};
  glm::vec2 uv{0}, uv2{0};
};

inline constexpr float anyDistance = std::numeric_limits<float>::infinity();

/// Something that rays can meet, at its present pose.
class Collider : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  /// The nearest place where the ray enters it.
  std::optional<RayHit> Hit(const Ray& ray, float length = anyDistance);
  /// Around it, in the world.
  virtual Box Bounds() = 0;

  static const std::vector<Collider*>& Live();

 protected:
  /// Fills what it knows of the hit; the ray's direction is one unit long.
  virtual bool Meet(const Ray& ray, float length, RayHit& hit) = 0;

  BOOST_DESCRIBE_CLASS(Collider, (Component), (), (), ())
};

}  // namespace Engine
