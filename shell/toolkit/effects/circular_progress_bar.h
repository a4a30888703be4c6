#pragma once

#include "engine/ui/image.h"

/// A ring that empties and fills for as long as something takes.
class CircularProgressBar : public Engine::Component {
 public:
  void OnUpdate() override;

 private:
  Ref<Engine::Image> progressBarFront;
  /// Rings a second.
  float speed = 1.2f;
  bool isFilling = false;

  BOOST_DESCRIBE_CLASS(CircularProgressBar, (Engine::Component), (), (), (progressBarFront, speed))
};
