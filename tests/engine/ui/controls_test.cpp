/*
 * Feeds touches, text and keys into a canvas frame by frame and checks what the controls on it
 * make of them. Finger, Tap and Pull step the world themselves, so a check after them sees the
 * frame already done, while what goes straight to Input needs a Step before it shows. A step lasts
 * a sixtieth of a second unless told otherwise. The scroll tests share a fixture of their own and
 * read the content's place from it.
 */
#include <SDL.h>

#include <cstring>

#include "engine/touch/window_input.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/controls/button.h"
#include "engine/ui/controls/drop_down.h"
#include "engine/ui/controls/input_field.h"
#include "engine/ui/controls/scroll_view.h"
#include "engine/ui/controls/slider.h"
#include "engine/ui/controls/toggle.h"
#include "engine/ui/text.h"
#include "tests/engine/ui/ui_fixture.h"

namespace Engine {

using ButtonTest = UiFixture;
using ToggleTest = UiFixture;
using InputFieldTest = UiFixture;
using SliderTest = UiFixture;
using DropDownTest = UiFixture;

TEST_F(ButtonTest, GoesDownAtOnceAndSpringsBack) {
  auto& object = Box("Start", {0, 0}, {200, 88});
  auto& label = Box("Label", {0, 0}, {10, 10}, &object);
  auto& button = object.Add<Button>();
  int clicks = 0;
  button.click.AddListener(nullptr, [&] { ++clicks; });

  Finger(TouchPhase::Began, {0, 0});
  EXPECT_LT(object.LocalScale().x, 1);
  EXPECT_EQ(label.LocalPosition().y, -5);
  Finger(TouchPhase::Ended, {0, 0});
  EXPECT_EQ(clicks, 1);
  EXPECT_EQ(label.LocalPosition().y, 0);
  float largest = 0;
  // Twelve frames are 0.2 s. The scale shoots past 1 somewhere on the way and must be back at
  // exactly 1 by the end, so the loop keeps the largest value.
  for (int i = 0; i < 12; ++i) {
    largest = std::max(largest, object.LocalScale().x);
    Step();
  }
  EXPECT_NEAR(largest, 1.06f, 0.004f);
  EXPECT_EQ(object.LocalScale(), glm::vec3(1));

  object.Add<CanvasGroup>().interactable = false;
  Tap({0, 0});
  button.Click();
  EXPECT_EQ(clicks, 1);
}

TEST_F(ToggleTest, OfAGroupOnlyOneIsOn) {
  auto& group = world.Create("Group").Add<ToggleGroup>();
  std::vector<Toggle*> toggles;
  std::vector<std::string> heard;
  for (int i = 0; i < 3; ++i) {
    toggles.push_back(&Box("Toggle", {i * 100, 0}, {90, 90}).Add<Toggle>());
    toggles[i]->SetGroup(&group);
    toggles[i]->changed.AddListener(nullptr, [&, i](bool on) {
      heard.push_back(std::to_string(i) + (on ? "+" : "-"));
      EXPECT_TRUE(!on || group.FirstOn() == toggles[i]);
    });
  }
  // The first tap gives 1+, the second 1- and then 2+. The third gives nothing, since a tap can't
  // switch off the one that is on.
  Tap({100, 0});
  Tap({200, 0});
  Tap({200, 0});
  EXPECT_EQ(heard, (std::vector<std::string>{"1+", "1-", "2+"}));
  group.SwitchAllOff();
  EXPECT_EQ(heard.back(), "2-");
  EXPECT_EQ(group.FirstOn(), nullptr);
}

TEST_F(InputFieldTest, TakesWhatIsTypedUpToItsLimitUntilATapElsewhere) {
  auto& field = Box("Name", {0, 0}, {200, 60}).Add<InputField>();
  field.limit = 5;
  std::string ended;
  field.ended.AddListener(nullptr, [&](const std::string& words) { ended = words; });
  Input::FeedText("lost");
  Step();
  Tap({0, 0});
  // What no font here can draw is left out.
  Input::FeedText("Zo🦄é服👩‍🎨装");
  // The two emoji drop out and don't count towards the limit. Z, o, é, 服 and 装 fill it with five
  // characters, though they take ten bytes, so the "!" that follows finds no room.
  Step();
  Input::FeedText("!");
  Step();
  EXPECT_EQ(field.Words(), "Zoé服装");
  Input::FeedKey(Key::Backspace, true);
  Step();
  EXPECT_EQ(field.Words(), "Zoé服");
  Tap({0, 300});
  EXPECT_EQ(ended, "Zoé服");
  EXPECT_FALSE(field.IsFocused());

  // The press that ends the typing is not heard by what the field lies on.
  Tap({0, 0});
  // In the first round Back ends the typing, and even its release is kept from everyone else. In
  // the second the field has no focus, and the same key comes through.
  for (const bool ends : {true, false}) {
    EXPECT_EQ(field.IsFocused(), ends);
    Input::FeedKey(Key::Back, true);
    Step();
    Input::FeedKey(Key::Back, false);
    Step();
    EXPECT_NE(Input::WentUp(Key::Back), ends);
  }
}

// A row arrives in one frame, so the field has to take text and keys in the order they were fed.
// In the fourth row "Zoélina" replaces "Lumo" and is cut to "Zoéli", Backspace leaves "Zoél", and
// "!" makes it five again. In the last row nothing is typed, and the empty text must not wipe out
// what is marked.
TEST_F(InputFieldTest, WhatIsMarkedGivesWayToWhatIsTyped) {
  const struct {
    const char* typed;
    int backspaces;
    const char *then, *words;
  } rows[] = {
      {"Zoé", 0, "", "Zoé"}, {"", 1, "", ""}, {"", 1, "Z", "Z"}, {"Zoélina", 1, "!", "Zoél!"}, {"", 0, "", "Lumo"}};
  auto& field = Box("Name", {0, 0}, {200, 60}).Add<InputField>();
  field.limit = 5;
  for (auto& row : rows) {
    field.SetWords("Lumo");
    field.Rewrite();
    Input::FeedText(row.typed);
    for (int i = 0; i < row.backspaces; ++i) Input::FeedKey(Key::Backspace, true);
    Input::FeedText(row.then);
    Step();
    EXPECT_EQ(field.Words(), row.words);
    field.SetFocused(false);
  }

  // A tap lets go of the marking.
  field.Rewrite();
  Tap({0, 0});
  Input::FeedText("!");
  Step();
  EXPECT_EQ(field.Words(), "Lumo!");
  EXPECT_TRUE(field.IsFull());
}

TEST_F(InputFieldTest, ShowsWhatAWritingAidHasNotFinished) {
  auto& field = Box("Name", {0, 0}, {300, 60}).Add<InputField>();
  auto& words = world.Create("Words", &field.GetObject());
  words.Add<Rect>().SetSize({280, 60});
  field.label = words.Add<Text>();
  field.underline = Box("Underline", {0, -20}, {0, 3}, &field.GetObject()).Get<Rect>();
  field.SetWords("夏");
  field.SetFocused(true);
  SDL_Event event{};
  event.type = SDL_TEXTEDITING;
  // Text still being composed is shown behind the field's words, but Words() leaves it out until
  // SDL sends it as finished input.
  std::strcpy(event.edit.text, "shi");
  FeedWindowEvent(event, Screen::Size());
  Step();
  EXPECT_EQ(field.label->words, "夏shi");
  EXPECT_EQ(field.Words(), "夏");
  EXPECT_TRUE(field.underline->GetObject().IsActive());
  event.type = SDL_TEXTINPUT;
  std::strcpy(event.text.text, "诗");
  FeedWindowEvent(event, Screen::Size());
  Step();
  EXPECT_EQ(field.label->words, "夏诗");
  EXPECT_EQ(field.Words(), "夏诗");
  EXPECT_FALSE(field.underline->GetObject().IsActive());

  // Escape ended the writing, and is still held.
  field.SetFocused(false);
  // Clearing the event drops the text left in the union. With repeat set the key was down before,
  // so it must not count as a new press.
  event = {};
  event.type = SDL_KEYDOWN;
  event.key.repeat = 1;
  event.key.keysym.sym = SDLK_ESCAPE;
  FeedWindowEvent(event, Screen::Size());
  Step();
  EXPECT_FALSE(Input::WentDown(Key::Back));
}

TEST_F(SliderTest, FollowsTheFingerWithinItsLimits) {
  auto& slider = Box("Size", {0, 0}, {200, 40}).Add<Slider>();
  slider.SetLimits(10, 20);
  EXPECT_EQ(slider.Value(), 10);
  // The bar runs from x = -100 to 100, so 50 is three quarters of the way: 10 + 0.75 * 10 = 17.5.
  Pull({-50, 0}, {50, 0});
  EXPECT_NEAR(slider.Value(), 17.5f, 0.01f);
  Finger(TouchPhase::Moved, {500, 0});
  EXPECT_EQ(slider.Value(), 20);
}

TEST_F(DropDownTest, ShowsItsOptionsAndTakesTheTappedOne) {
  auto& object = Box("Scenes", {0, 0}, {100, 40});
  auto& list = Box("List", {0, -100}, {100, 100}, &object);
  auto& item = Box("Item", {0, 0}, {100, 40}, &list);
  auto& drop = object.Add<DropDown>();
  // Both references are found by name and set through an untyped pointer, so the cast holds only
  // while these fields are Ref<Object>. OnEnable is then run by hand, because Add came before they
  // were set.
  for (auto& field : drop.GetClass().Fields()) {
    if (field.name == "list") *static_cast<Ref<Object>*>(field.In(&drop)) = &list;
    if (field.name == "item") *static_cast<Ref<Object>*>(field.In(&drop)) = &item;
  }
  drop.OnEnable();
  drop.SetOptions({"Map", "Salon"});
  auto& group = object.Add<CanvasGroup>();
  group.interactable = false;
  Tap({0, 0});
  EXPECT_FALSE(list.IsActive());
  group.interactable = true;
  Tap({0, 0});
  EXPECT_TRUE(list.IsActive());
  Tap({0, -100});
  EXPECT_EQ(drop.Value(), 1);
  EXPECT_FALSE(list.IsActive());
}

// A window 400 high onto content 1000 high, which leaves 600 to scroll. The content hangs by its
// upper edge, so Place() is 0 at the top, 600 at the bottom, and beyond these while an edge gives
// way.
class ScrollTest : public UiFixture {
 protected:
  void SetUp() override {
    UiFixture::SetUp();
    auto& window = Box("List", {0, 0}, {300, 400});
    auto& inside = Box("Content", {0, 0}, {300, 1000}, &window);
    Rect::Of(inside)->SetPivot({0.5f, 1});
    Rect::Of(inside)->SetAnchor(Anchor::Top);
    Rect::Of(inside)->SetAnchoredPosition({0, 0});
    scroll = &window.Add<ScrollView>();
    scroll->content = Rect::Of(inside);
  }
  float Place() const { return scroll->content->AnchoredPosition().y; }

