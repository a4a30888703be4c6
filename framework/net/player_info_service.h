#pragma once

#include <string>

#include "framework/util/qv_preferences.h"

namespace Quarvel {

/// Who the player is to the game's server.
class PlayerInfoService {
 public:
  /// "0" before the server has given one.
  std::string PlayerId() const { return QVPreferences::GetValue("playerId", "0"); }
};

}  // namespace Quarvel
