#pragma once

#include "game/gold/gold_signals.h"
#include "shell/economy/lumo_lockable_state_control.h"

namespace Engine {
class Object;
}

namespace Game {
class GameDebugSkipRVPopup;
class GameGoldPlayControl;
}

/// The badge on every item of the game: a tap on a price lets coins fly, and the item is the player's.
class GameButtonStateControl : public RezeZedi::LumoLockableStateControl {
 public:
  void Work() override;
  bool Purchase() override;

  // For the gold counters. Each that is in sight offers itself, and the last one lies on top.
  Ref<Game::GameGoldPlayControl> counter;
  int GetPrice() const { return m_StateData.price; }
  /// Where the coins land.
  Engine::Object* GetGoldTrans() const { return m_GoldTrans.Get(); }
  /// One has landed.
  void PlayGoldRelease();

 protected:
  std::string PriceText() const override;

 private:
  /// For testers: true while it asks whether the item is to be had at once.
  bool ShowSkipRVPopup();
  void PayGold();
  void AfterGoldMoveAnim();

  Ref<Engine::Object> m_GoldTrans;
  Ref<Game::GameDebugSkipRVPopup> skipPopup;

  Inject<Game::GoldReleaseLockSignal> releaseGoldLockSignal;
  Inject<Game::GoldBuyItemSignal> goldBuySignal;

  BOOST_DESCRIBE_CLASS(GameButtonStateControl, (RezeZedi::LumoLockableStateControl), (), (), (m_GoldTrans))
};
