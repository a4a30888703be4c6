/*
 * Each update places the object that holds the camera back from the background along the
 * background's rotated normal, or from the world's origin along the plain normal when no
 * background is set.
 */
#include "framework/views/scene_camera.h"

#include <algorithm>

#include "engine/draw/camera.h"

namespace Quarvel {

LUMO_CLASS(SceneCamera);

void SceneCamera::OnUpdate() {
  const auto* camera = Get<Engine::Camera>();
  if (!camera) return;
  const glm::vec3 middle = background ? background->Position() : glm::vec3(0);
  const glm::vec3 away = background ? background->Rotation() * normal : normal;
  const float distance =
      0.5f * std::max(camera->Aspect(), 1.0f) * orthographicSize * std::tan(glm::radians(camera->fieldOfView));
  GetObject().SetPosition(middle - away * distance);
}

}  // namespace Quarvel
