#pragma once

#include <vector>

/// How long a message takes to the other player: half the way there and back, from ten tries, without those that lie far
/// off.
class LatencyData {
 public:
  void Reset() { _samplesList.clear(); }
  // In seconds.
  void StartSample(double now) { _lastTime = now; }
  void EndSample(double now) { _samplesList.push_back((now - _lastTime) / 2); }
  bool IsFinished() const { return _samplesList.size() == 10; }
  double CalcLatency() const;
  /// 0 of none.
  static double CalcAverage(const std::vector<double>& values);

 private:
  std::vector<double> _samplesList;
  double _lastTime = 0;
};
