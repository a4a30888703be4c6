#pragma once

#include <vector>

#include "engine/touch/input.h"

namespace Engine {

/// Two fingers for who has a mouse: its right button moves both, its wheel spreads them. Only gestures hear of them;
/// nothing below is pressed.
class MouseFingers {
 public:
  static void Press(const glm::vec2& point);
  static void Move(const glm::vec2& point);
  static void Lift();
  /// Steps away from the player come nearer.
  static void Spread(float steps, const glm::vec2& point);

  /// Turns what was asked for into this frame's touches.
  static const std::vector<Touch>& Step(float seconds);
  static void Reset();
};

}  // namespace Engine
