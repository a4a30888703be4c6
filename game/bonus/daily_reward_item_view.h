#pragma once

#include <functional>

#include "engine/animate/clip_player.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/views/game_view.h"
#include "game/bonus/daily_bonus_data.h"

/// One gift box: opens, and lets its prize rise out of it.
class DailyRewardItemView : public Quarvel::GameView, public Engine::PressHandler, public Engine::ClickHandler {
 public:
  /// The player taps it.
  std::function<void()> OnButtonClick;
  /// Off: it steps back and can't be tapped.
  void SetButtonEnable(bool enable);
  bool IsClosed() const { return !isOpen; }

  // Both end when the prize is out.
  Routine OpenGift(int coins);
  /// What it would have held, for who has picked another one.
  Routine ShowGift(Game::DailyRewardItemData reward);
  Engine::Object& Prize() const { return awardItemIcon->GetObject(); }

  /// Hops a little; gives the seconds until the next box may.
  double ShowGiftAnim();

  void OnPointerDown(Engine::PointerEvent& event) override;
  void OnPointerUp(Engine::PointerEvent& event) override;
  void OnPointerClick(Engine::PointerEvent& event) override;

 private:
  bool CanBeTapped() const { return isEnabled && !isOpen; }
  void Fill(const Game::DailyRewardItemData& reward);
  Routine OpenLid();
  Routine LetOut();

  Ref<Engine::ClipPlayer> giftBoxPanel;
  /// What shines behind a prize that was won.
  Ref<Engine::Object> awardEffect;
  Ref<Engine::Image> awardItemIcon;
  Ref<Engine::Text> coinNumText;

  bool isEnabled = false, isOpen = false;

  BOOST_DESCRIBE_CLASS(DailyRewardItemView, (Quarvel::GameView, Engine::PressHandler, Engine::ClickHandler), (), (),
                       (giftBoxPanel, awardEffect, awardItemIcon, coinNumText))
};
