#pragma once

#include <glm/glm.hpp>

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };

/// A finger on the screen, or the mouse with its left button held. Points are pixels from the lower left.
struct Touch {
  int id = 0;
  TouchPhase phase = TouchPhase::Began;
  glm::vec2 position{0};
  /// Since the last frame.
  glm::vec2 delta{0};
  /// Where it went down.
  glm::vec2 start{0};
  /// When it came to its position, in seconds of real time, and how long delta took.
  double time = 0, took = 0;

  /// Lifted, or taken away; the next frame has it no more.
  bool IsOver() const { return phase == TouchPhase::Ended || phase == TouchPhase::Cancelled; }
};

/// The keys that the game asks for. `Back` is the phone's back button and Escape.
enum class Key { Back, Enter, Backspace, A, B, P, Count };

/// What fingers, mouse and keys do in this frame. Fed by the window or by a script, at any time; a frame sees at most
/// one change of phase of each touch, so that the quickest tap is seen going down and coming up, and however slow it is,
/// it sees in which direction a finger sets out.
class Input {
 public:
  static constexpr int mouseId = -1;

  static const std::vector<Touch>& Touches();
  static const Touch* Find(int id);
  /// The places to which it has come in this frame, one after the other: a long frame brings many.
  static std::vector<glm::vec2> WayOf(int id);
  /// Off: further fingers are passed over while one is down.
  static bool multiTouch;

  // The mouse, or the touch that came first.
  static bool IsPointerDown();
  static bool WentDown();
  static bool WentUp();
  /// Of the last touch or the mouse, also while no button is held.
  static glm::vec2 PointerPosition();
  /// Steps away from the player are positive.
  static float Wheel();

  static bool WentDown(Key key);
  static bool WentUp(Key key);
  static bool IsDown(Key key);
  /// Whether it went down. If so, nobody hears of it coming up.
  static bool Swallow(Key key);
  /// What was typed since the last frame, in UTF-8 and in its order: `\b` takes back a letter, `\n` is Enter.
  static const std::string& Typed();
  /// What a writing aid is still putting together, as for Chinese, Japanese and Korean.
  static const std::string& Unfinished();

  static void FeedTouch(int id, TouchPhase phase, const glm::vec2& position);
  /// Takes away all that touches, as when another window comes to the front.
  static void CancelTouches();
  static void FeedPointer(const glm::vec2& position);
  static void FeedWheel(float steps);
  static void FeedKey(Key key, bool down);
  static void FeedText(std::string_view text);
  static void FeedUnfinished(std::string_view text);

  /// Turns what was fed into this frame's state.
  static void BeginFrame();
  /// Forgets everything; touches that are down are gone without an end.
  static void Reset();
};

}  // namespace Engine
