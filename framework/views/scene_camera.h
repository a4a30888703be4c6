#pragma once

#include "engine/world/object.h"

namespace Quarvel {

/// Keeps its camera in front of a background, as far away as the background's size asks for.
class SceneCamera : public Engine::Component {
 public:
  void OnUpdate() override;

  /// None is the middle of the world.
  Ref<Engine::Object> background;
  /// The background's height in units.
  float orthographicSize = 0;
  /// Where the background looks, in its own space.
  glm::vec3 normal{0, 0, 1};

  BOOST_DESCRIBE_CLASS(SceneCamera, (Engine::Component), (background, orthographicSize, normal), (), ())
};

}  // namespace Quarvel
