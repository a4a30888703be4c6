/*
 * Finds what lies under each touch and tells its handlers of presses, clicks, drags and the wheel.
 * ConnectTouch runs Process in a world's frames; there a touch that begins gets a Pointer in
 * Press, which picks the handlers for as long as the finger is down, and later frames go through
 * Move and Lift. Systems form a stack whose last one is served, while blockers and letThrough are
 * shared by all of them. Hooks may switch the system off or destroy objects, hence the Refs, the
 * shared pointers and the tests between the steps.
 */
#include "engine/touch/event_system.h"

#include <algorithm>

#include "engine/draw/screen.h"
#include "engine/rays/ray_hits.h"
#include "engine/touch/gesture_recogniser.h"
#include "engine/touch/input.h"
#include "engine/touch/mouse_fingers.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

/// Touches go to the last one.
std::vector<EventSystem*> liveSystems;
std::vector<Ref<const Thing>> blockers;
std::vector<Ref<const Object>> letThrough;

template <class T>
T* Handler(Component& component) {
  return component.IsLive() ? dynamic_cast<T*>(&component) : nullptr;
}

template <class T>
bool Takes(Component& component) {
  auto* handler = Handler<T>(component);
  // One that wants no drags at the moment is passed over, so that a list further up can have them.
  if constexpr (std::is_same_v<T, DragHandler>) return handler && handler->TakesDrags();
  else return handler;
}

/// The nearest object, itself or further up, that has such a handler.
template <class T>
Object* FindHandler(Object* object) {
  for (; object; object = object->Parent())
    for (auto& component : object->Components())
      if (Takes<T>(*component)) return object;
  return nullptr;
}

/// What a tap there reaches.
Object* FindTapped(Object* object) {
  // Stops at the first object with either handler, whereas FindHandler, asked for one kind at a
  // time, may find a different object for each.
  for (; object; object = object->Parent())
    for (auto& component : object->Components())
      if (Takes<ClickHandler>(*component) || Takes<PressHandler>(*component)) return object;
  return nullptr;
}

// Args come from the hook alone, thanks to type_identity_t, so a PointerEvent& stays a reference
// and what one handler changes in it is seen by the next. Each component is tested when its turn
// comes, so one that an earlier hook switched off is left out.
template <class T, class... Args>
void Send(const Ref<Object>& target, const char* name, void (T::*hook)(Args...), std::type_identity_t<Args>... args) {
  if (!target) return;
  const auto components = target->Components();
  for (auto& component : components)
    if (auto* handler = Handler<T>(*component)) World::Guard(component.get(), name, [&] { (handler->*hook)(args...); });
}

/// All that lies there, front first.
std::vector<Hit> SetOver(PointerEvent& event) {
  auto hits = EventSystem::HitsAt(event.position);
  const Hit front = hits.empty() ? Hit() : hits.front();
  event.over = front.object;
  event.camera = front.camera;
  event.point = front.point;
  return hits;
}

}  // namespace

LUMO_CLASS(EventSystem);

void EventSystem::OnEnable() {
  // The one before lets go of its fingers, and has its turn again after this one.
  if (auto* before = Current()) {
    // This also takes the old system off the list, so it can be put back below the new one without
    // standing there twice.
    before->OnDisable();
    liveSystems.push_back(before);
  }
  liveSystems.push_back(this);
}

void EventSystem::OnDisable() {
  // The list is emptied before the hooks run. Process, if it is in the middle of a touch, then
  // finds the pointer gone and doesn't lift it a second time.
  for (auto& pointer : std::exchange(pointers, {})) Lift(*pointer, true);
  std::erase(liveSystems, this);
}

EventSystem* EventSystem::Current() { return liveSystems.empty() ? nullptr : liveSystems.back(); }

std::vector<Hit> EventSystem::HitsAt(const glm::vec2& screenPoint) {
  auto cameras = Camera::Live();
  std::erase_if(cameras, [&](Camera* camera) {
    const glm::vec2 at = glm::vec2(camera->WorldToViewport(camera->ScreenToWorld(glm::vec3(screenPoint, 1))));
    // Leaves out cameras with a target set and those whose viewport the point misses.
    return camera->IsGone() || camera->target || at.x < 0 || at.y < 0 || at.x > 1 || at.y > 1;
  });
  // A greater depth lies further in front; equal ones keep the order they came in.
  std::stable_sort(cameras.begin(), cameras.end(), [](auto* a, auto* b) { return a->depth > b->depth; });

  std::vector<Hit> hits;
  for (auto* camera : cameras) {
    // Goes before the rays, as hits is read front first: a camera's interface covers the things in
    // its scene.
    Canvas::FindHits(*camera, screenPoint, hits);
    const unsigned layers = camera->eventMask & camera->cullingMask & rayLayers;
    if (!layers) continue;
    for (auto& hit : AllHits(camera->RayThrough(screenPoint), camera->far, layers))
      hits.push_back({hit.object, camera, hit.point, false});
  }
  return hits;
}

