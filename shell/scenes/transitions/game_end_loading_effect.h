#pragma once

#include "engine/ui/canvas_group.h"
#include "shell/scenes/transitions/loading_logo.h"

class GameLoadingBar;

/// The second half of the bar, over the first scene; then it is gone.
class GameEndLoadingEffect : public Engine::Component {
 public:
  void OnStart() override;
  Routine TransitionOut();

 private:
  Ref<GameLoadingBar> bar;
  Ref<Engine::CanvasGroup> picture;
  Ref<LoadingLogo> logo;

  BOOST_DESCRIBE_CLASS(GameEndLoadingEffect, (Engine::Component), (), (), (bar, picture, logo))
};
