/*
 * Draws one value as fill, percentage and moving picture; Fill does no more than call Show with
 * each value of a tween.
 */
#include "shell/scenes/transitions/game_loading_bar.h"

#include "shell/localization/lumo_localization.h"

LUMO_CLASS(GameLoadingBar);

void GameLoadingBar::Show(float value) {
  // At 0 the words stand at (48 - 500) / 2 = -226, not at the very edge, -250.
  constexpr float length = 500, height = 6, room = 48;
  m_FillImage->fill = value;
  m_LoadingText->words = RezeZedi::Localization::LumoLocalization::Format("txt_percent", static_cast<int>(value * 100));
  // The words keep to the middle of what is filled, and inside the bar.
  m_LoadingText->GetObject().SetLocalPosition({(std::max(value * length, room) - length) / 2, height, 0});
  m_SkierImage->GetObject().SetLocalPosition({(value - 0.5f) * length, height, 0});
}

Engine::TweenHandle GameLoadingBar::Fill(float from, float to, double seconds) {
  // Shows the start at once, without waiting for the tween's first step.
  Show(from);
  return Tweens::Value(this, from, to, seconds, [this](float value) { Show(value); });
}
