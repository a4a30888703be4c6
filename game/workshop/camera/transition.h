#pragma once

#include "engine/animate/animator.h"
#include "engine/ui/image.h"
#include "engine/world/routine.h"

namespace CameraCutscene {

/// Covers the screen for a moment, so that nobody sees the camera jump.
class Transition {
 public:
  virtual ~Transition() = default;

  std::string id;

  /// The mask lies over the whole screen.
  virtual Routine PlayIn(Engine::Image& mask) = 0;
  virtual Routine PlayOut(Engine::Image& mask) = 0;
  /// Nothing of it stays, however far it came.
  virtual void End(Engine::Image& mask) = 0;

  BOOST_DESCRIBE_CLASS(Transition, (), (id), (), ())
};

/// With a colour.
class FadeTransition : public Transition {
 public:
  /// Seconds, there and back.
  float duration = 1;
  glm::vec4 colour{1};

  Routine PlayIn(Engine::Image& mask) override;
  Routine PlayOut(Engine::Image& mask) override;
  void End(Engine::Image& mask) override;

  BOOST_DESCRIBE_CLASS(FadeTransition, (Transition), (duration, colour), (), ())
};

/// With something that an animator moves in and out.
class AnimatorTransition : public Transition {
 public:
  /// A template whose animator has the two states.
  std::string animator, inState = "in", outState = "out";
  float speed = 1;

  Routine PlayIn(Engine::Image& mask) override;
  Routine PlayOut(Engine::Image& mask) override;
  void End(Engine::Image& mask) override;

 private:
  Routine Play(const std::string& state);

  Ref<Engine::Object> cover;

  BOOST_DESCRIBE_CLASS(AnimatorTransition, (Transition), (animator, inState, outState, speed), (), ())
};

}  // namespace CameraCutscene
