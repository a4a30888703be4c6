#pragma once

#include <SQLiteCpp/SQLiteCpp.h>
#include <SQLiteCpp/VariadicBind.h>

#include <chrono>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <string>

#include "framework/data/database/log_flusher.h"

namespace Quarvel {

/// One SQLite file, behind a lock. Its connection opens with the first operation and then stays open: opening costs ten
/// times what loading or saving a row does. What fails is logged here and answered with none or false.
class Database {
 public:
  using Reader = std::function<void(SQLite::Statement& row)>;

  /// How long an attempt waits while somebody else writes the file.
  explicit Database(std::chrono::milliseconds busyWait) : busyWait(busyWait) {}

  /// With a log, a change is one short write to its end instead of several waits for the disk. It reaches the disk a
  /// moment later; a killed game loses nothing.
  void SetFile(const std::string& path, bool wantsLog);
  void Close();
  void SetLogsQueries(bool value) { logsQueries = value; }
  bool LogsQueries() const { return logsQueries; }

  /// Runs one statement, up to three times until it succeeds; gives how many rows it changed.
  template <class... Values>
  std::optional<int> Change(const std::string& sql, const Values&... values) {
    int changed = 0;
    const bool done = !HasFailedTogether() && Attempt(3, [&] {
      SQLite::Statement statement = Prepare(sql);
      SQLite::bind(statement, values...);
      changed = statement.exec();
      if (logsQueries) ReportChange(changed);
      if (flusher && !isTogether) flusher->Flush();
    });
    return done ? std::optional(changed) : std::nullopt;
  }
  /// Gives every row to the reader.
  template <class... Values>
  bool Read(const std::string& sql, const Reader& reader, const Values&... values) {
    return Attempt(1, [&] {
      SQLite::Statement statement = Prepare(sql);
      SQLite::bind(statement, values...);
      if (logsQueries) ReportQuery(statement);
      while (statement.executeStep()) reader(statement);
    });
  }
  /// What is changed meanwhile belongs together: all of it counts, or nothing. One whole may be part of another.
  bool ChangeTogether(const std::function<void()>& changes);
  bool IsTogether() const { return isTogether; }

 private:
  void Open();
  bool HasLog();
  bool Attempt(int times, const std::function<void()>& work);
  bool HasFailedTogether() const { return isTogether && !transaction; }
  SQLite::Statement Prepare(const std::string& sql);
  static void ReportQuery(const SQLite::Statement& statement);
  void ReportChange(int changed) const;

  const std::chrono::milliseconds busyWait;
  std::recursive_mutex access;
  std::string file;
  std::unique_ptr<SQLite::Database> connection;
  bool wantsLog = false;
  std::optional<LogFlusher> flusher;
  bool isTogether = false;
  /// Of what belongs together; none once a part of it has failed.
  std::unique_ptr<SQLite::Transaction> transaction;
  /// For the log.
  std::string statementText;
  bool logsQueries = false;
};

}  // namespace Quarvel
