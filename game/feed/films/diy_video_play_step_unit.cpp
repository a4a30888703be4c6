#include "game/feed/films/diy_video_play_step_unit.h"

#include <algorithm>

#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/workshop/cloth/diy_canvas_mesh_line_painter.h"
#include "game/workshop/cloth/diy_canvas_mesh_sprite_item.h"
#include "game/workshop/gems/diy_decoration_item.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoPlayStepUnit);

using Engine::MeshRenderer;
using Engine::Seconds;

bool DIYVideoPlayStepUnit::Init(std::shared_ptr<const DIYVideoContentData> value, Engine::Camera& camera) {
  content = std::move(value);
  eye = camera;
  const auto* scene = workshop->GetSceneConfigData(content->SceneType);
  const auto* item = scene ? scene->GetItemData(content->ItemId) : nullptr;
  targetGroup->UpdateDressIdByData(item);
  return item != nullptr;
}

void DIYVideoPlayStepUnit::Prepare(DIYStepType next) {
  step = next;
  const auto model = step == DIYStepType::Cut ? DIYTargetItemType::Rough : DIYTargetItemType::Final;
  garment = targetGroup->LoadTargetItemGo(model);
  targetGroup->ActivateTargetLocation(model);
  if (!garment) return;
  Turn(0);
  if (step == DIYStepType::Cut) PrepareCut();
  else PreparePaint();
  cameraControl->AlignTargetRenderers.clear();
  for (auto* renderer : garment->GetAllInChildren<MeshRenderer>()) cameraControl->AlignTargetRenderers.push_back(renderer);
  cameraControl->Align();
}

void DIYVideoPlayStepUnit::PrepareCut() {
  cutters.clear();
  const auto* item = workshop->GetSceneConfigData(content->SceneType)->GetItemData(content->ItemId);
  for (auto* renderer : garment->GetAllInChildren<MeshRenderer>()) {
    auto& part = renderer->GetObject();
    const auto* cut = item->GetCutData(part.name);
    if (!cut) continue;
    auto* cutter = part.Get<DIYMeshCutter>();
    if (!cutter) {
      cutter = &part.Add<DIYMeshCutter>();
      cutter->Init(*cut, static_cast<int>(cutters.size()), lineTemplate, *eye);
    }
    cutters.push_back(cutter);
  }
}

void DIYVideoPlayStepUnit::PreparePaint() {
  for (auto* renderer : garment->GetAllInChildren<MeshRenderer>()) {
    if (std::ranges::none_of(renderer->materials, [](auto& one) { return one && one->name == "Cloth"; })) continue;
    auto& painter = renderer->GetObject().Add<Engine::MeshPainter>();
    painter.target = renderer;
    painter.eye = eye;
    painter.textureSize = 1024;
    painter.InitCanvases();
    cloth = painter;
    return;
  }
}

void DIYVideoPlayStepUnit::Turn(float angle) { targetGroup->GetTargetItemParent()->SetLocalAngles({0, angle, 0}); }

Routine DIYVideoPlayStepUnit::Play() {
  const size_t visit = visits[step]++;
  const auto has = [visit](auto& list) { return visit < list.size(); };
  if (step == DIYStepType::Cut && has(content->CutDatas)) co_yield PlayCut(content->CutDatas[visit]);
  if (!cloth) co_return;
  if (step == DIYStepType::Paint && has(content->PaintDatas)) co_yield PlayPaint(content->PaintDatas[visit]);
  if (step == DIYStepType::Decoration && has(content->DecorationDatas))
    co_yield PlayDecorations(content->DecorationDatas[visit]);
  const auto* patterns = content->PatternsOf(step);
  if (patterns && has(*patterns)) co_yield PlayPatterns((*patterns)[visit]);
  // What was done stays on the garment.
  cloth->ApplyCanvasTextures();
  GetWorld().Destroy(*cloth);
  cloth = nullptr;
}

