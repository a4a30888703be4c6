#include "game/workshop/cloth/diy_step_paint.h"

#include <glm/gtc/constants.hpp>

#include <algorithm>
#include <cmath>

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
  usualGrid = std::exchange(list.grid, colours);
  const auto* config = Owner().ConfigData().PaintConfigData();
  if (!config || config->ItemDatas.empty()) return;
  std::vector<RezeZedi::LumoShelfItem> items;
  for (auto& paint : config->ItemDatas) items.push_back({.id = paint.Id, .icons = {paint.IconAssetPath}});
  list.Fill(std::move(items));
  list.Tapped.AddListener(this, &DIYStepPaint::OnItemTapped);
  painter->OnItemAdded.AddListener(this, &DIYStepPaint::OnStrokeBegun);
  painter->OnItemRemoved.AddListener(this, &DIYStepPaint::OnStrokeGone);
  // On cloth of its own colour a stroke would leave no trace.
  const auto shows = [cloth = glm::vec3(Cloth().Canvases()[0]->colour)](const DIYPaintData& paint) {
    return glm::distance(glm::vec3(paint.BrushColor), cloth) > 0.3f;
  };
  const auto first = std::ranges::find_if(config->ItemDatas, shows);
  SwitchItem(first == config->ItemDatas.end() ? config->ItemDatas.front().Id : first->Id);
}

void DIYStepPaint::CleanStep() {
  auto& list = Panel().List();
  list.grid = usualGrid;
  list.Tapped.RemoveListener(this, &DIYStepPaint::OnItemTapped);
  painter->OnItemAdded.RemoveListener(this, &DIYStepPaint::OnStrokeBegun);
  painter->OnItemRemoved.RemoveListener(this, &DIYStepPaint::OnStrokeGone);
  DIYStepPaintOwner::CleanStep();
}

void DIYStepPaint::OnStepEntered() {
  DIYStepPaintOwner::OnStepEntered();
  painter->Begin(Cloth(), RotateTargetTrans(), [this](const glm::vec2& finger) { return ClothAt(finger); });
}

void DIYStepPaint::OnStepWillExit() {
  painter->End();
  DIYStepPaintOwner::OnStepWillExit();
}

std::optional<glm::vec2> DIYStepPaint::ClothAt(const glm::vec2& finger) const {
  if (Cloth().HitMesh(finger)) return finger;
  // A share of the screen's height.
  constexpr float fingertip = 0.045f;
  constexpr int rings = 6, directions = 16;
  for (int ring = 1; ring <= rings; ++ring)
    for (int i = 0; i < directions; ++i) {
      const float angle = glm::two_pi<float>() * i / directions;
      const float way = fingertip * Owner().MainCamera().PixelSize().y * ring / rings;
      const glm::vec2 place = finger + way * glm::vec2(std::cos(angle), std::sin(angle));
      if (Cloth().HitMesh(place)) return place;
    }
  return std::nullopt;
}

void DIYStepPaint::CleanContent() {
  painter->CleanLines();
  DIYStepPaintOwner::CleanContent();
}

void DIYStepPaint::OnContentStepClick(const Request::DIYRequestContentStepData& asked) {
  if (IsOpen()) SwitchItem(asked.ContentId);
}

void DIYStepPaint::SwitchItem(const std::string& id) {
  const auto* paint = Owner().ConfigData().PaintConfigData()->GetItemData(id);
  if (!paint) return;
  painter->ItemId = id;
  painter->PaintColor = paint->BrushColor;
  Panel().List().Choose({id});
}

}  // namespace Game::DIY
