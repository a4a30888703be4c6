#include "game/workshop/diy_camera_control.h"

#include <algorithm>
#include <cmath>

namespace Game::DIY {

LUMO_CLASS(DIYCameraControl);

Engine::Object& DIYCameraControl::CameraTargetTrans() const {
  auto* parent = Camera->GetObject().Parent();
  return parent ? *parent : Camera->GetObject();
}

void DIYCameraControl::Align() {
  std::optional<Engine::Box> found;
  for (auto& renderer : AlignTargetRenderers)
    if (renderer) found = found ? found->With(renderer->Bounds()) : renderer->Bounds();
  if (!Camera || !found) return;
  const Engine::Box box = *found;

  // Of the whole view, what is left for the garment itself, and the middle of that.
  const auto share = [](const glm::vec2& edges, const glm::vec2& own) {
    return (1 - edges.x - edges.y) * (1 - own.x - own.y);
  };
  const float up = std::tan(glm::radians(Camera->fieldOfView / 2)) * Camera->Heightening(),
              side = up * Camera->Aspect();
  const glm::vec3 size = box.Size();
  const float away = std::max(size.y / 2 / share(EdgeYRatio, AlignTargetEdgeYRatio) / up,
                              size.x / 2 / share(EdgeXRatio, AlignTargetEdgeXRatio) / side);
  const float right = (EdgeXRatio.x - EdgeXRatio.y) * side * away;
  const float above = (EdgeYRatio.x - EdgeYRatio.y +
                       (1 - EdgeYRatio.x - EdgeYRatio.y) * (AlignTargetEdgeYRatio.x - AlignTargetEdgeYRatio.y)) *
                      up * away;

  // It looks back along z, so that its right is the world's left.
  auto& eye = CameraTargetTrans();
  eye.SetPosition(box.Middle() + glm::vec3(right, above, away + size.z / 2));
  eye.SetAngles({0, 180, 0});
}

}  // namespace Game::DIY
