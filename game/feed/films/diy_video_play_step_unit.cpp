/*
 * Replays the recorded steps of a garment on a freshly loaded model. Init must have given true
 * first, then each step takes a Prepare, which loads the model and sets up cutters or a paintable
 * cloth, and a Play, which picks the record of this visit and runs it as a coroutine. Scissors,
 * brush and hand are led along on the screen meanwhile. Records are read by reference out of the
 * shared content, which this unit holds for as long as it plays.
 */
#include "game/feed/films/diy_video_play_step_unit.h"

#include <algorithm>

#include "engine/base/find.h"
#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
#include "game/workshop/cloth/diy_canvas_mesh_line_painter.h"
#include "game/workshop/cloth/diy_canvas_mesh_sprite_item.h"
#include "game/workshop/cloth/paintable_cloth.h"
#include "game/workshop/diy_camera_control.h"
#include "game/workshop/gems/diy_decoration_item.h"
#include "shell/audio/lumo_audio.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoPlayStepUnit);

using Engine::MeshRenderer;
using Engine::Seconds;
using RezeZedi::LumoAudio;

namespace {

// What carries a thing, and where on the garment it sits.
int CarrierOf(const DIYVideoPatternTickData& tick) { return tick.CanvasId; }
// For both kinds of tick the carrier is an index, and -1 stands for none, as the Hide ticks use
// it.
int CarrierOf(const DIYVideoDecorationTickData& tick) { return tick.TriangeIndex; }
std::optional<glm::vec3> PlaceOf(const DIYVideoPatternTickData& tick, const Engine::MeshPainter& cloth) {
  if (tick.CanvasId < 0 || tick.CanvasId >= std::ssize(cloth.Canvases())) return {};
  // Recorded positions count from the middle of the canvas: 0 becomes 0.5, and half of canvasSize
  // becomes 1. The result is in the garment's own space, which ScreenOf expects.
  const glm::vec2 uv = glm::vec2(tick.TransformInfo.Position) / canvasSize + 0.5f;
  const auto point = cloth.Canvases()[tick.CanvasId]->surface->PointAt(uv, TriangleOf(tick.TransformInfo.Position));
  return point ? std::optional(point->place) : std::nullopt;
}
std::optional<glm::vec3> PlaceOf(const DIYVideoDecorationTickData& tick, const Engine::MeshPainter&) {
  return tick.TransformInfo.Position;
}

const char* SoundOf(DIYStepType step) {
  return step == DIYStepType::Pattern || step == DIYStepType::Custom ? GameAudioData::DIY_Pattern_Drag
                                                                     : GameAudioData::DIY_Decoration_Placing;
}

}  // namespace

// Later steps use the scene's config, the item and the target's parent without asking again, so
// they rely on true from here.
bool DIYVideoPlayStepUnit::Init(std::shared_ptr<const DIYVideoContentData> value, Engine::Camera& camera) {
  content = std::move(value);
  eye = camera;
  const auto* scene = workshop->GetSceneConfigData(content->SceneType);
  const auto* item = scene ? scene->GetItemData(content->ItemId) : nullptr;
  targetGroup->SetCurrSceneType(content->SceneType);
  targetGroup->UpdateDressIdByData(item);
  if (targetGroup->GetTargetItemParent()) return item != nullptr;
  Engine::Log::Error("{}->Init: scene [{}] target NOT found!", Tag(), Engine::NameOf(content->SceneType));
  return false;
}

void DIYVideoPlayStepUnit::OnDestroy() {
  // PlayPaint stops this sound at its end, which it doesn't reach when the film is left in the
  // middle of a stroke.
  LumoAudio::StopSound(GameAudioData::DIY_Paint_Brush);
  GameView::OnDestroy();
}

void DIYVideoPlayStepUnit::Prepare(DIYStepType next) {
  step = next;
  if (const auto* room = workshop->GetBackgroundData(step)) targetGroup->SwitchBackground(room->BgAssetPath);
  // Cutting works on the rough model, all other steps on the final one.
  const auto model = step == DIYStepType::Cut ? DIYTargetItemType::Rough : DIYTargetItemType::Final;
  garment = targetGroup->LoadTargetItemGo(model);
  targetGroup->ActivateTargetLocation(model);
  targetGroup->GetTargetItemParent()->SetLocalAngles({0, 0, 0});
  scissor->GetObject().SetActive(step == DIYStepType::Cut);
  if (!garment) return;
  if (step == DIYStepType::Cut) PrepareCut();
  else cloth = MakePaintable(*garment, *eye);
  const auto* dress = targetGroup->GetTargetItemDress(model);
  cameraControl->AlignTargetEdgeXRatio = dress->EdgeXRatio;
  cameraControl->AlignTargetEdgeYRatio = dress->EdgeYRatio;
  // The camera must not be aligned to renderers of the model from the step before, so the list is
  // built anew before Align.
  cameraControl->AlignTargetRenderers.clear();
  for (auto* renderer : garment->GetAllInChildren<MeshRenderer>())
    cameraControl->AlignTargetRenderers.push_back(renderer);
  cameraControl->Align();
}

