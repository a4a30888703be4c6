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

 private:
  void SwitchItem(const std::string& id);
  void OnItemTapped(RezeZedi::LumoShelfButton& button) { SwitchItem(button.Id()); }
  void OnStrokeBegun() { UseStepItem(currItem); }
  /// An order asks for a colour, and the player has tapped it there.
  void OnContentStepClick(const Request::DIYRequestContentStepData& asked);

  /// On its own object.
  Ref<DIYCanvasMeshLinePainter> painter;
  std::string currItem;
  GridInfo usualGrid;

  Inject<Request::DIYRequestContentStepClickSignal> contentStepClick;

  BOOST_DESCRIBE_CLASS(DIYStepPaint, (DIYStepPaintOwner), (), (), (painter))
};

}  // namespace Game::DIY
