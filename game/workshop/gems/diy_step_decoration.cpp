/*
 * Lets the player pick decorations from a list and sew them onto the garment. InitStep fills the
 * list from the catalogue, CreateElement turns a picked item into a decoration on the cloth, and
 * OnItemEdited sends its state out as a tick for the film.
 */
#include "game/workshop/gems/diy_step_decoration.h"

#include "game/workshop/diy_scene_manager.h"
#include "game/workshop/gems/diy_decoration_item.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepDecoration);

using Video::DIYVideoTickType;

DIYStepDecoration::DIYStepDecoration()
    : DIYStepElementOwner({.StepType = DIYStepType::Decoration,
                           .CameraPoint = CameraCutscene::CameraPoint::Decoration,
                           .TargetItemType = DIYTargetItemType::Final,
                           .StepAchievementId = "achievement_accessorize"}) {}

void DIYStepDecoration::InitStep() {
  DIYStepElementOwner::InitStep();
  std::vector<RezeZedi::LumoShelfItem> items;
  // Without a catalogue the list is still filled, with nothing in it.
  if (const auto* config = Owner().ConfigData().DecorationConfigData())
    for (auto& decoration : config->ItemDatas) items.push_back(ShelfItem(decoration, decoration.IconAssetPath));
  Panel().List().Fill(std::move(items));
}

const DIYDecorationData* DIYStepDecoration::Find(const std::string& itemId) const {
  const auto* config = Owner().ConfigData().DecorationConfigData();
  return config ? config->GetItemData(itemId) : nullptr;
}

DIYStepElementOwner::NewElement DIYStepDecoration::CreateElement(int id, const std::string& itemId) {
  // The id must be one that Find knows, as its result is used at once.
  auto item = DIYDecorationItem::Create(id, *Find(itemId), Cloth());
  if (!item) return {};
  // Read before the move, which leaves item empty.
  const float scale = item->StartScale();
  return {std::move(item), scale};
}

void DIYStepDecoration::OnItemEdited(const DIYStepElement& element, bool removed, float seconds) {
  // The cast throws for any other kind of element; those from CreateElement are of this kind.
  const auto& sewn = dynamic_cast<const DIYDecorationItem&>(element).Sewn();
  Video::DIYVideoDecorationTickData tick;
  tick.TickType = removed ? DIYVideoTickType::Delete : DIYVideoTickType::None;
  tick.ItemId = element.Id;
  tick.TriangeIndex = sewn.AttachedTriangeIndex;
  tick.TransformInfo = RezeZedi::LumoTransformInfo(sewn.GetObject());
  tick.DecorationId = element.ItemId;
  tick.TargetAngle = RotateTargetTrans().LocalAngles().y;
  tick.Duration = seconds;
  recordDecorationTick->Dispatch(tick);
}

}  // namespace Game::DIY
