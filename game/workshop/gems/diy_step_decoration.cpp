#include "game/workshop/gems/diy_step_decoration.h"

#include "engine/world/world.h"
#include "game/workshop/diy_scene_manager.h"
#include "game/workshop/gems/diy_decoration_item.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepDecoration);

using Engine::GesturePhase;
using Video::DIYVideoTickType;

DIYStepDecoration::DIYStepDecoration()
    : DIYStepPaintOwner({.StepType = DIYStepType::Decoration,
                         .CameraPoint = CameraCutscene::CameraPoint::Decoration,
                         .TargetItemType = DIYTargetItemType::Final,
                         .StepAchievementId = "achievement_accessorize"}) {}

void DIYStepDecoration::InitStep() {
  DIYStepPaintOwner::InitStep();
  MakeSolid();
  auto& list = Panel().List();
  list.Pulled.AddListener(this, &DIYStepDecoration::OnItemPulled);
  putter->OnItemAdded.AddListener(this, &DIYStepDecoration::OnItemAdded);
  putter->OnItemRemoved.AddListener(this, &DIYStepDecoration::OnItemRemoved);
  putter->OnItemEdited.AddListener(this, &DIYStepDecoration::OnItemEdited);

  std::vector<RezeZedi::LumoShelfItem> items;
  if (const auto* config = Owner().ConfigData().DecorationConfigData())
    for (auto& decoration : config->ItemDatas)
      items.push_back({.id = decoration.Id, .icons = {decoration.IconAssetPath}, .itemTemplate = itemTemplate});
  list.Fill(std::move(items));
}

void DIYStepDecoration::MakeSolid() {
  // Nothing is sewn on through the form, and belts carry gems as well.
  for (auto* renderer : RotateTargetTrans().GetAllInChildren<Engine::MeshRenderer>()) {
    auto& part = renderer->GetObject();
    if (part.Get<Engine::MeshCollider>() || part.GetInParents<DIYSewnDecoration>()) continue;
    auto& solid = part.Add<Engine::MeshCollider>();
    // Over single stitches they would jump.
    for (size_t i = 0; i < renderer->materials.size(); ++i)
      if (renderer->materials[i]->name == "Thread") solid.parts &= ~(1u << i);
    solids.emplace_back(solid);
  }
}

void DIYStepDecoration::CleanStep() {
  for (auto& solid : std::exchange(solids, {}))
    if (solid) GetWorld().Destroy(*solid);
  Panel().List().Pulled.RemoveListener(this, &DIYStepDecoration::OnItemPulled);
  putter->OnItemAdded.RemoveListener(this, &DIYStepDecoration::OnItemAdded);
  putter->OnItemRemoved.RemoveListener(this, &DIYStepDecoration::OnItemRemoved);
  putter->OnItemEdited.RemoveListener(this, &DIYStepDecoration::OnItemEdited);
  DIYStepPaintOwner::CleanStep();
}

void DIYStepDecoration::PushStep() {
  DIYStepPaintOwner::PushStep();
  putter->LeaveItems();
}

void DIYStepDecoration::CleanContent() {
  putter->CleanItems();
  DIYStepPaintOwner::CleanContent();
}

void DIYStepDecoration::OnStepEntered() {
  DIYStepPaintOwner::OnStepEntered();
  putter->Begin();
}

void DIYStepDecoration::OnStepWillExit() {
  putter->End();
  DIYStepPaintOwner::OnStepWillExit();
}

void DIYStepDecoration::OnItemPulled(RezeZedi::LumoShelfButton& button, GesturePhase phase, const glm::vec2& screen) {
  if (phase == GesturePhase::Updated) return putter->OnDraggableMove(screen);
  if (phase == GesturePhase::Ended) return putter->OnDraggableEnd();
  const auto* decoration = Owner().ConfigData().DecorationConfigData()->GetItemData(button.Id());
  if (!decoration || Owner().CurrStep() != this) return;
  auto item = DIYDecorationItem::Create(putter->NextItemId(), *decoration, Cloth());
  if (!item) return;
  // On a long dress it would be lost.
  const float scale = std::max(item->StartScale(), 0.6f);
  putter->OnDraggableBegin(std::move(item), screen, scale);
}

void DIYStepDecoration::OnItemAdded(const DIYStepElement& element) {
  if (const auto* decoration = Owner().ConfigData().DecorationConfigData()->GetItemData(element.ItemId))
    UseLockItem(decoration->LockType);
  UseStepItem(element.ItemId);
}

void DIYStepDecoration::OnItemRemoved(const DIYStepElement& element) { UnUseStepItem(element.ItemId); }

void DIYStepDecoration::OnItemEdited(const DIYStepElement& element, bool removed, float seconds) {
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
