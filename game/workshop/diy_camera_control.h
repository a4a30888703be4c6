#pragma once

#include "engine/draw/camera.h"
#include "engine/models/mesh_renderer.h"

namespace Game::DIY {

/// Moves a camera so that a garment fills what is free of the screen. Edges are shares of the view: left and right, or
/// top and bottom.
class DIYCameraControl : public Engine::Component {
 public:
  Ref<Engine::Camera> Camera;
  glm::vec2 EdgeXRatio{0.05f, 0.2f}, EdgeYRatio{0.05f};

  std::vector<Ref<Engine::MeshRenderer>> AlignTargetRenderers;
  /// Room that the garment wants around itself.
  glm::vec2 AlignTargetEdgeXRatio{0}, AlignTargetEdgeYRatio{0};

  /// What moves: the camera's parent, so that the camera itself may be anywhere below it.
  Engine::Object& CameraTargetTrans() const;
  void Align();

  BOOST_DESCRIBE_CLASS(DIYCameraControl, (Engine::Component), (Camera, EdgeXRatio, EdgeYRatio), (), ())
};

}  // namespace Game::DIY
