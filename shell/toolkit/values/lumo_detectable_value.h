#pragma once

#include <boost/describe/class.hpp>

#include <cmath>
#include <functional>
#include <type_traits>
#include <utility>

#include "shell/toolkit/values/lumo_math.h"

namespace RezeZedi {

/// A value that tells when it changes: numbers and vectors once they are further than the error range from what they
/// told last. Content sets it as `{"Value": 0.3}`.
template <class T>
class LumoDetectableValue {
 public:
  LumoDetectableValue() = default;
  LumoDetectableValue(T value, float errorRange = 0)
      : value(value), told(std::move(value)), errorRange(std::abs(errorRange)) {}

  std::function<void(const T& value)> onValueChanged;

  const T& Value() const { return value; }
  void SetValue(T next) {
    value = std::move(next);
    if (!IsDifferent()) return;
    told = value;
    if (onValueChanged) onValueChanged(value);
  }

 private:
  bool IsDifferent() const {
    if constexpr (std::is_floating_point_v<T> || requires { T::length(); })
      return !LumoMath::Approximately(value, told, errorRange);
    else return value != told;
  }

  T value{}, told{};
  float errorRange = 0;

  BOOST_DESCRIBE_CLASS(LumoDetectableValue, (), (Value, SetValue), (), ())
};

}  // namespace RezeZedi
