#include "framework/data/database/game_db_upgrade.h"

#include <SQLiteCpp/SQLiteCpp.h>
#include <SQLiteCpp/VariadicBind.h>
#include <fmt/format.h>
#include <sqlite3.h>

#include <algorithm>
#include <filesystem>
#include <functional>
#include <limits>
#include <set>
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
  constexpr int damage[] = {SQLITE_CORRUPT, SQLITE_NOTADB, SQLITE_CONSTRAINT, SQLITE_ERROR, noRow};
  return std::ranges::find(damage, code) != std::end(damage);
}

void ExecuteDBCommand(SQLite::Database& database, const std::string& sql) {
  database.exec(sql);
  Log::Info("GameDB - {}", sql);
}

/// Hands over the player's rows that the bytes of a damaged file still hold, some of them twice.
void ReadWhatIsLeft(std::string& bytes, const std::function<void(SQLite::Statement&)>& take) {
  SQLite::Database damaged(":memory:", SQLite::OPEN_READWRITE);
  // Else a file that lacks pages, or what another table is made of, is refused as a whole.
  damaged.exec("PRAGMA writable_schema = ON");
  // Nor is one taken that had a log.
  bytes.replace(18, 2, "\1\1");
  const auto size = static_cast<sqlite3_int64>(bytes.size());
  sqlite3_deserialize(damaged.getHandle(), "main", reinterpret_cast<unsigned char*>(bytes.data()), size, size,
                      SQLITE_DESERIALIZE_READONLY);
  const auto read = [&](int64_t first, int64_t last) {
    try {
      SQLite::Statement row(damaged,
                            "SELECT state_id, state_data, state_sync FROM state NOT INDEXED WHERE rowid "
                            "BETWEEN ? AND ? AND typeof(state_id) = 'text' AND typeof(state_data) = 'text'");
      SQLite::bind(row, first, last);
      while (row.executeStep()) take(row);
    } catch (const SQLite::Exception& error) {
      if (!IsDamage(error)) throw;
    }
  };
  // In one go up to where it gets stuck, then each row by its number.
  read(0, std::numeric_limits<int64_t>::max());
  for (int number = 1; number <= 1000; ++number) read(number, number);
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
  const Version shippedVersion = ShippedVersion();
  if (!Files::Exists(live)) return CopyShippedFile(shippedVersion.number);

  const auto version = CheckDBVersion(live);
  Log::Info("GameDB Found db: {} vesion ={}", live, version ? std::to_string(version->number) : "unknown");
  const bool isDamaged = version && version->number == 0;
  // A version below 0 keeps a file from ever being replaced.
  const bool isOld =
      version && version->number > 0 && version->number <= shippedVersion.number && *version != shippedVersion;
  if (isForced) Log::Info("GameDB Forcing database reset by local config setting");
  if (shippedVersion.number == 0 || !(isDamaged || isOld || isForced)) return;
  Log::Info("GameDB Found newer version of database in assest, storing current state and updating new configs");
  if (TableCopyFlow(isDamaged)) Log::Info("GameDB - DB UPDATE DONE to Version {}", shippedVersion.number);
  else Log::Error("GameDB - the old database stays; the next start tries again");
}

GameDbUpgrade::Version GameDbUpgrade::ShippedVersion() const {
  if (!Files::Exists(shipped)) {
    Log::Info("GameDB Not found streaing asset:{}", shipped);
    return {};
  }
  const Version version = CheckDBVersion(shipped).value_or(Version());
  Log::Info("GameDB Found streaming asset: {} version={}", shipped, version.number);
  return version;
}

void GameDbUpgrade::CopyShippedFile(int shippedVersion) const {
  Log::Info("GameDB Not found db:{}", live);
  if (shippedVersion == 0) throw std::runtime_error("GameDB.DownloadDefaultDB() - not supported.");
  if (!DeleteJournals(live) || !Files::Copy(shipped, live)) throw std::runtime_error("GameDB can't be written");
  Log::Info("GameDB No local DB copy over the source db");
}

std::optional<GameDbUpgrade::Version> GameDbUpgrade::CheckDBVersion(const std::string& path) const {
  try {
    SQLite::Database database(path, SQLite::OPEN_READWRITE, busyWait);
    const Version version{database.execAndGet("SELECT db_version_version FROM db_version"),
                          database.execAndGet("PRAGMA user_version")};
    const std::string check = database.execAndGet("PRAGMA integrity_check(1)");
    if (check == "ok") return version;
    Log::Warning("GameDB \"{}\" is damaged: {}", path, check);
    return Version();
  } catch (const SQLite::Exception& error) {
    if (!IsDamage(error)) {
      Log::Error("GameDB CheckDBVersion - \"{}\" can't be read now: {}", path, error.what());
      return {};
    }
    Log::Info("GameDB CheckDBVersion - no db, assuming version 0.\n{}", error.what());
    return Version();
  }
}

