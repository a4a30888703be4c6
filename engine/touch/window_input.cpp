/*
 * Translates SDL's events into calls of Input and MouseFingers, and places given from the upper
 * left into pixels from the lower left. FeedWindowEvent takes one event and picks the helper for
 * it; what it feeds shows once Input::BeginFrame has run. The last two functions go the other way
 * and tell SDL about typing.
 */
#include "engine/touch/window_input.h"

#include <SDL.h>

#include <optional>

#include "engine/touch/input.h"
#include "engine/touch/mouse_fingers.h"

namespace Engine {
namespace {

std::optional<Key> KeyOf(SDL_Keycode code) {
  switch (code) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK: return Key::Back;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return Key::Enter;
    case SDLK_BACKSPACE: return Key::Backspace;
    case SDLK_a: return Key::A;
    case SDLK_b: return Key::B;
    case SDLK_p: return Key::P;
    default: return std::nullopt;
  }
}

// The window counts in its own points from the upper left.
glm::vec2 ToScreen(Uint32 windowId, int x, int y, const glm::vec2& pixels) {
  int width = 0, height = 0;
  if (auto* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
  // Without a window to measure, its points are taken for pixels.
  if (width <= 0 || height <= 0) return {x, pixels.y - y};
  // The half aims at the middle of a point: in a window 800 wide with 1600 pixels, x = 10 becomes
  // 21.
  return {(x + 0.5f) * pixels.x / width, pixels.y - (y + 0.5f) * pixels.y / height};
}

void FeedFinger(const SDL_TouchFingerEvent& finger, TouchPhase phase, const glm::vec2& pixels) {
  // The mouse's left button is one, too.
  const int id = finger.touchId == SDL_MOUSE_TOUCHID ? Input::mouseId : static_cast<int>(finger.fingerId & 0x7fffffff);
  // SDL gives fingers as shares from the upper left: y = 0.25 at a height of 1000 becomes 750. The
  // mask above leaves no negative id, which the mouse's fingers use.
  Input::FeedTouch(id, phase, {finger.x * pixels.x, (1 - finger.y) * pixels.y});
}

void FeedButton(const SDL_MouseButtonEvent& button, const glm::vec2& pixels) {
  // The left button arrives as a finger event.
  if (button.button != SDL_BUTTON_RIGHT) return;
  if (button.type == SDL_MOUSEBUTTONUP) MouseFingers::Lift();
  else MouseFingers::Press(ToScreen(button.windowID, button.x, button.y, pixels));
}

void FeedMotion(const SDL_MouseMotionEvent& motion, const glm::vec2& pixels) {
  // SDL makes these from touches, which are fed as fingers already.
  if (motion.which == SDL_TOUCH_MOUSEID) return;
  const glm::vec2 point = ToScreen(motion.windowID, motion.x, motion.y, pixels);
  Input::FeedPointer(point);
  // When a button was let go over another window, SDL misses that, and its next press as well.
  static bool isRightDown = false;
  const bool wasRightDown = isRightDown;
  isRightDown = motion.state & SDL_BUTTON_RMASK && SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_RMASK;
  // Only a fresh press starts it. After Input::CancelTouches, a button still held just moves, and
  // that does nothing once lifted.
  if (isRightDown && !wasRightDown) MouseFingers::Press(point);
  else MouseFingers::Move(point);
}

void FeedKeyboard(const SDL_KeyboardEvent& event) {
  const auto key = KeyOf(event.keysym.sym);
  if (!key) return;
  if (event.repeat) {
    // What deletes goes on doing so while it is held.
    if (*key != Key::Backspace) return;
    // Feeding a release first makes the repeat a new press; otherwise the key would already be
    // down and the change dropped.
    Input::FeedKey(*key, false);
  }
  Input::FeedKey(*key, event.type == SDL_KEYDOWN);
}

}  // namespace

// True means that the kind of event belongs here, even if nothing was fed, as for an unknown key.
bool FeedWindowEvent(const SDL_Event& event, const glm::vec2& screenPixels) {
  switch (event.type) {
    case SDL_FINGERDOWN: FeedFinger(event.tfinger, TouchPhase::Began, screenPixels); return true;
    case SDL_FINGERMOTION: FeedFinger(event.tfinger, TouchPhase::Moved, screenPixels); return true;
    case SDL_FINGERUP: FeedFinger(event.tfinger, TouchPhase::Ended, screenPixels); return true;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: FeedButton(event.button, screenPixels); return true;
    case SDL_MOUSEMOTION: FeedMotion(event.motion, screenPixels); return true;
    case SDL_MOUSEWHEEL: Input::FeedWheel(event.wheel.preciseY); return true;
    case SDL_TEXTINPUT: Input::FeedText(event.text.text); return true;
    case SDL_TEXTEDITING: Input::FeedUnfinished(event.edit.text); return true;
    case SDL_KEYDOWN:
    case SDL_KEYUP: FeedKeyboard(event.key); return true;
    default: return false;
  }
}

void ShowKeyboard(bool shown) {
  // Without SDL's video there is no keyboard to show.
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
  if (shown) SDL_StartTextInput();
  else SDL_StopTextInput();
}

void SetTypingPlace(const glm::vec2& low, const glm::vec2& high, const glm::vec2& screenPixels) {
  auto* window = SDL_WasInit(SDL_INIT_VIDEO) ? SDL_GetKeyboardFocus() : nullptr;
  if (!window) return;
  int width = 0, height = 0;
  SDL_GetWindowSize(window, &width, &height);
  const glm::vec2 share = glm::vec2(width, height) / screenPixels;
  // The upper edge becomes the corner. With 1600 by 1200 pixels in a window of 800 by 600, low
  // (100, 200) and high (500, 300) give the corner (50, 450) and the size (200, 50).
  const glm::ivec2 corner(glm::vec2(low.x, screenPixels.y - high.y) * share), size((high - low) * share);
  const SDL_Rect place{corner.x, corner.y, size.x, size.y};
  SDL_SetTextInputRect(&place);
}

}  // namespace Engine
