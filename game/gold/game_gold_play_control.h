#pragma once

#include "engine/ui/text.h"
#include "framework/views/game_view.h"
#include "game/gold/gold_signals.h"
#include "game/social/gld_control.h"

namespace RezeZedi::Localization {
struct LumoLanguageUpdateSingal;
}

namespace Game {

/// Shows the player's likes as gold. Counts up what flies in, and lets coins fly to what she buys. Several counters show
/// the same.
class GameGoldPlayControl : public Quarvel::GameView {
 public:
  /// Shows what she really has.
  void InitCount();
  /// Something landed on the counter.
  void PlayGoldArrive();
  /// Lets coins fly to what was bought, and tells when they have landed.
  void PlayGoldAnim(GameButtonStateControl& badge);

  void OnEnable() override;
  void OnDisable() override;

 protected:
  void AddListeners() override;

 private:
  void UpdatePriceText(int amount);
  void GetGoldUpdate(int amount, bool fix);
  void CountTo(int amount);

  void readyToMoveGold(GameButtonStateControl& badge);
  Routine FlyCoins(Ref<GameButtonStateControl> badge);
  Routine PlayGoldCostAnim(Ref<GameButtonStateControl> badge);
  void EndFlight();

  Ref<Engine::Object> m_Icon, m_PlusIcon;
  Ref<Engine::Text> m_Count;
  float moveTime = 0.4f;

  /// What is shown, and where counting ends.
  int totalPrice = 0, targetPrice = 0;
  bool isPlayingArrive = false, isPaying = false;

  Inject<GoldBuyItemSignal> goldBuySignal;
  Inject<GoldReleaseLockSignal> m_GoldReleaseSignal;
  Inject<GoldUpdateSignal> mGoldUpdateSignal;
  Inject<RezeZedi::Localization::LumoLanguageUpdateSingal> languageUpdate;
  Inject<GLD::GLDControl> gldControl;

  BOOST_DESCRIBE_CLASS(GameGoldPlayControl, (Quarvel::GameView), (), (), (m_Icon, m_PlusIcon, m_Count, moveTime))
};

}  // namespace Game
