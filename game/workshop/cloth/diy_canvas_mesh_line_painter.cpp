/*
 * Turns drags into strokes on the cloth and, when a stroke ends, into records for the film. A drag
 * opens the stroke, moves it and leads a visible brush along; EndLine closes it, shares out the
 * time the brush spent on the cloth and sends the records. Record and WayOf are counterparts: one
 * writes a stroke down in canvas units, the other finds its points on a surface again.
 */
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
  // The brush is made once and kept for later rounds.
  if (!brush)
    brush = RezeZedi::LumoLoad::Instantiate<DIYPaintUIBrush>(brushTemplate, RezeZedi::LumoMainController::Canvas_UI(),
                                                             Engine::Keep::Local);
  brush->End();
  touchPriorityControl->EnableGesture(LumoGestureType::Drag, this, &DIYCanvasMeshLinePainter::OnSceneDrag);
}

void DIYCanvasMeshLinePainter::End() {
  touchPriorityControl->DisableGesture(LumoGestureType::Drag, this, &DIYCanvasMeshLinePainter::OnSceneDrag);
  // A stroke still open is finished and recorded, not lost.
  EndLine();
}

void DIYCanvasMeshLinePainter::OnSceneDrag(const Engine::DragGesture& drag) {
  if (drag.phase == Engine::GesturePhase::Started) StartLine(drag.startPosition);
  // If the stroke could not start, the rest of this drag paints nothing.
  if (!stroke) return;
  if (drag.phase == Engine::GesturePhase::Ended) return EndLine();
  stroke->Move(drag.position);
  LeadBrush(drag.position);
}

void DIYCanvasMeshLinePainter::StartLine(const glm::vec2& finger) {
  EndLine();
  // The stroke takes its width as a share of the canvas; Record multiplies it back.
  stroke.emplace(*cloth, PaintColor, lineWidth / canvasSize);
  if (!stroke->Start(finger)) return stroke.reset();
  ftueGuide->Dispatch(FTUEGuide::Step, false);
  brush->SetColour(PaintColor);
  OnItemAdded.Raise();
}

void DIYCanvasMeshLinePainter::LeadBrush(const glm::vec2& finger) {
  if (!cloth->HitMesh(finger)) return LiftBrush();
  brush->MoveTo(finger);
  // Sound and clock start once for each contact, not with each move.
  if (downSince) return;
  downSince = GetWorld().clock.GameSeconds();
  LumoAudio::PlaySound(GameAudioData::DIY_Paint_Brush, true);
}

void DIYCanvasMeshLinePainter::LiftBrush() {
  if (!downSince) return;
  // Adds up the contacts of a stroke; emptying `downSince` makes a second call harmless.
  seconds += GetWorld().clock.GameSeconds() - *std::exchange(downSince, std::nullopt);
  LumoAudio::StopSound(GameAudioData::DIY_Paint_Brush);
  brush->End();
}

void DIYCanvasMeshLinePainter::EndLine() {
  if (!stroke) return;
  // The last contact must be counted before the time is shared out below.
  LiftBrush();
  ftueGuide->Dispatch(FTUEGuide::Next, true);
  auto ticks = Record(*stroke, *cloth);
  // Two seconds over 40 points give 0.05 each, so a stretch of 30 points lasts 1.5 seconds.
  const auto each = static_cast<float>(std::exchange(seconds, 0) / static_cast<double>(stroke->Points().size()));
  // Closed before the records go out, so that a listener calling EndLine finds nothing left to
  // end.
  stroke.reset();
  for (auto& tick : ticks) {
    // All stretches get the angle at which the turntable stands at the end of the stroke.
    tick.TargetAngle = turntable->LocalAngles().y;
    tick.Duration = each * static_cast<float>(tick.Points.size());
    recordPaintTick->Dispatch(tick);
  }
}

std::vector<DIYVideoPaintTickData> DIYCanvasMeshLinePainter::Record(const BrushStroke& stroke,
                                                                    const Engine::MeshPainter& cloth) {
  std::vector<DIYVideoPaintTickData> ticks;
  for (auto& point : stroke.Points()) {
    // A line that crosses to another canvas needs a new record, since a record names one canvas.
    // The first point must be marked as beginning, as there is no record to compare with yet.
    if (point.begins || point.canvas != ticks.back().CanvasId) {
      auto& tick = ticks.emplace_back();
      tick.CanvasId = point.canvas;
      tick.LineColor = stroke.Colour();
      tick.LineWidth = stroke.Width() * canvasSize;
    }
    const auto& surface = *cloth.Canvases()[point.canvas]->surface;
    ticks.back().Points.emplace_back(point.uv * canvasSize, surface.TriangleAt(point));
  }
  return ticks;
}

std::vector<DrawingLine::Point> DIYCanvasMeshLinePainter::WayOf(const DIYVideoPaintTickData& tick,
                                                                const Engine::Surface& surface) {
  std::vector<DrawingLine::Point> way;
  // Points that the surface no longer has are left out; the first one found begins the line.
  for (auto& point : tick.Points)
    if (auto place = surface.PointAt(glm::vec2(point) / canvasSize, Video::TriangleOf(point)))
      way.push_back({*place, way.empty(), tick.CanvasId});
  return way;
}

}  // namespace Game::DIY
