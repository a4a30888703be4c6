#pragma once

#include <glm/glm.hpp>

namespace Engine {

enum class GesturePhase { None, Started, Updated, Ended };

/// Fingers that mean one thing together. Points are pixels from the lower left; several fingers count by their middle.
struct Gesture {
  int fingers = 1;
  glm::vec2 startPosition{0}, position{0};
};

struct TapGesture : Gesture {};

struct SwipeGesture : Gesture {
  glm::vec2 move{0};
  /// Pixels a second.
  float speed = 0;
};

/// One that lasts: it starts, is updated whenever something moves, and ends for certain.
struct ContinuousGesture : Gesture {
  GesturePhase phase = GesturePhase::None;
};

struct DragGesture : ContinuousGesture {
  /// Since the last event, and since the fingers went down.
  glm::vec2 deltaMove{0}, totalMove{0};
  /// How far what follows the finger moves, where the shorter side of the screen is 768. The way that tells a drag from a
  /// tap is not in it.
  glm::vec2 pull{0};
};

struct PinchGesture : ContinuousGesture {
  /// Distance of the fingers, and its change since the last event.
  float gap = 0, delta = 0;
  /// As that of a drag.
  float pull = 0;
};

struct TwistGesture : ContinuousGesture {
  /// Degrees against the clock, since the last event and since the fingers went down.
  float delta = 0, total = 0;
};

/// One finger going down or up.
struct FingerEvent {
  int id = 0;
  glm::vec2 position{0};
};

}  // namespace Engine