bool EventSystem::IsOverInterface(int pointerId) {
  const auto* touch = Input::Find(pointerId);
  // A finger that is not known any more is over nothing; the mouse alone may be asked about
  // without a touch.
  if (!touch && pointerId != Input::mouseId) return false;
  const auto hits = HitsAt(touch ? touch->position : Input::PointerPosition());
  return std::any_of(hits.begin(), hits.end(), [](auto& hit) { return hit.isInterface; });
}

bool EventSystem::TapsNothing(int pointerId) {
  const auto* system = Current();
  return system && std::ranges::any_of(system->pointers,
                                       [&](auto& one) { return one->event.id == pointerId && !one->event.taps; });
}

void EventSystem::Block(const Thing& owner) {
  // An owner is listed once however often it blocks, so a single Allow frees it.
  Allow(owner);
  blockers.push_back(&owner);
}

void EventSystem::Allow(const Thing& owner) {
  std::erase_if(blockers, [&](auto& one) { return !one || one == &owner; });
}

bool EventSystem::IsBlocked() {
  std::erase_if(blockers, [](auto& one) { return !one; });
  return !blockers.empty();
}

std::string EventSystem::Blockers() {
  std::string names;
  for (auto& one : blockers) {
    const auto* component = dynamic_cast<const Component*>(one.Get());
    const auto* object = component ? &component->GetObject() : dynamic_cast<const Object*>(one.Get());
    if (!object) continue;
    if (!names.empty()) names += ", ";
    names += fmt::format("[{}{}]", object->Path(), component ? "<" + component->GetClass().shortName + ">" : "");
  }
  return names;
}

void EventSystem::LetThrough(const Object& root) {
  std::erase_if(letThrough, [](auto& one) { return !one; });
  letThrough.push_back(&root);
}

bool EventSystem::IsBlocked(const Object& object) {
  return IsBlocked() && std::none_of(letThrough.begin(), letThrough.end(),
                                     [&](auto& one) { return one == &object || (one && object.IsBelow(*one)); });
}

void EventSystem::Process() {
  lastPress.AddFrame(GetWorld().clock.RealDelta());
  const auto touches = Input::Touches();
  for (auto& touch : touches) {
    if (!IsLive()) return;
    if (touch.phase == TouchPhase::Began) {
      Press(touch);
      continue;
    }
    auto at = std::find_if(pointers.begin(), pointers.end(), [&](auto& one) { return one->event.id == touch.id; });
    // A touch that was blocked when it began has no pointer. It stays unheard until it lifts, even
    // if the block ends meanwhile.
    if (at == pointers.end()) continue;
    // Copying the shared pointer keeps it alive while hooks run that may empty the list.
    const auto pointer = *at;
    if (touch.delta != glm::vec2(0)) Move(*pointer, touch);
    if (!touch.IsOver()) continue;
    // Switched off by a handler, it has let go already.
    if (std::erase(pointers, pointer)) Lift(*pointer, touch.phase == TouchPhase::Cancelled);
  }
  if (Input::Wheel() == 0 || IsBlocked()) return;
  // Forgets the last tap, so that the next one can't count as late.
  lastTap.reset();
  SendWheel(Input::Wheel());
}

bool EventSystem::ComesLate(const Tap& tap) const {
  // At a screen height of 768.
  constexpr float reach = 40;
  if (!lastTap || !lastPress.IsRecent()) return false;
  // The reach grows with the screen: at a height of 1536, taps up to 80 pixels apart count as
  // being on one spot.
  if (glm::distance(tap.position, lastTap->position) * 768 > reach * static_cast<float>(Screen::Size().y)) return false;
  if (lastTap->IsOn(tap.target.Get())) return false;
  // Where all is as it was, a neighbour is meant.
  const auto hits = HitsAt(lastTap->position);
  // Late means that the new tap finds something else than the first one did, and that the first
  // spot itself shows something else by now, as when the first tap closed a window that lay over a
  // button.
  return !lastTap->IsOn(hits.empty() ? nullptr : FindTapped(hits.front().object));
}

void EventSystem::Press(const Touch& touch) {
  auto pointer = std::make_shared<Pointer>();
  auto& event = pointer->event;
  event.id = touch.id;
  event.position = event.pressPosition = touch.position;
  const auto hits = SetOver(event);
  event.pressed = event.over;
  Object* over = event.over.Get();
  if (over ? IsBlocked(*over) : IsBlocked()) return;
  pointers.push_back(pointer);
  for (size_t i = 1; i < hits.size(); ++i) pointer->behind.emplace_back(hits[i].object);
  pointer->pressHandler = FindHandler<PressHandler>(over);
  pointer->clickHandler = FindHandler<ClickHandler>(over);
  pointer->dragHandler = FindHandler<DragHandler>(over);
  Object* tapped = FindTapped(over);
  // That nothing was hit is noted apart from the target, since a target that is gone later reads
  // as empty too.
  pointer->tap = {tapped, !tapped, event.position};
  // Sent whether or not the press counts as a tap.
  Send(pointer->dragHandler, "OnDragPossible", &DragHandler::OnDragPossible, event);
  if (ComesLate(pointer->tap)) event.taps = false;
  if (event.taps) Send(pointer->pressHandler, "OnPointerDown", &PressHandler::OnPointerDown, event);
}

