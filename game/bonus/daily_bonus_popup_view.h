/*
 * Holds the state of one visit to the daily gift: `stage` says which taps still count, and two
 * flags keep what SetUpBoxes learnt about the day. The base class drives it through the overrides,
 * while taps on boxes and buttons come in through the private handlers. Panels, days and boxes are
 * listed in the class description at the end, by the names of their fields.
 */
#pragma once

#include <vector>

#include "engine/ui/canvas_group.h"
#include "engine/ui/text.h"
#include "game/bonus/daily_bonus_data.h"
#include "game/bonus/daily_bonus_progress_view.h"
#include "game/bonus/daily_reward_item_view.h"
#include "game/gold/gold_signals.h"
#include "shell/buttons/lumo_ui_tween_scale_button.h"
#include "shell/popups/lumo_generic_popup_base.h"

/// A row of gift boxes, of which the player may open one a day, and all on the fifth.
class DailyBonusPopupView : public RezeZedi::LumoGenericPopupBase {
 public:
  void OnStart() override;
  void OnEnable() override;
  void OnUpdate() override;
  void OnDisable() override;

 protected:
  void Init() override;
  void Clean() override;
  void ShowPopup() override;
  void OnShowFinished() override;
  void CloseBtnClick() override;
  void ClosePopup() override;

 private:
  /// `Leaving`: what is left in the boxes is shown, and the pop-up goes by itself.
  enum class Stage { Choosing, Picked, Leaving };

  void SetUpBoxes();
  void UpdateHelpText(const std::string& key);
  Routine LetBoxesHop();

  void OnGiftButtonClick(DailyRewardItemView& box);
  void TakeGift();
  // Takes a Ref, not a reference, so that the routine keeps its own copy between waits.
  Routine OpenGift(Ref<DailyRewardItemView> box);
  void ShowHaveDoneButton();
  void OpenAllItems();
  void ShowOtherGift();
  Routine OpenTheRest();
  void CloseAnim();

  void GenerCoinReward(const Engine::Object& from, int coins);

  Ref<Engine::Object> mainPanel, AnchorObj, CoinMoveTarget;
  Ref<Engine::CanvasGroup> counter;
  Ref<Engine::Text> mHelpText;
  Ref<Engine::Object> mOpenAllBoxButton;
  Ref<LumoUITweenScaleButton> mHaveDoneButton;
  // In order, and at least five: days[0] has to be the view whose DayIndex is 1.
  std::vector<Ref<DailyBonusProgressView>> days;
  std::vector<Ref<DailyRewardItemView>> giftItems;

  Stage stage = Stage::Choosing;
  // Set by SetUpBoxes alone, and still needed after the gift was taken, when DailyBonusData would
  // already answer no.
  bool isGiftThere = false, canOpenAll = false;
  RoutineHandle GiftAnimRoutine;

  Inject<Game::DailyBonusData> data;
  Inject<Game::GLD::GLDControl> gldControl;
  Inject<Game::GoldUpdateSignal> mGoldUpdateSignal;

  BOOST_DESCRIBE_CLASS(DailyBonusPopupView, (RezeZedi::LumoGenericPopupBase), (), (),
                       (mainPanel, AnchorObj, CoinMoveTarget, counter, mHelpText, mHaveDoneButton, mOpenAllBoxButton,
                        days, giftItems))
};
