#pragma once

#include "engine/world/object.h"

/// Plays for as long as its object is seen.
class EndlessTween : public Engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  void Stop() { StopRoutines(); }

 protected:
  virtual Routine Play() = 0;

  BOOST_DESCRIBE_CLASS(EndlessTween, (Engine::Component), (), (), ())
};
