#pragma once

#include <vector>

#include "framework/views/game_view.h"
#include "game/gold/gold_signals.h"

namespace Engine {
class Object;
}

/// A handful of coins that fly to the gold counter one after the other, each with its share.
class DailyRewardCoinView : public Quarvel::GameView {
 public:
  void Fly(Engine::Object& target, int coins);

 private:
  Routine FlyOneByOne(Ref<Engine::Object> target, int coins);

  std::vector<Ref<Engine::Object>> Allcoins;

  Inject<Game::GoldUpdateSignal> mGoldUpdateSignal;

  BOOST_DESCRIBE_CLASS(DailyRewardCoinView, (Quarvel::GameView), (), (), (Allcoins))
};
