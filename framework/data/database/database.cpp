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

bool Database::ChangeTogether(const std::function<void()>& statements) {
  return Attempt(3, [&] {
    SQLite::Transaction transaction(*connection, SQLite::TransactionBehavior::IMMEDIATE);
    statements();
    transaction.commit();
  });
}

bool Database::Attempt(int times, const std::function<void()>& work) {
  std::lock_guard lock(access);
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
