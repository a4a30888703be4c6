#pragma once

#include <limits>

#include "framework/data/data_records.h"
#include "framework/data/i_game_db.h"
#include "framework/data/model.h"
#include "framework/data/sync_signals.h"

namespace Quarvel {

/// All rows of one shared-state table. Callers get copies.
template <class T>
class SharedStateModel : public Model {
 public:
  void Init() {
    gameDB->RegisterAndInitSharedState(T().GetTableName());
    Load();
    ValidateInit();
    syncSharedStateSignal->AddListener(this, &SharedStateModel::OnSharedStateSync);
  }

  std::vector<std::shared_ptr<T>> GetAllSharedState() const { return CloneAll(sharedStateItems); }
  /// None when there is no such row.
  virtual std::shared_ptr<T> GetSharedStateItem(const std::string& id) const {
    const auto item = Find(sharedStateItems, id);
    return item ? Clone(*item) : nullptr;
  }

 protected:
  /// Puts right what was loaded at the start, and after a change by the server.
  virtual bool ValidateInit() { return true; }
  virtual bool ValidateAfterSync() { return true; }

  void Load() {
    sharedStateItems = gameDB->template LoadSharedState<T>();
    std::vector<std::string> texts;
    for (const auto& item : sharedStateItems) texts.push_back(item->ToLogString());
    const auto head = fmt::format("LOAD SHAREDSTATE ({}) got {} sharedStates", ClassName(), texts.size());
    if (shortLoadLog) Report(head + ".\n(Set _fullLoadLog=true to get full loading log)");
    else ReportTexts(head + ":", texts, std::numeric_limits<size_t>::max());
  }
  bool Save(const T& record) {
    if (!gameDB->UpdateSharedState(record)) return false;
    Load();
    return true;
  }
  bool DeleteSharedState(const T& record) {
    const std::string id = record.GetId();
    if (!gameDB->DeleteSharedState(record)) return false;
    std::erase_if(sharedStateItems, [&](const auto& item) { return item->GetId() == id; });
    return true;
  }
  void OnClearSharedState() {
    sharedStateItems.clear();
    gameDB->template ClearSharedStateData<T>();
  }

  /// In the order of the table.
  std::vector<std::shared_ptr<T>> sharedStateItems;
  /// For a table whose rows would fill the log.
  bool shortLoadLog = false;

 private:
  void OnSharedStateSync(const std::vector<std::string>& tables) {
    if (!Contains(tables, T().GetTableName())) return;
    Load();
    ValidateAfterSync();
  }

  Inject<SyncSharedStateSignal> syncSharedStateSignal;
};

}  // namespace Quarvel
