#include "game/workshop/cloth/diy_step_pattern_owner.h"

#include <algorithm>

#include "engine/content/resources.h"
#include "game/analytics/game_ddna.h"
#include "game/town/game_audio_data.h"
#include "game/workshop/diy_scene_manager.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepPatternOwner);
LUMO_CLASS(DIYStepPattern);
LUMO_CLASS(DIYStepSticker);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using Engine::GesturePhase;
using Video::DIYVideoTickType;

namespace {

constexpr const char* rainbowPatch = "sticker_007";

std::vector<DIYPatternData> ItemsOf(const DIYPatternConfigData* config) {
  return config ? config->ItemDatas : std::vector<DIYPatternData>();
}

}  // namespace

void DIYStepPatternOwner::InitStep() {
  DIYStepPaintOwner::InitStep();
  auto& list = Panel().List();
  list.locks = dressStateModel.Share();
  list.Shown.AddListener(this, &DIYStepPatternOwner::OnItemShown);
  putter->OnItemAdded.AddListener(this, &DIYStepPatternOwner::OnItemAdded);
  putter->OnItemRemoved.AddListener(this, &DIYStepPatternOwner::OnItemRemoved);
  putter->OnItemEdited.AddListener(this, &DIYStepPatternOwner::OnItemEdited);
  putter->OnItemManipulated.AddListener(this, &DIYStepPatternOwner::OnItemManipulated);
  InitUIItems();
}

void DIYStepPatternOwner::InitUIItems() {
  patterns = PatternDatas();
  // A dress is free: it takes the longest.
  const bool isFree = Owner().ConfigData().CurrSceneType == DIYSceneType::Dress;
  std::vector<RezeZedi::LumoShelfItem> items;
  for (auto& pattern : patterns) {
    RezeZedi::LumoShelfItem item{.id = pattern.Id, .icons = {pattern.IconAssetPath}, .itemTemplate = itemTemplate};
    if (!isFree) item.lock.lockType = pattern.LockType;
    items.push_back(std::move(item));
  }
  Panel().List().Fill(std::move(items));
}

void DIYStepPatternOwner::CleanStep() {
  Panel().List().Shown.RemoveListener(this, &DIYStepPatternOwner::OnItemShown);
  putter->OnItemAdded.RemoveListener(this, &DIYStepPatternOwner::OnItemAdded);
  putter->OnItemRemoved.RemoveListener(this, &DIYStepPatternOwner::OnItemRemoved);
  putter->OnItemEdited.RemoveListener(this, &DIYStepPatternOwner::OnItemEdited);
  putter->OnItemManipulated.RemoveListener(this, &DIYStepPatternOwner::OnItemManipulated);
  DIYStepPaintOwner::CleanStep();
}

void DIYStepPatternOwner::PushStep() {
  DIYStepPaintOwner::PushStep();
  putter->LeaveItems();
}

void DIYStepPatternOwner::CleanContent() {
  putter->CleanItems();
  DIYStepPaintOwner::CleanContent();
}

void DIYStepPatternOwner::CollapseCanvas() {
  Cloth().CollapseCanvasTextures();
  putter->LeaveItems();
  Video::DIYVideoPatternTickData tick;
  tick.TickType = DIYVideoTickType::Collapse;
  recordPatternTick->Dispatch(tick);
}

void DIYStepPatternOwner::OnStepEntered() {
  DIYStepPaintOwner::OnStepEntered();
  putter->Begin();
  Panel().List().Pulled.AddListener(this, &DIYStepPatternOwner::OnItemPulled);
}

void DIYStepPatternOwner::OnStepWillExit() {
  Panel().List().Pulled.RemoveListener(this, &DIYStepPatternOwner::OnItemPulled);
  putter->End();
  DIYStepPaintOwner::OnStepWillExit();
}

const DIYPatternData* DIYStepPatternOwner::Find(const std::string& id) const {
  const auto found = std::ranges::find(patterns, id, &DIYPatternData::Id);
  return found == patterns.end() ? nullptr : &*found;
}

