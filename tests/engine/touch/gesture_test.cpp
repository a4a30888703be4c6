/*
 * Feeds fingers and SDL window events and checks which gestures the recognisers make of them. All
 * five recognisers sit on one object and write into one string, so a test also sees when a gesture
 * is reported that should have kept quiet, and in what order one gives way to another. Fingers
 * come through the fixture or straight into Input, while mouse events pass through
 * FeedWindowEvent, which turns the wheel and the right button into gestures of two fingers.
 * Distances are summed by extra listeners that individual tests add.
 */
#include "engine/touch/gesture_recogniser.h"

#include <SDL.h>

#include "engine/touch/window_input.h"
#include "engine/ui/controls/scroll_view.h"
#include "tests/engine/ui/ui_fixture.h"

namespace Engine {

class GestureTest : public UiFixture {
 protected:
  void SetUp() override {
    UiFixture::SetUp();
    auto& object = world.Create("Gestures");
    auto note = [this](std::string name) {
      return [this, name](const auto& gesture) {
        // Gestures with a phase get a sign: "-" as they begin, "+" as they go on and "." as they
        // end. The phases noted here count from 1, hence the subtraction. Taps and swipes have no
        // phase and leave just their name.
        if constexpr (requires { gesture.phase; }) heard += name + "-+."[int(gesture.phase) - 1] + " ";
        else heard += name + " ";
      };
    };
    tap = &object.Add<TapRecogniser>();
    drag = &object.Add<DragRecogniser>();
    pinch = &object.Add<PinchRecogniser>();
    twist = &object.Add<TwistRecogniser>();
    swipe = &object.Add<SwipeRecogniser>();
    tap->recognised.AddListener(nullptr, note("tap"));
    drag->recognised.AddListener(nullptr, note("drag"));
    pinch->recognised.AddListener(nullptr, note("pinch"));
    twist->recognised.AddListener(nullptr, note("twist"));
    swipe->recognised.AddListener(nullptr, note("swipe"));
  }
  std::string Take() { return std::exchange(heard, {}); }

