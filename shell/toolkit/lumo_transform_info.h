#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

/// An object's pose, to be stored and given back later.
struct LumoTransformInfo {
  LumoTransformInfo() = default;
  explicit LumoTransformInfo(const Engine::Object& object, bool isLocal = true);
  void ApplyToTransform(Engine::Object& object) const;

  glm::vec3 Position{0};
  /// Degrees.
  glm::vec3 EulerAngles{0};
  glm::vec3 Scale{1};
  /// Seen from the parent, not from the world.
  bool IsLocal = true;

  BOOST_DESCRIBE_CLASS(LumoTransformInfo, (), (Position, EulerAngles, Scale, IsLocal), (), ())
};

}  // namespace RezeZedi
