/*
 * Drives gestures into LumoTouchPriorityControl and compares what a listening tool hears. They
 * come either from simulated fingers, by way of LumoFingerGestureController, or straight from the
 * signals, when only the priorities matter. What the tool hears depends on the declared
 * priorities, on open popups and on whether a finger began on the interface.
 */
#include "shell/gestures/lumo_touch_priority_control.h"

#include "engine/inject/context.h"
#include "shell/gestures/lumo_finger_gesture_controller.h"
#include "tests/engine/ui/ui_fixture.h"

using namespace RezeZedi;
using Engine::GesturePhase;
using Engine::TouchPhase;

namespace {

// Stands in for the popup manager, so that a test can open or close a popup between two touches.
struct Popups : Quarvel::NullModalityManager {
  bool IsModalPresent() const override { return isOpen; }
  bool isOpen = false;
};

/// Writes down what it hears: "drag-" when it begins, "drag." when it ends.
struct Tool : Engine::Thing {
  void OnTap(const Engine::TapGesture&) { heard += "tap "; }
  void OnDrag(const Engine::DragGesture& gesture) { Note("drag", gesture.phase); }
  void OnPinch(const Engine::PinchGesture& gesture) { Note("pinch", gesture.phase); }
  void OnTwist(const Engine::TwistGesture& gesture) { Note("twist", gesture.phase); }
  // The phase picks the mark: 1 gives "-", 2 gives "+" and 3 gives ".". A value outside 1 to 3
  // would read beside the three marks.
  void Note(const std::string& name, GesturePhase phase) { heard += name + "-+."[int(phase) - 1] + " "; }
  // Also empties the record, so each expectation sees only what was heard since the last one.
  std::string Take() { return std::exchange(heard, {}); }
  std::string heard;
};

class TouchPriorityTest : public UiFixture {
 protected:
  void SetUp() override {
    UiFixture::SetUp();
    // The order matters: the context is attached to the world and its signals and popup manager
    // are bound before the two components that work with them are created.
    Engine::Context::FillComponentsOf(world);
    context.BindShared<TapGestureSignal, DragGestureSignal, PinchGestureSignal, SwipeGestureSignal,
                       TwoFingerDragGestureSignal, TwistGestureSignal, DownEventSignal, UpEventSignal,
                       EnableFingerGestureSignal>();
    context.Bind<Quarvel::IModalityManager>().ToValue(popups);
    fingers = &world.Create("Fingers").Add<LumoFingerGestureController>();
    control = &world.Create("Scene").Add<LumoTouchPriorityControl>();
  }
  void Listen() {
    control->EnableGesture(LumoGestureType::Tap, tool.get(), &Tool::OnTap);
    control->EnableGesture(LumoGestureType::Drag, tool.get(), &Tool::OnDrag);
    control->EnableGesture(LumoGestureType::Pinch, tool.get(), &Tool::OnPinch);
    control->EnableGesture(LumoGestureType::Twist, tool.get(), &Tool::OnTwist);
  }
  // Goes past the finger controller and puts the gesture directly on its signal, with nothing but
  // the phase filled in.
  template <class S, class G>
  void Send(GesturePhase phase) {
    G gesture;
    gesture.phase = phase;
    context.Get<S>()->Dispatch(gesture);
  }

