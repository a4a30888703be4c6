/*
 * Clones cameras, keeps a camera's view within the edges of a scene, and draws a view into a
 * texture. The limits come from half the view's size at the depth of each edge, and
 * FixCameraToBoundries moves the carrier by them. CaptureCamera owns a clone, which it brings up
 * to date before each drawing.
 */
#include "framework/views/camera_utils.h"

#include "engine/base/spare_time.h"
#include "engine/draw/screen.h"
#include "engine/world/world.h"

namespace Quarvel {

Engine::Camera& CameraUtils::CloneCamera(const Engine::Camera& camera) {
  // The new object lives in the same world, and whoever asked for it has to destroy it, as
  // CaptureCamera does.
  auto& object = camera.GetWorld().Instantiate(camera.GetObject());
  object.name = camera.GetObject().name + "_clone";
  auto& clone = *object.Get<Engine::Camera>();
  clone.CopyFrom(camera);
  return clone;
}

glm::vec2 CameraUtils::GetViewportCenterInWorldPoint(const Engine::Camera& camera, float z) {
  const float distance = z - camera.GetObject().Position().z;
  // Half the way from corner to corner: a view 16 wide and 9 high gives (8, 4.5).
  return (camera.ViewportToWorld({1, 1, distance}) - camera.ViewportToWorld({0, 0, distance})) * 0.5f;
}

glm::vec2 CameraUtils::GetAdjustedWorldCenterPoint(const Engine::Camera& camera, const Edges& edges,
                                                   const glm::vec2& place) {
  const auto seen = [&](const glm::vec3& edge) { return GetViewportCenterInWorldPoint(camera, edge.z); };
  // The middle must stay half a view away from each edge. With edges at 0 and 100 and a half width
  // of 8, x may go from 8 to 92.
  const glm::vec2 low(edges.left.x + seen(edges.left).x, edges.bottom.y + seen(edges.bottom).y);
  const glm::vec2 high(edges.right.x - seen(edges.right).x, edges.top.y - seen(edges.top).y);
  // The lower limit is applied last, so it wins when the two cross: edges at 0 and 10 give limits
  // of 8 and 2, and x becomes 8.
  return glm::max(glm::min(place, high), low);
}

void CameraUtils::FixCameraToBoundries(const Engine::Camera& camera, Engine::Object& carrier, const Edges& edges,
                                       bool horizontal, bool vertical) {
  const glm::vec3 place = carrier.Position();
  const glm::vec2 fixed = GetAdjustedWorldCenterPoint(camera, edges, place);
  carrier.SetPosition({horizontal ? fixed.x : place.x, vertical ? fixed.y : place.y, place.z});
}

CaptureCamera::CaptureCamera(Engine::Camera& seen) : seen(seen), camera(CameraUtils::CloneCamera(seen)) {
  // Read once, so the texture keeps this size when the screen changes later.
  const glm::ivec2 size(Engine::Screen::Size());
  texture = std::make_shared<Engine::RenderTarget>(size.x, size.y);
  camera->SetEnabled(false);
  camera->target = texture;
}

void CaptureCamera::Capture() {
  // It may have moved since.
  camera->CopyFrom(*seen);
  // Nothing in it can be left for the next frame.
  Engine::SpareTime::Begin(false);
  camera->Draw();
}

CaptureCamera::~CaptureCamera() {
  // The clone or the whole world may be gone before this, and then there is nothing to destroy.
  if (camera && Engine::World::Exists()) camera->GetWorld().Destroy(camera->GetObject());
}

}  // namespace Quarvel
