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
  /// A stamp with which the server sends all she has.
  static constexpr char longAgo[] = "2015-01-01T12:00:00Z";
  /// The next answer has all she has, not only what is new.
  bool WantsAll() const;

  /// The server leaves out what it has nothing to say of, even everything, or writes null for it. Whatever else comes is
  /// no answer.
  static bool IsAnswer(const Data::DataElement& answer);
  /// What the server has for the player; false when it can't be stored.
  bool MergeData(const Data::DataElement& answer);
  /// Only the game's configuration, which is none of the player's.
  bool MergeConfigs(const Data::DataElement& answer);
  /// What it says to an upload.
  bool MergeUploadAnswer(const Data::DataElement& answer);
  /// Another player's rows take the place of this one's. False when these can't be put away: she stays.
  bool SwitchPlayer(const std::string& from, const std::string& to);

 private:
  /// Names of what is new.
  using Names = std::vector<std::string>;
  /// On a new phone a row may be there whatever came in its place, and what is here would go up over it.
  bool MayHideRows(const Data::DataElement& answer) const;
  Names SaveConfigs(const Data::DataElement& tables);
  /// And until when they were asked for.
  Names SaveStates(const Data::DataElement& answer);
  Names SaveSharedRows(const Data::DataElement& tables);
  void SaveSyncInfo(const Data::DataElement& answer, std::initializer_list<const char*> keys);
  /// Only a higher one counts.
  void SaveMaxProgress(const Data::DataElement& answer);

  Inject<IGameDB> gameDB;
  Inject<ServerTime> serverTime;
  Inject<PlayerLeavesSignal> playerLeaves;
  Inject<SyncConfigsSignal> syncConfigsSignal;
  Inject<SyncSharedStateSignal> syncSharedStateSignal;
  Inject<SyncStatesSignal> syncStatesSignal;
};

}  // namespace Quarvel
