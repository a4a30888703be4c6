/*
 * Runs the bar from half to full in one second and fades the picture over the last quarter, then
 * switches its own object off.
 */
#include "shell/scenes/transitions/game_end_loading_effect.h"

#include "engine/tween/tweens.h"
#include "shell/scenes/transitions/game_loading_bar.h"

LUMO_CLASS(GameEndLoadingEffect);

void GameEndLoadingEffect::OnStart() { bar->Show(0.5f); }

Routine GameEndLoadingEffect::TransitionOut() {
  constexpr double whole = 1, fade = 0.25;
  bar->Fill(0.5f, 1, whole);
  Tweens::Alpha(*picture, 0, fade).Delay(whole - fade);
  // 1 - 0.25 - 0.35 = 0.4: the glide ends at 0.75, just as the fade begins.
  if (logo) logo->GoToScene(whole - fade - LoadingLogo::glide);
  co_yield Engine::Seconds(whole);
  GetObject().SetActive(false);
}
