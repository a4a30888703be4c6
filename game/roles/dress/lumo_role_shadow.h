#pragma once

#include <optional>

#include "engine/world/object.h"

namespace RezeZedi {

/// The flat shadow on the ground below a character. It goes where its target goes.
class LumoRoleShadow : public Engine::Component {
 public:
  /// Its own parent when there is none.
  Ref<Engine::Object> FollowTarget;
  glm::vec3 FollowOffset{0};
  /// Measured from its parent, or in the world.
  bool FollowInLocalSpace = true;
  glm::vec3 ShadowAngles{90, 0, 0};
  bool ShadowAnglesInLocalSpace = true;

  /// It stays at this height, however high the target jumps.
  void EnableFollowFreezeY(float height) { frozenHeight = height; }
  void DisableFollowFreezeY() { frozenHeight.reset(); }

  const glm::vec3& ShadowSize() const { return size; }
  void SetShadowSize(const glm::vec3& value);
  /// From 0 to 1.
  float ShadowStrength() const { return strength; }
  void SetShadowStrength(float value);

  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  std::optional<float> frozenHeight = 0.01f;
  glm::vec3 size{1};
  float strength = 0.3f;

  BOOST_DESCRIBE_CLASS(LumoRoleShadow, (Engine::Component),
                       (FollowTarget, FollowOffset, FollowInLocalSpace, ShadowAngles, ShadowAnglesInLocalSpace), (),
                       (frozenHeight, size, strength))
};

}  // namespace RezeZedi
