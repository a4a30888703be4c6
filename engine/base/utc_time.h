#pragma once

#include "engine/base/dates.h"

namespace Engine {

/// A moment that stays where it is when the player travels, or summer time begins. Records keep it like a local time.
struct UtcTime : DateTime {
  UtcTime() = default;
  UtcTime(DateTime utc) : DateTime(utc) {}
  static UtcTime Now() { return UtcNow(); }
};

inline std::string ToText(const UtcTime& moment) { return moment.ToIso(); }
inline bool FromText(std::string_view text, UtcTime& moment) {
  const auto read = DateTime::ParseIso(text);
  if (read) moment = *read;
  return read.has_value();
}

}  // namespace Engine
