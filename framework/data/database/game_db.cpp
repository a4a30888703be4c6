/*
 * Stores state, config and shared rows in one SQLite file and tracks how far the upload of state
 * and shared rows has come. UpdateState marks a row Outdated unless it is Awaited; GetOutdatedData
 * hands out Outdated rows and marks them InProgress; SetSyncStatus then moves on those whose text
 * is still the one that was sent. Rows from the server come in through SyncState and
 * SaveSharedState, which decide whether the local row gives way. State texts that could not be
 * written stay in waitingStates until a later save succeeds. An Init method has to run first: it
 * names the file and fills sharedTables.
 */
#include "framework/data/database/game_db.h"

#include <unistd.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/log.h"
#include "engine/device/device.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/net/encoding.h"
#include "framework/config/configuration.h"
#include "framework/data/database/game_db_upgrade.h"
#include "framework/log/debugger.h"

namespace Quarvel {

using Engine::Files;
using Engine::Folders;
using Engine::Log;

namespace {

/// Puts the table's name, quoted, in place of each `$`: a column is called after its table.
std::string For(const std::string& table, std::string_view pattern) {
  // For("state", "SELECT $_data FROM $") gives SELECT "state_data" FROM "state". Letters and
  // underscores right after a `$` are drawn inside the quotes, and a quote within the table's name
  // is doubled. SQL can't bind names as parameters, so they have to be written into the text this
  // way.
  std::string sql;
  for (size_t at = 0; at < pattern.size(); ++at) {
    if (pattern[at] != '$') {
      sql += pattern[at];
      continue;
    }
    sql += '"';
    for (const char letter : table) sql.append(letter == '"' ? 2 : 1, letter);
    while (at + 1 < pattern.size() &&
           (std::isalpha(static_cast<unsigned char>(pattern[at + 1])) || pattern[at + 1] == '_'))
      sql += pattern[++at];
    sql += '"';
  }
  return sql;
}

constexpr int Number(SyncStatus status) { return static_cast<int>(status); }

// Beside a state there may be rows of no concern to the server: what it has taken and not yet sent back, and what stood
// here before its row came.
constexpr char serverText[] = ".server", replacedText[] = ".replaced";

// The last argument turns exceptions off: broken or empty text gives a discarded value, which is
// no object and equals none. SyncState relies on this when no server text was noted.
nlohmann::json Parsed(const std::string& json) { return nlohmann::json::parse(json, nullptr, false); }

/// A database with a log wants to write even to read. In a locked folder the player has what a copy holds.
std::string FindLiveFolder() {
  // A folder that doesn't exist yet doesn't count as locked, so a first start gets the persistent
  // path. When the old copy can't be deleted or the new one made, the locked folder itself is the
  // answer.
  const std::string folder = Folders::Persistent() + "/DB", copy = Folders::Temporary() + "/DB";
  const bool isLocked = Files::Exists(folder) && access(folder.c_str(), W_OK) != 0;
  return isLocked && Files::Delete(copy) && Files::Copy(folder, copy) ? copy : folder;
}

}  // namespace

GameDB::GameDB(std::chrono::milliseconds busyWait) : busyWait(busyWait), database(busyWait) {}

void GameDB::InitDB() {
  const std::string live = FindLiveFolder() + "/game.db";
  const std::string shipped = Folders::Shipped() + "/DB/game.db";
  const auto settings = Configuration::Get("database");
  const auto isSet = [&](const char* key) { return settings.ContainsKey(key) && settings[key].ToBool(); };
  database.SetLogsQueries(isSet("debugQueries"));

  // Has to be through before the setup below, which reads the table names from the finished file.
  GameDbUpgrade(shipped, live, busyWait).Run(isSet("forceReset"));
  SetupDbConnectionAndStatus(live, true);
}

void GameDB::InitShippedCopy() {
  const std::string folder = Folders::Temporary() + "/DB", copy = folder + "/game.db";
  // FindLiveFolder copies to this same folder, so what lies there goes first; otherwise the
  // upgrade could find a player's rows instead of starting from the shipped file.
  Files::Delete(folder);
  GameDbUpgrade(Folders::Shipped() + "/DB/game.db", copy, busyWait).Run(false);
  SetupDbConnectionAndStatus(copy, true);
}

void GameDB::InitLocalDB() {
  Debugger::Assert(Engine::Device::Facts().isDebugBuild, "GameDB.InitLocalDB() is for development builds");
  SetupDbConnectionAndStatus(Folders::Shipped() + "/DB/game.db", false);
}

void GameDB::SetupDbConnectionAndStatus(const std::string& file, bool wantsLog) {
  database.SetFile(file, wantsLog);
  // Table `state` itself doesn't end with "_state" and so isn't in this list; methods that cover
  // everything handle it separately. A new file replaces the list, including tables registered by
  // hand.
  sharedTables = GetAllTableNamesWithPostfix("_state");
}

bool GameDB::SetSyncStatus(const std::string& table, SyncStatus from, SyncStatus to) {
  // No matching row is a success here, as just a failed statement gives none. Where other methods
  // test `> 0`, a failure and zero rows both give false, since an empty optional compares less
  // than any number.
  return database.Change(For(table, "UPDATE $ SET $_sync = ? WHERE $_sync = ?"), Number(to), Number(from)).has_value();
}

bool GameDB::SetSyncStatus(SyncStatus from, SyncStatus to) {
  // One table that fails undoes the change in the others too, so the single results needn't be
  // looked at.
  return ChangeTogether([&] {
    SetSyncStatus("state", from, to);
    for (const auto& table : sharedTables) SetSyncStatus(table, from, to);
  });
}

void GameDB::Terminate() {
  Log::Info("GameDB.Terminate()");
  database.Close();
}

bool GameDB::SwitchPlayer(const std::string& from, const std::string& to) {
  // From "7" to "9": game.db is copied to player_7.db, next/game.db is made from player_9.db, or
  // from the shipped rows if that is missing, it gets the name 9, and it moves over game.db.
  // Player "0" starts from the shipped rows even if a kept file exists. The steps are joined by
  // &&, so the first that fails leaves game.db as it was.
  const std::string folder = Folders::Persistent() + "/DB/", live = folder + "game.db", next = folder + "next/game.db";
  const auto kept = [&](const std::string& player) {
    return folder + "player_" + Engine::PercentEncode(player) + ".db";
  };
  if (!waitingStates.empty()) SaveWaitingStates();
  // Closing the last connection makes SQLite write its log back into the file and remove it. A
  // "-wal" that still exists afterwards shows that this didn't happen, and copying the file alone
  // would lose rows.
  database.Close();
  // Her rows are made ready in a folder of their own and take the place of these in one act: wherever the game ends, the
  // rows and the player whose name they bear belong together. A log that is left holds rows that the file lacks.
  const bool isDone = waitingStates.empty() && !Files::Exists(live + "-wal") && Files::Copy(live, kept(from)) &&
                      Files::Delete(folder + "next") &&
                      (to == "0" || !Files::Exists(kept(to)) || Files::Copy(kept(to), next)) && MakeReady(next, to) &&
                      Files::Move(next, live);
  // After a switch the kept file of the new player is out of date and goes. If both players are
  // the same, it is the copy just made and stays.
  if (!isDone) Log::Error("GameDB - the rows of player {} can't be kept, she stays", from);
  else if (to != from) Files::Delete(kept(to));
  Files::Delete(folder + "next");
  // Needed after a failure as well: the database is closed by now and may still point at the file
  // in "next".
  InitDB();
  return isDone;
}

bool GameDB::MakeReady(const std::string& file, const std::string& player) {
  // Asked before the upgrade, which creates the file. A player without kept rows starts from
  // shipped ones, and her Updated states become Awaited.
  const bool isAwaited = player != "0" && !Files::Exists(file);
  try {
    GameDbUpgrade(Folders::Shipped() + "/DB/game.db", file, busyWait).Run(false);
  } catch (const std::runtime_error& error) {
    Log::Error("{}", error.what());
    return false;
  }
  database.SetFile(file, false);
  // The server has yet to let her in.
  const bool isNamed = SaveSyncInfo("playerId", player) && SaveSyncInfo("token", "") &&
                       (!isAwaited || SetSyncStatus("state", SyncStatus::Updated, SyncStatus::Awaited));
  // SwitchPlayer moves the file next, so the connection must not keep it open.
  database.Close();
  return isNamed;
}

std::optional<std::string> GameDB::LoadStateText(const std::string& id) {
  std::optional<std::string> json;
  // An empty json has two causes: the read failed, or it went well and found no row. isRead tells
  // them apart, so that the hint about the missing row appears in the second case alone.
  const bool isRead = database.Read(
      "SELECT state_data FROM state WHERE state_id = ?", [&](auto& row) { json = row.getColumn(0).getString(); }, id);
  if (!json) Log::Error("GameDB failed loading state: {}", id);
  if (!json && isRead) Log::Warning("{} has no row: add one to content/db/state.json, and build", id);
  return json;
}

// Gives an empty text both when there is no such row and when the read fails.
std::string GameDB::LoadTextBeside(const std::string& id, const char* ending) {
  std::string json;
  database.Read(
      "SELECT state_data FROM state WHERE state_id = ?", [&](auto& row) { json = row.getColumn(0).getString(); },
      id + ending);
  return json;
}

std::string GameDB::LoadReplacedText(const std::string& id) { return LoadTextBeside(id, replacedText); }

bool GameDB::ForgetReplacedState(const std::string& id) {
  return database.Change("DELETE FROM state WHERE state_id = ?", id + replacedText) > 0;
}

// Changes the text but not the status, so a row that is Updated stays so and isn't uploaded for
// this. An id already written in the running whole goes through UpdateState too, so that
// togetherStates holds the latest text should the whole fail.
bool GameDB::KeepState(const std::string& id, const std::string& json) {
  // What found no room before is news.
  if (waitingStates.contains(id) || togetherStates.contains(id)) return UpdateState(id, json);
  // What is on its way stays as it was sent: its answer has to find it.
  return database.Change("UPDATE state SET state_data = ? WHERE state_id = ? AND state_sync != ?", json, id,
                         Number(SyncStatus::InProgress)) > 0;
}

bool GameDB::UpdateState(const std::string& id, const std::string& json) {
  const auto changed = SaveState(id, json);
  // Within a whole the outcome is known only at the commit, so the text is noted and
  // ChangeTogether settles it. Outside, a failed save of A puts A into waitingStates, and the next
  // save of B that succeeds writes A as well. A missing row counts as zero changes, not as a
  // failure, and doesn't wait.
  if (database.IsTogether()) togetherStates[id] = json;
  else if (!changed) waitingStates[id] = json;
  else if (waitingStates.erase(id); !waitingStates.empty()) SaveWaitingStates();
  return changed > 0;
}

void GameDB::SaveWaitingStates() {
  // The map is emptied first. Each UpdateState enters its text into togetherStates, from where
  // ChangeTogether returns it to waitingStates if the whole fails.
  ChangeTogether([states = std::exchange(waitingStates, {}), this] {
    for (const auto& [id, json] : states) UpdateState(id, json);
  });
}

bool GameDB::ChangeTogether(const std::function<void()>& changes) {
  // An inner whole leaves togetherStates alone; the outermost call clears it and settles it, since
  // its commit decides for both.
  if (database.IsTogether()) return database.ChangeTogether(changes);
  togetherStates.clear();
  const bool done = database.ChangeTogether(changes);
  // After a commit, an older waiting text of the same id is obsolete. After a failure the newer
  // text replaces it.
  for (auto& [id, json] : std::exchange(togetherStates, {}))
    if (done) waitingStates.erase(id);
    else waitingStates[id] = json;
  return done;
}

bool GameDB::SyncState(const std::string& id, const std::string& json) {
  // Texts are compared as parsed values, so key order and blanks don't count: {"a":1,"b":2} equals
  // {"b":2,"a":1}.
  const auto row = Parsed(json);
  if (!row.is_object()) {
    Log::Warning("GameDB - the server's row of {} is no record", id);
    AwaitState(id);
    return false;
  }
  const auto forgetServerText = [&] { database.Change("DELETE FROM state WHERE state_id = ?", id + serverText); };
  // What went up comes back once. The same text again is news: her other phone has changed it back.
  if (row == Parsed(LoadTextBeside(id, serverText))) {
    forgetServerText();
    return false;
  }
  // All give way but those that wait to go up, and of these the ones in which nothing stands. One whose upload had no
  // answer does: the server has it by now, or a later one of her other phone.
  const std::string givesWay = "state_id = ? AND state_sync != ? AND (state_sync != ? OR state_data = '{}')";
  // With these bound, an Outdated row holding {"gold":5} stays and `changed` is 0, while an
  // Outdated row holding '{}' gives way, as do InProgress, Awaited and Updated rows whatever they
  // hold. NoChange rows are left out.
  const int noChange = Number(SyncStatus::NoChange), outdated = Number(SyncStatus::Outdated);
  std::optional<int> changed;
  // The old text has to be copied to its ".replaced" row before the update overwrites it. Both
  // statements use the same condition, so a row that stays isn't copied either.
  const bool done = ChangeTogether([&] {
    forgetServerText();
    // One that nobody has looked at yet stays.
    database.Change(
        "INSERT OR IGNORE INTO state (state_id, state_data, state_sync) SELECT state_id || ?, state_data, ? "
        "FROM state WHERE " +
            givesWay,
        replacedText, noChange, id, noChange, outdated);
    changed = database.Change("UPDATE state SET state_data = ?, state_sync = ? WHERE " + givesWay, json,
                              Number(SyncStatus::Updated), id, noChange, outdated);
  });
  if (changed == 0) Log::Info("GameDB - the server's row of {} gives way to the one of this device", id);
  // `changed` is set before the commit, so it may be 1 although the whole was rolled back; hence
  // `done` is asked too.
  return done && changed > 0;
}

void GameDB::NoteServerText(const std::string& id, const std::string& json) {
  // Selecting from the state's own row means that nothing is noted for an id without a row.
  // NoChange keeps the noted text out of uploads, and the last condition keeps such rows from
  // getting notes of their own.
  const int noChange = Number(SyncStatus::NoChange);
  database.Change(
      "INSERT OR REPLACE INTO state (state_id, state_data, state_sync) SELECT state_id || ?, ?, ? FROM state "
      "WHERE state_id = ? AND state_sync != ?",
      serverText, json, noChange, id, noChange);
}

std::vector<std::string> GameDB::GetAllStateNames() {
  std::vector<std::string> names;
  database.Read("SELECT state_id FROM state", [&](auto& row) { names.push_back(row.getColumn(0)); });
  return names;
}

std::optional<int> GameDB::SaveState(const std::string& id, const std::string& json) {
  // An Awaited row stays Awaited, so saving here doesn't send it up before the server's row has
  // come or SendAwaitedState lets it go. Other rows become Outdated, even one that is InProgress,
  // so the new text goes up next time. A missing row isn't created and gives 0.
  const int awaited = Number(SyncStatus::Awaited);
  return database.Change("UPDATE state SET state_data = ?, state_sync = iif(state_sync = ?, ?, ?) WHERE state_id = ?",
                         json, awaited, awaited, Number(SyncStatus::Outdated), id);
}

bool GameDB::SetStateAside(const std::string& id, const std::string& json) {
  // The old text of "x" goes to "x.damaged1", the next one to "x.damaged2", as the number is the
  // count of such rows plus one. This copy is made before SaveState writes over the original.
  // Without a row for the id nothing is inserted, and isKept stays false.
  bool isKept = false;
  const bool done = ChangeTogether([&] {
    // Of no concern to the server.
    isKept = database.Change(
                 "INSERT INTO state (state_id, state_data, state_sync) SELECT ? || '.damaged' || "
                 "(SELECT count(*) + 1 FROM state WHERE state_id GLOB ? || '.damaged*'), state_data, ? "
                 "FROM state WHERE state_id = ?",
                 id, id, Number(SyncStatus::NoChange), id) > 0 &&
             SaveState(id, json) > 0;
  });
  if (!done || !isKept) return false;
  Log::Warning("GameDB - the text of {} is kept in a row of its own", id);
  return true;
}

std::vector<std::string> GameDB::LoadTexts(const std::string& table) {
  std::vector<std::string> texts;
  const std::string sql = For(table, "SELECT $_data FROM $");
  database.Read(sql, [&](auto& row) { texts.push_back(row.getColumn(0).getString()); });
  if (database.LogsQueries())
    Log::Info("GameDB {} (got {} records): {}", table.ends_with("_config") ? "LoadConfig" : "LoadSharedState",
              texts.size(), sql);
  return texts;
}

bool GameDB::SaveRow(const std::string& table, const std::string& id, const std::string& json) {
  return database.Change(For(table,
                             "INSERT INTO $ ($_id, $_data) VALUES (?, ?) "
                             "ON CONFLICT ($_id) DO UPDATE SET $_data = excluded.$_data"),
                         id, json) > 0;
}

bool GameDB::SaveConfig(const std::string& table, const std::string& id, const std::string& json) {
  // The name comes from the server.
  if (table.ends_with("_config") && TableExists(table)) return SaveRow(table, id, json);
  Log::Warning("GameDB - Skipping save of non existing config table: {}", table);
  return false;
}

bool GameDB::SaveSharedState(const std::string& table, const std::string& id, const std::string& json) {
  // The name comes from the server.
  if (!IsRegistered(table)) {
    Log::Warning("GameDB - Skipping save of non existing state table: {}", table);
    return false;
  }
  // An existing row that is Outdated or InProgress keeps its data, and the statement then reports
  // 0 rows. This differs from SyncState, where an InProgress row gives way. The status column
  // isn't written here.
  const auto changed = database.Change(For(table,
                                           "INSERT INTO $ ($_id, $_data) VALUES (?, ?) ON CONFLICT ($_id) DO "
                                           "UPDATE SET $_data = excluded.$_data WHERE $_sync NOT IN (?, ?)"),
                                       id, json, Number(SyncStatus::Outdated), Number(SyncStatus::InProgress));
  // A failed statement gives none, which doesn't equal 0, so it isn't logged as giving way.
  if (changed == 0) Log::Info("GameDB - the server's row {} of {} gives way to the one of this device", id, table);
  return changed > 0;
}

bool GameDB::SaveSharedState(const std::string& table, const std::string& id, const std::string& json,
                             SyncStatus status) {
  return database.Change(For(table,
                             "INSERT INTO $ ($_id, $_data, $_sync) VALUES (?, ?, ?) "
                             "ON CONFLICT ($_id) DO UPDATE SET $_data = excluded.$_data, $_sync = excluded.$_sync"),
                         id, json, Number(status)) > 0;
}

bool GameDB::DeleteSharedState(const std::string& table, const std::string& id) {
  return database.Change(For(table, "DELETE FROM $ WHERE $_id = ?"), id) > 0;
}

bool GameDB::ClearSharedStateData(const std::string& table) {
  const auto deleted = database.Change(For(table, "DELETE FROM $"));
  // An empty table gives 0 and still counts as cleared; just a failed statement gives none.
  if (deleted) Log::Info("Clear shared table \"{}\" - {} rows", table, *deleted);
  return deleted.has_value();
}

bool GameDB::IsRegistered(const std::string& table) const {
  return std::ranges::find(sharedTables, table) != sharedTables.end();
}

bool GameDB::RegisterAndInitSharedState(const std::string& table) {
  if (IsRegistered(table)) return false;
  // A table that isn't there would keep all others from being sent.
  if (!SetSyncStatus(table, SyncStatus::InProgress, SyncStatus::Outdated)) return false;
  sharedTables.push_back(table);
  return true;
}

SyncUpdates GameDB::GetOutdatedData() {
  SyncUpdates updates;
  const bool done = ChangeTogether([&] {
    TakeOutdatedStates(updates.playerData);
    for (const auto& table : sharedTables) TakeOutdatedRows(table, updates);
  });
  // If the marks as InProgress didn't hold, the rows are still Outdated and will be taken again,
  // so nothing is handed out now.
  return done ? updates : SyncUpdates();
}

int GameDB::GetOutdatedData(std::map<std::string, std::string>& playerData) {
  // Collected apart, so that a failure leaves the caller's map untouched and the count covers this
  // call alone, even if the map already had entries.
  std::map<std::string, std::string> taken;
  if (!ChangeTogether([&] { TakeOutdatedStates(taken); })) return 0;
  const int count = static_cast<int>(taken.size());
  for (auto& [id, json] : taken) playerData[id] = std::move(json);
  return count;
}

// Call it within ChangeTogether: a state saved between the read and the marking would otherwise
// become InProgress without its new text having been taken. If the read fails, the transaction is
// gone and the marking fails with it.
void GameDB::TakeOutdatedStates(std::map<std::string, std::string>& playerData) {
  const auto take = [&](SQLite::Statement& row) {
    const std::string id = row.getColumn(0), json = row.getColumn(1);
    if (database.LogsQueries()) Log::Info("GameDB Syncing state to server: id={} data={}", id, json);
    playerData[id] = json;
  };
  database.Read("SELECT state_id, state_data FROM state WHERE state_sync = ?", take, Number(SyncStatus::Outdated));
  SetSyncStatus("state", SyncStatus::Outdated, SyncStatus::InProgress);
}

void GameDB::TakeOutdatedRows(const std::string& table, SyncUpdates& updates) {
  const auto take = [&](SQLite::Statement& row) {
    const std::string id = row.getColumn(0), json = row.getColumn(1);
    Log::Info("GameDB Syncing shared to server: id={} data={}", id, json);
    // Id and text go in at the same index, by which SetSyncStatus pairs them again. A table
    // without Outdated rows gets no entry.
    updates.listStateIds[table].push_back(id);
    updates.listStateData[table].push_back(json);
  };
  database.Read(For(table, "SELECT $_id, $_data FROM $ WHERE $_sync = ?"), take, Number(SyncStatus::Outdated));
  SetSyncStatus(table, SyncStatus::Outdated, SyncStatus::InProgress);
}

bool GameDB::SetSyncStatus(const SyncUpdates& updates, SyncStatus status) {
  // A row that was saved since then waits already, or is on its way with another upload.
  const auto set = [&](const std::string& table, const std::string& id, const std::string& json) {
    // If text A was sent and B saved meanwhile, the row is Outdated and doesn't match. If B has
    // been sent too, the row is InProgress but its data differs from A, so the answer to A leaves
    // it alone.
    database.Change(For(table, "UPDATE $ SET $_sync = ? WHERE $_id = ? AND $_data = ? AND $_sync = ?"), Number(status),
                    id, json, Number(SyncStatus::InProgress));
  };
  return ChangeTogether([&] {
    for (const auto& [id, json] : updates.playerData) {
      set("state", id, json);
      // SyncState compares the server's row with this text to recognize what came from here.
      if (status == SyncStatus::Updated) NoteServerText(id, json);
    }
    for (const auto& [table, ids] : updates.listStateIds)
      for (size_t row = 0; row < ids.size(); ++row) set(table, ids[row], updates.listStateData.at(table)[row]);
  });
}

bool GameDB::AwaitState(const std::string& id) {
  // What comes is news, even if it has been sent from here.
  database.Change("DELETE FROM state WHERE state_id = ?", id + serverText);
  // An Outdated row isn't touched, as it holds a change that has yet to go up; the result is then
  // false.
  return database.Change("UPDATE state SET state_sync = ? WHERE state_id = ? AND state_sync IN (?, ?)",
                         Number(SyncStatus::Awaited), id, Number(SyncStatus::Updated),
                         Number(SyncStatus::InProgress)) > 0;
}

bool GameDB::SendAwaitedState(const std::string& id) {
  // GetOutdatedData passes over Awaited rows; from here on the row goes up with the text it has
  // now.
  return database.Change("UPDATE state SET state_sync = ? WHERE state_id = ? AND state_sync = ?",
                         Number(SyncStatus::Outdated), id, Number(SyncStatus::Awaited)) > 0;
}

std::vector<std::string> GameDB::GetStateNames(SyncStatus status) {
  std::vector<std::string> names;
  database.Read(
      "SELECT state_id FROM state WHERE state_sync = ?", [&](auto& row) { names.push_back(row.getColumn(0)); },
      Number(status));
  return names;
}

bool GameDB::SetStateDataAsOutdated() {
  // Awaited, InProgress and NoChange rows stay as they are. True also when no row was Updated.
  const bool done = SetSyncStatus("state", SyncStatus::Updated, SyncStatus::Outdated);
  if (done) Log::Info("GameDB - set all updated states as outdated to force sync of all states");
  return done;
}

std::string GameDB::LoadSyncInfo(const std::string& key) {
  std::optional<std::string> value;
  const bool done = database.Read(
      "SELECT sync_info_value FROM sync_info WHERE sync_info_key = ?",
      [&](auto& row) { value = row.getColumn(0).getString(); }, key);
  // A failed read has been logged by the database already, so this line is for a key that isn't
  // there. The caller gets an empty text in both cases.
  if (done && !value) Log::Error("Missing key in sync_info table :{}", key);
  if (value && database.LogsQueries())
    Log::Info("GameDB Loaded sync info: \"{}\"=\"{}\"", key, key == "token" ? "" : *value);
  return value.value_or("");
}

bool GameDB::SaveSyncInfo(const std::string& key, const std::string& value) {
  // Only changes a key that exists; an unknown one isn't added and gives false.
  return database.Change("UPDATE sync_info SET sync_info_value = ? WHERE sync_info_key = ?", value, key) > 0;
}

std::vector<StateRawData> GameDB::LoadStateRawData() {
  std::vector<StateRawData> rows;
  database.Read("SELECT state_id, state_data, state_sync FROM state", [&](auto& row) {
    rows.push_back({row.getColumn(0), row.getColumn(1), static_cast<SyncStatus>(row.getColumn(2).getInt())});
  });
  return rows;
}

bool GameDB::SaveStateRawData(const std::string& table, const StateRawData& row) {
  if (!TableExists(table)) {
    Log::Warning("GameDB - Skipping save of non existing state table: {}", table);
    return false;
  }
  // Looks for the row under its old id, so OriginalId "a" with ID "b" renames it. If nothing
  // stands under "a", the row is inserted as "b", or overwrites the "b" that is there. A failed
  // update ends it without trying the insert.
  const auto changed = database.Change(For(table, "UPDATE $ SET $_id = ?, $_data = ?, $_sync = ? WHERE $_id = ?"),
                                       row.ID, row.RawData, Number(row.Sync), row.OriginalId);
  return changed && (*changed > 0 || SaveSharedState(table, row.ID, row.RawData, row.Sync));
}

bool GameDB::CanDelete(const std::string& table) {
  Debugger::Assert(Engine::Device::Facts().isDebugBuild, "Configs are deleted in development builds only");
  if (TableExists(table)) return true;
  Log::Warning("GameDB - Skipping delete from non existing config table: {}", table);
  return false;
}

bool GameDB::DeleteConfig(const std::string& table, const std::string& id) {
  return CanDelete(table) && DeleteSharedState(table, id);
}

bool GameDB::DeleteAllConfigs(const std::string& table) {
  // Gives false for a table that was already empty, unlike ClearSharedStateData.
  return CanDelete(table) && database.Change(For(table, "DELETE FROM $")) > 0;
}

bool GameDB::IncrementLocalDBVersion() {
  Debugger::Assert(Engine::Device::Facts().isDebugBuild, "GameDB.IncrementLocalDBVersion() is for development builds");
  return database.Change("UPDATE db_version SET db_version_version = db_version_version + 1") > 0;
}

bool GameDB::TableExists(const std::string& table) {
  bool found = false;
  // The name is compared with case, although SQLite ignores case when a statement names a table.
  // Views and indexes don't count.
  database.Read(
      "SELECT 1 FROM sqlite_master WHERE type = 'table' AND name = ?", [&](auto&) { found = true; }, table);
  return found;
}

std::vector<std::string> GameDB::GetAllConfigTableNames() { return GetAllTableNamesWithPostfix("_config"); }

std::vector<std::string> GameDB::GetAllTableNamesWithPostfix(const std::string& postfix) {
  std::vector<std::string> names;
  database.Read("SELECT name FROM sqlite_master WHERE type = 'table'", [&](auto& row) {
    std::string name = row.getColumn(0);
    // ends_with takes the underscore as it is; in a LIKE pattern it would match any character.
    if (name.ends_with(postfix)) names.push_back(std::move(name));
  });
  return names;
}

}  // namespace Quarvel
