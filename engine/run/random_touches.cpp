/*
 * Each step moves the fingers, rolls the dice for keys, text, wheel, pauses, clock and screen
 * size, and then runs one frame. All chance comes from one generator, so the order of the calls is
 * part of what a seed means: a roll added in between changes everything after it. The step also
 * notes when the active scene's name last changed, from which the dead end is told.
 */
#include "engine/run/random_touches.h"

#include "engine/draw/screen.h"
#include "engine/run/drive_target.h"
#include "engine/touch/input.h"
#include "engine/touch/pointer_event.h"
#include "engine/world/world.h"

namespace Engine {

void RandomTouches::Step(GameLoop& loop) {
  auto& world = loop.GetWorld();
  for (int id = 0; id < static_cast<int>(fingers.size()); ++id) Move(id, fingers[static_cast<size_t>(id)]);

  if (Every(8)) Input::FeedKey(Key::Back, true);
  if (Input::IsDown(Key::Back)) Input::FeedKey(Key::Back, false);
  if (Every(4)) Input::FeedText(random.Int(0, 2) ? "Mina" : "\u30df\u30ca \u20ac");
  if (Every(4)) Input::FeedKey(Key::Backspace, true);
  if (Every(6)) Input::FeedWheel(random.Real(-3, 3));
  // The game stays away for about a second and then in front for about twenty.
  if (Every(isAway ? 1 : 20)) world.SetPaused(isAway = !isAway);
  if (Every(30)) world.clock.SetNow(world.clock.Now() + std::chrono::hours(random.Int(1, 40)));
  if (Every(30)) Screen::Resize(random.Int(300, 1600), random.Int(300, 900));
  if (Every(2)) loop.TakePicture();

  // About one step in 300 lasts half a second, as after a hitch.
  const double length = Every(5) ? 0.5 : 1.0 / 60;
  loop.Step(length);
  // A scene found after the very first frame is entered at 0, which DeadEnd takes as free to stay.
  // Opening a scene of the same name again doesn't restart its time.
  if (const auto& now = world.scenes.Active().name; now != scene) {
    scene = now;
    entered = seconds;
  }
  seconds += length;
}

void RandomTouches::Move(int id, Finger& finger) {
  if (!finger.isDown) {
    // The more fingers, the rarer.
    if (!Every(0.4 + id * 2)) return;
    // Half of the fingers get their own place as the goal and so press without moving; the others
    // drag.
    finger = {true, AnyPlace(), AnyPlace()};
    if (random.Int(0, 2)) finger.goal = finger.at;
    Input::FeedTouch(id, TouchPhase::Began, finger.at);
  } else if (Every(0.4)) {
    finger.isDown = false;
    Input::FeedTouch(id, random.Int(0, 10) ? TouchPhase::Ended : TouchPhase::Cancelled, finger.at);
  } else {
    // A fifth of the way that is left: from 100 pixels to 80, 64, 51 and so on.
    finger.at = glm::mix(finger.at, finger.goal, 0.2f);
    Input::FeedTouch(id, TouchPhase::Moved, finger.at);
  }
}

glm::vec2 RandomTouches::AnyPlace() {
  const bool hasSeenEnough = seconds - entered > 60;
  switch (hasSeenEnough ? 0 : random.Int(0, 4)) {
    case 0: return PlaceOfAny<ClickHandler>();
    case 1: return PlaceOfAny<DragHandler>();
    default: return glm::vec2(random.Real(), random.Real()) * glm::vec2(Screen::Size());
  }
}

template <class Handler>
glm::vec2 RandomTouches::PlaceOfAny() {
  auto all = World::Get().FindAll<Handler>();
  if (all.empty()) return glm::vec2(0);
  try {
    // Place and not Touchable, so that covered things are aimed at too and the touch meets
    // whatever lies above.
    return DriveTarget::Place(dynamic_cast<Component*>(random.Pick(all))->GetObject());
  } catch (const DriveError&) {
    // No camera sees it.
    return glm::vec2(0);
  }
}

}  // namespace Engine