void DIYVideoPlayStepUnit::PrepareCut() {
  cutters.clear();
  const auto* item = workshop->GetSceneConfigData(content->SceneType)->GetItemData(content->ItemId);
  for (auto* renderer : garment->GetAllInChildren<MeshRenderer>()) {
    auto& part = renderer->GetObject();
    const auto* cut = item->GetCutData(part.name);
    if (!cut) continue;
    auto& cutter = part.Add<DIYMeshCutter>();
    // The number is the place in cutters, and a tick's LineId picks by it. Parts without cut data
    // take none: if the first and third of three parts can be cut, they get 0 and 1.
    cutter.Init(*cut, static_cast<int>(cutters.size()), lineTemplate, *eye);
    cutters.emplace_back(cutter);
  }
}

// Goes through the garment's present turn, so call it after Turn, and only while there is a cloth.
glm::vec2 DIYVideoPlayStepUnit::ScreenOf(const glm::vec3& place) const {
  return eye->WorldToScreen(cloth->target->GetObject().ToWorld(place));
}

Routine DIYVideoPlayStepUnit::Play() {
  // Visits are counted here and not in Prepare, one count for each kind of step. In cut, paint,
  // cut the third Play finds visits at 1 for cutting and takes CutDatas[1]. The count rises even
  // if there is no record for the visit.
  const size_t visit = visits[step]++;
  const auto has = [visit](auto& list) { return visit < list.size(); };
  if (step == DIYStepType::Cut && has(content->CutDatas)) co_yield PlayCut(content->CutDatas[visit]);
  // Prepare makes no cloth for cutting or when the garment couldn't be loaded, so those steps end
  // here.
  if (!cloth) co_return;
  if (step == DIYStepType::Paint && has(content->PaintDatas)) co_yield PlayPaint(content->PaintDatas[visit]);
  if (step == DIYStepType::Decoration && has(content->DecorationDatas))
    co_yield PlayElements(content->DecorationDatas[visit], [this](const DIYVideoDecorationTickData& tick) {
      const auto* all = workshop->DecorationConfigData();
      const auto* data = all ? all->GetItemData(tick.DecorationId) : nullptr;
      return data ? DIYDecorationItem::Create(tick.ItemId, *data, *cloth) : nullptr;
    });
  // None for cutting, painting and gems, so that at most one kind of record is played in a visit.
  const auto* patterns = content->PatternsOf(step);
  if (patterns && has(*patterns))
    co_yield PlayElements((*patterns)[visit], [this](const DIYVideoPatternTickData& tick) {
      const auto* data = FindPattern(tick.PatternId);
      auto sprite = data ? customizedControl->LoadPatternSprite(*data) : nullptr;
      return sprite ? std::make_shared<DIYCanvasMeshSpriteItem>(tick.ItemId, *data, std::move(sprite), *cloth)
                    : nullptr;
    });
  // What was done stays on the garment.
  cloth->ApplyCanvasTextures();
  // Only after the textures have been applied may the painter go. The empty cloth then tells a
  // following cut step that it has nothing to paint.
  GetWorld().Destroy(*cloth);
  cloth = nullptr;
}

Routine DIYVideoPlayStepUnit::PlayCut(const DIYVideoCutData& record) {
  const auto* item = workshop->GetSceneConfigData(content->SceneType)->GetItemData(content->ItemId);
  for (auto& tick : record.TickDatas) {
    // Passes over ticks whose line has no cutter, be it that the number is out of range or the
    // cutter is gone.
    if (tick.LineId < 0 || tick.LineId >= std::ssize(cutters) || !cutters[tick.LineId]) continue;
    auto& cutter = *cutters[tick.LineId];
    // The tween gives the whole length so far, but the cutter wants what was added. With 0.2 and
    // then 0.5, done makes it cut 0.2 and then 0.3.
    const auto cutOn = [this, &cutter, &tick, done = 0.0f](float length) mutable {
      cutter.CutPartDelta(tick.PartId, length - std::exchange(done, length), tick.IsForward);
      glm::vec3 place, direction;
      if (cutter.BladesAt(tick.PartId, tick.IsForward, place, direction)) scissor->CutPoint(*eye, place, direction);
    };
    co_yield Tweens::Value(cutter, 0, tick.Length, tick.Duration / _playSpeedMultiple, cutOn);
    // A piece may need several ticks. It moves away only when all of its cutting is done.
    if (!cutter.IsCutOver()) continue;
    auto& piece = cutter.GetObject();
    LumoAudio::PlaySound(GameAudioData::DIY_Cut_MoveingOut);
    // The cut data is there, since PrepareCut gives cutters only to parts that have it.
    co_yield Tweens::MoveLocal(piece, item->GetCutData(piece.name)->MoveOutOffset, 0.3);
    GetWorld().Destroy(piece);
  }
  scissor->EndCutting();
}

