#pragma once

#include <string>
#include <vector>

#include "engine/inject/inject.h"
#include "engine/world/thing.h"

namespace Game {

class GameCenterRecordModel;
class LumoGcGpgsService;

/// Turns what the player does into awards, three for each category, and her likes into a score.
class GameCenterData : public Engine::Thing {
 public:
  // For whoever it happens to: without a game around it nothing is counted.
  /// Things that she has used; each counts once.
  static void AddUserData(const std::string& category, const std::vector<std::string>& items);
  /// How much she has by now.
  static void AddUserData(const std::string& category, int count);
  static void SendLeaderBoard(int likes);

  void AddItems(const std::string& category, const std::vector<std::string>& items);
  void ReachCount(const std::string& category, int count);
  /// All awards that she has, and her likes: whoever has an award already gets no second one.
  void ReportAgain();

 private:
  /// Gives its name.
  std::string Award(const std::string& category, size_t tier);
  void ReportLikes();

  /// As many as she had when they were told last.
  int likes = 0;

  Inject<GameCenterRecordModel> m_RecordModel;
  Inject<LumoGcGpgsService> gameServices;
};

}  // namespace Game