  Engine::Context context;
  Popups popups;
  std::shared_ptr<Tool> tool = std::make_shared<Tool>();
  LumoFingerGestureController* fingers = nullptr;
  LumoTouchPriorityControl* control = nullptr;
};

TEST_F(TouchPriorityTest, PrioritiesCountAlsoWhenTheyWereDeclaredFirst) {
  // Twist is set above Pinch and Pinch above Drag, and nothing is said of Twist and Drag. That
  // Twist still ends the running drag shows that priorities carry over from one pair to the next.
  control->SetGesturePriorities(LumoGestureType::Twist, {LumoGestureType::Pinch});
  control->SetGesturePriorities(LumoGestureType::Pinch, {LumoGestureType::Drag});
  Listen();
  Send<DragGestureSignal, Engine::DragGesture>(GesturePhase::Started);
  Send<TwistGestureSignal, Engine::TwistGesture>(GesturePhase::Started);
  EXPECT_EQ(tool->Take(), "drag- drag. twist- ");
  // The drag was already ended when the twist began, so its real end is not told again. The pinch
  // is refused for as long as the twist lasts.
  Send<DragGestureSignal, Engine::DragGesture>(GesturePhase::Ended);
  Send<PinchGestureSignal, Engine::PinchGesture>(GesturePhase::Started);
  Send<PinchGestureSignal, Engine::PinchGesture>(GesturePhase::Ended);
  EXPECT_EQ(tool->Take(), "");
  Send<TwistGestureSignal, Engine::TwistGesture>(GesturePhase::Ended);
  Send<PinchGestureSignal, Engine::PinchGesture>(GesturePhase::Started);
  EXPECT_EQ(tool->Take(), "twist. pinch- ");
}

TEST_F(TouchPriorityTest, APopupInTheMiddleOfADragEndsItAndLeavesNoTapDead) {
  control->SetGesturePriorities(LumoGestureType::Drag, {LumoGestureType::Tap});
  Listen();
  Pull({0, 0}, {30, 0}, 1);
  EXPECT_EQ(tool->Take(), "drag- ");
  popups.isOpen = true;
  // The popup is noticed on the finger's next movement, and the tool gets the end it needs to
  // finish its drag.
  Finger(TouchPhase::Moved, {60, 0});
  EXPECT_EQ(tool->Take(), "drag. ");
  Finger(TouchPhase::Ended, {60, 0});
  Tap({0, 0});
  popups.isOpen = false;
  EXPECT_EQ(tool->Take(), "");
  // Drag ranks above Tap, so a drag that was still thought to be running would swallow this tap.
  Tap({0, 0});
  EXPECT_EQ(tool->Take(), "tap ");
}

TEST_F(TouchPriorityTest, AFingerThatTapsMaySlipAsOnButtons) {
  control->EnableGesture(LumoGestureType::Tap, tool.get(), &Tool::OnTap);
  // The first slip still counts as a tap and the second no longer does, so the limit lies between
  // 25 and 35.
  for (const float way : {25, 35}) {
    Pull({0, 0}, {way, 0}, 1);
    Finger(TouchPhase::Ended, {way, 0});
    EXPECT_EQ(tool->Take(), way < 30 ? "tap " : "");
  }
}

TEST_F(TouchPriorityTest, WhatBeginsOnTheInterfaceIsNotForTheScene) {
  Listen();
  Box("Button", {0, 0}, {100, 100});
  Step();
  // Where the finger begins decides: from the button out into the scene nothing is heard, while
  // the way back is a drag to its end, though it finishes over the button.
  Pull({0, 0}, {200, 0});
  Finger(TouchPhase::Ended, {200, 0});
  EXPECT_EQ(tool->Take(), "");
  Pull({200, 0}, {0, 0}, 1);
  Finger(TouchPhase::Ended, {0, 0});
  EXPECT_EQ(tool->Take(), "drag- drag. ");
}

TEST_F(TouchPriorityTest, AFingerFromTheInterfaceHasNoShareInTheScene) {
  Listen();
  auto& button = Box("Button", {0, 0}, {100, 100});
  Step();
  // The first finger rests where the button is and the second moves away from it, so the middle
  // between them goes from 100 to 140.
  const auto spread = [this] {
    Finger(TouchPhase::Began, {0, 0}, 1);
    Finger(TouchPhase::Began, {200, 0}, 2);
    for (float x : {240, 280}) Finger(TouchPhase::Moved, {x, 0}, 2);
  };
  spread();
  EXPECT_EQ(tool->Take(), "") << "their middle lies beside it";
  // Also when the finger has carried away what it took up.
  world.Destroy(button);
  Step();
  for (float x : {320, 360}) Finger(TouchPhase::Moved, {x, 0}, 2);
  for (int id : {1, 2}) Finger(TouchPhase::Ended, {0, 0}, id);
  EXPECT_EQ(tool->Take(), "");
  // The same movement with the button gone is a pinch, so it was the button alone that held it
  // back.
  spread();
  EXPECT_EQ(tool->Take(), "pinch- pinch+ ");
}

TEST_F(TouchPriorityTest, WhatAFingerTouchedLastDoesntCountOnceItIsLaidDownAnew) {
  Listen();
  Box("Button", {0, 0}, {100, 100});
  Step();
  Tap({0, 0});
  popups.isOpen = true;
  // The same finger last touched the button, and this new touch begins under a popup. Once the
  // popup is closed the movement must count as a drag, not be judged by that earlier touch.
  Finger(TouchPhase::Began, {200, 0});
  popups.isOpen = false;
  for (float x : {240, 280}) Finger(TouchPhase::Moved, {x, 0});
  EXPECT_EQ(tool->Take(), "drag- drag+ ");
}

TEST_F(TouchPriorityTest, AToolMayReachThroughSomeLayersOfTheInterface) {
  Listen();
  auto& veil = Box("Veil", {0, 0}, {100, 100});
  veil.layer = 6;
  Step();
  Tap({0, 0});
  EXPECT_EQ(tool->Take(), "");
  // The ray still finds the veil, but with the argument 1 it doesn't count as being over the
  // interface. The same 1, set for Tap, lets the tap through.
  EXPECT_EQ(LumoTouchPriorityControl::RaycastGui(Pixel({0, 0})).size(), 1u);
  EXPECT_FALSE(LumoTouchPriorityControl::PointOverGui(Pixel({0, 0}), 1));
  control->SetIgnoreTouchUILayers(LumoGestureType::Tap, 1);
  Tap({0, 0});
  EXPECT_EQ(tool->Take(), "tap ");
}

TEST_F(TouchPriorityTest, SecondFingersAreTakenOnlyWhileSomebodyWantsThem) {
  Engine::Input::multiTouch = false;
  Listen();
  EXPECT_TRUE(Engine::Input::multiTouch);
  control->DisableGesture(LumoGestureType::Pinch, tool.get(), &Tool::OnPinch);
  // Twist is still listened to and needs two fingers as well.
  EXPECT_TRUE(Engine::Input::multiTouch);
  world.Destroy(control->GetObject());
  Step();
  // Destroying the control gives back the value from before anybody listened.
  EXPECT_FALSE(Engine::Input::multiTouch);
}

}  // namespace
