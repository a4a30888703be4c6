#include "framework/data/database/database.h"

#include <sqlite3.h>

#include "engine/base/log.h"

namespace Quarvel {

using Engine::Log;

void Database::SetFile(const std::string& path) {
  std::lock_guard lock(access);
  Close();
  file = path;
}

void Database::Close() {
  std::lock_guard lock(access);
  connection.reset();
}

bool Database::ChangeTogether(const std::function<void()>& changes) {
  std::lock_guard lock(access);
  if (isTogether) {
    changes();
    return !HasFailedTogether();
  }
  struct End {
    Database& database;
    ~End() {
      database.transaction.reset();
      database.isTogether = false;
    }
  } const end{*this};
  Attempt(3, [&] {
    transaction = std::make_unique<SQLite::Transaction>(*connection, SQLite::TransactionBehavior::IMMEDIATE);
  });
  isTogether = true;
  changes();
  return transaction && Attempt(1, [&] { transaction->commit(); });
}

bool Database::Attempt(int times, const std::function<void()>& work) {
  std::lock_guard lock(access);
  if (isTogether) times = 1;
  for (int attempt = 1; attempt <= times; ++attempt) {
    try {
      if (!connection)
        connection =
            std::make_unique<SQLite::Database>(file, SQLite::OPEN_READWRITE, static_cast<int>(busyWait.count()));
      work();
      return true;
    } catch (const SQLite::Exception& error) {
      Log::Error("GameDB Query failed with message: {}\n{}", error.what(), statementText);
      if (error.getErrorCode() == SQLITE_BUSY)
        Log::Info("GameDB Query failed due locked database, attempting to fix #{}", attempt);
      // The next attempt begins afresh; whoever holds the file keeps it.
      transaction.reset();
      Close();
    }
  }
  if (times > 1) Log::Error("GameDB Failed to perform query {} times. Canceling query.\n", times);
  return false;
}

SQLite::Statement Database::Prepare(const std::string& sql) {
  statementText = sql;
  return SQLite::Statement(*connection, sql);
}

void Database::ReportQuery() const { Log::Info("GameDB Activating query: {}", statementText); }

void Database::ReportChange(int changed) const {
  Log::Info("GameDB Activated query (affected {} rows):\n{}", changed, statementText);
}

}  // namespace Quarvel