  TapRecogniser* tap = nullptr;
  DragRecogniser* drag = nullptr;
  PinchRecogniser* pinch = nullptr;
  TwistRecogniser* twist = nullptr;
  SwipeRecogniser* swipe = nullptr;
  std::string heard;
};

TEST_F(GestureTest, OneFingerTapsDragsOrSwipes) {
  Tap({0, 0});
  EXPECT_EQ(Take(), "tap ");

  glm::vec2 moved(0), pulled(0);
  drag->recognised.AddListener(nullptr, [&](const DragGesture& gesture) {
    moved += gesture.deltaMove;
    pulled += gesture.pull;
  });
  Pull({0, 0}, {60, 0}, 3);
  Step(40);
  Finger(TouchPhase::Ended, {60, 30});
  EXPECT_EQ(Take(), "drag- drag+ drag+ drag+ drag. ");
  // deltaMove holds the whole way of the finger, 60 across and 30 up. The sum of pull below lacks
  // the 8 that were travelled before the movement was known to be a drag.
  EXPECT_EQ(moved, glm::vec2(60, 30));
  // What follows the finger doesn't leap when the drag is known.
  EXPECT_EQ(pulled, glm::vec2(52, 30));
  Screen::Resize(768, 1366);
  pulled = glm::vec2(0);
  Pull({0, 0}, {100, 0}, 1);
  Finger(TouchPhase::Ended, {200, 0});
  // Less than 20 of the 200 may be lost before the drag is known, on this narrow screen too.
  EXPECT_GT(pulled.x, 180) << "held upright";
  Take();
  Screen::Resize(1366, 768);

  // Long and quick enough for a swipe, which is told after the drag has ended.
  Pull({0, 0}, {300, 0}, 2);
  Finger(TouchPhase::Ended, {300, 0});
  EXPECT_EQ(Take(), "drag- drag+ drag. swipe ");

  // A second finger takes the place of the first within a frame.
  Pull({0, 0}, {60, 0}, 2);
  // Fed without a step, so that the lift of one finger and the arrival of the other fall into the
  // same frame. The drag has to end there instead of leaping from 60 to 300.
  Input::FeedTouch(1, TouchPhase::Ended, Pixel({60, 0}));
  Finger(TouchPhase::Began, {300, 0}, 2);
  EXPECT_EQ(Take(), "drag- drag+ drag. ");
  Finger(TouchPhase::Ended, {300, 0}, 2);
}

TEST_F(GestureTest, AMouseHasTwoFingersWhereNothingScrolls) {
  auto feed = [this](Uint32 type, glm::vec2 at, auto&& fill) {
    SDL_Event event{};
    event.type = type;
    const glm::ivec2 point(Pixel(at));
    event.motion.x = event.button.x = point.x;
    // SDL counts y from the top of the window, the engine from the bottom.
    event.motion.y = event.button.y = Screen::Size().y - point.y;
    // SDL_Event is a union, so what belongs to the kind of event is filled in last, over the
    // position.
    fill(event);
    FeedWindowEvent(event, Screen::Size());
    Step();
  };
  auto wheel = [](SDL_Event& event) { event.wheel.preciseY = 1; };
  float delta = 0;
  pinch->recognised.AddListener(nullptr, [&](const PinchGesture& gesture) { delta += gesture.delta; });
  feed(SDL_MOUSEMOTION, {0, 0}, [](auto&) {});
  feed(SDL_MOUSEWHEEL, {0, 0}, wheel);
  feed(SDL_MOUSEWHEEL, {0, 0}, wheel);
  // Gives the pinch time to end by itself, as a wheel never tells that it has stopped.
  Step(40);
  const auto heard = Take();
  EXPECT_TRUE(heard.starts_with("pinch- pinch+ ") && heard.ends_with(" pinch+ pinch. ")) << heard;
  // Two notches make one pinch with one beginning and one end, 60 for each notch.
  EXPECT_NEAR(delta, 120, 2);
  auto& list = Box("List", {0, 0}, {100, 100}).Add<ScrollView>();
  // 500 of content in a window of 100 can scroll, so the wheel belongs to the list and no pinch is
  // heard.
  list.content = Box("Content", {0, 0}, {100, 500}, &list.GetObject()).Get<Rect>();
  feed(SDL_MOUSEWHEEL, {0, 0}, wheel);
  Step(40);
  EXPECT_EQ(Take(), "");

  // The right button counts as two fingers, so a drag that wants two is moved by one mouse.
  drag->fingers = 2;
  glm::vec2 moved(0);
  drag->recognised.AddListener(nullptr, [&](const DragGesture& gesture) { moved += gesture.deltaMove; });
  auto right = [](SDL_Event& event) { event.button.button = SDL_BUTTON_RIGHT; };
  feed(SDL_MOUSEBUTTONDOWN, {100, 0}, right);
  for (float x : {120, 140}) feed(SDL_MOUSEMOTION, {x, 0}, [](auto& event) { event.motion.state = SDL_BUTTON_RMASK; });
  feed(SDL_MOUSEBUTTONUP, {140, 0}, right);
  EXPECT_EQ(Take(), "drag- drag+ drag. ");
  EXPECT_EQ(moved, glm::vec2(40, 0));
}

TEST_F(GestureTest, NothingStaysPressedOnceAnotherWindowIsInFront) {
  const auto feed = [this](Uint32 type, int x) {
    SDL_Event event{};
    event.type = type;
    if (type == SDL_FINGERDOWN || type == SDL_FINGERMOTION) {
      event.tfinger.touchId = SDL_MOUSE_TOUCHID;
      // SDL gives finger positions as a share of the window, from 0 to 1, but mouse positions in
      // pixels.
      event.tfinger.x = static_cast<float>(x) / static_cast<float>(Screen::Size().x);
    } else {
      event.button.x = event.motion.x = x;
      // A press names its one button, while a movement carries the mask of those held down.
      if (type == SDL_MOUSEBUTTONDOWN) event.button.button = SDL_BUTTON_RIGHT;
      else event.motion.state = SDL_BUTTON_RMASK;
    }
    FeedWindowEvent(event, Screen::Size());
    Step();
  };
  const struct {
    int fingers;
    Uint32 pressed, moved;
  } buttons[] = {{1, SDL_FINGERDOWN, SDL_FINGERMOTION}, {2, SDL_MOUSEBUTTONDOWN, SDL_MOUSEMOTION}};
  for (auto& button : buttons) {
    drag->fingers = button.fingers;
    // The second round shows that a new press works again after the cancelled one.
    for (int times = 0; times < 2; ++times) {
      feed(button.pressed, 100);
      feed(button.moved, 120);
      // Ends the running drag. The movement after it still says that the button is held, and must
      // not begin another.
      Input::CancelTouches();
      Step();
      // Nobody has told this window that the button came up.
      feed(button.moved, 200);
      EXPECT_EQ(Take(), "drag- drag. ") << button.fingers;
    }
  }
}

TEST_F(GestureTest, ASecondFingerEndsTheDragAndPinchesOrTwists) {
  Pull({0, 0}, {30, 0}, 1);
  Finger(TouchPhase::Began, {130, 0}, 2);
  EXPECT_EQ(Take(), "drag- drag. ");
  float delta = 0;
  pinch->recognised.AddListener(nullptr, [&](const PinchGesture& gesture) { delta += gesture.delta; });
  Finger(TouchPhase::Moved, {180, 0}, 2);
  Finger(TouchPhase::Moved, {230, 0}, 2);
  EXPECT_EQ(Take(), "pinch- pinch+ ");
  // The fingers stand at 30 and 130, 100 apart, and end up 200 apart.
  EXPECT_EQ(delta, 100);
  Finger(TouchPhase::Ended, {230, 0}, 2);
  // The finger that is left over moves 60 but begins no new drag; all that is heard is the end of
  // the pinch.
  Finger(TouchPhase::Moved, {90, 0});
  Finger(TouchPhase::Ended, {90, 0});
  EXPECT_EQ(Take(), "pinch. ");

  float turned = 0;
  twist->recognised.AddListener(nullptr, [&](const TwistGesture& gesture) { turned += gesture.delta; });
  Finger(TouchPhase::Began, {0, 0});
  Finger(TouchPhase::Began, {100, 0}, 2);
  // A quarter turn around the first finger. The distance stays 100, so no pinch is heard.
  Finger(TouchPhase::Moved, {0, 100}, 2);
  EXPECT_EQ(Take(), "twist- ");
  EXPECT_NEAR(turned, 90, 0.01f);
  // Switching a recogniser off ends its gesture at once, without another step, so whoever follows
  // it isn't left waiting.
  twist->SetEnabled(false);
  EXPECT_EQ(Take(), "twist. ");
}

}  // namespace Engine
