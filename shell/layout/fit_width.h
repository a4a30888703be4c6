#pragma once

#include "engine/ui/rect.h"

/// Fills its parent with something that needs a certain width: where there is less, all of it is drawn smaller, and its
/// edges stay at the parent's.
class FitWidth : public Engine::Component {
 public:
  void OnStart() override { Fit(); }
  void OnLateUpdate() override { Fit(); }

 private:
  void Fit();

  float width = 0;

  BOOST_DESCRIBE_CLASS(FitWidth, (Engine::Component), (), (), (width))
};
