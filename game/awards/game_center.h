/*
 * Declares a view that listens for button clicks through an injected signal and passes them on to
 * the injected game service.
 */
#pragma once

#include "framework/views/game_view.h"
#include "shell/buttons/button_signals.h"

namespace Engine {
class Object;
}

namespace Game {

class LumoGcGpgsService;

/// Buttons of the phone's game service, for whoever may use it.
class GameCenter : public Quarvel::GameView {
 public:
  void OnStart() override;

 protected:
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  void OnUIButtonClick(RezeZedi::LumoUINormalButton& button);

  // OnStart switches both on or off together, by one answer from the service.
  Ref<Engine::Object> GameCenterGP, LeaderBoardGP;

  Inject<LumoGcGpgsService> gameServices;
  Inject<RezeZedi::LumoUIButtonClickSignal> uiButtonClickSignal;

  BOOST_DESCRIBE_CLASS(GameCenter, (Quarvel::GameView), (), (), (GameCenterGP, LeaderBoardGP))
};

}  // namespace Game
