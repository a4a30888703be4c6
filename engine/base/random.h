#pragma once

#include <cstddef>
#include <cstdint>
#include <random>
#include <utility>
#include <vector>

namespace Engine {

/// Chance. One source is shared by the whole program; who needs draws of its own that can be repeated makes another.
class Random {
 public:
  explicit Random(uint64_t seed) { Seed(seed); }
  static Random& Shared();
  static std::vector<uint8_t> SystemBytes(size_t count);

  void Seed(uint64_t seed) { source.seed(static_cast<uint32_t>(seed ^ seed >> 32)); }

  /// `below` is never drawn; without room between them `from` is.
  int Int(int from, int below);
  /// Both ends can be drawn.
  float Real(float from = 0, float to = 1);

  /// For lists with something in them.
  template <class List>
  auto& Pick(List& list) {
    return list[static_cast<size_t>(Int(0, static_cast<int>(list.size())))];
  }
  template <class List>
  void Shuffle(List& list) {
    for (int left = static_cast<int>(list.size()); left > 1; --left) std::swap(list[left - 1], list[Int(0, left)]);
  }

 private:
  std::mt19937 source;
};

}  // namespace Engine
