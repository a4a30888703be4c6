/*
 * Averages the samples, drops those more than 35 % away from that average, and averages the rest.
 */
#include "framework/matches/latency_data.h"

#include <cmath>
#include <numeric>

double LatencyData::CalcAverage(const std::vector<double>& values) {
  return values.empty() ? 0 : std::accumulate(values.begin(), values.end(), 0.0) / static_cast<double>(values.size());
}

double LatencyData::CalcLatency() const {
  constexpr double tolerance = 0.35;
  const double all = CalcAverage(_samplesList);
  auto usual = _samplesList;
  // Nine samples of 0.10 and one of 0.30 average 0.12, so 0.042 either way is allowed: the 0.30
  // goes and the result is 0.10.
  std::erase_if(usual, [&](double sample) { return std::abs(sample - all) > tolerance * all; });
  // Widely spread samples can all be dropped: 0.1 and 0.3 each lie 0.1 from 0.2, where 0.07 is
  // allowed. The average of all then stands.
  return usual.empty() ? all : CalcAverage(usual);
}
