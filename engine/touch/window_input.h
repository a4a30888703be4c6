#pragma once

#include <glm/glm.hpp>

union SDL_Event;

namespace Engine {

/// Hands a window's event on to `Input`. False when it is none of fingers, mouse and keys.
bool FeedWindowEvent(const SDL_Event& event, const glm::vec2& screenPixels);

/// Shows or hides the phone's keyboard.
void ShowKeyboard(bool shown);
/// Where the next letter will stand, so that a writing aid shows its choice beside it.
void SetTypingPlace(const glm::vec2& low, const glm::vec2& high, const glm::vec2& screenPixels);

}  // namespace Engine
