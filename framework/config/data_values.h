#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/dates.h"

namespace Quarvel::Data {

/// Where something lies: "https://...".
struct Uri {
  std::string text;
};

/// 128 bits that nobody else has: "6f9619ff-8b86-d011-b42d-00c04fc964ff".
struct Identifier {
  uint64_t high = 0, low = 0;

  bool operator==(const Identifier&) const = default;
};

/// A moment as the clock showed it somewhere, and how far that clock was ahead of UTC.
struct DateTimeWithOffset {
  Engine::DateTime local;
  Engine::TimeSpan offset;

  bool operator==(const DateTimeWithOffset&) const = default;
};

/// A number, such as a price, that keeps all its digits.
class Decimal {
 public:
  /// None when it is no plain number, or has more than 34 digits.
  static std::optional<Decimal> Parse(std::string_view text);
  const std::string& ToText() const { return text; }

 private:
  std::string text = "0";
};

std::string ToText(const Identifier& identifier);
bool FromText(std::string_view text, Identifier& identifier);
std::string ToText(const DateTimeWithOffset& date);
bool FromText(std::string_view text, DateTimeWithOffset& date);

}  // namespace Quarvel::Data
