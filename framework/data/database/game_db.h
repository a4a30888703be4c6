#pragma once

#include "framework/data/database/database.h"
#include "framework/data/i_game_db.h"

namespace Quarvel {

/// A row of table `state`, or of one like it, as it stands there.
struct StateRawData {
  std::string ID, RawData = "{}";
  SyncStatus Sync = SyncStatus::Updated;
  /// The id under which it is stored until now.
  std::string OriginalId = ID;
};

/// Keeps the game's rows in "DB/game.db" below the player's data.
class GameDB : public IGameDB {
 public:
  explicit GameDB(std::chrono::milliseconds busyWait = std::chrono::seconds(30));

  /// Brings the file into being: the shipped one at the first start, or an upgrade of the old one. Throws when there is
  /// nothing to start with.
  void InitDB();
  /// For tools that want what ships, whatever the player has: works on a copy, and what is saved ends with it.
  void InitShippedCopy();
  /// For tools: works on the shipped file itself.
  void InitLocalDB();
  void Terminate() override;
  bool SwitchPlayer(const std::string& from, const std::string& to) override;

  bool UpdateState(const std::string& id, const std::string& json) override;
  bool KeepState(const std::string& id, const std::string& json) override;
  bool SyncState(const std::string& id, const std::string& json) override;
  bool ForgetReplacedState(const std::string& id) override;
  std::vector<std::string> GetAllStateNames() override;
  bool SetStateAside(const std::string& id, const std::string& json) override;
  bool ChangeTogether(const std::function<void()>& changes) override;

  bool SaveConfig(const std::string& table, const std::string& id, const std::string& json) override;
  std::vector<std::string> GetAllConfigTableNames() override;

  using IGameDB::ClearSharedStateData;
  using IGameDB::DeleteSharedState;
  bool SaveSharedState(const std::string& table, const std::string& id, const std::string& json) override;
  std::vector<std::string> GetAllSharedStateTableNames() override { return sharedTables; }
  bool RegisterAndInitSharedState(const std::string& table) override;

  SyncUpdates GetOutdatedData() override;
  int GetOutdatedData(std::map<std::string, std::string>& playerData) override;
  bool SetSyncStatus(const SyncUpdates& updates, SyncStatus status) override;
  bool SetSyncStatus(SyncStatus from, SyncStatus to) override;
  bool AwaitState(const std::string& id) override;
  bool SendAwaitedState(const std::string& id) override;
  std::vector<std::string> GetStateNames(SyncStatus status) override;
  bool SetStateDataAsOutdated() override;

  std::string LoadSyncInfo(const std::string& key) override;
  bool SaveSyncInfo(const std::string& key, const std::string& value) override;

  // For tools.
  /// All of table `state`; also what is kept there beside the player's rows.
  std::vector<StateRawData> LoadStateRawData();
  bool SaveStateRawData(const std::string& table, const StateRawData& row);
  // In development builds only.
  bool DeleteConfig(const std::string& table, const std::string& id);
  bool DeleteAllConfigs(const std::string& table);
  bool IncrementLocalDBVersion();

  bool TableExists(const std::string& table);
  std::vector<std::string> GetAllTableNamesWithPostfix(const std::string& postfix);

 protected:
  std::optional<std::string> LoadStateText(const std::string& id) override;
  std::string LoadReplacedText(const std::string& id) override;
  std::vector<std::string> LoadTexts(const std::string& table) override;
  bool SaveSharedState(const std::string& table, const std::string& id, const std::string& json,
                       SyncStatus status) override;
  bool DeleteSharedState(const std::string& table, const std::string& id) override;
  bool ClearSharedStateData(const std::string& table) override;

 private:
  /// A file with a player's rows, or with the shipped ones, that says whose they are.
  bool MakeReady(const std::string& file, const std::string& player);
  void SetupDbConnectionAndStatus(const std::string& file, bool wantsLog);
  std::optional<int> SaveState(const std::string& id, const std::string& json);
  /// The server has this text of a state.
  void NoteServerText(const std::string& id, const std::string& json);
  std::string LoadTextBeside(const std::string& id, const char* ending);
  void SaveWaitingStates();
  /// A new row, or new data in the old one, whose flag stays.
  bool SaveRow(const std::string& table, const std::string& id, const std::string& json);
  bool IsRegistered(const std::string& table) const;
  bool CanDelete(const std::string& table);
  bool SetSyncStatus(const std::string& table, SyncStatus from, SyncStatus to);
  void TakeOutdatedStates(std::map<std::string, std::string>& playerData);
  void TakeOutdatedRows(const std::string& table, SyncUpdates& updates);

  const std::chrono::milliseconds busyWait;
  Database database;
  /// Shared-state tables that take part in uploads.
  std::vector<std::string> sharedTables;
  /// By id: what found no room on a full disk, to be saved with the next change that does; and what is being changed
  /// together.
  std::map<std::string, std::string> waitingStates, togetherStates;
};

}  // namespace Quarvel
