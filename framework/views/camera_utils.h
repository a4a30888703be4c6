#pragma once

#include <memory>

#include "engine/draw/camera.h"

namespace Quarvel {

struct CameraUtils {
  /// A camera of its own that sees the same, called after the first with "_clone" behind it.
  static Engine::Camera& CloneCamera(const Engine::Camera& camera);
};

/// Draws what a camera sees into a texture as large as the screen, whenever it is told to.
class CaptureCamera {
 public:
  explicit CaptureCamera(const Engine::Camera& seen);
  ~CaptureCamera();
  CaptureCamera(const CaptureCamera&) = delete;

  void Capture() { camera->Draw(); }
  const std::shared_ptr<Engine::RenderTarget>& Texture() const { return texture; }

 private:
  Ref<Engine::Camera> camera;
  std::shared_ptr<Engine::RenderTarget> texture;
};

}  // namespace Quarvel
