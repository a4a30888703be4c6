#pragma once

#include <memory>
#include <vector>

#include "engine/inject/owner.h"

namespace Engine {

/// The listeners of a signal or an event, in the order in which they were added. May change, and end, while it runs.
class ListenerList {
 public:
  /// The values stand in the order of the signal's arguments.
  using Call = void (*)(const void* target, const void* method, const void* const* values);
  /// Room for any pointer to a member function.
  struct Method {
    alignas(void*) unsigned char bytes[2 * sizeof(void*)] = {};
    bool operator==(const Method&) const = default;
  };

  /// Where removed ones are still told of the dispatch that is under way, changes count from the next one.
  explicit ListenerList(bool changesCountLater) : changesCountLater(changesCountLater) {}
  ~ListenerList();
  ListenerList(const ListenerList&) = delete;
  ListenerList& operator=(const ListenerList&) = delete;

  void Add(Owner owner, Call call, const void* target, const Method& method, bool once);
  void Add(Owner owner, Call call, std::shared_ptr<const void> function, bool once);
  /// Takes away the one that was added last; false when there is none.
  bool Remove(const void* target, const Method& method);
  void RemoveAllOf(const void* thing);
  void Clear();
  bool IsEmpty() const;

  void Dispatch(const void* const* values);

 private:
  struct Listener {
    Owner owner;
    Call call;
    const void* target;
    Method method;
    std::shared_ptr<const void> function;
    bool once;
    /// 0, or the newest dispatch that had begun when it was removed.
    unsigned removed = 0;
  };
  struct Running;

  /// Before the list grows, those leave whose owner is gone: nobody has to sign off.
  void MakeRoom();
  void Take(Listener& listener);
  void Tidy();

  std::vector<Listener> listeners;
  /// The innermost dispatch that is under way.
  Running* running = nullptr;
  unsigned dispatches = 0;
  bool stale = false;
  bool changesCountLater;
};

}  // namespace Engine
