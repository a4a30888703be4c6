#pragma once

#include <functional>
#include <limits>
#include <map>
#include <optional>
#include <type_traits>

#include "engine/base/clock.h"

namespace Quarvel {

/// Makes what it is asked for and keeps it. Once it is full, each newcomer sends away what was asked for least often,
/// except what somebody holds and what came in this very frame; rather than that it grows.
template <class T, class U>
class Cache {
 public:
  using Factory = std::function<U(const T& key)>;
  using Destroyer = std::function<void(U& value)>;
  static constexpr size_t DefaultMaxSize = 20;

  /// The destroyer gets what is sent away.
  explicit Cache(
      Factory factory, size_t maxSize = DefaultMaxSize, Destroyer destroyer = [](U&) {})
      : MaxSize(maxSize), factory(std::move(factory)), destroyer(std::move(destroyer)) {}

  /// With `retain` it stays until it was released as often.
  U Get(const T& key, bool retain = false) {
    auto found = entries.find(key);
    if (found == entries.end()) found = Insert(key, factory(key));
    else ++found->second.requests;
    found->second.holders += retain;
    return found->second.value;
  }
  /// Makes it ahead.
  void Add(const T& key) {
    if (!ContainsKey(key)) Insert(key, factory(key));
  }
  /// What is there already stays.
  void Add(const T& key, U value) {
    if (!ContainsKey(key)) Insert(key, std::move(value));
  }

  void Release(const T& key) {
    if (auto found = entries.find(key); found != entries.end()) LetGo(found->second);
  }
  void Release(const U& value) requires(!std::is_same_v<T, U>) {
    for (auto& [key, entry] : entries)
      if (entry.value == value) LetGo(entry);
  }

  // Looking is not asking: neither counts.
  bool ContainsKey(const T& key) const { return entries.contains(key); }
  std::optional<U> TryGetValue(const T& key) const {
    const auto found = entries.find(key);
    return found == entries.end() ? std::nullopt : std::optional(found->second.value);
  }
  size_t Size() const { return entries.size(); }

  /// A smaller one is reached little by little.
  size_t MaxSize;

 private:
  struct Entry {
    U value;
    Engine::Nanoseconds created;
    int requests = 1, holders = 0;
  };
  using Entries = std::map<T, Entry>;

  static void LetGo(Entry& entry) {
    if (entry.holders > 0) --entry.holders;
  }

  typename Entries::iterator Insert(const T& key, U value) {
    if (entries.size() >= MaxSize) MakeRoom();
    return entries.emplace(key, Entry{std::move(value), Engine::Clock::Current().FrameReal()}).first;
  }

  void MakeRoom() {
    const auto now = Engine::Clock::Current().FrameReal();
    auto chosen = entries.end();
    double lowest = std::numeric_limits<double>::max();
    for (auto at = entries.begin(); at != entries.end(); ++at) {
      const double age = Engine::Clock::Seconds(now - at->second.created);
      if (at->second.holders > 0 || age <= 0 || at->second.requests / age >= lowest) continue;
      lowest = at->second.requests / age;
      chosen = at;
    }
    if (chosen == entries.end()) return;
    destroyer(chosen->second.value);
    entries.erase(chosen);
  }

  Entries entries;
  Factory factory;
  Destroyer destroyer;
};

}  // namespace Quarvel
