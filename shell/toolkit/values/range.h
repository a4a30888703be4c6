#pragma once

#include <fmt/format.h>
#include <glm/glm.hpp>

#include <algorithm>
#include <cmath>
#include <limits>
#include <stdexcept>
#include <string>
#include <tuple>

#include "engine/base/random.h"

/// An interval, and a place in it that never leaves it.
class Range {
 public:
  Range(float min, float max) : Range(min, max, min) {}
  Range(float min, float max, float current) : min(min), max(max) { SetCurrent(current); }
  /// The smaller one is the lower end.
  explicit Range(const glm::vec2& ends) : Range(std::min(ends.x, ends.y), std::max(ends.x, ends.y)) {}

  float min, max;

  static Range clamp01() { return {0, 1}; }
  static Range clamp100() { return {0, 100}; }
  /// The same ends; its place is at the lower one.
  Range Clone() const { return {min, max}; }

  float Current() const { return current; }
  void SetCurrent(float value) { current = Clamp(value); }
  float CurrentOffset() const { return current - min; }
  /// Where it is after the ends have moved away from it may lie beyond 0 and 1.
  float CurrentPercentage() const { return min == max ? 0 : (current - min) / (max - min); }

  // 0 and 1 are its ends, 2 is its place.
  float operator[](int index) const { return index == 2 ? current : Range(*this).End(index); }
  void Set(int index, float value) {
    if (index == 2) SetCurrent(value);
    else End(index) = value;
  }

  bool IsEmpty() const { return min == 0 && max == 0; }
  bool IsZeroLength() const { return min == max; }
  float length() const { return max - min; }
  float Avarege() const { return (min + max) * 0.5f; }
  float MinToMaxRatio() const { return Ratio(min, max); }
  float MaxToMinRatio() const { return Ratio(max, min); }
  float CurrentToMaxRatio() const { return Ratio(current, max); }

  // These move the ends and leave its place where it is.
  void Negate() { std::tie(min, max) = std::pair(-max, -min); }
  void Offset(float by) { min += by, max += by; }
  void Spread(float by) { min -= by / 2, max += by / 2; }
  void Scale(float by) { min *= by, max *= by; }

  float Clamp(float value) const { return value < min ? min : value > max ? max : value; }
  bool Contains(float value) const { return min <= value && value <= max; }
  /// How much of the way is done at a value, from 0 to 1.
  float Percentage(float value) const { return min == max ? 0 : std::clamp((value - min) / (max - min), 0.0f, 1.0f); }
  float MappedPoint(float share) const { return min + (max - min) * share; }

  float GetRandom() const { return Engine::Random::Shared().Real(min, max); }
  /// A whole number, the upper end excluded.
  int IntRandom() const { return Engine::Random::Shared().Int(static_cast<int>(min), static_cast<int>(max)); }

  std::string ToString() const { return fmt::format("[Min - {} , Max - {}]", Short(min), Short(max)); }

 private:
  float& End(int index) {
    if (index != 0 && index != 1) throw std::out_of_range("index");
    return index == 0 ? min : max;
  }
  static float Ratio(float part, float whole) {
    return part / (whole == 0 ? std::numeric_limits<float>::denorm_min() : whole);
  }
  /// At most three decimals, and no 0 that isn't needed: ".5".
  static std::string Short(float value) {
    auto text = fmt::format("{:.3f}", std::abs(value));
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.')) text.pop_back();
    if (text.starts_with('0')) text.erase(0, 1);
    return (value < 0 && !text.empty() ? "-" : "") + text;
  }

  float current = 0;
};
