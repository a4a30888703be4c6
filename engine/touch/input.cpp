/*
 * Gathers what window or script feeds and turns it into the state that the game reads during one
 * frame. Touches, keys, wheel and typed text wait until BeginFrame, while the pointer and
 * unfinished text are taken over at once. BeginFrame clears away what is over, gives times to the
 * new changes and applies them in order; a change that would hide another from the game stays
 * queued for the next frame. All of it lies in one shared `state`, which Reset replaces.
 */
#include "engine/touch/input.h"

#include <algorithm>
#include <array>
#include <map>
#include <ranges>

#include "engine/base/clock.h"
#include "engine/touch/mouse_fingers.h"

namespace Engine {
namespace {

// `down` lasts as long as the key is held, the other two for one frame.
struct KeyState {
  bool down = false, wentDown = false, wentUp = false;
};
struct KeyChange {
  Key key;
  bool down;
};

struct State {
  // `fed` is the queue in order of arrival; `touches` is what the frame shows, the oldest finger
  // first.
  std::vector<Touch> fed, touches;
  /// What this frame has taken over of what was fed.
  std::vector<Touch> taken;
  /// How many of what was fed have their time.
  size_t dated = 0;
  /// Seconds between two places of a finger, and of the mouse.
  std::array<double, 2> paces{1, 1};
  std::vector<KeyChange> fedKeys;
  std::array<KeyState, static_cast<int>(Key::Count)> keys;
  glm::vec2 pointer{0};
  float fedWheel = 0, wheel = 0;
  std::string fedText, text, unfinished;
} state;

bool AnyDown() {
  return std::any_of(state.touches.begin(), state.touches.end(), [](auto& touch) { return !touch.IsOver(); });
}

KeyState& Of(Key key) { return state.keys[static_cast<int>(key)]; }

/// Whether it has left the place where it went down in this frame.
bool SetsOut(const Touch& touch) {
  // In real pixels. Position less delta is where the frame found the finger, so this is true only
  // in the frame that crosses the border.
  constexpr float reach = 10;
  return glm::distance(touch.position - touch.delta, touch.start) < reach &&
         glm::distance(touch.position, touch.start) >= reach;
}

/// Tells when that happened which was fed since the last frame: a finger on its way is heard of at an even pace.
void Date() {
  const double end = Clock::Seconds(Clock::Current().FrameReal()), length = Clock::Current().RealDelta();
  std::map<int, std::vector<Touch*>> changes;
  // Those that had to wait got their time in an earlier frame and keep it.
  for (auto& change : state.fed | std::views::drop(state.dated)) changes[change.id].push_back(&change);
  for (auto& [id, its] : changes) {
    const auto count = static_cast<double>(its.size());
    const bool began = its.front()->phase == TouchPhase::Began, isOver = its.back()->IsOver();
    double& usual = state.paces[id == Input::mouseId];
    // Only a finger that moved through the whole frame shows the usual pace; one that came or went
    // filled just a part of it.
    if (!began && !isOver) usual = length / count;
    const double pace = std::min(usual, length / count);
    // A finger that went down is reckoned back from the end of the frame, others from its
    // beginning. With a usual pace of 8 ms and a frame of 32 ms, a touch and one move get the
    // times 8 ms before the end and the end itself.
    double time = began && !isOver ? end - pace * count : end - length;
    for (auto* change : its) change->time = time += pace;
  }
}

/// Takes over one change. False leaves it for the next frame.
bool Take(const Touch& change) {
  auto known = std::find_if(state.touches.begin(), state.touches.end(), [&](auto& one) { return one.id == change.id; });
  if (change.phase == TouchPhase::Began) {
    // A second start of a finger that is down is dropped; after a lift it waits until the old
    // touch is gone.
    if (known != state.touches.end()) return !known->IsOver();
    // Beside one that is being lifted the next would spoil both.
    if (!Input::multiTouch && !state.touches.empty()) return AnyDown();
    state.touches.push_back(change);
    state.touches.back().start = change.position;
    return true;
  }
  // Moves and ends of a finger that was passed over are dropped.
  if (known == state.touches.end()) return true;
  // Down and up fed together thus show as Began in this frame and Ended in the next.
  if (known->phase == TouchPhase::Began || known->IsOver() || SetsOut(*known)) return false;
  // Several moves in one frame add up to one delta.
  known->delta += change.position - known->position;
  known->position = change.position;
  known->took += change.time - known->time;
  known->time = change.time;
  known->phase = change.phase;
  return true;
}

}  // namespace

bool Input::multiTouch = true;

const std::vector<Touch>& Input::Touches() { return state.touches; }

// Points into the list, so it must not be kept beyond the next BeginFrame or Reset.
const Touch* Input::Find(int id) {
  for (auto& touch : state.touches)
    if (touch.id == id) return &touch;
  return nullptr;
}

std::vector<glm::vec2> Input::WayOf(int id) {
  std::vector<glm::vec2> way;
  for (auto& change : state.taken)
    if (change.id == id) way.push_back(change.position);
  return way;
}

bool Input::IsPointerDown() { return !state.touches.empty() && !state.touches.front().IsOver(); }
bool Input::WentDown() { return !state.touches.empty() && state.touches.front().phase == TouchPhase::Began; }
bool Input::WentUp() { return !state.touches.empty() && state.touches.front().IsOver(); }
glm::vec2 Input::PointerPosition() { return state.pointer; }
float Input::Wheel() { return state.wheel; }

bool Input::WentDown(Key key) { return Of(key).wentDown; }
bool Input::WentUp(Key key) { return Of(key).wentUp; }
bool Input::IsDown(Key key) { return Of(key).down; }
bool Input::Swallow(Key key) {
  if (!WentDown(key)) return false;
  // With `down` cleared as well, the release that follows changes nothing and is dropped in
  // BeginFrame.
  Of(key) = {};
  return true;
}
const std::string& Input::Typed() { return state.text; }
const std::string& Input::Unfinished() { return state.unfinished; }

void Input::FeedTouch(int id, TouchPhase phase, const glm::vec2& position) {
  state.fed.push_back({id, phase, position});
}
void Input::CancelTouches() {
  // Also those that no frame has seen yet.
  std::map<int, glm::vec2> places;
  // The queue comes second, so its later places win. The map leaves one cancellation for each
  // finger.
  for (auto* touches : {&state.touches, &state.fed})
    for (auto& touch : *touches) places[touch.id] = touch.position;
  for (auto& [id, place] : places) FeedTouch(id, TouchPhase::Cancelled, place);
  MouseFingers::Lift();
}
void Input::FeedPointer(const glm::vec2& position) { state.pointer = position; }
void Input::FeedWheel(float steps) { state.fedWheel += steps; }
void Input::FeedKey(Key key, bool down) {
  state.fedKeys.push_back({key, down});
  // Put among the letters, so that typing and deleting within one frame keep their order.
  if (down && key == Key::Backspace) state.fedText += '\b';
  if (down && key == Key::Enter) state.fedText += '\n';
}
void Input::FeedText(std::string_view text) {
  state.fedText += text;
  // The finished text takes the place of what was being put together.
  state.unfinished.clear();
}
void Input::FeedUnfinished(std::string_view text) { state.unfinished = text; }

void Input::BeginFrame() {
  // These were shown as over for one frame. They go first, so that a finger with the same id can
  // come down again.
  std::erase_if(state.touches, [](auto& touch) { return touch.IsOver(); });
  for (auto& touch : state.touches) {
    touch.phase = TouchPhase::Stationary;
    touch.delta = glm::vec2(0);
    touch.took = 0;
  }
  // Has to come before Take, which works out from these times how long a move took.
  Date();
  state.taken.clear();
  // Fingers with a change held back. Their later changes wait as well, or an end could overtake a
  // move.
  std::vector<int> waiting;
  std::erase_if(state.fed, [&](const Touch& change) {
    if (std::find(waiting.begin(), waiting.end(), change.id) != waiting.end()) return false;
    // Where one finger counts, the next comes after all that the one before it did.
    const bool comesLater = !multiTouch && change.phase == TouchPhase::Began && !waiting.empty();
    if (!comesLater && Take(change)) {
      state.taken.push_back(change);
      return true;
    }
    waiting.push_back(change.id);
    return false;
  });
  // New changes are fed behind these, so a count is enough to tell them apart.
  state.dated = state.fed.size();
  // A resting finger is up to date, so its next move is not timed from long ago.
  for (auto& touch : state.touches)
    if (touch.phase == TouchPhase::Stationary) touch.time = Clock::Seconds(Clock::Current().FrameReal());
  if (!state.touches.empty()) state.pointer = state.touches.back().position;

  for (auto& key : state.keys) key.wentDown = key.wentUp = false;
  std::erase_if(state.fedKeys, [](const KeyChange& change) {
    auto& key = Of(change.key);
    // One change of a key in a frame: pressed and released at once, it goes down now and comes up
    // in the next.
    if (key.wentDown || key.wentUp) return false;
    if (key.down == change.down) return true;
    key.down = change.down;
    (change.down ? key.wentDown : key.wentUp) = true;
    return true;
  });

  state.wheel = std::exchange(state.fedWheel, 0.0f);
  state.text = std::exchange(state.fedText, {});
}

void Input::Reset() {
  state = {};
  // Lies outside `state`, so it needs its own reset.
  multiTouch = true;
  MouseFingers::Reset();
}

}  // namespace Engine
