#pragma once

#include <optional>

#include "engine/paint/brush_stroke.h"
#include "engine/paint/mesh_painter.h"
#include "game/workshop/cloth/diy_paint_ui_brush.h"
#include "game/workshop/diy_video_record_signals.h"
#include "game/workshop/ftue_guide_signal.h"
#include "shell/gestures/lumo_touch_priority_control.h"

namespace Engine {
struct DragGesture;
}

namespace Game::DIY {

/// Paints the cloth where the player's finger goes.
class DIYCanvasMeshLinePainter : public Quarvel::GameView {
 public:
  glm::vec4 PaintColor{1};

  /// From now on fingers paint. The film is told how the turntable stood.
  void Begin(Engine::MeshPainter& cloth, const Engine::Object& turntable);
  void End();
  /// Whatever the finger does then.
  void EndLine();

  /// A stroke begins.
  HandlerList<> OnItemAdded;

  /// A stroke as films remember it: one record for each stretch without a gap.
  static std::vector<Video::DIYVideoPaintTickData> Record(const Engine::BrushStroke& stroke,
                                                          const Engine::MeshPainter& cloth);
  /// The way that such a record tells of, on the same garment.
  static std::vector<Engine::DrawingLine::Point> WayOf(const Video::DIYVideoPaintTickData& tick,
                                                       const Engine::Surface& surface);

 private:
  void OnSceneDrag(const Engine::DragGesture& drag);
  void StartLine(const glm::vec2& finger);
  /// Seen and heard on the cloth only.
  void LeadBrush(const glm::vec2& finger);
  void LiftBrush();

  /// In units of a canvas.
  float lineWidth = 5;
  std::string brushTemplate = "diy/brush";

  Ref<Engine::MeshPainter> cloth;
  Ref<const Engine::Object> turntable;
  Ref<DIYPaintUIBrush> brush;
  std::optional<Engine::BrushStroke> stroke;
  /// The brush touches the cloth.
  std::optional<double> downSince;
  /// How long it did before, in this stroke.
  double seconds = 0;

  Inject<RezeZedi::LumoTouchPriorityControl> touchPriorityControl;
  Inject<FTUEGuideSignal> ftueGuide;
  Inject<Video::DIYVideoRecordPaintTickSignal> recordPaintTick;

  BOOST_DESCRIBE_CLASS(DIYCanvasMeshLinePainter, (Quarvel::GameView), (), (), (lineWidth, brushTemplate))
};

}  // namespace Game::DIY
