/*
 * Whenever the pop-up is enabled, asks the modals canvas above it, if there is one, to show its
 * mask.
 */
#include "game/scenes/diy_popup_base.h"

#include "framework/views/modals/modals_canvas.h"

namespace Game {

LUMO_CLASS(DIYPopupBase);

void DIYPopupBase::OnEnable() {
  LumoGenericPopupBase::OnEnable();
  if (auto* canvas = GetInParents<Quarvel::ModalsCanvas>()) canvas->ShowMask();
}

}  // namespace Game
