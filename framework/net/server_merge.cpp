/*
 * Takes the server's JSON answers apart, stores their rows and stamps in the database, and then
 * signals the names of what came in. Each merge stores inside one ChangeTogether call, collects
 * the names there, and tells them only after it has succeeded. The player's states need the most
 * care: the stamps decide whether the next answer is a full one, so they are read before they are
 * overwritten. SwitchPlayer needs no answer and tells all the names that the database gives it.
 */
#include "framework/net/server_merge.h"

#include <algorithm>
#include <set>

#include "engine/net/encoding.h"
#include "framework/data/i_game_db.h"
#include "framework/events/application_signals.h"
#include "framework/net/server_time.h"
#include "framework/net/service_logs.h"
#include "framework/util/parse.h"

namespace Quarvel {

using Data::DataElement;

namespace {

bool IsRecord(const DataElement& one) { return one.Type() == Data::DataType::Object; }

/// Null is as good as left out.
bool Has(const DataElement& answer, const char* key) { return answer[key].Type() != Data::DataType::Null; }

/// Some rows travel like this: {"id": ..., "data": Base64 of the row}.
bool IsPacked(const DataElement& row) { return row.Count() <= 3 && row.ContainsKey("data"); }

/// None when it can't be unpacked: whoever asks knows its name, and logs it.
std::optional<DataElement> Unpacked(const DataElement& row) {
  // A row that isn't packed passes through as it is. Broken Base64 becomes empty text, and a text
  // that doesn't parse, or isn't an object, gives none.
  if (!IsPacked(row)) return row;
  try {
    const auto record = DataElement::Parse(Engine::Base64Decode(row["data"].ToText()).value_or(""));
    if (!IsRecord(record)) return {};
    // A copy is written anew, in plain JSON. A parsed document would give back its own text.
    Data::DataObject unpacked;
    unpacked.Merge(record);
    return unpacked;
  } catch (const Data::ParseError&) {
    return {};
  }
}

/// Of {table: [row, ...], ...}; gives the tables that had rows.
template <class Save>
std::vector<std::string> SaveTables(const DataElement& tables, const char* what, Save save) {
  std::vector<std::string> names;
  for (const auto& [table, rows] : tables.Pairs()) {
    if (rows.Elements().empty()) continue;
    for (const auto& row : rows.Elements()) {
      const std::string id = row["id"].ToText();
      // Without an id there is no key to store the row under.
      if (id.empty()) continue;
      modelSyncLog.Info("Saving {}: table={} id={} data={}", what, table, id, SSubstring(row.ToText(), 200));
      save(table, id, row);
    }
    names.push_back(table);
  }
  return names;
}

template <class S>
void Tell(Inject<S>& signal, const std::vector<std::string>& names) {
  if (!names.empty()) signal->Dispatch(names);
}

}  // namespace

void ServerMerge::SaveSyncInfo(const DataElement& answer, std::initializer_list<const char*> keys) {
  for (const char* key : keys) {
    if (!Has(answer, key)) continue;
    modelSyncLog.Info("Got {}:{}", key, answer[key].ToText());
    gameDB->SaveSyncInfo(key, answer[key].ToText());
  }
}

void ServerMerge::SaveMaxProgress(const DataElement& answer) {
  if (!Has(answer, "maxProgress")) return;
  const int progress = answer["maxProgress"].ToInt();
  modelSyncLog.Info("ModelSync - got MaxProgress:{}", progress);
  // A stored value that can't be read as a number counts as 0. With 12 stored, an answer of 15 is
  // saved, and one of 12 or 9 is ignored.
  if (progress > ParseNumber<int>(gameDB->LoadSyncInfo("maxProgress")).value_or(0))
    gameDB->SaveSyncInfo("maxProgress", std::to_string(progress));
  else modelSyncLog.Info("ModelSync - got a lower remote maxProgress, ignoring it");
}

ServerMerge::Names ServerMerge::SaveConfigs(const DataElement& tables) {
  return SaveTables(tables, "config", [this](const std::string& table, const std::string& id, const auto& row) {
    if (const auto config = Unpacked(row)) gameDB->SaveConfig(table, id, config->ToText());
    else modelSyncLog.Warning("ModelSync - the server's row {} of {} is no record", id, table);
  });
}

ServerMerge::Names ServerMerge::SaveSharedRows(const DataElement& tables) {
  return SaveTables(tables, "sharedItem", [this](const std::string& table, const std::string& id, const auto& row) {
    gameDB->SaveSharedState(table, id, row.ToText());
  });
}

// Stamps are compared as text, which follows the order of time as long as they share the same ISO
// form. The text of longAgo itself counts, and so does an empty stamp, which sorts first.
bool ServerMerge::WantsAll() const { return gameDB->LoadSyncInfo("lastStateUpdate") <= longAgo; }

bool ServerMerge::IsAnswer(const DataElement& answer) {
  if (!IsRecord(answer)) return false;
  if (Has(answer, "playerData")) return IsRecord(answer["playerData"]);
  constexpr const char* members[] = {"lastStateUpdate", "lastConfigUpdate", "lastSharedStateUpdate", "createdDate",
                                     "maxProgress",     "serverTime",       "runFullSync",           "gameData",
                                     "sharedData",      "listStateData"};
  // A null instead of her rows is only believed beside something that is said.
  const bool isNull = answer.ContainsKey("playerData");
  // {"playerData": null} alone is refused, since nothing else is said; with a "serverTime" that
  // isn't null beside it, it is believed. Without playerData one listed key is enough, even if its
  // value is null, and so is an empty object.
  const auto isSaid = [&](auto* key) { return isNull ? Has(answer, key) : answer.ContainsKey(key); };
  return answer.Count() == 0 || std::ranges::any_of(members, isSaid);
}

bool ServerMerge::MayHideRows(const DataElement& answer) const {
  const auto hasStates = [this](SyncStatus status) { return !gameDB->GetStateNames(status).empty(); };
  // New means that some states are Awaited and none is Updated. On such a phone a single value in
  // playerData that isn't an object, say null, makes MergeData refuse the whole answer; an empty
  // playerData doesn't.
  const bool isNewPhone = hasStates(SyncStatus::Awaited) && !hasStates(SyncStatus::Updated);
  return isNewPhone &&
         !std::ranges::all_of(answer["playerData"].Pairs(), [](auto& one) { return IsRecord(one.second); });
}

ServerMerge::Names ServerMerge::SaveStates(const DataElement& answer) {
  // Both are read before the rows go in: the list has to be the one from before this answer, and
  // the stamp behind WantsAll is overwritten at the end.
  const auto awaited = gameDB->GetStateNames(SyncStatus::Awaited);
  const bool isAll = WantsAll();
  std::set<std::string> there;
  Names changed;
  const auto hers = answer["playerData"];
  for (const auto& [id, row] : hers.Pairs()) {
    const auto state = Unpacked(row);
    // Nothing is no reason to forget what is here.
    if (state && state->Count() == 0) continue;
    // Empty rows don't get into this set, so in a full answer they are treated like rows that were
    // left out: an awaited one is sent. A row that can't be unpacked does get in.
    there.insert(id);
    // Nor is what can't be unpacked: it is no record.
    if (gameDB->SyncState(id, state ? state->ToText() : "")) changed.push_back(id);
  }
  if (isAll)
    for (const auto& id : awaited)
      if (!there.contains(id)) gameDB->SendAwaitedState(id);

  // What a new database awaits may be older than her stamp.
  const bool isNewDatabase = gameDB->LoadSyncInfo("lastConfigUpdate").empty();
  // Storing longAgo makes WantsAll true the next time, so that the awaited states are settled by a
  // full answer. The test relies on lastConfigUpdate not being saved yet, so MergeData must call
  // SaveStates before it saves that stamp.
  if (isNewDatabase && !isAll && !awaited.empty()) gameDB->SaveSyncInfo("lastStateUpdate", longAgo);
  else SaveSyncInfo(answer, {"lastStateUpdate"});
  return changed;
}

bool ServerMerge::MergeData(const DataElement& answer) {
  if (!IsAnswer(answer) || MayHideRows(answer)) return false;
  Names configs, tables, states;
  const bool isStored = gameDB->ChangeTogether([&] {
    configs = SaveConfigs(answer["gameData"]);
    tables = SaveSharedRows(answer["sharedData"]);
    for (auto& table : SaveSharedRows(answer["listStateData"])) tables.push_back(std::move(table));
    states = SaveStates(answer);
    // Last, and with the rows: what is stamped as received is here.
    SaveSyncInfo(answer, {"lastConfigUpdate", "lastSharedStateUpdate", "createdDate"});
    SaveMaxProgress(answer);
  });
  if (!isStored) return false;
  if (Has(answer, "lastConfigUpdate")) serverTime->Set(answer["lastConfigUpdate"].ToText());
  Tell(syncConfigsSignal, configs);
  Tell(syncSharedStateSignal, tables);
  Tell(syncStatesSignal, states);
  return true;
}

bool ServerMerge::MergeConfigs(const DataElement& answer) {
  Names configs;
  const bool isStored = gameDB->ChangeTogether([&] { configs = SaveConfigs(answer["gameData"]); });
  if (isStored) Tell(syncConfigsSignal, configs);
  return isStored;
}

bool ServerMerge::MergeUploadAnswer(const DataElement& answer) {
  Names tables;
  const bool isStored = gameDB->ChangeTogether([&] {
    tables = SaveSharedRows(answer["listStateData"]);
    // Not "lastStateUpdate": states of her other phone don't come with it, and must come next time.
    SaveSyncInfo(answer, {"lastSharedStateUpdate", "createdDate"});
    SaveMaxProgress(answer);
  });
  // The time holds whether or not the rows could be stored, so it doesn't wait on isStored.
  if (Has(answer, "serverTime")) serverTime->Set(answer["serverTime"].ToText());
  if (isStored) Tell(syncSharedStateSignal, tables);
  return isStored;
}

bool ServerMerge::SwitchPlayer(const std::string& from, const std::string& to) {
  // This goes out before the rows are exchanged, while the leaving player's are still in place. It
  // has gone out even when the switch then fails.
  playerLeaves->Dispatch();
  if (!gameDB->SwitchPlayer(from, to)) return false;
  Tell(syncConfigsSignal, gameDB->GetAllConfigTableNames());
  Tell(syncSharedStateSignal, gameDB->GetAllSharedStateTableNames());
  Tell(syncStatesSignal, gameDB->GetAllStateNames());
  return true;
}

}  // namespace Quarvel
