#pragma once

#include <string>
#include <vector>

/// What the player has done that awards are given for. Until there are awards, it only stands in the log.
struct GameCenterData {
  static void AddUserData(const std::string& category, const std::vector<std::string>& itemIds);
  static void AddUserData(const std::string& category, int count);
};
