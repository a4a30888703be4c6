/*
 * Calls listeners in the order they were added, while any of them may add, remove, dispatch again
 * or destroy the list. Removal only marks a listener; Tidy drops the marked ones once no dispatch
 * runs. Dispatches under way are chained through frames on the stack, by which the destructor
 * tells them to stop.
 */
#include "engine/inject/listener_list.h"

#include <algorithm>

#include "engine/world/world.h"

namespace Engine {

/// A dispatch that is under way. The list may end before it does.
struct ListenerList::Running {
  Running* outer;
  bool listEnded = false;
  std::vector<Listener> orphans;
};

// The outermost frame lives longest, so it takes the listeners over. Moving the vector leaves its
// elements in place, so those being called stay valid for the inner dispatches too.
ListenerList::~ListenerList() {
  Running* outermost = nullptr;
  for (auto* at = running; at; at = at->outer) {
    at->listEnded = true;
    outermost = at;
  }
  // What is being called must not be destroyed under its own feet.
  if (outermost) outermost->orphans = std::move(listeners);
}

// Runs only when the next one would not fit: with 8 of 8 places used and 3 owners gone, 5 stay and
// nothing grows. During a dispatch the marked ones remain and the list grows.
void ListenerList::MakeRoom() {
  if (listeners.size() < listeners.capacity()) return;
  for (auto& listener : listeners)
    if (!listener.removed && !listener.owner.IsThere()) Take(listener);
  Tidy();
}

void ListenerList::Add(Owner owner, Call call, const void* target, const Method& method, bool once) {
  MakeRoom();
  listeners.push_back({std::move(owner), call, target, method, nullptr, once});
}

void ListenerList::Add(Owner owner, Call call, std::shared_ptr<const void> function, bool once) {
  MakeRoom();
  auto* target = function.get();
  listeners.push_back({std::move(owner), call, target, {}, std::move(function), once});
}

bool ListenerList::Remove(const void* target, const Method& method) {
  auto found = std::find_if(listeners.rbegin(), listeners.rend(), [&](const Listener& one) {
    return one.target == target && one.method == method && !one.removed;
  });
  if (found == listeners.rend()) return false;
  Take(*found);
  Tidy();
  return true;
}

void ListenerList::RemoveAllOf(const void* thing) {
  for (auto& listener : listeners)
    if (listener.owner.Life() == thing && !listener.removed) Take(listener);
  Tidy();
}

void ListenerList::Clear() {
  for (auto& listener : listeners)
    if (!listener.removed) Take(listener);
  Tidy();
}

bool ListenerList::IsEmpty() const {
  return std::none_of(listeners.begin(), listeners.end(),
                      [](const Listener& one) { return !one.removed && one.owner.IsThere(); });
}

void ListenerList::Dispatch(const void* const* values) {
  if (listeners.empty()) return;
  Running frame{running, false, {}};
  running = &frame;
  const auto number = ++dispatches;
  // Listeners added from here on lie behind this count and wait for the next dispatch.
  const auto count = listeners.size();
  for (size_t i = 0; i < count; ++i) {
    auto& listener = listeners[i];
    // With changesCountLater, one removed during dispatch 5 carries 5 and is still called by it;
    // one that carries 4 is skipped.
    if (listener.removed && !(changesCountLater && listener.removed >= number)) continue;
    if (!listener.owner.IsThere()) {
      if (!listener.removed) Take(listener);
      continue;
    }
    // Marked before the call, so a dispatch from inside the listener does not call it again.
    if (listener.once) Take(listener);
    auto* where = listener.owner.Where();
    try {
      auto held = listener.owner.Hold();
      listener.call(listener.target, listener.method.bytes, values);
    } catch (...) {
      World::Report(where, "a listener");
    }
    if (frame.listEnded) return;
  }
  running = frame.outer;
  Tidy();
}

void ListenerList::Take(Listener& listener) {
  // At least 1, since 0 means that the listener is still there.
  listener.removed = std::max(dispatches, 1u);
  stale = true;
}

void ListenerList::Tidy() {
  if (!stale || running) return;
  stale = false;
  auto firstRemoved = std::stable_partition(listeners.begin(), listeners.end(), [](auto& one) { return !one.removed; });
  // What they hold may come back to this list when it is destroyed.
  std::vector<Listener> removed(std::make_move_iterator(firstRemoved), std::make_move_iterator(listeners.end()));
  listeners.erase(firstRemoved, listeners.end());
}

}  // namespace Engine