bool GameDbUpgrade::TableCopyFlow(bool isDamaged) const {
  if (Files::Exists(workCopy)) Log::Info("GameDB - temp DB copy found - deleting");
  if (!DeleteJournals(workCopy) || !Files::Copy(shipped, workCopy)) return false;
  Log::Info("GameDB DB temp copy");
  if (isDamaged ? RescueStates() && PutInPlace() : ReplaceOldFile()) return true;
  DeleteJournals(workCopy);
  Files::Delete(workCopy);
  return false;
}

bool GameDbUpgrade::ReplaceOldFile() const {
  try {
    // Nobody else writes the old file until the new one has taken its place.
    SQLite::Database old(live, SQLite::OPEN_READWRITE, busyWait);
    // What a killed game left in its log joins the file; the log goes with the other journals.
    old.exec("PRAGMA journal_mode = DELETE");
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
  SQLite::Statement attach(copy, "ATTACH DATABASE ? AS test");
  attach.bind(1, live);
  attach.exec();
  SQLite::Transaction transaction(copy);
  ExecuteDBCommand(copy, "DELETE FROM state WHERE state_id IN (SELECT state_id FROM test.state)");
  ExecuteDBCommand(copy,
                   "INSERT INTO state (state_id, state_data, state_sync) "
                   "SELECT state_id, state_data, state_sync FROM test.state");
  // The server sends its other rows anew, but those that it hasn't got yet are nowhere else.
  std::vector<std::string> tables;
  SQLite::Statement shared(copy,
                           "SELECT name FROM main.sqlite_master WHERE type = 'table' AND name GLOB '*_state' AND "
                           "name IN (SELECT name FROM test.sqlite_master)");
  while (shared.executeStep()) tables.push_back(shared.getColumn(0));
  shared.reset();
  for (const auto& table : tables)
    ExecuteDBCommand(copy, fmt::format("INSERT OR REPLACE INTO main.{0} ({0}_id, {0}_data, {0}_sync) "
                                       "SELECT {0}_id, {0}_data, {0}_sync FROM test.{0} WHERE {0}_sync IN (1, 2)",
                                       table));
  // Only her own stamp tells later whether an upload without an answer has arrived.
  ExecuteDBCommand(copy,
                   "INSERT OR REPLACE INTO main.sync_info SELECT * FROM test.sync_info "
                   "WHERE sync_info_key IN ('playerId', 'maxProgress', 'lastCountedFilm') OR "
                   "(sync_info_key = 'lastStateUpdate' AND EXISTS (SELECT 1 FROM test.state WHERE state_sync = 2))");
  // Her other phone may have had the new states for a while.
  ExecuteDBCommand(copy,
                   "UPDATE state SET state_sync = 4 WHERE state_id NOT IN (SELECT state_id FROM test.state) AND "
                   "EXISTS (SELECT 1 FROM test.sync_info WHERE sync_info_key IN ('playerId', 'lastStateUpdate') AND "
                   "sync_info_value NOT IN ('', '0'))");
  transaction.commit();
}

bool GameDbUpgrade::RescueStates() const {
  auto bytes = Files::Read(live);
  if (!bytes) return false;
  std::set<std::string> rescued;
  try {
    SQLite::Database copy(workCopy, SQLite::OPEN_READWRITE, busyWait);
    const int pageSize = copy.execAndGet("PRAGMA page_size");
    SQLite::Transaction transaction(copy);
    // What is lost here the server may still have.
    copy.exec("UPDATE state SET state_sync = 4");
    SQLite::Statement save(copy, "UPDATE state SET state_data = ?, state_sync = ? WHERE state_id = ?");
    const auto take = [&](SQLite::Statement& row) {
      const std::string id = row.getColumn(0), json = row.getColumn(1);
      SQLite::bind(save, json, row.getColumn(2).getInt(), id);
      if (save.exec() > 0) rescued.insert(id);
      save.reset();
    };
    bytes->resize(std::max<size_t>(bytes->size(), pageSize));
    ReadWhatIsLeft(*bytes, take);
    if (const auto whole = Files::Read(shipped); whole && rescued.empty()) {
      // The first page says where all others are. That of the shipped file says the same; 0 pages lets them be counted.
      bytes->replace(0, pageSize, *whole, 0, pageSize).replace(28, 4, 4, '\0');
      ReadWhatIsLeft(*bytes, take);
    }
    transaction.commit();
  } catch (const SQLite::Exception& error) {
    Log::Error("GameDB - init failed:{}", error.what());
    return false;
  }
  // Somebody may get more out of the damaged file.
  const std::string aside = Files::NameAside(live);
  if (!Files::Copy(live, aside)) return false;
  Log::Warning("GameDB \"{}\" is damaged: {} rows of the player could be read, and it was kept as \"{}\"", live,
               rescued.size(), aside);
  return true;
}

bool GameDbUpgrade::PutInPlace() const {
  Log::Info("GameDB - Local DB copy exists - overriding");
  return DeleteJournals(live) && Files::Move(workCopy, live);
}

}  // namespace Quarvel
