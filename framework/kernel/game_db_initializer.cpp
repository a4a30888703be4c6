/*
 * Opens the database while the kernel initialises its modules, in one go without yielding, and
 * shuts it down when the component is destroyed.
 */
#include "framework/kernel/game_db_initializer.h"

#include "engine/base/log.h"
#include "engine/device/device.h"
#include "engine/world/world.h"
#include "framework/data/database/game_db.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

using Engine::Log;

LUMO_CLASS(GameDbInitializer);

namespace {
constexpr char module[] = "GameDbInitializer";
}

Routine GameDbInitializer::ModuleInitializer(ModuleContainer&) {
  Log::Info("GameDbInitializer - ModuleInitializer start --------------------------------------------1");
  const auto database = std::make_shared<Quarvel::GameDB>();
  // Scenes of that name send the server what ships, not what it has sent itself.
  const std::string& scene = GetWorld().scenes.Active().name;
  // Both must hold: a debug build with the active scene "UploadLevels" gets the shipped copy,
  // while a release build with that scene gets the usual database.
  const bool isTool = Engine::Device::Facts().isDebugBuild && scene.find("Upload") != scene.npos;
  if (isTool) database->InitShippedCopy();
  else database->InitDB();
  // Handed out only after initialising, so GameDB() stays empty if that throws.
  gameDB = database;
  CoreLogger::LogDebug(module, "done with Init");
  Log::Info("GameDbInitializer - ModuleInitializer end --------------------------------------------2");
  co_return;
}

void GameDbInitializer::OnPause(bool paused) {
  CoreLogger::LogDebug(module, paused ? "OnApplicationPause True" : "OnApplicationPause False");
}

void GameDbInitializer::OnDestroy() {
  // Others may share the pointer, so dropping this one alone wouldn't be sure to end the database.
  if (gameDB) gameDB->Terminate();
  gameDB.reset();
}

}  // namespace Quarvel
