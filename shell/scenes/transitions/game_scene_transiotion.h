#pragma once

#include "engine/draw/camera.h"
#include "engine/ui/canvas_group.h"
#include "shell/scenes/lumo_scene_transition_base.h"
#include "shell/scenes/transitions/loading_logo.h"

class GameLoadingBar;

/// The usual change of scene: a picture of the town at dusk, and a bar.
class GameSceneTransiotion : public RezeZedi::LumoSceneTransitionBase {
 public:
  Routine TransitionInAsync() override;
  Routine TransitionOutAsync() override;

 private:
  Ref<GameLoadingBar> bar;
  Ref<Engine::CanvasGroup> picture;
  Ref<LoadingLogo> logo;
  Ref<Engine::Camera> camera;
  /// How far the bar is when the old scene goes.
  float m_LoadingFontValue = 0;

  BOOST_DESCRIBE_CLASS(GameSceneTransiotion, (RezeZedi::LumoSceneTransitionBase), (), (), (bar, picture, logo, camera))
};
