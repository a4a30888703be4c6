#include "framework/economy/values/lumo_numerical_data.h"

#include <algorithm>
#include <cstdint>

namespace RezeZedi {

namespace {

/// How much of an amount fits between two numbers; they may lie further apart than an int reaches.
int Fitting(int amount, int from, int to) {
  return static_cast<int>(std::clamp<int64_t>(int64_t{to} - from, 0, std::max(amount, 0)));
}

}  // namespace

void LumoNumericalData::Init(int amount, int min, int max) {
  Min = min;
  Max = max;
  Value = std::max(min, std::min(amount, max));
}

bool LumoNumericalData::Increase(int amount) {
  const int added = IsInfinity() ? amount : Fitting(amount, Value, Max);
  if (added <= 0) return false;
  if (!IsInfinity()) Value += added;
  OnIncreased(added);
  return true;
}

bool LumoNumericalData::Decrease(int amount) {
  const int taken = IsInfinity() ? amount : Fitting(amount, Min, Value);
  if (taken <= 0) return false;
  if (!IsInfinity()) Value -= taken;
  OnDecreased(taken);
  return true;
}

}  // namespace RezeZedi
