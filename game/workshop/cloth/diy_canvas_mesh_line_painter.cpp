#include "game/workshop/cloth/diy_canvas_mesh_line_painter.h"

#include <algorithm>
#include <cmath>
#include <utility>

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

void DIYCanvasMeshLinePainter::Begin(Engine::MeshPainter& value, const Engine::Object& table, Aim meant) {
  cloth = value;
  turntable = table;
  aim = std::move(meant);
  if (!brush)
    brush = RezeZedi::LumoLoad::Instantiate<DIYPaintUIBrush>(
        brushTemplate, RezeZedi::LumoMainController::Canvas_UI(), Engine::Keep::Local);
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
  takes = {{}};
}

void DIYCanvasMeshLinePainter::OnSceneFingerDown(const Engine::FingerEvent& finger) {
  EndLine();
  const auto start = aim(finger.position);
  if (!start) return;
  stroke.emplace(*cloth, PaintColor, lineWidth);
  if (!stroke->Start(*start)) return stroke.reset();
  strokeStart = GetWorld().clock.GameSeconds();
  breadth = 1;
  place = placeBefore = *start;
  isOnCloth = *start == finger.position;
  ftueGuide->Dispatch(FTUEGuide::Step, false);
  LumoAudio::PlaySound(GameAudioData::DIY_Paint_Brush, true);
  brush->SetColour(PaintColor);
  brush->MoveTo(place);
  strokeItem = ItemId;
  OnItemAdded.Raise(strokeItem);
}

void DIYCanvasMeshLinePainter::OnSceneDrag(const Engine::DragGesture& drag) {
  if (!stroke) return;
  if (drag.phase == Engine::GesturePhase::Ended) return EndLine();
  brush->MoveTo(drag.position);
  // From the cloth beside the finger there is no gap to where it comes in.
  isOnCloth = isOnCloth || cloth->HitMesh(drag.position);
  if (!isOnCloth) return;
  place = drag.position;
  stroke->Move(place, breadth);
}

void DIYCanvasMeshLinePainter::OnUpdate() {
  const float seconds = GetWorld().clock.Delta();
  if (!stroke || seconds <= 0) return;
  constexpr float slow = 1.25f, fast = 0.75f;
  // In screens a second.
  const float pace = glm::distance(place, std::exchange(placeBefore, place)) / cloth->eye->PixelSize().y / seconds;
  breadth = std::lerp(breadth, std::lerp(slow, fast, std::min(pace / 2, 1.0f)), std::min(seconds * 8, 1.0f));
}

void DIYCanvasMeshLinePainter::EndLine() {
  if (!stroke) return;
  LumoAudio::StopSound(GameAudioData::DIY_Paint_Brush);
  ftueGuide->Dispatch(FTUEGuide::Next, true);
  brush->End();
  auto ticks = Record(*stroke);
  const auto points = static_cast<float>(stroke->Points().size());
  const auto seconds = static_cast<float>(GetWorld().clock.GameSeconds() - strokeStart);
  const auto lines = stroke->Lines();
  stroke.reset();
  for (auto& tick : ticks) {
    tick.TargetAngle = turntable->LocalAngles().y;
    tick.Duration = seconds * static_cast<float>(tick.Points.size()) / points;
    recordPaintTick->Dispatch(tick);
  }
  auto take = takes.back();
  take.push_back(std::make_shared<Painted>(strokeItem, lines, std::move(ticks)));
  takes.push_back(std::move(take));
}

void DIYCanvasMeshLinePainter::TakeBack() {
  EndLine();
  if (!CanTakeBack()) return;
  const auto last = std::move(takes.back());
  takes.pop_back();
  // The film begins the step anew, as the cloth does.
  cloth->CleanCanvasContents();
  cleanStepRecord->Dispatch();
  for (auto& painted : takes.back()) {
    for (size_t i = 0; i < painted->lines.size(); ++i) cloth->Canvases()[i]->PutInItem(painted->lines[i]);
    for (auto& tick : painted->ticks) recordPaintTick->Dispatch(tick);
    if (last.empty()) OnItemAdded.Raise(painted->itemId);
  }
  if (!last.empty()) OnItemRemoved.Raise(last.back()->itemId);
}

void DIYCanvasMeshLinePainter::CleanLines() {
  EndLine();
  if (!takes.back().empty()) takes.emplace_back();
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
    ticks.back().Points.emplace_back(point.uv * canvasSize, point.breadth - 1);
  }
  return ticks;
}

std::vector<DrawingLine::Point> DIYCanvasMeshLinePainter::WayOf(const DIYVideoPaintTickData& tick,
                                                                const Engine::Surface& surface) {
  std::vector<DrawingLine::Point> way;
  for (auto& point : tick.Points)
    if (auto place = surface.PointAt(glm::vec2(point) / canvasSize))
      way.push_back({*place, way.empty(), tick.CanvasId, 1 + std::clamp(point.z, -0.5f, 0.5f)});
  return way;
}

}  // namespace Game::DIY
