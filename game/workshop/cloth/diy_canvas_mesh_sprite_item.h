#pragma once

#include "engine/paint/drawing_picture.h"
#include "engine/paint/mesh_painter.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/workshop/cloth/diy_step_element.h"
#include "shell/toolkit/lumo_transform_info.h"

namespace Game::DIY {

/// A sticker that lies in the cloth, or the cloth's own print.
class DIYCanvasMeshSpriteItem : public DIYStepElement {
 public:
  DIYCanvasMeshSpriteItem(int id, const DIYPatternData& data, std::shared_ptr<Engine::Sprite> sprite,
                          Engine::MeshPainter& cloth);

  bool MoveTo(const DIYElementPose& pose) override;
  void ScaleAndRotate(const DIYElementPose& pose) override;
  DIYElementPose Look() override;
  bool IsAt(const glm::vec2& screen) const override;
  Engine::Ray Outwards() override;
  glm::vec2 Size() const override;
  void Remove() override;

  /// Which canvas of the cloth it lies in; -1 beside it.
  int CanvasId() const;
  // How films remember where it lies.
  RezeZedi::LumoTransformInfo TransformInfo() const;
  void Apply(int canvasId, const RezeZedi::LumoTransformInfo& info);

 private:
  /// The place under its middle or, when there is no cloth or hardly any to be seen, the nearest one that it covers.
  /// None when nothing of it would be seen. `isLaid`: only where it lies already.
  std::optional<Engine::CanvasPoint> FindAnchor(const DIYElementPose& pose, bool isLaid);
  /// Cloth that faces the eye; the cosine of how far it turns away is at least that.
  std::optional<Engine::CanvasPoint> FaceAt(const glm::vec2& screen, float least) const;
  /// Where a finger can hold it.
  std::optional<Engine::CanvasPoint> FaceInHand(const glm::vec2& screen) const;
  bool IsBare(const glm::vec2& screen) const;
  /// More of it than a thread, now that it lies there.
  bool IsSeen(const DIYElementPose& pose) const;
  Engine::MeshPainter::Fit FitAtAnchor() const;
  /// How it is seen, told from there.
  DIYElementPose PoseAtAnchor();
  bool IsCloth() const { return print->tiles > 1; }
  /// Cloth that was put down is only shifted: it keeps its size, and its prints meet where they did.
  bool IsPrinted() const { return IsCloth() && isPlaced; }
  void PutInto(Engine::DrawingCanvas* canvas);

  Ref<Engine::MeshPainter> cloth;
  /// Where its picture shows anything; found out when it is first moved.
  std::vector<glm::vec2> seen;
  std::shared_ptr<Engine::DrawingPicture> print = std::make_shared<Engine::DrawingPicture>();
  Ref<Engine::DrawingCanvas> inCanvas;
  std::optional<Engine::CanvasPoint> anchor;
  /// How the cloth was seen there.
  Engine::MeshPainter::Fit fit;
  /// When its middle was out of sight as it was taken up: from there to where it was seen. There it is held.
  std::optional<glm::vec2> grip;
  /// The place of its middle in the canvas then.
  glm::vec2 home{0};
};

}  // namespace Game::DIY
