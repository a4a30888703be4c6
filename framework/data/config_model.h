#pragma once

#include "framework/data/data_records.h"
#include "framework/data/i_game_db.h"
#include "framework/data/model.h"
#include "framework/data/sync_signals.h"
#include "framework/log/core_logger.h"
#include "framework/log/debugger.h"

namespace Quarvel {

/// All rows of one config table. Callers get copies.
template <class T>
class ConfigModel : public Model {
 public:
  void Init() {
    loggerModule = CoreLogger::RegisterModule(ClassName());
    Load();
    syncConfigsSignal->AddListener(this, &ConfigModel::OnConfigSync);
  }

  std::vector<std::shared_ptr<T>> GetAllConfigs() const { return CloneAll(configs); }
  /// An id that no row has is a mistake of the caller: it throws.
  std::shared_ptr<T> GetConfig(const std::string& id) const {
    if (const auto config = Find(configs, id)) return Clone(*config);
    Debugger::Assert(false, ClassName() + ".GetConfig(id) - Request for config data with illegal id: " + id);
    return nullptr;
  }

 protected:
  void Load() {
    configs = gameDB->template LoadConfig<T>();
    std::vector<std::string> texts;
    for (const auto& config : configs) texts.push_back(config->ToLogString());
    const auto head = fmt::format("LOAD CONFIG ({}) got {} configs", ClassName(), configs.size());
    if (shortLoadLog) Report(head + ".\n(Set _fullLoadLog=true to get full loading log)");
    else ReportTexts(head + ":", texts, 25);
  }

  /// In the order of the table.
  std::vector<std::shared_ptr<T>> configs;
  int loggerModule = 0;
  /// For a table whose rows would fill the log.
  bool shortLoadLog = false;

 private:
  void OnConfigSync(const std::vector<std::string>& tables) {
    if (Contains(tables, T().GetTableName())) Load();
  }

  Inject<SyncConfigsSignal> syncConfigsSignal;
};

}  // namespace Quarvel
