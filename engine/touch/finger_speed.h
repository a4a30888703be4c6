#pragma once

#include <glm/glm.hpp>

#include <vector>

namespace Engine {

/// How fast something goes that a finger pulls, also where a single frame lasts as long as a flick.
class FingerSpeed {
 public:
  /// The finger sets out in this frame. place: where that thing lay until then.
  void Begin(int finger, const glm::vec2& place);
  /// Once a frame, and when the finger is lifted. Gives the speed of its last moments, in units a second.
  glm::vec2 Follow(const glm::vec2& place);

 private:
  /// How long before the frame's end it was lifted. came: to how many places it has come in this frame.
  double TimeSinceLift(int came) const;

  struct Waypoint {
    double time;
    glm::vec2 place;
    /// Of the finger, until then.
    int places;
  };
  std::vector<Waypoint> way;
  int finger = 0, places = 0;
  bool setsOut = false;
};

}  // namespace Engine
