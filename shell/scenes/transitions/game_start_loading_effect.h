#pragma once

#include "engine/world/component.h"
#include "engine/world/ref.h"
#include "engine/world/routine.h"

class GameLoadingBar;

/// The first half of the bar, while the game starts.
class GameStartLoadingEffect : public Engine::Component {
 public:
  void OnStart() override;

 private:
  Routine Play();

  Ref<GameLoadingBar> bar;

  BOOST_DESCRIBE_CLASS(GameStartLoadingEffect, (Engine::Component), (), (), (bar))
};
