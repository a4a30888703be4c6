/*
 * Plays fingers on boxes of a canvas and checks which handlers hear of them and in what order. The
 * fixture feeds the touches and steps the world, the event system picks a target, and a Listener
 * writes one word for each call, so that one string shows both the calls and their order. The
 * later tests cover what changes during a touch: things that shrink, appear, move to another
 * parent or are switched off. Quick taps in one place are treated specially, which is why some
 * tests wait with LetPass between them.
 */
#include "engine/touch/event_system.h"

#include "engine/touch/event_trigger.h"
#include "engine/ui/canvas_group.h"
#include "tests/engine/ui/ui_fixture.h"

namespace Engine {
namespace {

/// Writes down what it hears.
class Listener : public Component, public PressHandler, public ClickHandler, public DragHandler {
 public:
  void OnPointerDown(PointerEvent&) override { heard += "down "; }
  void OnPointerUp(PointerEvent&) override { heard += "up "; }
  void OnPointerClick(PointerEvent&) override { heard += "click "; }
  bool TakesDrags() const override { return drags; }
  void OnBeginDrag(PointerEvent&) override { heard += "begin "; }
  void OnDrag(PointerEvent& event) override {
    heard += "drag ";
    // Changes the parent in the midst of a drag, as a list does whose item is lifted out. Clearing
    // liftsTo afterwards makes it happen once.
    if (liftsTo) GetObject().SetParent(liftsTo, Keep::World);
    liftsTo = nullptr;
    last = event.position;
  }
  void OnEndDrag(PointerEvent&) override { heard += "end "; }

  // Empties the notes as it hands them over, so the next check sees just what came since.
  std::string Take() { return std::exchange(heard, {}); }

  bool drags = true;
  Object* liftsTo = nullptr;
  glm::vec2 last{0};

 private:
  std::string heard;

