#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "engine/base/dates.h"

namespace Engine {

/// The shortest text that reads back as the same number: 12.5, never 12.500000.
std::string NumberText(float number);

/// What N writes between thousands and before decimals, in the language that the player reads.
void SetNumberMarks(std::string_view thousands, std::string_view point);

/// What can stand in a gap of `Format`.
class FormatValue {
 public:
  template <std::integral T>
  FormatValue(T value) {
    if constexpr (std::is_same_v<T, bool>) held = std::string(value ? "True" : "False");
    else held = static_cast<int64_t>(value);
  }
  FormatValue(float value) : held(value) {}
  FormatValue(double value) : held(value) {}
  FormatValue(DateTime value) : held(value) {}
  FormatValue(std::string_view value) : held(std::string(value)) {}
  FormatValue(const std::string& value) : held(value) {}
  FormatValue(const char* value) : held(std::string(value)) {}

  /// By N0 (thousands apart), F2 (decimals), D3 (leading zeros), or a date's pattern.
  std::string ToText(std::string_view format) const;

 private:
  std::variant<int64_t, float, double, std::string, DateTime> held;
};

/// Fills the gaps {0}, {1:N0}, ... of a text that is known only at run time, in no machine's language. {{ and }} stand
/// for braces. A gap that can't be filled stays as it is.
std::string FormatAll(std::string_view text, std::initializer_list<FormatValue> values);

template <class... Values>
std::string Format(std::string_view text, const Values&... values) {
  return FormatAll(text, {FormatValue(values)...});
}

}  // namespace Engine
