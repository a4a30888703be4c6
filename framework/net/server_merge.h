#pragma once

#include <string>
#include <vector>

#include "engine/inject/inject.h"
#include "engine/world/thing.h"
#include "framework/config/data_element.h"
#include "framework/data/sync_signals.h"

namespace Quarvel {

class IGameDB;
class ServerTime;
struct PlayerLeavesSignal;

/// Brings the server's rows into the database: all of an answer or nothing. What was changed here and hasn't gone up
/// yet stays. Then the models of what is new load again.
class ServerMerge : public Engine::Thing {
 public:
  /// What the server has for the player: all of it, or what is new. False when it can't be stored.
  bool MergeData(const Data::DataElement& answer, bool isAll);
  /// Only the game's configuration, which is none of the player's.
  bool MergeConfigs(const Data::DataElement& answer);
  /// What it says to an upload.
  bool MergeUploadAnswer(const Data::DataElement& answer);
  /// Another player's rows take the place of this one's. False when these can't be put away: she stays.
  bool SwitchPlayer(const std::string& from, const std::string& to);

 private:
  /// Names of what is new.
  using Names = std::vector<std::string>;
  Names SaveConfigs(const Data::DataElement& tables);
  Names SaveSharedRows(const Data::DataElement& tables);
  void SaveSyncInfo(const Data::DataElement& answer, std::initializer_list<const char*> keys);

  Inject<IGameDB> gameDB;
  Inject<ServerTime> serverTime;
  Inject<PlayerLeavesSignal> playerLeaves;
  Inject<SyncConfigsSignal> syncConfigsSignal;
  Inject<SyncSharedStateSignal> syncSharedStateSignal;
  Inject<SyncStatesSignal> syncStatesSignal;
};

}  // namespace Quarvel
