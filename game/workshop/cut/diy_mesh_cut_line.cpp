/*
 * Turns a finger's way on the screen into cuts on the lines of one piece. A stroke begins either
 * with PrepareCutParts, which gathers the ends near the finger, followed by DecideCutPart, which
 * picks one by where the finger goes, or with CutFromMiddle. From then on Cut carries `current`
 * along its line and over to others, and CutEnd reports the stretch and lets go. `lastTouch` links
 * these calls, as the point from which the next move is measured. Distances to the finger are
 * pixels, got through `toScreen`; lengths along a line are in the mesh's units.
 */
#include "game/workshop/cut/diy_mesh_cut_line.h"

#include <algorithm>
#include <cmath>

namespace Game::DIY {

namespace {

/// The finger's way is followed in steps so short that no bend is cut off, in pixels.
constexpr float fingerStep = 6;
/// Of the whole line.
constexpr float cutStep = 1 / 400.0f;

}  // namespace

DIYMeshCutLine::DIYMeshCutLine(const DIYMeshCutData& data, const Engine::Mesh& mesh, Projection toScreen, float reach)
    : offsetDistance(data.CutOffsetDistance), toScreen(std::move(toScreen)) {
  SetReach(reach);
  // A part's id is its index here, and DIYMeshCutter looks parts up by it. `prepared` and
  // `current` point into this vector, so it must not grow or be reordered later.
  for (auto& part : data.PartDatas) parts.emplace_back(static_cast<int>(parts.size()), part, mesh, data.CutOverRatio);
}

bool DIYMeshCutLine::IsCutOver() const {
  return std::ranges::all_of(parts, [](auto& part) { return part.IsCutOver(); });
}

void DIYMeshCutLine::CancelCut() {
  prepared.clear();
  current.reset();
}

// Tries 41 evenly spaced places on what is left. `way` counts from the front cut, not from the
// line's first point: with 0.8 left, i = 10 gives 0.2. A finished line isn't sampled, so its
// distance stays `nothingNear`.
DIYMeshCutLine::Foot DIYMeshCutLine::FootOf(const glm::vec2& touch, const DIYMeshCutPartLine& part) const {
  constexpr int places = 40;
  Foot nearest;
  for (int i = 0; i <= places && !part.IsCutOver(); ++i) {
    const float way = part.Left() * static_cast<float>(i) / places;
    const glm::vec2 place = ScreenPosition(part, true, way);
    const float distance = glm::distance(place, touch);
    if (distance < nearest.distance) nearest = {way, distance, place};
  }
  return nearest;
}

float DIYMeshCutLine::DistanceTo(const glm::vec2& touch) const {
  float nearest = nothingNear;
  for (auto& part : parts) nearest = std::min(nearest, FootOf(touch, part).distance);
  return nearest;
}

bool DIYMeshCutLine::PrepareCutParts(const glm::vec2& touch) {
  CancelCut();
  lastTouch = touch;
  float nearest = nothingNear;
  for (auto& part : parts) {
    if (part.IsCutOver()) continue;
    for (bool forward : {true, false}) {
      const float distance = glm::distance(ScreenPosition(part, forward), touch);
      // Ends that lie together are told apart by where the finger goes.
      if (distance > reach || distance > nearest + asGoodAsThere) continue;
      // With a reach of 40 pixels the tolerance is 7: ends at 20 and 15 are both kept, but one at
      // 10 after one at 20 throws the earlier out.
      if (distance < nearest - asGoodAsThere) prepared.clear();
      nearest = std::min(nearest, distance);
      prepared.emplace_back(&part, forward);
    }
  }
  return !prepared.empty();
}

float DIYMeshCutLine::DecideCutPart(const glm::vec2& touch, double now) {
  float nearest = nothingNear;
  for (auto [part, forward] : prepared) {
    const float before = WayTo(lastTouch, *part, forward), way = WayTo(touch, *part, forward);
    const glm::vec2 foot = ScreenPosition(*part, forward, way);
    const float along = glm::distance(ScreenPosition(*part, forward, before), foot);
    // It may set out askew, but not to somewhere else.
    if (way <= before || along < 0.2f * glm::distance(lastTouch, touch)) continue;
    // Of lines that begin together, the one that leads to the finger.
    const float distance = glm::distance(foot, touch);
    if (distance >= nearest) continue;
    nearest = distance;
    current = Begin(*part, forward, now);
  }
  if (!current) return nothingNear;
  prepared.clear();
  lastTouch = ScreenPosition(*current->PartLine, current->IsForward);
  return nearest;
}

bool DIYMeshCutLine::CutFromMiddle(const glm::vec2& from, const glm::vec2& touch, double now) {
  CancelCut();
  Foot nearest{.distance = reach};
  for (auto& part : parts) {
    const Foot foot = FootOf(touch, part);
    const float along = glm::distance(FootOf(from, part).place, foot.place);
    // Whoever only crosses it doesn't mean it.
    if (foot.distance >= nearest.distance || along < 0.7f * glm::distance(from, touch)) continue;
    nearest = foot;
    // With 1.0 left, a way of 0.3 cuts 0.3 from the front, and one of 0.8 cuts 0.2 from the back.
    // Begin notes the length before this jump, so CutEnd counts it in.
    current = Begin(part, foot.way < part.Left() / 2, now);
  }
  if (!current) return false;
  auto& part = *current->PartLine;
  part.Cut(current->IsForward, current->IsForward ? nearest.way : part.Left() - nearest.way);
  lastTouch = nearest.place;
  return true;
}

bool DIYMeshCutLine::Cut(const glm::vec2& touch, double now) {
  if (!current) return false;
  const glm::vec2 from = lastTouch;
  const int steps = std::max(1, static_cast<int>(glm::distance(from, touch) / fingerStep));
  for (int i = 1; i <= steps && current; ++i) {
    lastTouch = glm::mix(from, touch, static_cast<float>(i) / static_cast<float>(steps));
    auto& part = *current->PartLine;
    const float way = WayTo(lastTouch, part, current->IsForward);
    // A way of 0 means that nothing ahead is nearer than the blades, so another line is tried.
    // Either success has already replaced `current`, and this step is done.
    if (way == 0 && (RoundCorner(now) || TurnOff(now))) continue;
    part.Cut(current->IsForward, way);
    // A finger that is as good as there has cut it all.
    const glm::vec2 end = ScreenPosition(part, !current->IsForward);
    if (glm::distance(ScreenPosition(part, current->IsForward), end) < 0.35f * reach)
      part.Cut(current->IsForward, part.Length());
    if (part.IsCutOver()) SwitchNextPartLine(now);
    else if (glm::distance(ScreenPosition(part, current->IsForward), lastTouch) > reach) CutEnd(now);
  }
  // After the last line `current` is empty too, yet the finger hasn't strayed.
  return current.has_value() || IsCutOver();
}

bool DIYMeshCutLine::RoundCorner(double now) {
  auto& part = *current->PartLine;
  const bool forward = current->IsForward;
  const auto next = Next(now);
  if (!next || part.IsCutted(!forward) || glm::distance(ScreenPosition(part, !forward), lastTouch) > reach)
    return false;
  const float behind = glm::distance(ScreenPosition(part, forward), lastTouch);
  if (FootOf(lastTouch, *next->PartLine).distance > behind - 0.5f * asGoodAsThere) return false;
  part.Cut(forward, part.Length());
  SwitchNextPartLine(now);
  return true;
}

// Tries DecideCutPart from the blades' place, then puts the old cut back, because PrepareCutParts
// has cleared it: CutEnd needs it to report the stretch, and a failed try goes on with it. The end
// in use can't win, since its way to the finger is 0.
bool DIYMeshCutLine::TurnOff(double now) {
  const auto last = *current;
  const glm::vec2 touch = lastTouch, blades = ScreenPosition(*last.PartLine, last.IsForward);
  if (glm::distance(blades, touch) < asGoodAsThere) return false;
  PrepareCutParts(touch);
  lastTouch = blades;
  const bool turns = DecideCutPart(touch, now) < nothingNear;
  const auto next = std::exchange(current, last);
  lastTouch = touch;
  if (!turns) return false;
  CutEnd(now);
  current = next;
  return true;
}

// Walks ahead in steps of a 400th of the line and keeps the nearest place. The result is 0 when
// nothing ahead is nearer; it may also be more than is left, which the part's own Cut trims.
float DIYMeshCutLine::WayTo(const glm::vec2& touch, const DIYMeshCutPartLine& part, bool forward) const {
  const float step = part.Length() * cutStep;
  float nearest = glm::distance(ScreenPosition(part, forward), touch), distance = nearest, way = 0;
  // At a notch the line leads away from the finger for a moment.
  for (float ahead = step; ahead < part.Length() + step && distance < nearest + asGoodAsThere; ahead += step) {
    distance = glm::distance(ScreenPosition(part, forward, ahead), touch);
    if (distance >= nearest) continue;
    nearest = distance;
    way = ahead;
  }
  return way;
}

void DIYMeshCutLine::CutEnd(double now) {
  if (current && OnCutEnd) {
    const float length = current->PartLine->CutPoint(current->IsForward).TotalLength() - current->StartLength;
    if (length > 0) OnCutEnd(*current, length, static_cast<float>(now - current->StartTime));
  }
  CancelCut();
}

void DIYMeshCutLine::SwitchNextPartLine(double now) {
  // Next reads `current`, so it must be asked before CutEnd clears it.
  const auto next = Next(now);
  CutEnd(now);
  current = next;
}

// Lines are joined where their ends share a vertex. Of several that fit, the first in `parts` is
// taken.
std::optional<DIYMeshCutInfo> DIYMeshCutLine::Next(double now) {
  const int joint = current->PartLine->VertexIndex(!current->IsForward);
  for (auto& part : parts)
    for (bool forward : {true, false})
      if (&part != current->PartLine && !part.IsCutOver() && !part.IsCutted(forward) &&
          part.VertexIndex(forward) == joint)
        return Begin(part, forward, now);
  return std::nullopt;
}

}  // namespace Game::DIY
