#pragma once

#include <glm/glm.hpp>

#include <vector>

#include "engine/touch/pointer_event.h"

namespace Engine {

/// How fast something goes that a finger pulls, however long the frames are.
class FingerSpeed {
 public:
  /// The finger sets out. place: where that thing lay until then.
  void Begin(const PointerEvent& event, const glm::vec2& place);
  /// Once a frame, and when the finger is lifted. Gives the speed of its last moments, in units a second.
  glm::vec2 Follow(const glm::vec2& place);

 private:
  struct Waypoint {
    double time;
    glm::vec2 place;
  };
  std::vector<Waypoint> way;
  int finger = 0;
  bool rests = false;
};

}  // namespace Engine
