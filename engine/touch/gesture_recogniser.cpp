/*
 * Turns the touches of a frame into taps, swipes, drags, pinches, twists and single finger events.
 * ProcessAll puts the fingers that the mouse plays behind the real ones and hands one list to the
 * enabled recognisers. Momentary ones gather until no finger is down and then judge the whole;
 * continuous ones let Begin note the fingers, ask Follow whether they have moved enough, and let
 * Tell raise the phases. Input::BeginFrame has to come first, or the touches are those of the
 * frame before.
 */
#include "engine/touch/gesture_recogniser.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/screen.h"
#include "engine/touch/mouse_fingers.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

// In the order of enabling. The pointers own nothing, so OnDisable has to take them out.
std::vector<GestureRecogniser*> liveRecognisers;

// Lifted touches stay in the list for one more frame, so its size alone does not tell how many are
// down.
int CountDown(const std::vector<Touch>& touches) {
  return static_cast<int>(std::count_if(touches.begin(), touches.end(), [](auto& touch) { return !touch.IsOver(); }));
}

// The divisor of at least 1 makes an empty list give the origin instead of a division by zero.
glm::vec2 Middle(const std::vector<glm::vec2>& points) {
  glm::vec2 sum(0);
  for (auto& point : points) sum += point;
  return sum / static_cast<float>(std::max<size_t>(points.size(), 1));
}

glm::vec2 Middle(const std::vector<Touch>& touches) {
  std::vector<glm::vec2> points;
  for (auto& touch : touches) points.push_back(touch.position);
  return Middle(points);
}

// Needs two points. It runs from the first to the second, so swapping them turns the result by 180
// degrees.
float AngleOf(const std::vector<glm::vec2>& points) {
  const glm::vec2 across = points[1] - points[0];
  return glm::degrees(std::atan2(across.y, across.x));
}

/// Held upright, a phone is no larger for the hand.
float PullPerPixel() {
  const auto size = Screen::Size();
  // A screen of 1536 by 2048 gives 0.5, whichever way it is held.
  return 768 / static_cast<float>(std::min(size.x, size.y));
}

double Now() { return Clock::Seconds(World::Get().clock.FrameReal()); }

}  // namespace

LUMO_CLASS(GestureRecogniser);
LUMO_CLASS(MomentaryRecogniser);
LUMO_CLASS(TapRecogniser);
LUMO_CLASS(SwipeRecogniser);
LUMO_CLASS(ContinuousRecogniser);
LUMO_CLASS(DragRecogniser);
LUMO_CLASS(PinchRecogniser);
LUMO_CLASS(TwistRecogniser);
LUMO_CLASS(FingerDownDetector);
LUMO_CLASS(FingerUpDetector);

void GestureRecogniser::OnEnable() { liveRecognisers.push_back(this); }

// Off the list first, then Stop: a continuous gesture under way still tells its handlers that it
// ended.
void GestureRecogniser::OnDisable() {
  std::erase(liveRecognisers, this);
  Stop();
}

void GestureRecogniser::ProcessAll() {
  auto touches = Input::Touches();
  const auto& ofMouse = MouseFingers::Step(World::Get().clock.RealDelta());
  touches.insert(touches.end(), ofMouse.begin(), ofMouse.end());
  static std::vector<GestureRecogniser*> all;  // Keeps its room from frame to frame.
  // Handlers may enable or disable recognisers during the loop. It runs over a copy and looks each
  // one up again, so one that has gone is not called, and one that is new waits for the next
  // frame.
  all = liveRecognisers;
  for (auto* one : all)
    if (std::find(liveRecognisers.begin(), liveRecognisers.end(), one) != liveRecognisers.end())
      World::Guard(one, "gesture", [&] { one->Process(touches); });
}

// At a height of 1536, a tolerance of 8 becomes 16 pixels.
float GestureRecogniser::TolerancePixels() const { return moveTolerance * static_cast<float>(Screen::Size().y) / 768; }

