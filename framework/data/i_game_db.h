#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/classes/json.h"
#include "framework/data/data_records.h"
#include "framework/data/sync_status.h"

namespace Quarvel {

/// The one local store. Every record is a row's JSON text; a failure is logged there and answered with false, 0 or
/// nothing.
class IGameDB {
 public:
  virtual ~IGameDB() = default;
  /// Lets go of the file.
  virtual void Terminate() = 0;
  /// Another player begins with what she left here, or else with the shipped rows. What this one has is kept for her
  /// next time. "0" stands for a new player.
  virtual bool SwitchPlayer(const std::string& from, const std::string& to) = 0;

  /// What is saved meanwhile belongs together: all of it is kept, or nothing, wherever the game is ended. One whole may
  /// be part of another.
  virtual bool ChangeTogether(const std::function<void()>& changes) = 0;

  // The single rows of table `state`. Saving never makes a row: the shipped file has them all.
  /// None when there is no such row. One of the server's that can't be understood gives way to the player's own. Of her
  /// own a copy is set aside then, and for what can't be read `otherwise` stands in.
  template <class T>
  std::shared_ptr<T> LoadState(const T& otherwise = {});
  virtual bool UpdateState(const std::string& id, const std::string& json) = 0;
  /// The same for what is no news to the server: the row doesn't go up for it.
  virtual bool KeepState(const std::string& id, const std::string& json) = 0;
  /// For what came from the server; false when it is nothing new, or when the row has changed here since and goes up
  /// itself. What is no record is awaited.
  virtual bool SyncState(const std::string& id, const std::string& json) = 0;
  /// What stood there before the server's row came; none when nobody has to look at it any more.
  template <class T>
  std::shared_ptr<T> LoadReplacedState();
  virtual bool ForgetReplacedState(const std::string& id) = 0;
  virtual std::vector<std::string> GetAllStateNames() = 0;
  /// Saves a new text and keeps the old one, which can't be understood, in a row of its own.
  virtual bool SetStateAside(const std::string& id, const std::string& json) = 0;

  // Config tables, "..._config". A row that can't be understood is left out.
  template <class T>
  std::vector<std::shared_ptr<T>> LoadConfig();
  virtual bool SaveConfig(const std::string& table, const std::string& id, const std::string& json) = 0;
  virtual std::vector<std::string> GetAllConfigTableNames() = 0;

  // Shared-state tables, "..._state". A row that can't be understood is left out.
  template <class T>
  std::vector<std::shared_ptr<T>> LoadSharedState();
  template <class T>
  bool UpdateSharedState(const T& record) {
    return SaveSharedState(record.GetTableName(), record.GetId(), Engine::ToJson(record), SyncStatus::Outdated);
  }
  template <class T>
  bool SyncSharedState(const T& record) {
    return SaveSharedState(record.GetTableName(), record.GetId(), Engine::ToJson(record), SyncStatus::Updated);
  }
  /// A row from the server; false when it has changed here since, and goes up itself.
  virtual bool SaveSharedState(const std::string& table, const std::string& id, const std::string& json) = 0;
  virtual std::vector<std::string> GetAllSharedStateTableNames() = 0;
  template <class T>
  bool DeleteSharedState(const T& record) {
    return DeleteSharedState(record.GetTableName(), record.GetId());
  }
  template <class T>
  bool ClearSharedStateData() {
    return ClearSharedStateData(T().GetTableName());
  }
  /// Lets a table take part in uploads; false when it does already.
  virtual bool RegisterAndInitSharedState(const std::string& table) = 0;

