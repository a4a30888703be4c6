#pragma once

#include <cstddef>
#include <memory>
#include <type_traits>
#include <vector>

#include "engine/inject/type_key.h"
#include "engine/world/thing.h"

namespace Engine {

/// What an injected member notes of itself, so that an injector that is given an object finds the members inside it.
/// For the main thread only.
class InjectedMember {
 public:
  const TypeKey& Type() const { return *type; }
  /// None for most: the name under which the binding was made.
  const char* Name() const { return name; }
  bool IsFilled() const { return target != nullptr; }

  /// The first one that lies behind `after` and before `end`.
  static InjectedMember* Next(const void* after, const void* end);

 protected:
  InjectedMember(const TypeKey& type, const char* name) : type(&type), name(name) { Note(); }
  InjectedMember(const InjectedMember& other) : target(other.target), type(other.type), name(other.name) { Note(); }
  InjectedMember& operator=(const InjectedMember& other) {
    target = other.target;
    return *this;
  }
  ~InjectedMember() { Forget(); }

  [[noreturn]] void ThrowMissing() const;

  /// Keeps the target's memory.
  std::shared_ptr<void> target;

 private:
  friend class Context;
  void Note();
  void Forget();
  /// Empties what a context filled and hands it over, so that nothing dies while members are walked.
  static std::vector<std::shared_ptr<void>> TakeFilledBy(const void* context);

  const TypeKey* type;
  const char* name;
  /// Set in what a context made: it empties the member when it ends.
  const void* filledBy = nullptr;
  InjectedMember* next = nullptr;
  InjectedMember** link = nullptr;
};

/// A member that the injector fills. `->` throws a `MissingError` when there is none.
template <class T>
class Inject : public InjectedMember {
 public:
  Inject() : InjectedMember(keyOf<T>, nullptr) {}
  /// For what was bound under a name.
  explicit Inject(const char* name) : InjectedMember(keyOf<T>, name) {}

  /// None also when the target's end was asked for.
  T* Get() const {
    T* found = Target();
    if constexpr (std::is_base_of_v<Thing, T>)
      if (found && found->IsGone()) return nullptr;
    return found;
  }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!target) ThrowMissing();
    return *Target();
  }
  std::shared_ptr<T> Share() const { return {target, Target()}; }

 private:
  T* Target() const { return static_cast<T*>(target.get()); }
};

}  // namespace Engine

using Engine::Inject;
