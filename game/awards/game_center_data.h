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
  static constexpr const char *Likes = "achievement_diyguru", *Designs = "achievement_craftexper",
                              *Patterns = "achievement_pattern", *Cuts = "achievement_cut",
                              *Decorations = "achievement_accessorize";

  /// Things that she has used; each counts once.
  void AddUserData(const std::string& category, const std::vector<std::string>& items);
  /// How much she has by now.
  void AddUserData(const std::string& category, int count);
  void SendLeaderBoard(int likes);
  /// All awards that she has: whoever has them already gets no second one.
  void ReportAgain();

 private:
  void Award(const std::string& category, size_t tier);

  Inject<GameCenterRecordModel> m_RecordModel;
  Inject<LumoGcGpgsService> gameServices;
};

}  // namespace Game