  // Uploads.
  /// Everything that is Outdated; it is InProgress from now on.
  virtual SyncUpdates GetOutdatedData() = 0;
  /// The same for the table `state` alone.
  virtual int GetOutdatedData(std::map<std::string, std::string>& playerData) = 0;
  /// When an upload has ended: of exactly what it carried.
  virtual bool SetSyncStatus(const SyncUpdates& updates, SyncStatus status) = 0;
  /// Of all rows that are `from`.
  virtual bool SetSyncStatus(SyncStatus from, SyncStatus to) = 0;
  /// The server has a text of this state that is of no use here. Unless hers has changed since and goes up itself, it
  /// is awaited.
  virtual bool AwaitState(const std::string& id) = 0;
  /// The server has none of an awaited state: hers goes up.
  virtual bool SendAwaitedState(const std::string& id) = 0;
  /// Those of the table `state` that are that.
  virtual std::vector<std::string> GetStateNames(SyncStatus status) = 0;
  /// For a full sync.
  virtual bool SetStateDataAsOutdated() = 0;

  /// Small values of the sync with the server. Only keys that the shipped file has can be saved.
  virtual std::string LoadSyncInfo(const std::string& key) = 0;
  virtual bool SaveSyncInfo(const std::string& key, const std::string& value) = 0;

 protected:
  virtual std::optional<std::string> LoadStateText(const std::string& id) = 0;
  /// What stood there before the server's row came; empty when none did.
  virtual std::string LoadReplacedText(const std::string& id) = 0;
  virtual std::vector<std::string> LoadTexts(const std::string& table) = 0;
  virtual bool SaveSharedState(const std::string& table, const std::string& id, const std::string& json,
                               SyncStatus status) = 0;
  virtual bool DeleteSharedState(const std::string& table, const std::string& id) = 0;
  virtual bool ClearSharedStateData(const std::string& table) = 0;

  /// Those that can be read; `report` hears of the others.
  template <class T, class Report>
  std::vector<std::shared_ptr<T>> LoadRecords(Report report);
  /// Refuses the server's row: what stood there before is back, until one comes that can be read. Empty when there was
  /// none.
  std::string TakeBackState(const std::string& id);
  static void ReportBadState(const std::string& id, const std::string& error);
  static void ReportBadConfig(const std::string& type, const std::string& error);
  static void ReportBadSharedState(const std::string& json, const std::string& error);
};

template <class T>
std::shared_ptr<T> IGameDB::LoadState(const T& otherwise) {
  auto record = std::make_shared<T>();
  const std::string id = record->GetStateName();
  auto json = LoadStateText(id);
  if (!json) return nullptr;
  const auto read = [&] {
    const auto result = Engine::FromJson(*json, *record);
    if (!result) ReportBadState(id, result.error);
    return static_cast<bool>(result);
  };
  if (read()) return record;
  if (const auto own = TakeBackState(id); !own.empty()) {
    json = own;
    record = std::make_shared<T>();
    if (read()) return record;
  }
  record = Clone(otherwise);
  Engine::FromJson(*json, *record);
  return SetStateAside(id, Engine::ToJson(*record)) ? record : nullptr;
}

template <class T>
std::shared_ptr<T> IGameDB::LoadReplacedState() {
  auto record = std::make_shared<T>();
  const auto json = LoadReplacedText(record->GetStateName());
  if (json.empty()) return nullptr;
  Engine::FromJson(json, *record);
  return record;
}

template <class T, class Report>
std::vector<std::shared_ptr<T>> IGameDB::LoadRecords(Report report) {
  std::vector<std::shared_ptr<T>> records;
  for (const auto& json : LoadTexts(T().GetTableName())) {
    auto record = std::make_shared<T>();
    const auto result = Engine::FromJson(json, *record);
    if (result) records.push_back(std::move(record));
    else report(json, result.error);
  }
  return records;
}

template <class T>
std::vector<std::shared_ptr<T>> IGameDB::LoadConfig() {
  return LoadRecords<T>([](auto&, auto& error) { ReportBadConfig(Engine::ClassOf<T>().name, error); });
}

template <class T>
std::vector<std::shared_ptr<T>> IGameDB::LoadSharedState() {
  return LoadRecords<T>(ReportBadSharedState);
}

}  // namespace Quarvel
