/*
 * After the ordinary click, runs the listed calls in their order, if `handleEvents` is set.
 */
#include "game/scenes/game_ui_normal_button.h"

namespace Game {

LUMO_CLASS(GameUINormalButton);

void GameUINormalButton::OnClick() {
  LumoUINormalButton::OnClick();
  if (!handleEvents) return;
  for (auto& call : targetEvent) call.Run();
}

}  // namespace Game
