#pragma once

#include "engine/animate/animator.h"
#include "engine/world/object.h"

/// Covers the whole screen, and uncovers it again.
class IntroTransitionView : public Engine::Component {
 public:
  using Action = std::function<void()>;

  /// The actions follow each time that it has covered or uncovered the screen.
  static IntroTransitionView* Create(Engine::Object& parent, Action whenIn = {}, Action whenOut = {});

  Routine PlayIn() { return PlayState("in", InEvent); }
  Routine PlayOut() { return PlayState("out", OutEvent); }
  /// One after the other.
  void Play() { StartRoutine(PlayBoth()); }

 private:
  Routine PlayState(std::string state, Action then);
  Routine PlayBoth();

  Action InEvent, OutEvent;

  BOOST_DESCRIBE_CLASS(IntroTransitionView, (Engine::Component), (), (), ())
};
