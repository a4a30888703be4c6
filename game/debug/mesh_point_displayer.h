#pragma once

#include <optional>
#include <set>

#include "engine/draw/camera.h"
#include "engine/models/mesh_renderer.h"
#include "game/roles/catalogue/diy_config_data.h"

namespace Game::DIY::Preprocess {

/// Shows the vertices of a piece of cloth that can be seen from the front. Those that are picked, in their order, make up
/// the lines along which the piece is cut off; each line goes from one key point to the next.
class MeshPointDisplayer : public Engine::Component {
 public:
  /// Shows the lines that are there already.
  void Init(std::shared_ptr<const Engine::Mesh> mesh, DIYMeshCutData& cutData, Engine::Camera& camera);

  /// The point nearest to a place on the screen, in pixels; none when all are too far away.
  std::optional<int> FindPoint(const glm::vec2& touch) const;
  /// Picks a point, or lets go of it. While key points are set, only those that are picked answer.
  bool TouchPoint(int id);
  void ResetPoints();
  /// The old lines stay until there is a new one with its ends.
  void UpdateCutData() const;

  void OnOverlay(Engine::Overlay& overlay) override;

  bool isKeyPointMode = false;

 private:
  glm::vec2 OnScreen(int id) const;

  std::shared_ptr<const Engine::Mesh> _targetMesh;
  DIYMeshCutData* CutData = nullptr;
  Ref<Engine::Camera> camera;
  std::set<int> points, _keyPoints;
  std::vector<int> _selectedPoints;

  BOOST_DESCRIBE_CLASS(MeshPointDisplayer, (Engine::Component), (), (), ())
};

}  // namespace Game::DIY::Preprocess
