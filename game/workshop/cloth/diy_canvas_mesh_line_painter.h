#pragma once

#include <functional>
#include <optional>

#include "engine/paint/brush_stroke.h"
#include "engine/paint/mesh_painter.h"
#include "game/workshop/cloth/diy_paint_ui_brush.h"
#include "game/workshop/diy_video_record_signals.h"
#include "game/workshop/ftue_guide_signal.h"
#include "shell/gestures/lumo_touch_priority_control.h"

namespace Engine {
struct DragGesture;
struct FingerEvent;
}

namespace Game::DIY {

/// Paints the cloth where the player's finger goes.
class DIYCanvasMeshLinePainter : public Quarvel::GameView {
 public:
  glm::vec4 PaintColor{1};
  /// What the colour is called.
  std::string ItemId;

  /// Where on the cloth a finger means to paint, in pixels; none when it means something else.
  using Aim = std::function<std::optional<glm::vec2>(const glm::vec2& finger)>;

  /// From now on fingers paint. The film is told how the turntable stood.
  void Begin(Engine::MeshPainter& cloth, const Engine::Object& turntable, Aim aim);
  void End();

  /// The last stroke goes again, from the film as well, or those come back that were cleaned away.
  void TakeBack();
  bool CanTakeBack() const { return takes.size() > 1; }
  void CleanLines();
  void OnUpdate() override;

  /// A stroke of a colour begins, or is gone again.
  HandlerList<const std::string&> OnItemAdded, OnItemRemoved;

  /// A stroke as films remember it: one record for each stretch without a gap.
  static std::vector<Video::DIYVideoPaintTickData> Record(const Engine::BrushStroke& stroke);
  /// The way that such a record tells of, on the same garment.
  static std::vector<Engine::DrawingLine::Point> WayOf(const Video::DIYVideoPaintTickData& tick,
                                                       const Engine::Surface& surface);

 private:
  void OnSceneFingerDown(const Engine::FingerEvent& finger);
  void OnSceneDrag(const Engine::DragGesture& drag);
  void OnSceneFingerUp(const Engine::FingerEvent&) { EndLine(); }
  void EndLine();

  struct Painted {
    std::string itemId;
    /// One for each canvas.
    std::vector<std::shared_ptr<Engine::DrawingLine>> lines;
    std::vector<Video::DIYVideoPaintTickData> ticks;
  };

  /// A share of the canvas.
  float lineWidth = 0.036f;
  std::string brushTemplate = "diy/brush";

  Ref<Engine::MeshPainter> cloth;
  Ref<const Engine::Object> turntable;
  Aim aim;
  Ref<DIYPaintUIBrush> brush;
  std::optional<Engine::BrushStroke> stroke;
  /// The finger has reached it in this stroke.
  bool isOnCloth = false;
  double strokeStart = 0;
  /// The slower the finger, the more colour the cloth drinks.
  float breadth = 1;
  glm::vec2 place{0}, placeBefore{0};
  std::string strokeItem;
  /// The strokes that were there at first, and after each act since.
  std::vector<std::vector<std::shared_ptr<const Painted>>> takes{{}};

  Inject<RezeZedi::LumoTouchPriorityControl> touchPriorityControl;
  Inject<FTUEGuideSignal> ftueGuide;
  Inject<Video::DIYVideoRecordPaintTickSignal> recordPaintTick;
  Inject<Video::DIYVideoCleanStepRecordSignal> cleanStepRecord;

  BOOST_DESCRIBE_CLASS(DIYCanvasMeshLinePainter, (Quarvel::GameView), (), (), (lineWidth, brushTemplate))
};

}  // namespace Game::DIY
