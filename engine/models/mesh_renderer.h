#pragma once

#include <memory>

#include "engine/draw/mesh.h"
#include "engine/draw/renderer.h"

namespace Engine {

/// Shows a mesh where its object stands.
class MeshRenderer : public Renderer {
 public:
  std::shared_ptr<Mesh> mesh;

  void Collect(DrawList& list, const Camera& camera) override;
  bool HasEdges() const override { return true; }
  /// Around what it shows, in the world.
  virtual Box Bounds();

 protected:
  void AddCalls(DrawList& list, const Camera& camera, const std::shared_ptr<const Mesh>& shown, const glm::mat4& place,
                const std::vector<glm::mat4>* bones);

  BOOST_DESCRIBE_CLASS(MeshRenderer, (Renderer), (mesh), (), ())
};

}  // namespace Engine
