/*
 * Joins the lines of a piece to what is seen of it: a mesh copy that is bent as the cut goes on,
 * and dashes for what is left. Init must come first, since the cutting calls use `line` without
 * asking whether it is there. A finger goes through PrepareCut and DecideCut, or CutFromMiddle, to
 * Cut; a film uses CutPartDelta. Both ways end in ShowCut, which redraws and refreshes `isOver`,
 * and CutEnd sends a finished piece away.
 */
#include "game/workshop/cut/diy_mesh_cutter.h"

#include <ranges>

#include "engine/draw/material.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"

namespace Game::DIY {

LUMO_CLASS(DIYMeshCutter);

using Engine::LineRenderer;

namespace {
/// Of one dash and its gap, in the model's units.
constexpr float dashLength = 0.025f;
}  // namespace

void DIYMeshCutter::Init(const DIYMeshCutData& data, int id, const std::string& lineTemplate, Engine::Camera& eye) {
  lineId = id;
  camera = &eye;
  moveOutOffset = data.MoveOutOffset;
  original = Renderer().mesh;
  cut = original->Copy();
  Renderer().mesh = cut;

  auto toScreen = [this](const glm::vec3& place) {
    return glm::vec2(camera->WorldToScreen(GetObject().ToWorld(place)));
  };
  reach = data.MatchExtend;
  // `reach` is a share of the height: 0.05 on a screen of 800 pixels gives 40. The lines read
  // their points from the copy while it is still uncut.
  line.emplace(data, *cut, toScreen, reach * eye.PixelSize().y);
  line->OnCutEnd = [this](const DIYMeshCutInfo& info, float length, float seconds) {
    Video::DIYVideoCutTickData tick;
    tick.Duration = seconds;
    tick.LineId = lineId;
    tick.PartId = info.PartLine->Id();
    tick.IsForward = info.IsForward;
    tick.Length = length;
    RecordCutTickSignal->Dispatch(tick);
  };
  for (auto& part : line->PartLines()) {
    auto* dashes = RezeZedi::LumoLoad::Instantiate<LineRenderer>(lineTemplate, &GetObject());
    // An empty entry is kept as well, so that dashes and part lines share their indexes, which
    // ShowCut relies on.
    dashedLines.push_back(dashes);
    if (!dashes) continue;
    dashes->GetObject().SetLayerOfAll(GetObject().layer);
    if (auto picture = dashes->OwnMaterial().MainTexture()) picture->repeats = true;
    ShowLine(part, *dashes);
  }
}

double DIYMeshCutter::Now() const { return GetWorld().clock.GameSeconds(); }

bool DIYMeshCutter::PrepareCut(const glm::vec2& touch) {
  if (isOver) return false;
  // The window may have grown.
  line->SetReach(reach * camera->PixelSize().y);
  return line->PrepareCutParts(touch);
}

float DIYMeshCutter::DecideCut(const glm::vec2& touch) { return line->DecideCutPart(touch, Now()); }

// Nothing is redrawn here; DIYStepCut goes on to Cut at once, and that shows the jump.
bool DIYMeshCutter::CutFromMiddle(const glm::vec2& from, const glm::vec2& touch) {
  return line->CutFromMiddle(from, touch, Now());
}

bool DIYMeshCutter::Cut(const glm::vec2& touch) {
  if (isOver || !line->CurrCutInfo()) return false;
  const bool follows = line->Cut(touch, Now());
  ShowCut();
  return follows;
}

void DIYMeshCutter::ShowCut() {
  for (size_t i = 0; i < dashedLines.size(); ++i) {
    auto& part = line->PartLines()[i];
    part.UpdateVertexOffsets(*cut, line->CutOffsetDistance());
    if (dashedLines[i]) ShowLine(part, *dashedLines[i]);
  }
  cut->RecomputeNormals();
  cut->Changed();
  isOver = line->IsCutOver();
}

void DIYMeshCutter::ShowLine(const DIYMeshCutPartLine& part, LineRenderer& dashes) const {
  dashes.points = part.GetDrawingPoints();
  // The dashes stay where they are while the line grows shorter.
  auto& look = dashes.OwnMaterial();
  // After 0.06 of cutting the offset is 0.4 of a dash, and 0.5 still left makes 20 dashes.
  look.textureOffset.x = glm::fract(part.CutPoint(true).TotalLength() / dashLength);
  look.textureScale.x = part.Left() / dashLength;
}

void DIYMeshCutter::CutEnd() {
  line->CutEnd(Now());
  // `isOut` lets the flight begin only once, however often this is called.
  if (isOver && !std::exchange(isOut, true)) StartRoutine(MoveOut());
}

Routine DIYMeshCutter::MoveOut() {
  co_yield Engine::Seconds(0.5);
  RezeZedi::LumoAudio::PlaySound(GameAudioData::DIY_Cut_MoveingOut);
  co_yield Tweens::MoveLocal(GetObject(), moveOutOffset, 1).Ease(Ease::InCubic);
  // DIYStepCut destroys this object in answer, so nothing of it may be used after this.
  OnMoveOut.Raise(*this);
}

std::vector<glm::vec2> DIYMeshCutter::Dashes() {
  std::vector<glm::vec2> way;
  const DIYMeshCutPartLine* last = nullptr;
  // Of lines that are joined, the last one leads to the one before it.
  for (auto& part : line->PartLines() | std::views::reverse) {
    if (part.IsCutOver()) continue;
    // A line from vertex 7 to 9 may be followed by one from 9 to 4; a gap ends the way.
    if (last && last->VertexIndex(false) != part.VertexIndex(true)) break;
    for (auto& place : part.GetDrawingPoints()) way.emplace_back(camera->WorldToScreen(GetObject().ToWorld(place)));
    last = &part;
  }
  return way;
}

bool DIYMeshCutter::Blades(glm::vec3& place, glm::vec3& direction) {
  const auto* info = line->CurrCutInfo();
  return info && BladesAt(info->PartLine->Id(), info->IsForward, place, direction);
}

bool DIYMeshCutter::BladesAt(int partId, bool forward, glm::vec3& place, glm::vec3& direction) {
  if (partId < 0 || partId >= static_cast<int>(line->PartLines().size())) return false;
  const auto& part = line->PartLines()[partId];
  place = GetObject().ToWorld(part.Position(forward));
  direction = GetObject().Rotation() * part.Direction(forward);
  return true;
}

// Goes past `current`, so no tick is recorded, and a finished piece stays until CutEnd is called.
// `partId` is the index in PartLines; one out of range does nothing.
void DIYMeshCutter::CutPartDelta(int partId, float delta, bool forward) {
  if (partId < 0 || partId >= static_cast<int>(line->PartLines().size())) return;
  line->PartLines()[partId].Cut(forward, delta);
  ShowCut();
}

// Clearing `original` makes a second call, such as the one from OnDestroy, do nothing.
void DIYMeshCutter::ResumeTarget() {
  if (original && !GetObject().IsGone()) Renderer().mesh = original;
  original = nullptr;
}

void DIYMeshCutter::OnDestroy() {
  ResumeTarget();
  for (auto& dashes : dashedLines)
    if (dashes) GetWorld().Destroy(dashes->GetObject());
  GameView::OnDestroy();
}

}  // namespace Game::DIY