void MomentaryRecogniser::Process(const std::vector<Touch>& touches) {
  if (touches.empty()) return;
  const int count = static_cast<int>(touches.size());
  if (count > fingers && exclusive) spoiled = true;
  // Once some of several fingers have gone from the list, the count is too small and the last
  // middle stays. Fingers lifted one after the other thus do not shift the gesture.
  if (count >= fingers && !spoiled) {
    const glm::vec2 position = Middle(touches);
    // Place and time count from the frame in which enough fingers are there together, not from the
    // first of them.
    if (!began) {
      began = Gesture{fingers, position, position};
      beganAt = Now();
    }
    began->position = position;
    stayed = stayed && glm::distance(position, began->startPosition) <= TolerancePixels();
  }
  if (CountDown(touches) > 0) return;

  // Copied before Stop clears them. Stop comes before Finish so that handlers find the recogniser
  // ready for the next gesture; beganAt outlasts it and is read below.
  const auto gesture = spoiled || touches.front().phase == TouchPhase::Cancelled ? std::nullopt : began;
  const bool hasStayed = stayed;
  Stop();
  const auto seconds = static_cast<float>(Now() - beganAt);
  if (gesture && seconds <= longestSeconds) Finish(*gesture, seconds, hasStayed);
}

void MomentaryRecogniser::Stop() {
  began.reset();
  spoiled = false;
  stayed = true;
}

void TapRecogniser::Finish(const Gesture& gesture, float, bool stayed) {
  if (stayed) recognised.Raise({gesture});
}

void SwipeRecogniser::Finish(const Gesture& gesture, float seconds, bool) {
  const glm::vec2 move = gesture.position - gesture.startPosition;
  const float length = glm::length(move);
  // At a height of 1536, the usual 80 asks for 160 pixels. The least time of a millisecond keeps
  // the speed finite.
  if (length >= shortest * static_cast<float>(Screen::Size().y) / 768)
    recognised.Raise({gesture, move, length / std::max(seconds, 0.001f)});
}

// Without `exclusive`, the first fingers that are down are taken and the others passed over. With
// it, one too many spoils the gesture until none is down.
void ContinuousRecogniser::Process(const std::vector<Touch>& touches) {
  std::vector<int> down;
  std::vector<glm::vec2> points;
  for (auto& touch : touches) {
    if (touch.IsOver() || (!exclusive && static_cast<int>(down.size()) == fingers)) continue;
    down.push_back(touch.id);
    points.push_back(touch.position);
  }
  if (static_cast<int>(down.size()) > fingers) spoiled = true;
  if (down.empty()) spoiled = false;

  if (static_cast<int>(down.size()) != fingers || spoiled) {
    // What the last finger did while it was lifted still counts.
    if (running && down.empty() && fingers == 1 && Follow({touches.front().position}, 0)) Tell(GesturePhase::Updated);
    Stop();
  } else if (down != ids) {
    // Other fingers in the same number end the old gesture and begin a new one, so a change of
    // finger is not mistaken for a move.
    Stop();
    ids = down;
    Begin(points);
  } else if (running) {
    if (Follow(points, 0)) Tell(GesturePhase::Updated);
  } else if (Follow(points, TolerancePixels())) {
    // Set before handlers are told: if one of them disables this recogniser, Stop still raises the
    // end.
    running = true;
    Tell(GesturePhase::Started);
  }
}

void ContinuousRecogniser::Stop() {
  ids.clear();
  // Cleared before telling, so a second Stop from a handler raises nothing. Without a start no end
  // is told.
  if (std::exchange(running, false)) Tell(GesturePhase::Ended);
}

void DragRecogniser::Begin(const std::vector<glm::vec2>& points) {
  gesture = {};
  gesture.fingers = fingers;
  gesture.startPosition = gesture.position = Middle(points);
}

