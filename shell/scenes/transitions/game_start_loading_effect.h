#pragma once

#include "shell/scenes/transitions/game_loading_bar.h"

/// The first half of the bar, while the game starts.
class GameStartLoadingEffect : public Engine::Component {
 public:
  void OnStart() override;

 private:
  Routine Play();

  Ref<GameLoadingBar> bar;

  BOOST_DESCRIBE_CLASS(GameStartLoadingEffect, (Engine::Component), (), (), (bar))
};
