#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Quarvel {

// What the players of one match tell each other while it runs.

/// A message is its number in four bytes, the lowest first, or nothing at all.
class BaseDto {
 public:
  virtual ~BaseDto() = default;
  std::string Serialize() const;
  /// False for bytes that are no such message; it stays as it was.
  bool Desserialize(std::string_view bytes);

 protected:
  virtual int32_t* Number() { return nullptr; }
};

struct PingDto : BaseDto {};

struct ReadyDto : BaseDto {
  int32_t level = 0;
  int32_t* Number() override { return &level; }
};

struct GameOverDto : BaseDto {
  int32_t score = 0;
  int32_t* Number() override { return &score; }
};

/// So that both throw the same dice.
struct SyncRealtimeDto : BaseDto {
  int32_t randomSeed = 0;
  int32_t* Number() override { return &randomSeed; }
};

}  // namespace Quarvel