  BOOST_DESCRIBE_CLASS(Listener, (Component, PressHandler, ClickHandler, DragHandler), (), (), ())
};

LUMO_CLASS(Listener);

}  // namespace

class EventSystemTest : public UiFixture {
 protected:
  /// After that a tap is no longer the second of two.
  void LetPass() { Step(40); }
};

TEST_F(EventSystemTest, ATapReachesWhatLiesInFrontOrWhatHoldsIt) {
  auto& back = Box("Back", {0, 0}, {200, 200}).Add<Listener>();
  // The icon has no handler of its own, so a tap on it goes up to the parent that has one.
  auto& icon = Box("Icon", {0, 0}, {50, 50}, &back.GetObject());
  Tap({0, 0});
  EXPECT_EQ(back.Take(), "down up click ");

  // The panel is not a child of Back. It covers x from 10 to 110 and swallows the tap at 60,
  // though it has no handler either.
  auto& panel = Box("Panel", {60, 0}, {100, 300});
  Tap({60, 0});
  EXPECT_EQ(back.Take(), "");
  // Panel and Back lie under the point; the icon ends at x = 25.
  EXPECT_EQ(EventSystem::HitsAt(Pixel({60, 0})).size(), 2u);
  auto& group = panel.Add<CanvasGroup>();
  group.blocksTouches = false;
  // Without this wait the next tap would count as the second of two quick ones at the same place.
  LetPass();
  Tap({60, 0});
  EXPECT_EQ(back.Take(), "down up click ");

  // Of two sheets the one that is drawn later is in front.
  group.blocksTouches = true;
  auto& above = world.Create("Modal").Add<Canvas>();
  above.sortingOrder = 5;
  auto& modal = Box("Sheet", {0, 0}, {400, 400}, &above.GetObject()).Add<Listener>();
  LetPass();
  Tap({0, 0});
  // Joining both notes shows that just one of the two heard the tap. Below, the icon comes second
  // among the hits, so the sheet is in front of it.
  EXPECT_EQ(back.Take() + modal.Take(), "down up click ");
  EXPECT_EQ(EventSystem::HitsAt(Pixel({0, 0}))[1].object, &icon);
}

TEST_F(EventSystemTest, AClickNeedsDownAndUpOnTheSameHandlerAndAlsoComesAfterADrag) {
  auto& one = Box("One", {0, 0}, {100, 100}).Add<Listener>();
  // The box reaches to x = 50, so the finger comes up at 30 on the same handler and the click
  // follows despite the drag. The end of the drag is told after up and click.
  Pull({0, 0}, {30, 0}, 2);
  Finger(TouchPhase::Ended, {30, 0});
  EXPECT_EQ(one.Take(), "down begin drag drag up click end ");
  // At 200 the finger is off the box: up and end still come, the click doesn't.
  Pull({0, 0}, {200, 0}, 1);
  Finger(TouchPhase::Ended, {200, 0});
  EXPECT_EQ(one.Take(), "down begin drag up end ");
  // A handler that takes no drags hears nothing of the movement, just the press and its click.
  one.drags = false;
  Pull({0, 0}, {5, 0}, 1);
  Finger(TouchPhase::Ended, {5, 0});
  EXPECT_EQ(one.Take(), "down up click ");
}

TEST_F(EventSystemTest, WhatGivesWayUnderAStillFingerIsClickedAllTheSame) {
  auto& back = Box("Back", {0, 0}, {400, 400}).Add<Listener>();
  auto& one = Box("One", {0, 0}, {100, 100}).Add<Listener>();
  Finger(TouchPhase::Began, {49, 0});
  // At 0.9 the edge moves from 50 to 45, so the finger at 49 is now over Back. The click still
  // belongs to One, because the finger has hardly moved.
  one.GetObject().SetLocalScale(glm::vec3(0.9f));
  Finger(TouchPhase::Ended, {49, 2});
  EXPECT_EQ(one.Take() + back.Take(), "down up click ");

  // What has come over it meanwhile was not there to be meant.
  Finger(TouchPhase::Began, {0, 0});
  Box("Sheet", {0, 0}, {300, 300});
  Finger(TouchPhase::Ended, {0, 0});
  EXPECT_EQ(one.Take() + back.Take(), "down up ");
}

TEST_F(EventSystemTest, TheSecondOfTwoQuickTapsIsNotForWhatTheFirstHasBrought) {
  auto& one = Box("One", {0, 0}, {100, 100}).Add<Listener>();
  auto& beside = Box("Beside", {100, 0}, {100, 100}).Add<Listener>();
  // One ends at x = 50 where Beside begins, so the third tap lands on the neighbour. Nothing new
  // has appeared, so all three count.
  Tap({45, 0});
  Tap({45, 0});
  Tap({55, 0});
  EXPECT_EQ(one.Take() + beside.Take(), "down up click down up click down up click ") << "all is as it was";

  Tap({0, 0});
  one.Take();
  auto& card = Box("Card", {0, 0}, {400, 400}).Add<Listener>();
  // Still soon after the tap, and 20 away is near enough to be taken for its second half. The card
  // wasn't there at the first tap, so this touch is withheld from it.
  Step(20);
  Finger(TouchPhase::Began, {20, 0});
  EXPECT_TRUE(EventSystem::TapsNothing(1));
  // Whether a touch is withheld is settled when it goes down; holding it longer doesn't bring it
  // back.
  Step(40);
  Finger(TouchPhase::Ended, {20, 0});
  EXPECT_EQ(card.Take(), "") << "however long it is held";
  Tap({20, 0});
  EXPECT_EQ(card.Take(), "down up click ");

  // Who drags, or taps beside it, has seen it.
  auto& list = Box("List", {0, 0}, {400, 400}).Add<Listener>();
  Pull({20, 0}, {50, 0}, 1);
  Finger(TouchPhase::Ended, {50, 0});
  EXPECT_EQ(list.Take(), "down begin drag up click end ");
  Tap({0, 0});
  // The same situation as with the card, but the next tap is 50 away and so counts as meant for
  // the sheet.
  auto& sheet = Box("Sheet", {0, 0}, {400, 400}).Add<Listener>();
  Tap({50, 0});
  EXPECT_EQ(sheet.Take(), "down up click ");
}

TEST_F(EventSystemTest, WhatIsDraggedKeepsTheTouchUnderANewParent) {
  auto& list = Box("List", {0, 0}, {300, 300});
  auto& root = Box("DragRoot", {0, 0}, {0, 0});
  auto& item = Box("Item", {0, 0}, {50, 50}, &list).Add<Listener>();
  item.liftsTo = &root;
  Pull({0, 0}, {200, 100}, 2);
  // The item changed its parent at the first drag call, yet the second one and the end still reach
  // it. It stays where it was itself, so the finger lifts beside it and there is no click.
  EXPECT_EQ(item.GetObject().Parent(), &root);
  EXPECT_EQ(item.last, Pixel({200, 100}));
  Finger(TouchPhase::Ended, {200, 100});
  EXPECT_EQ(item.Take(), "down begin drag drag up end ");
}

TEST_F(EventSystemTest, LetsGoWhenSwitchedOffAndRestsWhileBlocked) {
  auto& one = Box("One", {0, 0}, {100, 100}).Add<Listener>();
  Pull({0, 0}, {30, 0}, 1);
  // Switching off ends the press and the drag at once, with up and end but without a click. The
  // real lift that follows is not heard again.
  events->SetEnabled(false);
  EXPECT_EQ(one.Take(), "down begin drag up end ");
  Finger(TouchPhase::Ended, {30, 0});
  Tap({0, 0});
  EXPECT_EQ(one.Take(), "");
  events->SetEnabled(true);

  auto& owner = world.Create("Popup");
  EventSystem::Block(owner);
  EventSystem::Block(*events);
  // Blocks are kept apart by who asked for them: this lifts one, and the popup's still holds.
  EventSystem::Allow(*events);
  Tap({0, 0});
  EXPECT_EQ(one.Take(), "");
  // A block goes with its owner, so a destroyed popup can't leave the touches dead.
  world.Destroy(owner);
  Tap({0, 0});
  EXPECT_EQ(one.Take(), "down up click ");
}

TEST_F(EventSystemTest, OneThatCameLaterHandsBackToTheOneBefore) {
  auto* first = EventSystem::Current();
  auto& later = world.Create("Later").Add<EventSystem>();
  EXPECT_EQ(EventSystem::Current(), &later);
  world.Destroy(later.GetObject());
  Step();
  EXPECT_EQ(EventSystem::Current(), first);
}

TEST_F(EventSystemTest, ATriggerTellsAllWhoAskAndLeavesDragsToOthersUnlessSomebodyDoes) {
  auto& outer = Box("Outer", {0, 0}, {200, 200}).Add<Listener>();
  auto& trigger = Box("Inner", {0, 0}, {100, 100}, &outer.GetObject()).Add<EventTrigger>();
  int clicks = 0;
  // Both listeners have to be called by one tap, which makes 2 clicks.
  for (int i = 0; i < 2; ++i) trigger.click.AddListener(nullptr, [&](PointerEvent&) { ++clicks; });
  Tap({0, 0});
  EXPECT_EQ(clicks, 2);
  Pull({0, 0}, {30, 0}, 1);
  // Nobody listens for drags on the trigger, so they go on to Outer. The presses and the click
  // stay with the trigger, which is why no "down" is noted here.
  EXPECT_EQ(outer.Take(), "begin drag ");
}

}  // namespace Engine
