#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/flat/line_renderer.h"
#include "engine/models/mesh_renderer.h"
#include "framework/views/game_view.h"
#include "game/workshop/cut/diy_mesh_cut_line.h"
#include "game/workshop/diy_video_record_signals.h"

namespace Game::DIY {

/// Lets a piece of cloth be cut off along its dashed lines. It sits beside the piece's renderer and cuts a mesh of its
/// own, so that nobody else's garment gets the cut too.
class DIYMeshCutter : public Quarvel::GameView {
 public:
  void Init(const DIYMeshCutData& data, int lineId, const std::string& lineTemplate, Engine::Camera& camera);

  // Points of the screen, in pixels.
  /// To what is still to be cut.
  float DistanceTo(const glm::vec2& touch) const { return line->DistanceTo(touch); }
  bool PrepareCut(const glm::vec2& touch);
  /// How far the chosen end is; the nearest of all cutters is the one that is meant.
  float DecideCut(const glm::vec2& touch);
  /// False unless the finger goes along the line.
  bool CutFromMiddle(const glm::vec2& from, const glm::vec2& touch);
  /// False when the finger has left the line.
  bool Cut(const glm::vec2& touch);
  /// A piece that is all cut flies away.
  void CutEnd();
  void CancelCut() { line->CancelCut(); }
  bool IsCutOver() const { return isOver; }

  /// The way along the next dashes, round all corners, on the screen.
  std::vector<glm::vec2> Dashes();
  /// Where the blades are and which way they go, in the world; false while nothing is being cut.
  bool Blades(glm::vec3& place, glm::vec3& direction);
  // Cuts without a finger, as a film does, and where the blades are then.
  void CutPartDelta(int partId, float delta, bool forward);
  bool BladesAt(int partId, bool forward, glm::vec3& place, glm::vec3& direction);

  /// The whole cloth again.
  void ResumeTarget();
  void OnDestroy() override;

  /// It has flown out of the picture.
  HandlerList<DIYMeshCutter&> OnMoveOut;

 private:
  Engine::MeshRenderer& Renderer() const { return *Get<Engine::MeshRenderer>(); }
  double Now() const;
  void ShowCut();
  void ShowLine(const DIYMeshCutPartLine& part, Engine::LineRenderer& dashes) const;
  Routine MoveOut();

  std::optional<DIYMeshCutLine> line;
  std::vector<Ref<Engine::LineRenderer>> dashedLines;
  std::shared_ptr<Engine::Mesh> original, cut;
  Ref<Engine::Camera> camera;
  glm::vec3 moveOutOffset{0};
  /// Of the finger, as a share of the screen's height.
  float reach = 0;
  int lineId = 0;
  bool isOver = false, isOut = false;

  Inject<Video::DIYVideoRecordCutTickSignal> RecordCutTickSignal;

  BOOST_DESCRIBE_CLASS(DIYMeshCutter, (Quarvel::GameView), (), (), ())
};

}  // namespace Game::DIY
