#pragma once

#include <map>
#include <string>
#include <vector>

namespace Quarvel {

/// Where a saved row stands on its way to the server.
enum class SyncStatus {
  /// As the server has it.
  Updated,
  /// Changed here and waiting.
  Outdated,
  /// Handed to an upload that has had no answer yet.
  InProgress,
  NoChange,
  /// New to this phone, with its player or an update, or of no use to it: the server's row replaces whatever is saved
  /// until one comes that can be read.
  Awaited
};

/// What one upload carries.
struct SyncUpdates {
  /// JSON by state id.
  std::map<std::string, std::string> playerData;
  /// JSON texts by shared-state table, and the ids of their rows in the same order.
  std::map<std::string, std::vector<std::string>> listStateData, listStateIds;
};

}  // namespace Quarvel
