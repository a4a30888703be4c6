/*
 * Offers pictures in a shelf, makes the elements that are laid on the garment from them, and
 * reports each edit to the video record and to analytics. The derived steps choose only which
 * config the pictures come from. InitUIItems copies that config into a list of patterns, and later
 * lookups by id, for icons as for new elements, go through this copy. Collapsing bakes the
 * elements into the cloth and leaves their places behind for the search for free room.
 */
#include "game/workshop/cloth/diy_step_pattern_owner.h"

#include <algorithm>

#include "engine/base/find.h"
#include "game/analytics/game_ddna.h"
#include "game/workshop/cloth/free_place.h"
#include "game/workshop/diy_scene_manager.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepPatternOwner);
LUMO_CLASS(DIYStepPattern);
LUMO_CLASS(DIYStepSticker);

using DDNA::GameDDNAFlowStepData;
using DDNA::GameDDNAStepType;
using Video::DIYVideoTickType;

namespace {

constexpr const char* rainbowPatch = "sticker_007";

// A missing config gives an empty list, so the shelf then holds only what SourceItems returns.
std::vector<DIYPatternData> ItemsOf(const DIYPatternConfigData* config) {
  return config ? config->ItemDatas : std::vector<DIYPatternData>();
}

}  // namespace

void DIYStepPatternOwner::InitStep() {
  DIYStepElementOwner::InitStep();
  auto& list = Panel().List();
  // Listening starts before the shelf is filled, so that no button shown by the filling is missed.
  list.Shown.AddListener(this, &DIYStepPatternOwner::OnItemShown);
  Putter().OnItemManipulated.AddListener(this, &DIYStepPatternOwner::OnItemManipulated);
  InitUIItems();
}

void DIYStepPatternOwner::InitUIItems() {
  // Find returns pointers into this vector: they don't outlast the next call.
  patterns = PatternDatas();
  auto items = SourceItems();
  // A customized pattern has its picture loaded in OnItemShown instead, once its button is seen.
  for (auto& pattern : patterns) items.push_back(ShelfItem(pattern, pattern.IsCustomized ? "" : pattern.IconAssetPath));
  Panel().List().Fill(std::move(items));
}

void DIYStepPatternOwner::CleanStep() {
  Panel().List().Shown.RemoveListener(this, &DIYStepPatternOwner::OnItemShown);
  Putter().OnItemManipulated.RemoveListener(this, &DIYStepPatternOwner::OnItemManipulated);
  DIYStepElementOwner::CleanStep();
}

void DIYStepPatternOwner::CollapseCanvas() {
  // The places are read from the elements, so this comes before the putter leaves them.
  // FindFreePlace later counts them as taken.
  Remember(Cloth(), Putter().Elements());
  Cloth().CollapseCanvasTextures();
  Putter().LeaveItems();
  Video::DIYVideoPatternTickData tick;
  tick.TickType = DIYVideoTickType::Collapse;
  recordPatternTick->Dispatch(tick);
}

const DIYPatternData* DIYStepPatternOwner::Find(const std::string& itemId) const {
  return Engine::Find(patterns, itemId, &DIYPatternData::Id);
}

void DIYStepPatternOwner::OnItemShown(RezeZedi::LumoShelfButton& button) {
  const auto* pattern = Find(button.Id());
  if (!pattern || !pattern->IsCustomized) return;
  for (auto& icon : button.Icons()) icon->sprite = Owner().CustomizedControl().LoadPatternIcon(*pattern);
  auto& icon = *button.Icons()[0];
  // A pattern with a single tile keeps its whole picture, and one that couldn't be loaded has
  // nothing to cut a tile from.
  if (pattern->TileCount <= 1 || !icon.sprite) return;
  // Cloth is known by how it repeats; one tile alone may show nothing but the ends of lines.
  const glm::vec2 size = Engine::Rect::Of(icon.GetObject())->Size();
  icon.sprite = Engine::Sprite::Of(icon.sprite->At(1).texture);
  // A tile is half the shorter side: in an icon of 120 by 100 it is 50, so the picture repeats
  // twice from top to bottom.
  icon.sprite->size = glm::vec2(std::min(size.x, size.y) / 2);
  icon.kind = Engine::ImageKind::Tiled;
}

