#pragma once

#include <filesystem>

#include "engine/files/folders.h"
#include "engine/files/preferences.h"
#include "framework/data/database/game_db.h"

/// What the game remembers of somebody who has only said how old she is, and of who knows her way.
inline constexpr const char *newPlayer = R"({"SaveStr":"{\"GameAgeGateAgeKey\":30}"})",
                            *knowsHerWay = R"({"isIntroFinished":true,"isFTUEFinished":true,"gameFlowStep":5,
    "isRegisterNotifications":true,"SaveStr":"{\"GameAgeGateAgeKey\":30}"})";

/// What a game finds that starts afterwards.
inline void SaveState(const std::string& name, const std::string& json) {
  Quarvel::GameDB database;
  database.InitDB();
  database.UpdateState(name, json);
}

/// Leaves nothing of earlier players in the tests' own folder, and gives that.
inline std::string BeginPlayer(const char* record = newPlayer) {
  Engine::Folders::SetData("");
  Engine::Preferences::DeleteAll();
  std::filesystem::remove_all(Engine::Folders::Data());
  SaveState("GameRecordState", record);
  return Engine::Folders::Data();
}
