/*
 * Takes components through their hooks, from creation to destruction, and decides which of them
 * get the every-frame ones. Awaken creates the components of whole trees before it enables the
 * first; SetLive flips `awake` and calls OnEnable or OnDisable; StartWaiting calls OnStart, and
 * only then does a component join the frame lists. Destroy marks things as gone at once, while
 * Sweep later calls their last hooks and takes them apart. Hooks may change the trees at any
 * point, so the loops run over copied lists of shared pointers and check the state again before
 * each call.
 */
#include "engine/world/life_cycle.h"

#include <algorithm>

#include "engine/world/world.h"

namespace Engine {
namespace {

int DepthOf(const Object& object) {
  int depth = 0;
  for (auto* at = object.Parent(); at; at = at->Parent()) ++depth;
  return depth;
}

std::vector<std::shared_ptr<Component>> ComponentsBelow(Object& object, bool activeOnly) {
  std::vector<std::shared_ptr<Component>> all;
  object.Visit([&](Object& one) {
    if (one.IsGone() || (activeOnly && !one.IsActive())) return false;
    all.insert(all.end(), one.Components().begin(), one.Components().end());
    return true;
  });
  return all;
}

}  // namespace

LifeCycle::LifeCycle(World& world)
    : world(world),
      updates(&Component::updateSlot),
      lateUpdates(&Component::lateSlot),
      overlays(&Component::overlaySlot) {}

void LifeCycle::Awaken(Object& object) {
  Awaken(std::vector{std::static_pointer_cast<Object>(object.shared_from_this())});
}

void LifeCycle::Awaken(const std::vector<std::shared_ptr<Object>>& roots) {
  std::vector<std::shared_ptr<Component>> all;
  for (auto& root : roots) {
    if (!root->IsActiveInScene()) continue;
    auto below = ComponentsBelow(*root, true);
    all.insert(all.end(), below.begin(), below.end());
  }
  // Any of these hooks may destroy or deactivate the others.
  for (auto& component : all)
    if (!component->IsGone() && component->object->IsActiveInScene()) Create(*component);
  for (auto& component : all)
    if (component->IsLive()) SetLive(*component, true);
}

void LifeCycle::Awaken(Component& component) {
  Create(component);
  if (component.IsLive()) SetLive(component, true);
}

void LifeCycle::Create(Component& component) {
  if (component.created) return;
  // Set before the hooks, so that waking the component again from inside them does not create it
  // twice.
  component.created = true;
  // Comes first, so that OnCreate can use what was injected.
  if (world.inject) World::Guard(&component, "injection", [&] { world.inject(component); });
  World::Guard(&component, "OnCreate", [&] { component.OnCreate(); });
}

void LifeCycle::SetLive(Component& component, bool live) {
  if (component.awake == live) return;
  // Set before the hook: when OnEnable switches its own component off, the nested call must find
  // `awake` true, or it would return without doing anything.
  component.awake = live;
  if (live) {
    // One that is switched off and on again before its start waits here twice; StartWaiting passes
    // over the second entry, as `started` is set by then.
    if (component.started) Enlist(component);
    else waitingForStart.push_back(std::static_pointer_cast<Component>(component.shared_from_this()));
    World::Guard(&component, "OnEnable", [&] { component.OnEnable(); });
  } else {
    updates.Remove(component);
    lateUpdates.Remove(component);
    overlays.Remove(component);
    World::Guard(&component, "OnDisable", [&] { component.OnDisable(); });
  }
}

void LifeCycle::Enlist(Component& component) {
  if (component.info->hooks & HookUpdate) updates.Add(component);
  if (component.info->hooks & HookLateUpdate) lateUpdates.Add(component);
  if (component.info->hooks & HookOverlay) overlays.Add(component);
}

void LifeCycle::PutToSleep(Object& object) {
  for (auto& component : ComponentsBelow(object, false)) {
    // One of the others may have switched it on again.
    if (component->IsLive()) continue;
    // Disabling a component does not stop its routines, so even one that is no longer awake may
    // have some running.
    world.routines.StopAll(*component);
    if (component->awake) SetLive(*component, false);
  }
}

bool LifeCycle::StartWaiting() {
  if (waitingForStart.empty()) return false;
  // Components that wake during an OnStart go into the emptied list and wait for the next call.
  // The result tells whether there was anything to do, so a caller can repeat until nothing is
  // left.
  auto waiting = std::exchange(waitingForStart, {});
  // Parents start before their children: depths 2, 0, 1 become 0, 1, 2. Equal depths keep the
  // order in which they woke.
  std::stable_sort(waiting.begin(), waiting.end(), [](auto& a, auto& b) {
    return a->object && b->object && DepthOf(*a->object) < DepthOf(*b->object);
  });
  for (auto& component : waiting) {
    // One that was put to sleep meanwhile comes back when it wakes.
    if (component->started || !component->awake || component->IsGone()) continue;
    component->started = true;
    World::Guard(component.get(), "OnStart", [&] { component->OnStart(); });
    // OnStart may have switched its component off. SetLive then enlists it when it wakes again,
    // since `started` stays true.
    if (component->awake && !component->IsGone()) Enlist(*component);
  }
  return true;
}

void LifeCycle::TellAll(std::string_view hook, const std::function<void(Component&)>& call) {
  std::vector<std::shared_ptr<Component>> all;
  world.EachRoot([&](Object& root) {
    auto below = ComponentsBelow(root, true);
    all.insert(all.end(), below.begin(), below.end());
  });
  // An earlier call may have switched this one off or destroyed it.
  for (auto& component : all)
    if (component->IsLive()) World::Guard(component.get(), hook, [&] { call(*component); });
}

void LifeCycle::Destroy(Object& object, double delay) {
  if (object.IsGone() || object.IsTemplate()) return;
  if (delay > 0) {
    // Counted in game time; Sweep looks for what is due.
    delayed.push_back({object, world.clock.Game() + Clock::Length(delay)});
    return;
  }
  MarkGone(object);
  EndAtSweep(std::static_pointer_cast<Object>(object.shared_from_this()));
}

void LifeCycle::Destroy(Component& component) {
  if (component.IsGone() || !component.object || component.object->IsTemplate()) return;
  MarkGone(component);
  dyingComponents.push_back(std::static_pointer_cast<Component>(component.shared_from_this()));
}

void LifeCycle::MarkGone(Object& object) {
  object.gone = true;
  for (auto& component : object.components) MarkGone(*component);
  for (auto& child : object.children) MarkGone(*child);
}

// Leaves `awake` and `created` alone, because End learns from them which hooks are still owed.
void LifeCycle::MarkGone(Component& component) {
  component.gone = true;
  updates.Remove(component);
  lateUpdates.Remove(component);
  overlays.Remove(component);
  world.routines.StopAll(component);
}

void LifeCycle::Sweep() {
  for (size_t i = 0; i < delayed.size();) {
    if (delayed[i].due > world.clock.Game()) {
      ++i;
      continue;
    }
    auto object = delayed[i].object;
    // Erased before Destroy runs. The index stays, as the next entry has moved into this place.
    delayed.erase(delayed.begin() + static_cast<ptrdiff_t>(i));
    if (object) Destroy(*object);
  }
  // Destroy hooks may ask for more ends, and hang others below what has ended; all of them come before anything is let
  // go.
  std::vector<std::shared_ptr<Object>> objects;
  std::vector<std::shared_ptr<Component>> components;
  // A round that ended a component is followed by another, and the first that finds none is the
  // last. Every round visits all dying objects again, so it also finds what a hook has hung below
  // them since.
  for (bool again = true; std::exchange(again, false);) {
    const auto end = [&](Component& component) {
      // End clears both flags, so later rounds pass over a component that is done.
      if (!component.awake && !component.created) return;
      again = true;
      MarkGone(component);
      End(component);
    };
    for (auto& component : std::exchange(dyingComponents, {})) {
      end(*component);
      components.push_back(component);
    }
    for (auto& object : std::exchange(dyingObjects, {})) objects.push_back(object);
    for (auto& object : objects)
      object->Visit([&](Object& one) {
        // By index and with the size read anew, since a hook may add components to this very
        // object.
        for (size_t i = 0; i < one.components.size(); ++i) end(*one.components[i]);
        return true;
      });
  }
  for (auto& component : components) {
    component->ended = true;
    if (!component->object) continue;
    component->lastObject = std::static_pointer_cast<Object>(component->object->shared_from_this());
    std::erase(component->object->components, component);
  }
  for (auto& object : objects) {
    if (auto* siblings = object->Siblings()) std::erase(*siblings, object);
    object->parent = nullptr;
    Bury(object);
  }
}

void LifeCycle::Clear(Scene& scene) {
  // Destroy hooks may create new objects; one that always does so must not keep the scene for ever.
  for (int round = 0; round < 4 && !scene.roots.empty(); ++round) {
    // Without a delay this only marks and queues, so the list of roots holds still until Sweep
    // takes them out.
    for (auto& root : scene.roots) Destroy(*root);
    Sweep();
  }
  // What the rounds have not emptied is let go without OnDestroy, which could only create more.
  for (auto& root : std::exchange(scene.roots, {})) {
    root->SetActive(false);
    MarkGone(*root);
    Bury(root);
  }
}

void LifeCycle::End(Component& component) {
  if (component.awake) SetLive(component, false);
  if (component.created) {
    // Cleared before the hook, so that OnDestroy is called once even if the component comes by
    // here again.
    component.created = false;
    World::Guard(&component, "OnDestroy", [&] { component.OnDestroy(); });
  }
}

// Takes a tree apart from the top down. The object gives up its components before they take hold
// of it through `lastObject`; if both held each other, neither would ever be freed.
void LifeCycle::Bury(const std::shared_ptr<Object>& object) {
  // Also what was hung below a dying one and never marked itself.
  object->gone = object->ended = true;
  object->scene = nullptr;
  // Whoever still holds a component keeps its object's memory too; the object holds nothing any more.
  for (auto& component : std::exchange(object->components, {})) {
    component->gone = component->ended = true;
    component->lastObject = object;
  }
  for (auto& child : std::exchange(object->children, {})) {
    child->parent = nullptr;
    Bury(child);
  }
}

}  // namespace Engine
