#pragma once

#include <algorithm>
#include <cmath>
#include <functional>
#include <numeric>
#include <span>
#include <vector>

namespace Quarvel {

/// The first of each kind, in their order; `keyOf` says what kind an element is.
template <class T, class KeyOf>
std::vector<T> SelectDistinct(const std::vector<T>& list, KeyOf keyOf) {
  std::vector<T> first;
  for (auto& element : list) {
    const auto isKnown = [&](const T& other) { return std::invoke(keyOf, other) == std::invoke(keyOf, element); };
    if (std::none_of(first.begin(), first.end(), isKnown)) first.push_back(element);
  }
  return first;
}

/// How far values lie from their mean; 0 without any.
inline double StandardDeviation(std::span<const double> values) {
  if (values.empty()) return 0;
  const auto count = static_cast<double>(values.size());
  const double mean = std::accumulate(values.begin(), values.end(), 0.0) / count;
  double sum = 0;
  for (const double value : values) sum += (value - mean) * (value - mean);
  return std::sqrt(sum / count);
}

}  // namespace Quarvel
