#include "framework/data/database/game_db_upgrade.h"

#include <SQLiteCpp/SQLiteCpp.h>
#include <fmt/format.h>
#include <sqlite3.h>

#include <filesystem>
#include <stdexcept>
#include <vector>

#include "engine/base/log.h"
#include "engine/files/files.h"

namespace Quarvel {

using Engine::Files;
using Engine::Log;

namespace {

/// The file itself is at fault, or lacks a table or row; neither waiting nor more room would help.
bool IsDamage(const SQLite::Exception& error) {
  constexpr int noRow = -1;
  const int code = error.getErrorCode();
  return code == SQLITE_CORRUPT || code == SQLITE_NOTADB || code == SQLITE_ERROR || code == noRow;
}

void ExecuteDBCommand(SQLite::Database& database, const std::string& sql) {
  database.exec(sql);
  Log::Info("GameDB - {}", sql);
}

void Attach(SQLite::Database& database, const std::string& path) {
  SQLite::Statement attach(database, "ATTACH DATABASE ? AS test");
  attach.bind(1, path);
  attach.exec();
}

/// One row of the player's from a damaged file.
bool RescueState(SQLite::Database& copy, const std::string& id) {
  // By its index, then past it: either may be what is damaged, and each gets by where the other gets stuck.
  for (const char* row : {"state_id = ?", "+state_id = ? LIMIT 1"}) {
    try {
      SQLite::Statement take(copy, fmt::format("REPLACE INTO state (state_id, state_data, state_sync) "
                                               "SELECT state_id, state_data, state_sync FROM test.state WHERE {}",
                                               row));
      take.bind(1, id);
      if (take.exec() > 0) return true;
    } catch (const SQLite::Exception& error) {
      if (!IsDamage(error)) throw;
    }
  }
  return false;
}

/// Left by a crash, they would be played back into the file that takes the place of theirs.
bool DeleteJournals(const std::string& database) {
  for (const char* ending : {"-journal", "-wal", "-shm"})
    if (Files::Exists(database + ending) && !Files::Delete(database + ending)) return false;
  return true;
}

}  // namespace

GameDbUpgrade::GameDbUpgrade(std::string shipped, std::string live, std::chrono::milliseconds busyWait)
    : shipped(std::move(shipped)),
      live(std::move(live)),
      workCopy((std::filesystem::path(this->live).parent_path() / "tempDBCopy.db").string()),
      busyWait(static_cast<int>(busyWait.count())) {}

void GameDbUpgrade::Run(bool isForced) {
  const int shippedVersion = ShippedVersion();
  if (!Files::Exists(live)) return CopyShippedFile(shippedVersion);

  const bool isOld = IsLiveOlderThan(shippedVersion);
  if (isForced) Log::Info("GameDB Forcing database reset by local config setting");
  if (shippedVersion == 0 || !(isOld || isForced)) return;
  Log::Info("GameDB Found newer version of database in assest, storing current state and updating new configs");
  if (TableCopyFlow()) Log::Info("GameDB - DB UPDATE DONE to Version {}", shippedVersion);
  else Log::Error("GameDB - the old database stays; the next start tries again");
}

int GameDbUpgrade::ShippedVersion() const {
  if (!Files::Exists(shipped)) {
    Log::Info("GameDB Not found streaing asset:{}", shipped);
    return 0;
  }
  const int version = CheckDBVersion(shipped).value_or(0);
  Log::Info("GameDB Found streaming asset: {} version={}", shipped, version);
  return version;
}

bool GameDbUpgrade::IsLiveOlderThan(int shippedVersion) const {
  const auto version = CheckDBVersion(live);
  Log::Info("GameDB Found db: {} vesion ={}", live, version ? std::to_string(*version) : "unknown");
  // A version below 0 keeps a file from ever being replaced.
  return version && (*version == 0 || (*version > 0 && *version < shippedVersion));
}

void GameDbUpgrade::CopyShippedFile(int shippedVersion) const {
  Log::Info("GameDB Not found db:{}", live);
  if (shippedVersion == 0) throw std::runtime_error("GameDB.DownloadDefaultDB() - not supported.");
  if (!DeleteJournals(live) || !Files::Copy(shipped, live)) throw std::runtime_error("GameDB can't be written");
  Log::Info("GameDB No local DB copy over the source db");
}

std::optional<int> GameDbUpgrade::CheckDBVersion(const std::string& path) const {
  try {
    SQLite::Database database(path, SQLite::OPEN_READWRITE, busyWait);
    const int version = database.execAndGet("SELECT db_version_version FROM db_version");
    const std::string check = database.execAndGet("PRAGMA quick_check(1)");
    if (check == "ok") return version;
    Log::Warning("GameDB \"{}\" is damaged: {}", path, check);
    return 0;
  } catch (const SQLite::Exception& error) {
    if (!IsDamage(error)) {
      Log::Error("GameDB CheckDBVersion - \"{}\" can't be read now: {}", path, error.what());
      return {};
    }
    Log::Info("GameDB CheckDBVersion - no db, assuming version 0.\n{}", error.what());
    return 0;
  }
}

bool GameDbUpgrade::TableCopyFlow() const {
  if (Files::Exists(workCopy)) Log::Info("GameDB - temp DB copy found - deleting");
  if (!DeleteJournals(workCopy) || !Files::Copy(shipped, workCopy)) return false;
  Log::Info("GameDB DB temp copy");
  if (ReplaceOldFile()) return true;
  DeleteJournals(workCopy);
  Files::Delete(workCopy);
  return false;
}

bool GameDbUpgrade::ReplaceOldFile() const {
  try {
    // Nobody else writes the old file until the new one has taken its place.
    SQLite::Database old(live, SQLite::OPEN_READWRITE, busyWait);
    SQLite::Transaction lock(old, SQLite::TransactionBehavior::IMMEDIATE);
    CarryOverStates();
    return PutInPlace();
  } catch (const SQLite::Exception& error) {
    Log::Error("GameDB - init failed:{}", error.what());
    return IsDamage(error) && RescueStates() && PutInPlace();
  }
}

void GameDbUpgrade::CarryOverStates() const {
  SQLite::Database copy(workCopy, SQLite::OPEN_READWRITE, busyWait);
  Attach(copy, live);
  SQLite::Transaction transaction(copy);
  ExecuteDBCommand(copy, "DELETE FROM state WHERE state_id IN (SELECT state_id FROM test.state)");
  ExecuteDBCommand(copy, "INSERT INTO state (state_id, state_data, state_sync) "
                         "SELECT state_id, state_data, state_sync FROM test.state");
  transaction.commit();
}

bool GameDbUpgrade::RescueStates() const {
  // Somebody may get more out of the damaged file.
  std::string aside = live + ".damaged";
  for (int number = 2; Files::Exists(aside); ++number) aside = fmt::format("{}.damaged{}", live, number);
  if (!Files::Copy(live, aside)) return false;

  int rescued = 0;
  try {
    SQLite::Database copy(workCopy, SQLite::OPEN_READWRITE, busyWait);
    std::vector<std::string> ids;
    for (SQLite::Statement row(copy, "SELECT state_id FROM state"); row.executeStep();) ids.push_back(row.getColumn(0));
    Attach(copy, live);
    for (const auto& id : ids) rescued += RescueState(copy, id);
  } catch (const SQLite::Exception& error) {
    if (!IsDamage(error)) {
      Log::Error("GameDB - init failed:{}", error.what());
      return false;
    }
  }
  Log::Warning("GameDB \"{}\" is damaged: {} rows of the player could be read, and it was kept as \"{}\"", live,
               rescued, aside);
  return true;
}

bool GameDbUpgrade::PutInPlace() const {
  Log::Info("GameDB - Local DB copy exists - overriding");
  return DeleteJournals(live) && Files::Move(workCopy, live);
}

}  // namespace Quarvel
