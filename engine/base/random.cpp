/*
 * Draws from a Mersenne Twister with 32 bits a time and scales each draw to the range asked for.
 */
#include "engine/base/random.h"

namespace Engine {

Random& Random::Shared() {
  static Random shared(std::random_device{}());
  return shared;
}

std::vector<uint8_t> Random::SystemBytes(size_t count) {
  std::random_device device;
  std::vector<uint8_t> bytes(count);
  for (auto& byte : bytes) byte = static_cast<uint8_t>(device());
  return bytes;
}

int Random::Int(int from, int below) {
  if (below <= from) return from;
  // Widened first, because the distance between two ints may not fit into an int.
  const auto room = static_cast<uint64_t>(static_cast<int64_t>(below) - from);
  // The draw's share of 2^32 is taken of the room: from 0 below 6, a draw of 2^31 gives 3.
  return static_cast<int>(from + static_cast<int64_t>(source() * room >> 32));
}

float Random::Real(float from, float to) {
  const double share = source() / static_cast<double>(std::mt19937::max());
  return static_cast<float>(from + share * (static_cast<double>(to) - from));
}

}  // namespace Engine
