/*
 * Lets the player choose the garment to work on. InitStep lists the garments of the current scene
 * and marks the one already hanging, and OnItemTapped swaps it for another. The cutters belong to
 * the garment, so they are cleaned before it is unloaded and set up again once the new one has
 * been pulled in.
 */
#include "game/workshop/steps/diy_step_style.h"

#include "game/workshop/diy_scene_manager.h"
#include "shell/lists/lumo_shelf_button.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepStyle);

using RezeZedi::LumoShelfItem;

DIYStepStyle::DIYStepStyle()
    : DIYStepCutterOwner({.StepType = DIYStepType::Style,
                          .CameraPoint = CameraCutscene::CameraPoint::Style,
                          .TargetItemType = DIYTargetItemType::Rough}) {}

void DIYStepStyle::PullStep() {
  // All that was done to it is undone, and a film begins anew.
  Owner().UnloadTargetItemGo(DIYTargetItemType::Rough);
  Owner().UnloadTargetItemGo(DIYTargetItemType::Final);
  // Fetched first, because the next line clears it; the same garment is then set anew.
  const auto* garment = Owner().DressItemData();
  Owner().SetDressItemData(nullptr);
  Owner().SetDressItemData(garment);
  DIYStepCutterOwner::PullStep();
}

void DIYStepStyle::InitStep() {
  InitCutters();
  auto& list = Panel().List();
  list.locks = dressStateModel.Share();
  std::vector<LumoShelfItem> items;
  // A dress is free: it takes the longest.
  const bool isFree = Owner().ConfigData().CurrSceneType == DIYSceneType::Dress;
  for (auto& [id, garment] : Owner().ConfigData().CurrSceneConfigData()->ItemDatas) {
    const auto* dress = garment.GetDressData(DIYTargetItemType::Rough);
    const auto* known = dress ? assetControl->ConfigHolder()->GetItemHolder(dress->DressId) : nullptr;
    // A garment without a rough dress, or whose dress the catalogue doesn't know, is left out of
    // the list.
    if (!known) continue;
    LumoShelfItem item{.id = id, .icons = {known->IconPath()}, .itemTemplate = "diy/garment"};
    if (!isFree) item.lock.lockType = garment.LockType;
    items.push_back(std::move(item));
  }
  list.Fill(std::move(items));
  list.Tapped.AddListener(this, &DIYStepStyle::OnItemTapped);
  const auto* garment = Owner().DressItemData();
  if (!garment) return;
  list.Choose({garment->Id});
  // It hangs there without a tap, and is what she will sew.
  UseStepItem(garment->Id);
}

void DIYStepStyle::CleanStep() { Panel().List().Tapped.RemoveListener(this, &DIYStepStyle::OnItemTapped); }

void DIYStepStyle::OnItemTapped(RezeZedi::LumoShelfButton& button) {
  const auto* garment = Owner().ConfigData().CurrSceneConfigData()->GetItemData(button.Id());
  const auto* last = Owner().DressItemData();
  // A tap on the garment that already hangs there changes nothing, so the work on it isn't thrown
  // away.
  if (!garment || garment == last || !IsOpen()) return;
  if (last) UnUseStepItem(last->Id);
  CleanCutters();
  Owner().UnloadTargetItemGo(DIYTargetItemType::Rough);
  Owner().SetDressItemData(garment);
  UseLockItem(garment->LockType);
  UseStepItem(garment->Id);
  // The base version on purpose: the one of this class would unload the garment and set it once
  // more.
  DIYStepCutterOwner::PullStep();
  InitCutters();
  Owner().ResetCameraPosition();
  Panel().List().Choose({garment->Id});
}

}  // namespace Game::DIY
