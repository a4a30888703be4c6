#pragma once

#include <array>
#include <string>

#include "engine/base/random.h"
#include "engine/run/game_loop.h"

namespace Engine {

/// Fingers that mean nothing: they touch, drag and lift wherever they like, several at once, while keys are pressed,
/// the game is put away and the clock jumps. The same seed does the same.
class RandomTouches {
 public:
  explicit RandomTouches(unsigned seed) : random(seed) {}

  /// One frame.
  void Step(GameLoop& loop);
  /// Of the game's time so far.
  double Seconds() const { return seconds; }
  /// Nothing has led out of this scene for so long that there must be no way; "" while there may be. Where a game begins
  /// it may also stay.
  std::string DeadEnd() const { return entered > 0 && seconds - entered > 240 ? scene : ""; }

 private:
  struct Finger {
    bool isDown = false;
    glm::vec2 at{0}, goal{0};
  };

  /// About once in so many seconds.
  bool Every(double period) { return random.Real() < 1 / (60 * period); }
  void Move(int id, Finger& finger);
  /// Half of them where there is something to press or to drag. Who has seen enough of a scene only presses things.
  glm::vec2 AnyPlace();
  template <class Handler>
  glm::vec2 PlaceOfAny();

  Random random;
  std::array<Finger, 4> fingers;
  double seconds = 0;
  std::string scene;
  /// When the scene opened.
  double entered = 0;
  bool isAway = false;
};

}  // namespace Engine
