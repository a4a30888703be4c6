#pragma once

#include <boost/describe.hpp>

#include <concepts>
#include <limits>

namespace RezeZedi {

/// A number that stays within its bounds, or has no end.
class LumoNumericalData {
 public:
  static constexpr int Infinite = std::numeric_limits<int>::max();

  LumoNumericalData() = default;
  explicit LumoNumericalData(int amount) { Init(amount, 0, Infinite); }
  virtual ~LumoNumericalData() = default;

  virtual void Init(int amount, int min, int max);

  bool IsSufficient(int amount) const { return Value >= amount; }
  // True when something could be added or taken; what doesn't fit is left out.
  bool Increase(int amount);
  bool Decrease(int amount);

  bool IsInfinity() const { return Value == Infinite; }
  /// What is infinite stays so until the next `Init`.
  void SetIsInfinity(bool value) {
    if (value) Value = Infinite;
  }

  // To be read; only the operations change them.
  int Value = 0, Min = 0, Max = 0;

 protected:
  // Told what was really added or taken.
  virtual void OnIncreased(int /*amount*/) {}
  virtual void OnDecreased(int /*amount*/) {}

 private:
  BOOST_DESCRIBE_CLASS(LumoNumericalData, (), (Value, Min, Max, IsInfinity, SetIsInfinity), (), ())
};

/// A copy to look at: without bounds there is no room for a change.
template <std::derived_from<LumoNumericalData> T>
T Clone(const T& number) {
  T copy = number;
  copy.Min = copy.Max = 0;
  return copy;
}

}  // namespace RezeZedi