std::shared_ptr<Engine::Sprite> DIYStepPatternOwner::LoadPatternSprite(const DIYPatternData& pattern) const {
  return Engine::Resources::Load<Engine::Sprite>(pattern.SpriteAssetPath);
}

void DIYStepPatternOwner::OnItemShown(RezeZedi::LumoShelfButton& button) {
  const auto* pattern = Find(button.Id());
  if (!pattern || !pattern->IsCustomized) return;
  for (auto& icon : button.Icons()) icon->sprite = LoadPatternSprite(*pattern);
}

void DIYStepPatternOwner::OnItemPulled(RezeZedi::LumoShelfButton& button, GesturePhase phase, const glm::vec2& screen) {
  if (phase == GesturePhase::Updated) return putter->OnDraggableMove(screen);
  if (phase == GesturePhase::Ended) return putter->OnDraggableEnd();
  const auto* pattern = Find(button.Id());
  auto sprite = pattern ? LoadPatternSprite(*pattern) : nullptr;
  if (!sprite) return;
  auto element = std::make_shared<DIYCanvasMeshSpriteItem>(putter->NextItemId(), *pattern, std::move(sprite), Cloth());
  putter->OnDraggableBegin(std::move(element), screen, pattern->Scale);
}

void DIYStepPatternOwner::OnItemAdded(const DIYStepElement& element) {
  const auto* pattern = Find(element.ItemId);
  if (pattern) UseLockItem(pattern->LockType);
  UseStepItem(element.ItemId, pattern ? pattern->FuzzyId : "");
}

void DIYStepPatternOwner::OnItemRemoved(const DIYStepElement& element) {
  const auto* pattern = Find(element.ItemId);
  UnUseStepItem(element.ItemId, pattern ? pattern->FuzzyId : "");
}

void DIYStepPatternOwner::OnItemEdited(const DIYStepElement& element, bool removed, float seconds) {
  const auto& sprite = dynamic_cast<const DIYCanvasMeshSpriteItem&>(element);
  Video::DIYVideoPatternTickData tick;
  tick.TickType = removed ? DIYVideoTickType::Delete : DIYVideoTickType::None;
  tick.ItemId = element.Id;
  tick.CanvasId = sprite.CanvasId();
  tick.TransformInfo = sprite.TransformInfo();
  tick.PatternId = element.ItemId;
  tick.TargetAngle = RotateTargetTrans().LocalAngles().y;
  tick.Duration = seconds;
  recordPatternTick->Dispatch(tick);

  if (removed) return;
  if (element.ItemId == rainbowPatch) GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Rainbow_patch_complete);
  else if (element.ItemId == "diy_pattern_0") GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Use_imported_image);
  else if (element.ItemId.starts_with("repeat_pattern")) GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Skirt_fabric_select);
}

void DIYStepPatternOwner::OnItemManipulated(const DIYStepElement& element) {
  if (element.ItemId == rainbowPatch) GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Rainbow_patch_manipulated);
}

DIYStepPattern::DIYStepPattern()
    : DIYStepPatternOwner({.StepType = DIYStepType::Pattern,
                           .CameraPoint = CameraCutscene::CameraPoint::Pattern,
                           .TargetItemType = DIYTargetItemType::Final,
                           .StepAchievementId = "achievement_pattern"}) {}

std::vector<DIYPatternData> DIYStepPattern::PatternDatas() const { return ItemsOf(Owner().ConfigData().PatternConfigData()); }

DIYStepSticker::DIYStepSticker()
    : DIYStepPatternOwner({.StepType = DIYStepType::Sticker,
                           .CameraPoint = CameraCutscene::CameraPoint::Sticker,
                           .TargetItemType = DIYTargetItemType::Final}) {}

std::vector<DIYPatternData> DIYStepSticker::PatternDatas() const { return ItemsOf(Owner().ConfigData().StickerConfigData()); }

}  // namespace Game::DIY