void EventSystem::Move(Pointer& pointer, const Touch& touch) {
  auto& event = pointer.event;
  event.delta = touch.position - event.position;
  event.position = touch.position;
  if (!pointer.dragHandler) return;
  SetOver(event);
  if (!event.isDragged) {
    const glm::vec2 way = event.position - event.pressPosition;
    const auto threshold = static_cast<float>(dragThreshold);
    if (glm::length(way) < threshold) return;
    event.isDragged = true;
    // A drag counts even where the tap did not. The old value tells whether OnPointerDown went
    // out, so that an up is sent just where there was a down, and a missing down is made up for.
    const bool isPressed = std::exchange(event.taps, true);
    if (pointer.pressHandler != pointer.dragHandler) {
      // A list that begins to scroll takes the touch away from the button in it.
      const auto button = std::exchange(pointer.pressHandler, {});
      if (isPressed) Send(button, "OnPointerUp", &PressHandler::OnPointerUp, event);
    } else if (!isPressed) {
      // No tap after all.
      event.position = event.pressPosition;
      Send(pointer.pressHandler, "OnPointerDown", &PressHandler::OnPointerDown, event);
    }
    // What is dragged may still be clicked if it handles both; another object loses its click.
    if (pointer.clickHandler != pointer.dragHandler) pointer.clickHandler = nullptr;
    // A long frame brings much of the way at once; what is dragged goes along from the threshold on.
    event.position = event.pressPosition + way * (threshold / std::max(glm::length(way), 1.0f));
    // With a threshold of 10 and a way of (30, 40), OnBeginDrag hears of a point (6, 8) from the
    // press, and OnDrag right after it of the whole way.
    Send(pointer.dragHandler, "OnBeginDrag", &DragHandler::OnBeginDrag, event);
    event.position = touch.position;
  }
  Send(pointer.dragHandler, "OnDrag", &DragHandler::OnDrag, event);
}

bool EventSystem::Pointer::Clicks(float stillPixels) const {
  if (!clickHandler) return false;
  // While the same click handler is under the finger, the distance doesn't matter.
  if (FindHandler<ClickHandler>(event.over.Get()) == clickHandler.Get()) return true;
  if (glm::distance(event.position, event.pressPosition) >= stillPixels) return false;
  return !event.over || std::find(behind.begin(), behind.end(), event.over) != behind.end();
}

void EventSystem::Lift(Pointer& pointer, bool cancelled) {
  auto& event = pointer.event;
  event.delta = glm::vec2(0);
  if (!cancelled) SetOver(event);
  // A tap that doesn't count ends here: no hook hears of it, and lastTap and lastPress stay as
  // they were. A drag has set taps again and goes on.
  if (!event.taps) return;
  if (event.isDragged) {
    lastTap.reset();
  } else if (!cancelled) {
    lastTap = pointer.tap;
    lastPress.IsNow();
  }
  // Sent for a cancelled touch as well, so that a pressed button is let go; such a touch just
  // brings no click.
  Send(pointer.pressHandler, "OnPointerUp", &PressHandler::OnPointerUp, event);
  if (!cancelled && pointer.Clicks(static_cast<float>(dragThreshold)))
    Send(pointer.clickHandler, "OnPointerClick", &ClickHandler::OnPointerClick, event);
  if (event.isDragged) Send(pointer.dragHandler, "OnEndDrag", &DragHandler::OnEndDrag, event);
}

void EventSystem::SendWheel(float steps) {
  const auto hits = HitsAt(Input::PointerPosition());
  // The front hit and its parents are asked, not what lies behind it.
  auto* handler = hits.empty() ? nullptr : FindHandler<WheelHandler>(hits.front().object);
  if (handler) Send(Ref<Object>(handler), "OnWheel", &WheelHandler::OnWheel, steps);
  else MouseFingers::Spread(steps, Input::PointerPosition());
}

void ConnectTouch(World& world) {
  world.At(Moment::Input, [] {
    // Has to come before Process, which reads this frame's touches. Gestures are recognised even
    // when no event system is live.
    Input::BeginFrame();
    if (auto* current = EventSystem::Current()) current->Process();
    GestureRecogniser::ProcessAll();
  });
}

}  // namespace Engine
