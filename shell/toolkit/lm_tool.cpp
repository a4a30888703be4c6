#include "shell/toolkit/lm_tool.h"

std::string LMTool::RankSuffix(int rank) {
  const int last = rank % 10, lastTwo = rank % 100;
  const bool isTeen = lastTwo >= 11 && lastTwo <= 13;
  const char* suffix = isTeen ? "th" : last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th";
  return std::to_string(rank) + suffix;
}
