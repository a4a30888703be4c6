#include "game/workshop/diy_step_ui_control.h"

#include "engine/ui/canvas.h"
#include "engine/ui/rect.h"
#include "shell/lists/lumo_shelf_list.h"

namespace Game::DIY {

LUMO_CLASS(DIYStepUIControl);

RezeZedi::LumoShelfList& DIYStepUIControl::List() const { return *list; }

Routine DIYStepUIControl::Show() {
  showOrHide->Show();
  co_yield Engine::Until([this] { return showOrHide->IsShowed(); });
}

Routine DIYStepUIControl::Hide() {
  showOrHide->Hide();
  co_yield Engine::Until([this] { return showOrHide->IsHided(); });
}

bool DIYStepUIControl::IsShowed() const { return showOrHide->IsShowed(); }

float DIYStepUIControl::ShareOfScreen() const {
  auto* canvas = Engine::Canvas::Of(*sheet);
  if (!canvas) return 0;
  // Nobody may have looked at it yet.
  canvas->Update();
  // It is as far from the screen's edge as the garment should be from it.
  constexpr float edge = 40;
  return (sheet->Get<Engine::Rect>()->Width() + edge) / canvas->Get<Engine::Rect>()->Width();
}

}  // namespace Game::DIY
