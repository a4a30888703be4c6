#pragma once

#include <functional>

#include "engine/touch/input.h"

/// A finger that comes down and goes up at once, with a frame for the touch and one for what it sets off.
inline void TapAt(glm::vec2 pixel, const std::function<void()>& step) {
  Engine::Input::FeedTouch(1, Engine::TouchPhase::Began, pixel);
  Engine::Input::FeedTouch(1, Engine::TouchPhase::Ended, pixel);
  step();
  step();
}

/// The same with a key, which is down for a frame.
inline void PressKey(Engine::Key key, const std::function<void()>& step) {
  for (const bool isDown : {true, false}) {
    Engine::Input::FeedKey(key, isDown);
    step();
  }
}
