#pragma once

#include "engine/ui/text.h"

/// Tells in the text beside it how many frames a second the game makes.
class FpsCounterTxt : public Engine::Component {
 public:
  void OnUpdate() override;

 private:
  /// Seconds over which they are counted.
  float fpsUpdateInterval = 0.5f;

  float _accum = 0;
  int _frames = 0;

  BOOST_DESCRIBE_CLASS(FpsCounterTxt, (Engine::Component), (), (), (fpsUpdateInterval))
};
