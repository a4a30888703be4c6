/*
 * Turns a message's one number into four bytes and back; a message whose Number() is null has
 * none.
 */
#include "framework/matches/realtime_messages.h"

namespace Quarvel {

std::string BaseDto::Serialize() const {
  std::string bytes;
  // 258 becomes the bytes 2, 1, 0, 0.
  if (const auto* number = const_cast<BaseDto*>(this)->Number())
    for (int shift = 0; shift < 32; shift += 8) bytes += static_cast<char>(static_cast<uint32_t>(*number) >> shift);
  return bytes;
}

bool BaseDto::Desserialize(std::string_view bytes) {
  auto* number = Number();
  // The length is the one check, made before anything is written.
  if (bytes.size() != (number ? sizeof(*number) : 0)) return false;
  uint32_t value = 0;
  // Going through uint8_t keeps a byte like 0xFF from spreading its sign over the higher bits.
  for (size_t at = 0; at < bytes.size(); ++at)
    value |= static_cast<uint32_t>(static_cast<uint8_t>(bytes[at])) << 8 * at;
  if (number) *number = static_cast<int32_t>(value);
  return true;
}

}  // namespace Quarvel
