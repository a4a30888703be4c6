/*
 * Fills the shelf with the configured colours and keeps the painter's colour in step with the
 * chosen one. A tap on the shelf and an order's request both end in SwitchItem, which sets the
 * current id, the brush and the shelf's mark together. The base's InitStep makes the cloth that is
 * handed to the painter on entering, so InitStep has to run before OnStepEntered.
 */
#include "game/workshop/cloth/diy_step_paint.h"

#include "game/workshop/diy_scene_manager.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepPaint);

namespace {
/// Colours need less room than things: all of them are in sight.
constexpr GridInfo colours{{14, 16, 14, 16}, {104, 104}, {6, 6}};
}  // namespace

DIYStepPaint::DIYStepPaint()
    : DIYStepPaintOwner({.StepType = DIYStepType::Paint,
                         .CameraPoint = CameraCutscene::CameraPoint::Paint,
                         .TargetItemType = DIYTargetItemType::Final}) {}

void DIYStepPaint::AddListeners() {
  DIYStepPaintOwner::AddListeners();
  contentStepClick->AddListener(this, &DIYStepPaint::OnContentStepClick);
}

void DIYStepPaint::InitStep() {
  DIYStepPaintOwner::InitStep();
  auto& list = Panel().List();
  // Taken before the early return below, so that CleanStep has a grid to put back even when there
  // are no colours.
  usualGrid = std::exchange(list.grid, colours);
  const auto* config = Owner().ConfigData().PaintConfigData();
  if (!config || config->ItemDatas.empty()) return;
  std::vector<RezeZedi::LumoShelfItem> items;
  for (auto& paint : config->ItemDatas) items.push_back({.id = paint.Id, .icons = {paint.IconAssetPath}});
  list.Fill(std::move(items));
  list.Tapped.AddListener(this, &DIYStepPaint::OnItemTapped);
  // A colour counts as used when a stroke begins with it, not when it is chosen.
  painter->OnItemAdded.AddListener(this, &DIYStepPaint::OnStrokeBegun);
  SwitchItem(config->ItemDatas.front().Id);
}

void DIYStepPaint::CleanStep() {
  auto& list = Panel().List();
  list.grid = usualGrid;
  list.Tapped.RemoveListener(this, &DIYStepPaint::OnItemTapped);
  painter->OnItemAdded.RemoveListener(this, &DIYStepPaint::OnStrokeBegun);
  DIYStepPaintOwner::CleanStep();
}

void DIYStepPaint::CleanContent() {
  // Another finger may be painting: the film would go on with a stroke that isn't there.
  painter->EndLine();
  DIYStepPaintOwner::CleanContent();
}

void DIYStepPaint::OnStepEntered() {
  DIYStepPaintOwner::OnStepEntered();
  painter->Begin(Cloth(), RotateTargetTrans());
}

void DIYStepPaint::OnStepWillExit() {
  // The painter stops before the base step is left, the reverse of entering.
  painter->End();
  DIYStepPaintOwner::OnStepWillExit();
}

void DIYStepPaint::OnContentStepClick(const Request::DIYRequestContentStepData& asked) {
  if (IsOpen()) SwitchItem(asked.ContentId);
}

void DIYStepPaint::SwitchItem(const std::string& id) {
  const auto* paint = Owner().ConfigData().PaintConfigData()->GetItemData(id);
  // An unknown id leaves colour, brush and shelf as they were.
  if (!paint) return;
  currItem = id;
  painter->PaintColor = paint->BrushColor;
  Panel().List().Choose({id});
}

}  // namespace Game::DIY
