#pragma once

#include "engine/world/object.h"

/// Shakes a bubble every few seconds, so that its message is seen.
class MessageAnimation : public Engine::Component {
 public:
  void Play();
  void Stop();

 private:
  Routine Wobble();
  RoutineHandle wobble;

  BOOST_DESCRIBE_CLASS(MessageAnimation, (Engine::Component), (Play, Stop), (), ())
};
