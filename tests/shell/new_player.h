#pragma once

#include <filesystem>

#include "engine/files/folders.h"
#include "framework/data/database/game_db.h"

/// Leaves nothing of earlier players in the tests' own folder. The new one has only said how old she is.
inline void BeginNewPlayer() {
  Engine::Folders::SetData("");
  std::filesystem::remove_all(Engine::Folders::Data());
  Quarvel::GameDB database;
  database.InitDB();
  database.UpdateState("GameRecordState", R"({"SaveStr":"{\"GameAgeGateAgeKey\":30}"})");
}
