#pragma once

#include <string>

namespace Engine {

/// A type as bindings know it: one address for each, also for a type that is only declared.
struct TypeKey {
  const char* signature;

  /// "Quarvel.SoundManager"
  std::string Name() const;
};

namespace Detail {
template <class T>
constexpr const char* Signature() {
  return __PRETTY_FUNCTION__;
}
}  // namespace Detail

template <class T>
inline constexpr TypeKey keyOf{Detail::Signature<T>()};

}  // namespace Engine
