#include "framework/views/camera_utils.h"

#include "engine/draw/screen.h"
#include "engine/world/world.h"

namespace Quarvel {

Engine::Camera& CameraUtils::CloneCamera(const Engine::Camera& camera) {
  auto& object = camera.GetWorld().Instantiate(camera.GetObject());
  object.name = camera.GetObject().name + "_clone";
  auto& clone = *object.Get<Engine::Camera>();
  clone.CopyFrom(camera);
  return clone;
}

CaptureCamera::CaptureCamera(const Engine::Camera& seen) : camera(CameraUtils::CloneCamera(seen)) {
  const glm::ivec2 size(Engine::Screen::Size());
  texture = std::make_shared<Engine::RenderTarget>(size.x, size.y);
  camera->SetEnabled(false);
  camera->target = texture;
}

CaptureCamera::~CaptureCamera() {
  if (camera && Engine::World::Exists()) camera->GetWorld().Destroy(camera->GetObject());
}

}  // namespace Quarvel