DIYStepElementOwner::NewElement DIYStepPatternOwner::CreateElement(int id, const std::string& itemId) {
  // Expects an id that is in the list, since the result is used at once.
  const auto& pattern = *Find(itemId);
  auto sprite = Owner().CustomizedControl().LoadPatternSprite(pattern);
  // Without a picture the caller gets an empty NewElement.
  if (!sprite) return {};
  return {std::make_shared<DIYCanvasMeshSpriteItem>(id, pattern, std::move(sprite), Cloth()), pattern.Scale};
}

void DIYStepPatternOwner::OnItemEdited(const DIYStepElement& element, bool removed, float seconds) {
  // Holds for what CreateElement makes here; another kind of element would throw std::bad_cast.
  const auto& sprite = dynamic_cast<const DIYCanvasMeshSpriteItem&>(element);
  Video::DIYVideoPatternTickData tick;
  tick.TickType = removed ? DIYVideoTickType::Delete : DIYVideoTickType::None;
  tick.ItemId = element.Id;
  tick.CanvasId = sprite.CanvasId();
  tick.TransformInfo = sprite.TransformInfo();
  tick.PatternId = element.ItemId;
  // The form may have been turned since the last edit, so each tick carries its angle.
  tick.TargetAngle = RotateTargetTrans().LocalAngles().y;
  tick.Duration = seconds;
  recordPatternTick->Dispatch(tick);

  // A removal goes into the video but not into analytics.
  if (removed) return;
  // The first match wins: an ordered item whose id begins with "repeat_pattern" is reported as the
  // order's, not as fabric.
  if (element.ItemId == rainbowPatch) GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Rainbow_patch_complete);
  else if (element.ItemId == "diy_pattern_0") GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Use_imported_image);
  else if (element.ItemId == OrderedSticker()) GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Skirt_ILoveDIY_select);
  else if (element.ItemId.starts_with("repeat_pattern"))
    GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Skirt_fabric_select);
}

std::string DIYStepPatternOwner::OrderedSticker() const {
  auto* order = requestData->CurrContentData();
  // There may be no order, or one without a sticker step.
  const auto* step = order ? order->GetStepData(DIYStepType::Sticker) : nullptr;
  return step ? step->ContentId : "";
}

void DIYStepPatternOwner::OnItemManipulated(const DIYStepElement& element) {
  if (element.ItemId == rainbowPatch) GameDDNAFlowStepData::LunchDDNA(GameDDNAStepType::Rainbow_patch_manipulated);
}

DIYStepPattern::DIYStepPattern()
    : DIYStepPatternOwner({.StepType = DIYStepType::Pattern,
                           .CameraPoint = CameraCutscene::CameraPoint::Pattern,
                           .TargetItemType = DIYTargetItemType::Final,
                           .StepAchievementId = "achievement_pattern"}) {}

std::vector<DIYPatternData> DIYStepPattern::PatternDatas() const {
  return ItemsOf(Owner().ConfigData().PatternConfigData());
}

DIYStepSticker::DIYStepSticker()
    : DIYStepPatternOwner({.StepType = DIYStepType::Sticker,
                           .CameraPoint = CameraCutscene::CameraPoint::Sticker,
                           .TargetItemType = DIYTargetItemType::Final}) {}

// Apart from this config, only the data given to the constructor sets this step apart from
// DIYStepPattern.
std::vector<DIYPatternData> DIYStepSticker::PatternDatas() const {
  return ItemsOf(Owner().ConfigData().StickerConfigData());
}

}  // namespace Game::DIY
