/*
 * Scales the linked character along with the button's press; a release passes even when touch is
 * off, so she returns to 1.
 */
#include "game/profile/role_select_item.h"

#include "engine/tween/tweens.h"

namespace Game {

LUMO_CLASS(RoleSelectItem);

void RoleSelectItem::OnButtonPress(bool press) {
  LumoUISelectableButton::OnButtonPress(press);
  if (!linkedRole || !pressScale || (press && !IsTouchEnabled())) return;
  auto& role = linkedRole->GetObject();
  Tweens::CancelAll(role);
  Tweens::Scale(role, press ? *pressScale : 1, 0.15).Unscaled();
}

}  // namespace Game
