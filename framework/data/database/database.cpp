/*
 * Runs SQL on one SQLite file and turns SQLite's exceptions into log lines and a failed result.
 * Work passes through Attempt, which opens the connection on demand and closes it after a failure,
 * so that a repeat starts on a new one. ChangeTogether spans one transaction over several such
 * calls; a failure drops it, and isTogether without a transaction tells the rest that the whole is
 * lost. The mutex is recursive because these methods call one another while holding it.
 */
#include "framework/data/database/database.h"

#include <sqlite3.h>

#include "engine/base/log.h"

namespace Quarvel {

using Engine::Log;

void Database::SetFile(const std::string& path, bool wantsLog) {
  std::lock_guard lock(access);
  Close();
  file = path;
  this->wantsLog = wantsLog;
}

void Database::Open() {
  const auto connect = [this] {
    connection = std::make_unique<SQLite::Database>(file, SQLite::OPEN_READWRITE, static_cast<int>(busyWait.count()));
  };
  connect();
  if (!wantsLog) return;
  try {
    if (HasLog()) flusher.emplace(file + "-wal");
  } catch (const SQLite::Exception& error) {
    if (error.getErrorCode() == SQLITE_BUSY) return;
    // On a full disk there is no room for what connections with a log share. One that is alone can read without.
    connect();
    connection->exec("PRAGMA locking_mode = EXCLUSIVE");
  }
}

bool Database::HasLog() {
  const std::string mode = connection->execAndGet("PRAGMA journal_mode = WAL");
  if (mode != "wal") return false;
  connection->exec("PRAGMA synchronous = NORMAL");
  return true;
}

void Database::Close() {
  std::lock_guard lock(access);
  connection.reset();
  flusher.reset();
}

bool Database::ChangeTogether(const std::function<void()>& changes) {
  std::lock_guard lock(access);
  if (isTogether) {
    changes();
    return !HasFailedTogether();
  }
  struct End {
    Database& database;
    // Also runs when changes() throws; a transaction destroyed before its commit rolls back.
    ~End() {
      database.transaction.reset();
      database.isTogether = false;
    }
  } const end{*this};
  Attempt(3, [&] {
    transaction = std::make_unique<SQLite::Transaction>(*connection, SQLite::TransactionBehavior::IMMEDIATE);
  });
  isTogether = true;
  // Runs even when no transaction could begin: Change then answers none without touching the file.
  changes();
  return transaction && Attempt(1, [&] {
           transaction->commit();
           if (flusher) flusher->Flush();
         });
}

bool Database::Attempt(int times, const std::function<void()>& work) {
  std::lock_guard lock(access);
  // A failure rolls back what came before, so repeating just the last statement would save a part
  // of the whole.
  if (isTogether) times = 1;
  for (int attempt = 1; attempt <= times; ++attempt) {
    try {
      if (!connection) Open();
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
  // Kept before compiling, so that the error log can show a statement that fails to compile.
  statementText = sql;
  return SQLite::Statement(*connection, sql);
}

void Database::ReportQuery(const SQLite::Statement& statement) {
  Log::Info("GameDB Activating query: {}", statement.getExpandedSQL());
}

void Database::ReportChange(int changed) const {
  Log::Info("GameDB Activated query (affected {} rows):\n{}", changed, statementText);
}

}  // namespace Quarvel