  ScrollView* scroll = nullptr;
};

TEST_F(ScrollTest, GlidesOnStopsSoftlyAndStaysWithinBounds) {
  // Five moves of 20 make 100, but the first 10 go into telling a drag from a tap, which leaves
  // 90.
  Pull({0, -100}, {0, 0}, 5);
  // It begins where the drag does.
  EXPECT_NEAR(Place(), 90, 0.01f);
  EXPECT_NEAR(scroll->velocity.y, 20 * 60, 1) << "as fast as the finger";
  Finger(TouchPhase::Ended, {0, 0});
  Step(5);
  EXPECT_GT(Place(), 100);
  Step(400);
  const float rest = Place();
  EXPECT_LT(rest, 600.5f);
  Step();
  EXPECT_EQ(Place(), rest);

  // This speed runs into the end. The content may go up to 40 past it and must then return to 600,
  // where Position() is 0, as that counts from the bottom up.
  scroll->velocity = {0, 9000};
  float furthest = 0;
  for (int i = 0; i < 120; ++i) {
    Step();
    furthest = std::max(furthest, Place());
  }
  EXPECT_GT(furthest, 610);
  EXPECT_LE(furthest, 640.1f);
  EXPECT_NEAR(Place(), 600, 0.1f);
  EXPECT_NEAR(scroll->Position().y, 0, 0.001f);

  scroll->content->SetAnchoredPosition({0, 640});
  Pull({0, -100}, {0, -88}, 4);
  Finger(TouchPhase::Ended, {0, -88});
  Step(100);
  EXPECT_NEAR(Place(), 600, 1) << "nudged on while it springs back";
}

TEST_F(ScrollTest, FollowsAFingerThatWasQuickerThanTheFrame) {
  Pull({0, -100}, {0, 0}, 1);
  EXPECT_NEAR(Place(), 90, 0.01f);
  Finger(TouchPhase::Ended, {0, 0});

  scroll->SetPosition({0, 1});
  Pull({0, -100}, {0, -85}, 1);
  // Fed without a step, this move reaches the view in the same frame as the release, and the speed
  // of the flick has to take it in.
  Input::FeedTouch(1, TouchPhase::Moved, Pixel({0, 0}));
  Finger(TouchPhase::Ended, {0, 0});
  Step(5);
  EXPECT_GT(Place(), 200) << "a flick";

  // It goes equally far at any frame rate, wherever in a frame it sets out, and however often it is heard of.
  float least = 1000, most = 0;
  for (int framesPerSecond : {60, 30, 20})
    for (int placesPerSecond : {120, 960}) {
      // A finger covers 90 pixels in an eighth of a second, cut up differently each time. At 120
      // places and 60 frames a second that is 15 places, two to a frame; at 960 and 20 it is 120,
      // 48 to a frame. The inner loop shifts where in this row of places the frames end.
      const int places = placesPerSecond / 8, inAFrame = placesPerSecond / framesPerSecond;
      for (int first = 0; first < inAFrame; ++first) {
        scroll->SetPosition({0, 1});
        Step(2);
        for (int i = 0; i <= places; ++i) {
          const auto phase = i == 0 ? TouchPhase::Began : i < places ? TouchPhase::Moved : TouchPhase::Ended;
          Input::FeedTouch(1, phase, Pixel({0, -100 + 90.f * i / places}));
          if (i % inAFrame == first) Step(1, 1.0 / framesPerSecond);
        }
        Step(100, 1.0 / framesPerSecond);
        least = std::min(least, Place());
        most = std::max(most, Place());
      }
    }
  EXPECT_LT(most, 1.2f * least);

  scroll->SetPosition({0, 1});
  Pull({0, -100}, {0, 0}, 5);
  Step(1, 0.05);
  Input::FeedTouch(1, TouchPhase::Ended, Pixel({0, 0}));
  Step(20, 0.05);
  EXPECT_NEAR(Place(), 90, 1) << "set down, it stays";
}

TEST_F(ScrollTest, OfTwoFingersTheOneThatBeganLastLeads) {
  Pull({0, -100}, {0, 0});
  const float before = Place();
  Finger(TouchPhase::Began, {50, 60}, 2);
  // The second finger goes from 60 to 100, which less the 10 that begin a drag makes 30. The first
  // moves down meanwhile and must not count.
  for (float y : {80, 100}) {
    Finger(TouchPhase::Moved, {50, y}, 2);
    Finger(TouchPhase::Moved, {0, -y}, 1);
  }
  EXPECT_NEAR(Place(), before + 30, 0.01f);
  Finger(TouchPhase::Ended, {50, 100}, 2);
  const float let = Place();
  // Of the 20 pixels from -100 to -80 only 10 count, and nothing of what this finger covered while
  // the other one led.
  Finger(TouchPhase::Moved, {0, -90}, 1);
  Finger(TouchPhase::Moved, {0, -80}, 1);
  EXPECT_NEAR(Place(), let + 10, 1) << "the other one goes on from there";
}

TEST_F(ScrollTest, FilledAnewUnderAFingerItFollowsFromItsFirstLine) {
  Pull({0, -100}, {0, 0});
  scroll->content->SetHeight(3000);
  scroll->SetPosition({0, 1});
  for (float y : {10, 40}) Finger(TouchPhase::Moved, {0, y});
  EXPECT_NEAR(Place(), 30, 0.01f);
}

TEST_F(ScrollTest, EdgesGiveALittleAndParkedContentComesBack) {
  Pull({0, 100}, {0, -190});
  EXPECT_LT(Place(), -20);
  EXPECT_GT(Place(), -40);
  Finger(TouchPhase::Ended, {0, -190});
  Step(60);
  EXPECT_NEAR(Place(), 0, 0.1f);
  scroll->content->SetAnchoredPosition({0, -10000});
  Step(90);
  EXPECT_NEAR(Place(), 0, 0.1f);
  scroll->SetPosition({0, 0.5f});
  EXPECT_NEAR(Place(), 300, 0.1f);
}

TEST_F(ScrollTest, WhatIsAllInSightStaysWhereItIs) {
  scroll->content->SetHeight(100);
  Step();
  const float home = Place();
  Pull({0, 100}, {0, -190});
  EXPECT_NEAR(Place(), home, 0.1f);
}

TEST_F(ScrollTest, TakesTheTouchFromTheButtonInIt) {
  int clicks = 0;
  auto& button = Box("Item", {0, 0}, {300, 100}, &scroll->content->GetObject()).Add<Button>();
  Rect::Of(button.GetObject())->SetAnchor(Anchor::Top);
  // The content's upper edge is at y = 200, so this puts the button in the middle of the screen,
  // where the taps go.
  Rect::Of(button.GetObject())->SetAnchoredPosition({0, -200});
  button.click.AddListener(nullptr, [&] { ++clicks; });
  Tap({0, 0});
  EXPECT_EQ(clicks, 1);
  Pull({0, 0}, {0, 40});
  Finger(TouchPhase::Ended, {0, 40});
  EXPECT_EQ(clicks, 1);

  // A finger that stops a fast list doesn't even press what lies there.
  for (const bool isFast : {true, false}) {
    // The button has sprung back.
    Step(20);
    scroll->SetPosition({0, 1});
    // Either speed ends at the touch. At 600 the touch is used up by that, and the count stays at
    // 1; at 200 the button is pressed and clicked as well.
    scroll->velocity = {0, isFast ? 600 : 200};
    Step();
    Finger(TouchPhase::Began, {0, 0});
    EXPECT_EQ(scroll->velocity.y, 0);
    EXPECT_EQ(button.GetObject().LocalScale().x == 1, isFast);
    Finger(TouchPhase::Ended, {0, 0});
    EXPECT_EQ(clicks, isFast ? 1 : 2);
  }
}

}  // namespace Engine
