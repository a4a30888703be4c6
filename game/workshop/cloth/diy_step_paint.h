#pragma once

#include "game/workshop/cloth/diy_canvas_mesh_line_painter.h"
#include "game/workshop/cloth/diy_step_paint_owner.h"
#include "shell/lists/lumo_shelf_button.h"
#include "shell/toolkit/grid_info.h"

namespace Game::DIY {

/// The player paints the cloth with her finger, in colours from the list.
class DIYStepPaint : public DIYStepPaintOwner {
 public:
  DIYStepPaint();

  void InitStep() override;
  void CleanStep() override;
  void CleanContent() override;

 protected:
  void AddListeners() override;
  void OnStepEntered() override;
  void OnStepWillExit() override;
  bool IsBeside(const glm::vec2& finger) const override { return !ClothAt(finger); }

 private:
  /// The cloth below a finger, or within its tip; none well away from it.
  std::optional<glm::vec2> ClothAt(const glm::vec2& finger) const;
  void SwitchItem(const std::string& id);
  void OnItemTapped(RezeZedi::LumoShelfButton& button) { SwitchItem(button.Id()); }
  void OnStrokeBegun(const std::string& paint) { UseStepItem(paint); }
  void OnStrokeGone(const std::string& paint) { UnUseStepItem(paint); }
  /// An order asks for a colour, and the player has tapped it there.
  void OnContentStepClick(const Request::DIYRequestContentStepData& asked);

  /// On its own object.
  Ref<DIYCanvasMeshLinePainter> painter;
  GridInfo usualGrid;

  Inject<Request::DIYRequestContentStepClickSignal> contentStepClick;

  BOOST_DESCRIBE_CLASS(DIYStepPaint, (DIYStepPaintOwner), (), (), (painter))
};

}  // namespace Game::DIY
