#include "engine/paint/brush_stroke.h"

#include <algorithm>

#include "engine/paint/bezier_path.h"

namespace Engine {

namespace {

/// Pixels that the finger has to move before it counts.
constexpr float leastMove = 2;
/// What is narrower than this, in pixels, may be jumped over.
constexpr float leastGap = 3;
constexpr float smoothing = 0.3f;

}  // namespace

BrushStroke::BrushStroke(CanvasPainter& painter, const glm::vec4& colour, float width)
    : painter(painter), colour(colour), width(width) {}

bool BrushStroke::Start(const glm::vec2& screen) {
  stops = {At(screen)};
  if (!stops[0].hit) return false;
  Add(*stops[0].hit, true);
  settled = points.size();
  for (auto& canvas : painter->Canvases()) {
    lines.push_back(std::make_shared<DrawingLine>(colour, width));
    lines.back()->SetPoints(points);
    canvas->PutInItem(lines.back());
  }
  return true;
}

void BrushStroke::Move(const glm::vec2& screen) {
  if (lines.empty()) return;
  // The mesh has carried along what was painted on it.
  for (auto& stop : stops)
    if (stop.hit) stop.screen = painter->ScreenOf(*stop.hit);
  if (glm::distance(stops.back().screen, screen) < leastMove) return;
  stops.push_back(At(screen));
  if (stops.size() > 4) stops.erase(stops.begin());

  std::vector<glm::vec3> way;
  for (auto& stop : stops) way.emplace_back(stop.screen, 0);
  BezierPath path;
  path.Interpolate(way, smoothing);
  const size_t changed = settled;
  points.resize(settled);
  // The last curve but one knows now where the way went on, and is final.
  const int last = path.CurveCount() - 1;
  for (int curve = std::max(last - 1, 0); curve <= last; ++curve) {
    first = points.size();
    Stop from = stops[curve];
    const auto bends = path.Sample(curve);
    for (size_t i = 1; i < bends.size(); ++i) {
      const Stop to = i + 1 < bends.size() ? At(bends[i]) : stops[curve + 1];
      Connect(from, to);
      from = to;
    }
    if (curve < last) settled = points.size();
  }
  for (auto& line : lines) line->SetPoints(points, changed);
}

void BrushStroke::Connect(const Stop& from, const Stop& to) {
  const float way = glm::distance(from.screen, to.screen);
  const float radius = width / 2 / painter->Canvases()[0]->surface->scale;
  const float apart = from.hit && to.hit ? glm::distance(from.hit->place, to.hit->place) : 0;
  const bool isNear = from.hit && to.hit && apart <= radius / 2;
  const bool isBeside = !from.hit && !to.hit && way <= leastGap;
  if (!isNear && !isBeside && way > 1) {
    const Stop middle = At((from.screen + to.screen) / 2.0f);
    Connect(from, middle);
    Connect(middle, to);
  } else if (to.hit) {
    // From one sleeve to the other there is no line.
    Add(*to.hit, !from.hit || apart > radius * 2);
  }
}

void BrushStroke::Add(const CanvasPoint& point, bool begins) {
  // On the straight the points in between say nothing.
  if (!begins && points.size() > first && points.size() > 1 && !points.back().begins) {
    const float radius = width / 2 / point.canvas->surface->scale;
    const glm::vec3 from = points[points.size() - 2].place, way = point.place - from;
    const glm::vec3 off = points.back().place - from;
    const float length = glm::length(way);
    if (length < radius && glm::length(glm::cross(off, way)) < length * radius * 0.03f) points.pop_back();
  }
  const auto& canvases = painter->Canvases();
  const auto canvas = std::find(canvases.begin(), canvases.end(), point.canvas) - canvases.begin();
  points.push_back({{point.uv, point.place}, begins, static_cast<int>(canvas)});
}

}  // namespace Engine
