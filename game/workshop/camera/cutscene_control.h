#pragma once

#include <functional>

#include "engine/animate/animator.h"
#include "engine/draw/camera.h"
#include "engine/ui/image.h"
#include "framework/views/game_view.h"

namespace CameraCutscene {

/// Covers the screen for a moment, so that nobody sees the camera jump: with a colour, or with something that an
/// animator moves in and out, by its states "in" and "out".
struct Transition {
  std::string id;
  /// Seconds, for a colour.
  float duration = 1;
  glm::vec4 colour{1};
  /// A template; empty for a colour.
  std::string animator;

  BOOST_DESCRIBE_CLASS(Transition, (), (id, duration, colour, animator), (), ())
};

/// Takes a camera from place to place.
class CutsceneControl : public Quarvel::GameView {
 public:
  Ref<Engine::Camera> TargetCamera;
  bool IsInTransition() const { return transition.IsRunning(); }

  using Action = std::function<void()>;
  /// The camera goes to the target while the screen is covered; then `covered` prepares what is to be seen. An id that
  /// none has takes any. One that runs already ends at once.
  RoutineHandle PlayTransition(Engine::Object* target, const std::string& id, Action covered, Action ended = {});

 private:
  Routine Play(const Transition& how, Action covered);
  Routine Fade(const Transition& how, Action covered);
  Routine PlayAnimator(const Transition& how, Action covered);
  /// Once for each transition, however it ends.
  void MoveCamera();

  std::vector<Transition> transitions;
  /// Over the whole screen, behind nothing.
  Ref<Engine::Image> fadeMask;

  Ref<Engine::Object> goal;
  bool isMoving = false;
  RoutineHandle transition;
  Action whenEnded;

  BOOST_DESCRIBE_CLASS(CutsceneControl, (Quarvel::GameView), (), (), (transitions, fadeMask))
};

}  // namespace CameraCutscene
