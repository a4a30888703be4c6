#pragma once

#include "engine/world/object.h"

/// Shows again and again that something can be turned, for as long as it is there.
class RotateGuide : public Engine::Component {
 public:
  void OnEnable() override;
  void OnDisable() override { StopRoutines(); }

 private:
  Routine Hint();

  BOOST_DESCRIBE_CLASS(RotateGuide, (Engine::Component), (), (), ())
};
