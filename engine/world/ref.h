#pragma once

#include <string>
#include <type_traits>
#include <typeinfo>

#include "engine/world/thing.h"

namespace Engine {

/// Thrown by a `Ref` that is none.
class EmptyRefError : public MissingError {
 public:
  explicit EmptyRefError(const std::type_info& wanted);
  /// "Engine.Text": what it may point to.
  std::string wanted;
};
[[noreturn]] void ThrowMissing(const std::type_info& wanted);

/// Whoever may point to a `U` may also point to a `T`.
template <class U, class T>
concept PointsTo = std::is_convertible_v<U*, T*>;

/// A reference that does not keep its target: it tests as none from the moment the target's end was asked for.
/// `->` still reaches a target that is being destroyed, and throws an `EmptyRefError` when there is none.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : pointer(target) {
    if (target) life = Life(target);
  }
  Ref(T& target) : Ref(&target) {}
  template <PointsTo<T> U>
  Ref(const std::shared_ptr<U>& target) : Ref(static_cast<T*>(target.get())) {}
  template <PointsTo<T> U>
  Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.Get())) {}

  /// The target, or none once its end was asked for.
  T* Get() const {
    auto held = life.lock();
    return held && !held->IsGone() ? pointer : nullptr;
  }
  explicit operator bool() const { return Get() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    auto held = life.lock();
    if (!held || held->HasEnded()) ThrowMissing(typeid(T));
    return *pointer;
  }
  /// Keeps the target's memory for as long as the result lives.
  std::shared_ptr<T> Lock() const {
    auto held = life.lock();
    return held && !held->IsGone() ? std::shared_ptr<T>(held, pointer) : nullptr;
  }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }

 private:
  static std::weak_ptr<Thing> Life(T* target) {
    if constexpr (std::is_base_of_v<Thing, T>) {
      return const_cast<std::remove_const_t<T>*>(target)->weak_from_this();
    } else {
      auto* thing = dynamic_cast<Thing*>(target);
      return thing ? thing->weak_from_this() : std::weak_ptr<Thing>();
    }
  }

  std::weak_ptr<Thing> life;
  T* pointer = nullptr;
};

}  // namespace Engine

using Engine::Ref;