Routine DIYVideoPlayStepUnit::PlayPaint(const DIYVideoPaintData& record) {
  LumoAudio::PlaySound(GameAudioData::DIY_Paint_Brush, true);
  // Several points in a frame, if need be.
  double due = 0;
  for (auto& tick : record.TickDatas) {
    if (tick.CanvasId < 0 || tick.CanvasId >= std::ssize(cloth->Canvases())) continue;
    // Turned before the points are drawn, because the brush follows their places on the screen.
    Turn(tick.TargetAngle);
    auto& canvas = *cloth->Canvases()[tick.CanvasId];
    const auto line = std::make_shared<Engine::DrawingLine>(tick.LineColor, tick.LineWidth / canvasSize);
    // The line lies on the canvas while still empty, so it can be seen to grow point by point.
    canvas.PutInItem(line);
    brush->SetColour(tick.LineColor);
    for (auto& point : DIYCanvasMeshLinePainter::WayOf(tick, *canvas.surface)) {
      line->AddPoint(point);
      brush->MoveTo(ScreenOf(point.place));
      due += paintInterval / _playSpeedMultiple;
      // What a frame took too much is kept as a negative due. At 0.02 seconds a point and 0.05 a
      // frame, the first point waits a frame and leaves -0.03; the second makes it -0.01 and
      // doesn't wait; the third makes it 0.01 and waits again.
      for (; due > 0; due -= GetWorld().clock.Delta()) co_yield Engine::NextFrame();
    }
  }
  brush->End();
  LumoAudio::StopSound(GameAudioData::DIY_Paint_Brush);
}

const DIYPatternData* DIYVideoPlayStepUnit::FindPattern(const std::string& id) const {
  auto& all = *workshop;
  // The catalogues go first, so an id found there hides a design of the player's with the same id.
  for (auto* config : {all.PatternConfigData(), all.StickerConfigData(), all.PatternCustomConfigData()})
    if (const auto* pattern = config ? config->GetItemData(id) : nullptr) return pattern;
  return Engine::Find(customizedControl->AllCustomizedPatternDatas(), id, &DIYPatternData::Id);
}

void DIYVideoPlayStepUnit::LeadHand(const std::optional<glm::vec3>& place, float seconds) {
  hand->SetActive(place.has_value());
  // Nobody waits for this move here; the caller has to wait as many seconds itself.
  if (place) Tweens::Move(*hand, Engine::Canvas::Of(*hand)->ScreenToWorld(ScreenOf(*place)), seconds);
}

template <class Tick, class Make>
Routine DIYVideoPlayStepUnit::PlayElements(const DIYVideoStepData<Tick>& record, Make make) {
  // The call to make only names the type and is never run, so an empty record does no harm.
  std::map<int, decltype(make(record.TickDatas.front()))> items;
  const float interval = _playInterval / _playSpeedMultiple;
  for (auto& tick : record.TickDatas) {
    auto& item = items[tick.ItemId];
    // Only these ticks may make a thing. Deleting one that was never there must not create it
    // first.
    const bool isThere = tick.TickType == DIYVideoTickType::None || tick.TickType == DIYVideoTickType::Hide;
    // None when it can't be had any more.
    if (!item && isThere) item = make(tick);
    float rest = interval;
    switch (tick.TickType) {
      case DIYVideoTickType::None:
        if (!item) break;
        Turn(tick.TargetAngle);
        // Half of the interval is for the hand's way and half for the rest after the thing is put
        // down: 0.2 seconds become 0.1 and 0.1. A thing that can't be had still takes the full
        // interval.
        LeadHand(PlaceOf(tick, *cloth), rest = interval / 2);
        co_yield Seconds(rest);
        item->Apply(CarrierOf(tick), tick.TransformInfo);
        LumoAudio::PlaySound(SoundOf(step));
        break;
      case DIYVideoTickType::Hide:
        // It stays in items, so that a later tick can put the same thing back.
        if (item) item->Apply(-1, tick.TransformInfo);
        break;
      case DIYVideoTickType::Delete:
        // The slot is emptied as well, so a later tick with this id makes a new thing.
        if (item) std::exchange(item, nullptr)->Remove();
        break;
      case DIYVideoTickType::Collapse:
        cloth->CollapseCanvasTextures();
        // Forgotten without Remove: from here on the same ids mean new things.
        items.clear();
        break;
    }
    co_yield Seconds(rest);
  }
  hand->SetActive(false);
}

}  // namespace Game::DIY::Video
