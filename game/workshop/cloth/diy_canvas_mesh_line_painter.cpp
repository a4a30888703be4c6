#include "game/workshop/cloth/diy_canvas_mesh_line_painter.h"

#include "engine/touch/gesture.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/load/lumo_load.h"

namespace Game::DIY {

LUMO_CLASS(DIYCanvasMeshLinePainter);

using Engine::BrushStroke;
using Engine::DrawingLine;
using RezeZedi::LumoAudio;
using RezeZedi::LumoGestureType;
using Video::canvasSize;
using Video::DIYVideoPaintTickData;

void DIYCanvasMeshLinePainter::Begin(Engine::MeshPainter& value, const Engine::Object& table) {
  cloth = value;
  turntable = table;
  if (!brush)
    brush = RezeZedi::LumoLoad::Instantiate<DIYPaintUIBrush>(brushTemplate, RezeZedi::LumoMainController::Canvas_UI(),
                                                             Engine::Keep::Local);
  brush->End();
  touchPriorityControl->EnableGesture(LumoGestureType::FingerDown, this, &DIYCanvasMeshLinePainter::OnSceneFingerDown);
  touchPriorityControl->EnableGesture(LumoGestureType::Drag, this, &DIYCanvasMeshLinePainter::OnSceneDrag);
  touchPriorityControl->EnableGesture(LumoGestureType::FingerUp, this, &DIYCanvasMeshLinePainter::OnSceneFingerUp);
}

void DIYCanvasMeshLinePainter::End() {
  touchPriorityControl->DisableGesture(LumoGestureType::FingerDown, this, &DIYCanvasMeshLinePainter::OnSceneFingerDown);
  touchPriorityControl->DisableGesture(LumoGestureType::Drag, this, &DIYCanvasMeshLinePainter::OnSceneDrag);
  touchPriorityControl->DisableGesture(LumoGestureType::FingerUp, this, &DIYCanvasMeshLinePainter::OnSceneFingerUp);
  EndLine();
}

void DIYCanvasMeshLinePainter::OnSceneFingerDown(const Engine::FingerEvent& finger) {
  EndLine();
  stroke.emplace(*cloth, PaintColor, lineWidth / canvasSize);
  if (!stroke->Start(finger.position)) return stroke.reset();
  strokeStart = GetWorld().clock.GameSeconds();
  ftueGuide->Dispatch(FTUEGuide::Step, false);
  LumoAudio::PlaySound(GameAudioData::DIY_Paint_Brush, true);
  brush->SetColour(PaintColor);
  brush->MoveTo(finger.position);
  OnItemAdded.Raise();
}

void DIYCanvasMeshLinePainter::OnSceneDrag(const Engine::DragGesture& drag) {
  if (!stroke) return;
  if (drag.phase == Engine::GesturePhase::Ended) return EndLine();
  stroke->Move(drag.position);
  brush->MoveTo(drag.position);
}

void DIYCanvasMeshLinePainter::EndLine() {
  if (!stroke) return;
  LumoAudio::StopSound(GameAudioData::DIY_Paint_Brush);
  ftueGuide->Dispatch(FTUEGuide::Next, true);
  brush->End();
  auto ticks = Record(*stroke);
  const auto points = static_cast<float>(stroke->Points().size());
  const auto seconds = static_cast<float>(GetWorld().clock.GameSeconds() - strokeStart);
  stroke.reset();
  for (auto& tick : ticks) {
    tick.TargetAngle = turntable->LocalAngles().y;
    tick.Duration = seconds * static_cast<float>(tick.Points.size()) / points;
    recordPaintTick->Dispatch(tick);
  }
}

std::vector<DIYVideoPaintTickData> DIYCanvasMeshLinePainter::Record(const BrushStroke& stroke) {
  std::vector<DIYVideoPaintTickData> ticks;
  for (auto& point : stroke.Points()) {
    if (point.begins || point.canvas != ticks.back().CanvasId) {
      auto& tick = ticks.emplace_back();
      tick.CanvasId = point.canvas;
      tick.LineColor = stroke.Colour();
      tick.LineWidth = stroke.Width() * canvasSize;
    }
    ticks.back().Points.emplace_back(point.uv * canvasSize, 0);
  }
  return ticks;
}

std::vector<DrawingLine::Point> DIYCanvasMeshLinePainter::WayOf(const DIYVideoPaintTickData& tick,
                                                                const Engine::Surface& surface) {
  std::vector<DrawingLine::Point> way;
  for (auto& point : tick.Points)
    if (auto place = surface.PointAt(glm::vec2(point) / canvasSize))
      way.push_back({*place, way.empty(), tick.CanvasId});
  return way;
}

}  // namespace Game::DIY
