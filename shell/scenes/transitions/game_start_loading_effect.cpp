/*
 * Fills the bar quickly to 0.4, then lets it creep to 0.5, where GameEndLoadingEffect picks it up.
 */
#include "shell/scenes/transitions/game_start_loading_effect.h"

#include "engine/classes/class_info.h"
#include "shell/scenes/transitions/game_loading_bar.h"

LUMO_CLASS(GameStartLoadingEffect);

void GameStartLoadingEffect::OnStart() { StartRoutine(Play()); }

Routine GameStartLoadingEffect::Play() {
  co_yield bar->Fill(0, 0.4f, 0.4);
  bar->Fill(0.4f, 0.5f, 1);
}
