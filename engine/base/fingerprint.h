/*
 * Folds values one after another into a 64-bit number, so the same values added in the same order
 * give the same result within a run, and their order counts.
 */
#pragma once

#include <glm/glm.hpp>

#include <bit>
#include <cstdint>
#include <functional>
#include <string_view>
#include <type_traits>

namespace Engine {

/// Tells in one number whether anything of many values has changed.
class Fingerprint {
 public:
  template <class T>
  Fingerprint& Add(const T& value) {
    // Pointers are asked for first, so a `const char*` counts by its address and not by its text.
    if constexpr (std::is_pointer_v<T>) Mix(reinterpret_cast<uintptr_t>(value));
    else if constexpr (std::is_convertible_v<const T&, std::string_view>) Mix(std::hash<std::string_view>()(value));
    else if constexpr (std::is_floating_point_v<T>) Mix(std::bit_cast<uint32_t>(static_cast<float>(value)));
    else Mix(static_cast<uint64_t>(value));
    return *this;
  }
  Fingerprint& Add(const glm::vec2& value) {
    Mix(std::bit_cast<uint64_t>(value));
    return *this;
  }
  Fingerprint& Add(const glm::vec4& value) { return Add(glm::vec2(value)).Add(glm::vec2(value.z, value.w)); }

  uint64_t Value() const { return value; }

 private:
  void Mix(uint64_t part) {
    // A product carries changes only upward, so the high half is folded back onto the low one.
    value = (value ^ part) * 0x9E3779B97F4A7C15ull;
    value ^= value >> 32;
  }

  uint64_t value = 0x243F6A8885A308D3ull;
};

}  // namespace Engine
