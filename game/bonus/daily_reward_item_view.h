#pragma once

#include <functional>

#include "engine/animate/clip_player.h"
#include "engine/touch/pointer_event.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "framework/views/game_view.h"
#include "game/bonus/daily_bonus_data.h"
#include "game/bonus/daily_bonus_signals.h"

/// One gift box: opens under the finger and lets coins out, or shows afterwards what it would have held.
class DailyRewardItemView : public Quarvel::GameView, public Engine::PressHandler, public Engine::ClickHandler {
 public:
  /// Run once, when the player opens it.
  std::function<void()> OnButtonClick;
  bool ButtonEnable = false;

  /// With the day's gift in it.
  void OpenGift();
  /// For who picked another one.
  void ShowGift();
  bool IsClosed() const { return !HaveOpenGift && !AutoOpenOnFinish; }

  /// Hops a little; gives the seconds until the next box may.
  double ShowGiftAnim();

  void OnPointerDown(Engine::PointerEvent& event) override;
  void OnPointerUp(Engine::PointerEvent& event) override;
  void OnPointerClick(Engine::PointerEvent& event) override;

 protected:
  void OnRegister() override;
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  bool CanBeTapped() const { return ButtonEnable && IsClosed(); }
  void UpdateAllImageColor(bool light);
  void SetSize(float share);
  Routine Hop();
  Routine PlayOpening();
  Routine PlayReveal();
  void ShowReward(const Game::DailyRewardItemData& reward);

  Ref<Engine::ClipPlayer> giftBoxPanel;
  Ref<Engine::Object> awardEffect;
  Ref<Engine::Image> awardItemIcon;
  Ref<Engine::Text> coinNumText;
  /// Of boxes that can't be opened.
  glm::vec4 restColour{0.5f, 0.5f, 0.5f, 1};

  bool HaveOpenGift = false, AutoOpenOnFinish = false;
  glm::vec3 DefaultSacle{1};

  Inject<Game::DailyBonusData> data;
  Inject<Game::ControlRewardItem> mControlRewardItem;
  Inject<Game::GenerCoinGroundSignal> generCoinGroundSignal;

  BOOST_DESCRIBE_CLASS(DailyRewardItemView, (Quarvel::GameView, Engine::PressHandler, Engine::ClickHandler), (), (),
                       (restColour))
};
