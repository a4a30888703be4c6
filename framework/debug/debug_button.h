#pragma once

#include "framework/views/game_view.h"

namespace Engine {
class Object;
}

namespace Quarvel {

/// Leads to the tools of those who make the game: first to those of the game itself, if it has any, then to the
/// framework's, then back to the game.
class DebugButton : public GameView {
 public:
  void ToggleOnClick();

 protected:
  void OnRegister() override;

 private:
  Ref<Engine::Object> debugPanel, _gameDebugView;

  BOOST_DESCRIBE_CLASS(DebugButton, (GameView), (ToggleOnClick), (), (debugPanel))
};

}  // namespace Quarvel
