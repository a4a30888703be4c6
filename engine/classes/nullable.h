#pragma once

#include <utility>

#include "engine/classes/type_info.h"

namespace Engine {

/// A list or a record that may also come as null, and is empty then. For any other, null is an error.
template <class T>
struct Nullable : T {
  Nullable() = default;
  Nullable(T value) : T(std::move(value)) {}
};

template <class T>
struct Detail::TypeMaker<Nullable<T>> {
  static T* In(void* holder) { return static_cast<Nullable<T>*>(holder); }
  static T* Emptied(void* holder) { return &(*In(holder) = T()); }
  static constexpr TypeInfo::OptionalWays ways{[](void* holder) -> void* { return In(holder); },
                                               [](void* holder) -> void* { return Emptied(holder); },
                                               [](void* holder) { Emptied(holder); }};
  static constexpr TypeInfo Make() {
    return {.kind = Kind::Optional, .item = &typeOf<T>, .ways = &ways, .assign = Assign<Nullable<T>>};
  }
};

}  // namespace Engine
