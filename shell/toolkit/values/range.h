#pragma once

#include <glm/glm.hpp>

#include <algorithm>

#include "engine/base/random.h"

/// An interval, and a place in it that never leaves it.
class Range {
 public:
  Range(float min, float max) : Range(min, max, min) {}
  Range(float min, float max, float current) : min(min), max(max) { SetCurrent(current); }
  /// The smaller one is the lower end.
  explicit Range(const glm::vec2& ends) : Range(std::min(ends.x, ends.y), std::max(ends.x, ends.y)) {}

  float min, max;

  float Current() const { return current; }
  void SetCurrent(float value) { current = Clamp(value); }
  float CurrentPercentage() const { return Percentage(current); }

  float Clamp(float value) const { return value < min ? min : value > max ? max : value; }
  bool Contains(float value) const { return min <= value && value <= max; }
  /// How much of the way is done at a value, from 0 to 1.
  float Percentage(float value) const {
    return min == max ? 0 : std::clamp((value - min) / (max - min), 0.0f, 1.0f);
  }
  float MappedPoint(float share) const { return min + (max - min) * share; }

  float GetRandom() const { return Engine::Random::Shared().Real(min, max); }
  /// A whole number, the upper end excluded.
  int IntRandom() const { return Engine::Random::Shared().Int(static_cast<int>(min), static_cast<int>(max)); }

 private:
  float current = 0;
};
