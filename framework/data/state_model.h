#pragma once

#include "engine/classes/json.h"
#include "framework/data/data_records.h"
#include "framework/data/i_game_db.h"
#include "framework/data/model.h"
#include "framework/data/sync_signals.h"

namespace Quarvel {

/// One record of the player's, with a row of its own. A change counts once `Save` was called.
template <class T>
class StateModel : public Model {
 public:
  virtual void Init() {
    Report("Name is " + ClassName());
    if (Load()) LookAtReplaced();
    ValidateInit();
    syncStatesSignal->AddListener(this, &StateModel::OnStateSync);
  }

  /// A copy; none when the row could not be loaded.
  std::shared_ptr<T> GetState() const { return isLoaded ? Clone(*data) : nullptr; }

 protected:
  /// Puts right what was loaded at the start.
  virtual bool ValidateInit() { return true; }
  /// After a change by the server: brings back what belongs to this phone alone.
  virtual void KeepOwn(const T& /*before*/) {}
  /// Then.
  virtual void PerformAfterSync() {}

  bool Load() {
    // What can't be read changes nothing: a new player begins anew, one who plays goes on.
    const auto loaded = gameDB->LoadState(*data);
    isLoaded = isLoaded || loaded;
    if (loaded) data = loaded;
    Report(loaded ? "LOAD STATE (" + ClassName() + ") " + data->ToLogString()
                  : "Loaded empty data for : " + ClassName());
    return loaded != nullptr;
  }
  /// Never writes over a row that could not be loaded.
  bool Save() { return isLoaded && gameDB->UpdateState(data->GetStateName(), Engine::ToJson(*data)); }
  /// The same for what the player hasn't changed: her other phones don't hear of it.
  bool Keep() { return isLoaded && gameDB->KeepState(data->GetStateName(), Engine::ToJson(*data)); }

  /// Always there; without a row the game goes on with a new record.
  std::shared_ptr<T> data = std::make_shared<T>();

 private:
  void OnStateSync(const std::vector<std::string>& ids) {
    if (!Contains(ids, data->GetStateName())) return;
    if (Load()) LookAtReplaced();
    PerformAfterSync();
  }
  /// At a real start the server's row comes before this model is there.
  void LookAtReplaced() {
    const auto before = gameDB->LoadReplacedState<T>();
    if (!before) return;
    KeepOwn(*before);
    gameDB->ForgetReplacedState(data->GetStateName());
  }

  bool isLoaded = false;
  Inject<SyncStatesSignal> syncStatesSignal;
};

}  // namespace Quarvel