Routine DIYVideoPlayStepUnit::PlayCut(const DIYVideoCutData& record) {
  for (auto& tick : record.TickDatas) {
    if (tick.LineId < 0 || tick.LineId >= static_cast<int>(cutters.size())) continue;
    auto& cutter = *cutters[tick.LineId];
    float done = 0;
    const auto cutOn = [&](float length) {
      cutter.CutPartDelta(tick.PartId, length - done, tick.IsForward);
      done = length;
    };
    co_yield Tweens::Value(this, 0, tick.Length, std::min(tick.Duration, 2.0f), cutOn);
    cutter.CutEnd();
  }
  // The last piece flies off.
  co_yield Seconds(1.2);
}

Routine DIYVideoPlayStepUnit::PlayPaint(const DIYVideoPaintData& record) {
  for (auto& tick : record.TickDatas) {
    if (tick.CanvasId < 0 || tick.CanvasId >= static_cast<int>(cloth->Canvases().size())) continue;
    Turn(tick.TargetAngle);
    auto& canvas = *cloth->Canvases()[tick.CanvasId];
    const auto line = std::make_shared<Engine::DrawingLine>(tick.LineColor, tick.LineWidth / canvasSize);
    canvas.PutInItem(line);
    for (auto& point : DIYCanvasMeshLinePainter::WayOf(tick, *canvas.surface)) {
      line->AddPoint(point);
      co_yield Engine::NextFrame();
    }
  }
}

const DIYPatternData* DIYVideoPlayStepUnit::FindPattern(const std::string& id) const {
  for (auto* config : {workshop->PatternConfigData(), workshop->StickerConfigData(), workshop->PatternCustomConfigData()})
    if (const auto* pattern = config ? config->GetItemData(id) : nullptr) return pattern;
  const auto& own = customizedControl->AllCustomizedPatternDatas();
  const auto found = std::ranges::find(own, id, &DIYPatternData::Id);
  return found == own.end() ? nullptr : &*found;
}

Routine DIYVideoPlayStepUnit::PlayPatterns(const DIYVideoPatternData& record) {
  std::map<int, std::shared_ptr<DIYCanvasMeshSpriteItem>> items;
  for (auto& tick : record.TickDatas) {
    auto& item = items[tick.ItemId];
    if (tick.TickType == DIYVideoTickType::Collapse) {
      cloth->CollapseCanvasTextures();
      items.clear();
      continue;
    }
    if (tick.TickType == DIYVideoTickType::Delete) {
      if (item) item->Remove();
      items.erase(tick.ItemId);
      co_yield Seconds(_playInterval);
      continue;
    }
    const auto* pattern = item ? nullptr : FindPattern(tick.PatternId);
    auto sprite = pattern ? customizedControl->LoadPatternSprite(*pattern) : nullptr;
    if (sprite) item = std::make_shared<DIYCanvasMeshSpriteItem>(tick.ItemId, *pattern, std::move(sprite), *cloth);
    if (!item) continue;
    Turn(tick.TargetAngle);
    item->Apply(tick.CanvasId, tick.TransformInfo);
    co_yield Seconds(_playInterval);
  }
}

Routine DIYVideoPlayStepUnit::PlayDecorations(const DIYVideoDecorationData& record) {
  std::map<int, std::shared_ptr<DIYDecorationItem>> items;
  const auto* config = workshop->DecorationConfigData();
  for (auto& tick : record.TickDatas) {
    auto& item = items[tick.ItemId];
    if (tick.TickType == DIYVideoTickType::Delete) {
      if (item) item->Remove();
      items.erase(tick.ItemId);
      co_yield Seconds(_playInterval);
      continue;
    }
    const auto* data = config && !item ? config->GetItemData(tick.DecorationId) : nullptr;
    if (data) item = DIYDecorationItem::Create(tick.ItemId, *data, *cloth);
    if (!item) continue;
    Turn(tick.TargetAngle);
    item->Apply(tick.TriangeIndex, tick.TransformInfo);
    co_yield Seconds(_playInterval);
  }
}

}  // namespace Game::DIY::Video
