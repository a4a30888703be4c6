/*
 * Stands between the gesture signals and the tools, and decides who hears what. Each signal leads
 * to Hear, which checks the interface and the priorities once, at the start, and keeps the answer
 * in isHeard, so later phases pass or drop without new checks. isActive is kept apart from it, so
 * that a refused gesture can still hold back lower ones. When a higher gesture starts, or the
 * controller withholds something, a gesture still being heard gets an end made from its last
 * event.
 */
#include "shell/gestures/lumo_touch_priority_control.h"

#include <algorithm>
#include <type_traits>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/touch/input.h"
#include "engine/world/world.h"
#include "shell/gestures/lumo_finger_gesture_controller.h"

namespace RezeZedi {

LUMO_CLASS(LumoTouchPriorityControl);

namespace {

template <class G>
constexpr bool isContinuous = std::is_base_of_v<Engine::ContinuousGesture, G>;

/// Where its first finger went down.
template <class G>
glm::vec2 BeginOf(const G& gesture) {
  if constexpr (isContinuous<G>) return gesture.startPosition;
  else return gesture.position;
}

}  // namespace

LumoTouchPriorityControl::LumoTouchPriorityControl() {
  using enum LumoGestureType;
  channels[Tap] = std::make_unique<ChannelOf<Engine::TapGesture>>();
  channels[Drag] = std::make_unique<ChannelOf<Engine::DragGesture>>();
  channels[Swipe] = std::make_unique<ChannelOf<Engine::SwipeGesture>>();
  channels[Pinch] = std::make_unique<ChannelOf<Engine::PinchGesture>>();
  channels[TwoFingerDrag] = std::make_unique<ChannelOf<Engine::DragGesture>>();
  channels[Twist] = std::make_unique<ChannelOf<Engine::TwistGesture>>();
  channels[FingerDown] = std::make_unique<ChannelOf<Engine::FingerEvent>>();
  channels[FingerUp] = std::make_unique<ChannelOf<Engine::FingerEvent>>();
}

LumoTouchPriorityControl::Channel* LumoTouchPriorityControl::Find(LumoGestureType type) const {
  const auto found = channels.find(type);
  return found == channels.end() ? nullptr : found->second.get();
}

// Reached when a handler's gesture class fits no channel. If the type has a channel, the class is
// wrong; if it has none, as with None, the type itself can't be listened to.
void LumoTouchPriorityControl::ReportWrongType(LumoGestureType type, const std::string& who) const {
  const std::string& own = GetClass().name;
  const std::string gesture = Engine::NameOf(type);
  if (Find(type))
    Engine::Log::Error("{}->GetOrAddGestureConfigData: can NOT convert gesture [{}] to type [{}].", own, gesture, who);
  else Engine::Log::Error("{}->ListenGesture: gesture [{}] NOT be supported now.", own, gesture);
}

template <class G, class S>
void LumoTouchPriorityControl::Listen(Inject<S>& signal, LumoGestureType type) {
  // The type travels with the handler because Drag and TwoFingerDrag share one gesture class and
  // can't be told apart by it.
  signal->AddListener(this, [this, type](const G& gesture) { Hear(type, gesture); });
}

void LumoTouchPriorityControl::AddListeners() {
  using enum LumoGestureType;
  Listen<Engine::TapGesture>(tapGestureSignal, Tap);
  Listen<Engine::DragGesture>(dragGestureSignal, Drag);
  Listen<Engine::SwipeGesture>(swipeGestureSignal, Swipe);
  Listen<Engine::PinchGesture>(pinchGestureSignal, Pinch);
  Listen<Engine::DragGesture>(twoFingerDragGestureSignal, TwoFingerDrag);
  Listen<Engine::TwistGesture>(twistGestureSignal, Twist);
  Listen<Engine::FingerEvent>(downEventSignal, FingerDown);
  Listen<Engine::FingerEvent>(upEventSignal, FingerUp);
  downEventSignal->AddListener(this, [this](const Engine::FingerEvent& finger) {
    // Starts from 0, as a finger's number can come back. A finger that lands on layers 5 and 8
    // gets 32 + 256 = 288; one beside the interface keeps 0.
    unsigned& layers = beganOver[finger.id] = 0;
    for (auto& hit : RaycastGui(finger.position)) layers |= 1u << (hit.object->layer & 31);
  });
  // A pop-up or a block in the middle of a gesture also swallows its end.
  if (auto* fingers = GetWorld().FindFirst<LumoFingerGestureController>(true))
    fingers->GestureWithheld.AddListener(this, &LumoTouchPriorityControl::EndAll);
}

void LumoTouchPriorityControl::RemoveListeners() {
  // Puts the setting back only if this object changed it.
  if (std::exchange(hasSwitchedMultiTouch, false)) Engine::Input::multiTouch = originMultiTouchEnabled;
}

void LumoTouchPriorityControl::SetGesturePriorities(LumoGestureType type, std::vector<LumoGestureType> lower) {
  if (auto* channel = Find(type)) channel->lower = std::move(lower);
}

void LumoTouchPriorityControl::SetIgnoreTouchUILayers(LumoGestureType type, unsigned layers) {
  if (auto* channel = Find(type)) channel->ignoredOver = layers;
}

std::vector<Engine::Hit> LumoTouchPriorityControl::RaycastGui(const glm::vec2& screenPosition, unsigned layers) {
  auto hits = Engine::EventSystem::HitsAt(screenPosition);
  // Keeps interface hits whose layer has its bit in the mask: with layers = 32, only layer 5
  // stays, as 32 >> 5 is 1.
  std::erase_if(hits, [=](auto& hit) { return !hit.isInterface || !(layers >> (hit.object->layer & 31) & 1); });
  return hits;
}

bool LumoTouchPriorityControl::HasFingerFromGui(unsigned layers) const {
  return std::ranges::any_of(Engine::Input::Touches(), [&](const Engine::Touch& touch) {
    // What counts is where the finger went down, not where it is now. A finger with no entry
    // doesn't count as coming from the interface.
    const auto began = beganOver.find(touch.id);
    return began != beganOver.end() && (began->second & layers);
  });
}

template <class G>
void LumoTouchPriorityControl::Hear(LumoGestureType type, const G& gesture) {
  // The cast is unchecked. It holds because the constructor and AddListeners pair each type with
  // the same gesture class, so change both together.
  auto& channel = static_cast<ChannelOf<G>&>(*channels[type]);
  auto phase = Engine::GesturePhase::Started;
  if constexpr (isContinuous<G>) phase = gesture.phase;

  if (phase == Engine::GesturePhase::Started) {
    // Leaves before isActive is set, so a gesture that no tool wants doesn't begin to hold others
    // back.
    if (!channel.HasHandlers()) return;
    // Set before the checks, so a continuous gesture refused over a button still holds back the
    // lower types until it ends.
    channel.isActive = isContinuous<G>;
    if (PointOverGui(BeginOf(gesture), channel.ignoredOver) || IsHeldBack(type)) return;
    // One finger that began on these layers refuses the whole gesture, even if the gesture's own
    // point lies beside the interface.
    if (std::is_base_of_v<Engine::Gesture, G> && HasFingerFromGui(channel.ignoredOver)) return;
    channel.isHeard = true;
    // Runs before the handlers below, so the lower tools hear their end before this gesture's
    // start.
    EndLower(channel);
  }
  if (channel.isHeard) {
    channel.last = gesture;
    channel.handlers.Raise(gesture);
  }
  // Also done when nobody heard the gesture, or its hold on the lower types would stay.
  if (!isContinuous<G> || phase == Engine::GesturePhase::Ended) channel.isHeard = channel.isActive = false;
}

bool LumoTouchPriorityControl::IsHeldBack(LumoGestureType type) const {
  return std::any_of(channels.begin(), channels.end(), [type](auto& one) {
    const auto& lower = one.second->lower;
    return one.second->isActive && std::find(lower.begin(), lower.end(), type) != lower.end();
  });
}

// Repeats the last event as ended, with its movement set to zero so that the tools don't apply the
// last step twice. Gestures without phases need no end.
template <class G>
void LumoTouchPriorityControl::ChannelOf<G>::SendEnd() {
  if constexpr (isContinuous<G>) {
    last.phase = Engine::GesturePhase::Ended;
    if constexpr (requires { last.deltaMove; }) last.deltaMove = {};
    else last.delta = 0;
    if constexpr (requires { last.pull; }) last.pull = {};
    handlers.Raise(last);
  }
}

void LumoTouchPriorityControl::End(Channel& channel) {
  // The flag falls before the handlers run, so a call back into here sends no second end.
  if (std::exchange(channel.isHeard, false)) channel.SendEnd();
}

// Goes down through the lists: with Pinch above TwoFingerDrag and that above Drag, a starting
// pinch ends both. A type that isn't heard is still passed through to those below it. The lists
// must not form a loop.
void LumoTouchPriorityControl::EndLower(const Channel& channel) {
  for (const auto type : channel.lower) {
    auto* one = Find(type);
    if (!one) continue;
    End(*one);
    EndLower(*one);
  }
}

void LumoTouchPriorityControl::EndAll() {
  // Of a finger that goes down unheard nothing is known, whatever the last one with its number did.
  std::erase_if(beganOver, [](auto& one) {
    const auto* touch = Engine::Input::Find(one.first);
    return touch && touch->phase == Engine::TouchPhase::Began;
  });
  for (auto& [type, channel] : channels) {
    // The real end may be withheld too, so the hold on lower types is lifted here. Later phases of
    // these gestures find isHeard false and are dropped until a new start.
    channel->isActive = false;
    End(*channel);
  }
}

void LumoTouchPriorityControl::UpdateMultiTouch() {
  using enum LumoGestureType;
  const auto isWanted = [this](LumoGestureType type) { return Find(type)->HasHandlers(); };
  const bool wanted = IsOriginMultiTouchRecorded && (isWanted(Pinch) || isWanted(TwoFingerDrag) || isWanted(Twist));
  // Acts only on a change. Otherwise a second two-finger handler would record the true set here as
  // the original, and a setting that was false would never come back.
  if (wanted == hasSwitchedMultiTouch) return;
  hasSwitchedMultiTouch = wanted;
  if (wanted) originMultiTouchEnabled = std::exchange(Engine::Input::multiTouch, true);
  else Engine::Input::multiTouch = originMultiTouchEnabled;
}

}  // namespace RezeZedi
