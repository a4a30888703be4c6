/*
 * Splits a win into shares, one for each coin object, sends them off 0.1 seconds apart and reports
 * each share when its coin lands.
 */
#include "game/bonus/daily_reward_coin_view.h"

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/gold/effects.h"
#include "shell/audio/lumo_audio.h"

LUMO_CLASS(DailyRewardCoinView);

void DailyRewardCoinView::Fly(Engine::Object& target, int coins) { StartRoutine(FlyOneByOne(target, coins)); }

Routine DailyRewardCoinView::FlyOneByOne(Ref<Engine::Object> target, int coins) {
  const int count = static_cast<int>(Allcoins.size());
  int left = coins;
  for (int i = 0; i < count; ++i) {
    if (!target) break;
    // The last takes what is left, so the sum comes out right: of 100 in ten coins, nine carry at
    // most 10 each and the last the rest.
    const int share = i == count - 1 ? left : Engine::Random::Shared().Int(5, coins / count);
    left -= share;
    auto& coin = *Allcoins[i];
    coin.SetActive(true);
    Tweens::Scale(coin, 1, 0.3).From(0);
    Game::FlyInArc(coin, *target, 0.5).Ease(Ease::InQuad).OnEnd([this, &coin, share] {
      coin.SetActive(false);
      RezeZedi::LumoAudio::PlaySound(Game::LumoAudioID::Coins_Drop);
      mGoldUpdateSignal->Dispatch(share, false);
    });
    co_yield Engine::Seconds(0.1);
  }
  // Longer than the last flight of 0.5 seconds, whose end still uses this view.
  co_yield Engine::Seconds(0.6);
  GetWorld().Destroy(GetObject());
}
