#pragma once

#include <memory>

#include "engine/draw/camera.h"
#include "engine/draw/render_target.h"
#include "engine/draw/texture.h"

namespace Quarvel {

/// How far a scene reaches. Each edge is a point, as each may lie at a depth of its own: x counts for left and right,
/// y for top and bottom, z says how deep it lies.
struct Edges {
  glm::vec3 left{0}, right{0}, top{0}, bottom{0};

  BOOST_DESCRIBE_CLASS(Edges, (), (left, right, top, bottom), (), ())
};

struct CameraUtils {
  /// A camera of its own that sees the same, called after the first with "_clone" behind it.
  static Engine::Camera& CloneCamera(const Engine::Camera& camera);

  /// From the middle to the upper right corner of what it sees at that depth of the world.
  static glm::vec2 GetViewportCenterInWorldPoint(const Engine::Camera& camera, float z);
  /// The nearest place to one where the camera sees nothing beyond the edges. A scene smaller than its view lies at the
  /// left and at the bottom.
  static glm::vec2 GetAdjustedWorldCenterPoint(const Engine::Camera& camera, const Edges& edges,
                                               const glm::vec2& place);
  /// Moves the camera, or what carries it, there.
  static void FixCameraToBoundries(const Engine::Camera& camera, Engine::Object& carrier, const Edges& edges,
                                   bool horizontal = true, bool vertical = true);
};

/// Draws what a camera sees into a texture as large as the screen, whenever it is told to.
class CaptureCamera {
 public:
  explicit CaptureCamera(Engine::Camera& seen);
  ~CaptureCamera();
  CaptureCamera(const CaptureCamera&) = delete;

  void Capture();
  const std::shared_ptr<Engine::RenderTarget>& Texture() const { return texture; }

 private:
  /// The second one draws what the first one sees.
  Ref<Engine::Camera> seen, camera;
  std::shared_ptr<Engine::RenderTarget> texture;
};

}  // namespace Quarvel
