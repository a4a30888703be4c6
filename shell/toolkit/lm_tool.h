#pragma once

#include <string>

struct LMTool {
  /// "1st", "12th", "23rd".
  static std::string RankSuffix(int rank);
};
