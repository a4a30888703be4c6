#pragma once

#include <glm/glm.hpp>

namespace Engine {
class Camera;
}

namespace Quarvel {

struct TouchUtils {
  /// The mouse or any finger is over a picture of the interface.
  static bool IsTouchingUi();
  /// The point of the world's middle plane that is under the finger.
  static glm::vec3 TouchPointToWorldPoint(const Engine::Camera& camera);
};

}  // namespace Quarvel