bool DragRecogniser::Follow(const std::vector<glm::vec2>& points, float tolerance) {
  const glm::vec2 position = Middle(points);
  const glm::vec2 way = position - gesture.position;
  const float length = glm::length(way);
  // The place noted last stays, so small steps add up until they pass the tolerance. This also
  // keeps a length of zero from the division below.
  if (length <= tolerance) return false;
  gesture.deltaMove = way;
  // With a tolerance of 8 and a shorter side of 768, a first way of 10 pixels pulls by 2, while
  // deltaMove has all 10. Later the tolerance is 0 and the whole way pulls.
  gesture.pull = way * ((1 - tolerance / length) * PullPerPixel());
  gesture.position = position;
  gesture.totalMove = position - gesture.startPosition;
  return true;
}

void DragRecogniser::Tell(GesturePhase phase) {
  gesture.phase = phase;
  // The last step was told already; who adds up the changes would count it twice. The total stays.
  if (phase == GesturePhase::Ended) gesture.deltaMove = gesture.pull = glm::vec2(0);
  recognised.Raise(gesture);
}

void PinchRecogniser::Begin(const std::vector<glm::vec2>& points) {
  gesture = {};
  gesture.fingers = fingers;
  gesture.startPosition = gesture.position = Middle(points);
  gesture.gap = glm::distance(points[0], points[1]);
}

bool PinchRecogniser::Follow(const std::vector<glm::vec2>& points, float tolerance) {
  const float gap = glm::distance(points[0], points[1]);
  // Taken over even if the gap has hardly changed, so the end, too, tells where the fingers are.
  gesture.position = Middle(points);
  const float way = gap - gesture.gap;
  if (std::abs(way) <= tolerance) return false;
  gesture.delta = way;
  // From a gap of 200 to one of 212, with a tolerance of 8 and a shorter side of 768, the pull is
  // 4; from 200 to 188 it is -4.
  gesture.pull = way * (1 - tolerance / std::abs(way)) * PullPerPixel();
  gesture.gap = gap;
  return true;
}

void PinchRecogniser::Tell(GesturePhase phase) {
  gesture.phase = phase;
  if (phase == GesturePhase::Ended) gesture.delta = gesture.pull = 0;
  recognised.Raise(gesture);
}

void TwistRecogniser::Begin(const std::vector<glm::vec2>& points) {
  gesture = {};
  gesture.fingers = fingers;
  gesture.startPosition = gesture.position = Middle(points);
  angle = AngleOf(points);
}

bool TwistRecogniser::Follow(const std::vector<glm::vec2>& points, float tolerance) {
  // Takes the short way round: from 170 to -170 degrees is 20, not -340.
  const float now = AngleOf(points), delta = std::remainder(now - angle, 360.0f);
  gesture.position = Middle(points);
  // Half the distance is the radius. With fingers 400 pixels apart, a tolerance of 8 is passed at
  // about 2.3 degrees.
  if (std::abs(glm::radians(delta)) * glm::distance(points[0], points[1]) / 2 <= tolerance) return false;
  gesture.delta = delta;
  // Added up rather than taken from two angles, so it can go beyond a full turn.
  gesture.total += delta;
  angle = now;
  return true;
}

void TwistRecogniser::Tell(GesturePhase phase) {
  gesture.phase = phase;
  if (phase == GesturePhase::Ended) gesture.delta = 0;
  recognised.Raise(gesture);
}

void FingerDownDetector::Process(const std::vector<Touch>& touches) {
  for (auto& touch : touches)
    if (touch.phase == TouchPhase::Began) recognised.Raise({touch.id, touch.position});
}

void FingerUpDetector::Process(const std::vector<Touch>& touches) {
  // A cancelled touch counts as lifted, too.
  for (auto& touch : touches)
    if (touch.IsOver()) recognised.Raise({touch.id, touch.position});
}

}  // namespace Engine
