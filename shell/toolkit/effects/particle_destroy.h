#pragma once

#include "engine/world/object.h"

/// Ends its effect after a while.
class ParticleDestroy : public Engine::Component {
 public:
  void OnStart() override;

 private:
  float time = 1;

  BOOST_DESCRIBE_CLASS(ParticleDestroy, (Engine::Component), (), (), (time))
};
