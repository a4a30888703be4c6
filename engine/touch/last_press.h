#pragma once

#include <algorithm>

namespace Engine {

/// How long ago somebody pressed: the second of two quick presses was meant for what the first one found.
class LastPress {
 public:
  void IsNow() { seconds = 0; }
  /// Once a frame. During a long one, such as the one that makes a pop-up, there is nothing new to see.
  void AddFrame(float length) { seconds += std::min(length, 0.3f); }
  bool IsRecent() const { return seconds <= 0.6f; }

 private:
  float seconds = 1;
};

}  // namespace Engine
