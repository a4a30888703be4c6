/*
 * Holds the settings of a spin that goes on each update until it is stopped.
 */
#pragma once

#include "engine/world/object.h"

namespace RezeZedi {

/// Lets something else spin.
class UIAutoRotate : public Engine::Component {
 public:
  void OnUpdate() override;

  // Stopping leaves the target at the angle it has reached.
  void ShowEffect(bool show) { stopEffect = !show; }

  Ref<Engine::Object> targetAnimObj;
  // Its length counts: (0, 2, 0) spins twice as fast.
  glm::vec3 rotateAxis{0, 1, 0};
  /// Degrees a second.
  float rotateSpeed = 60;
  bool stopEffect = false;

  BOOST_DESCRIBE_CLASS(UIAutoRotate, (Engine::Component), (targetAnimObj, rotateAxis, rotateSpeed, stopEffect), (), ())
};

}  // namespace RezeZedi
