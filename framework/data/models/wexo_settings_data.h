#pragma once

#include <boost/describe.hpp>

#include "engine/content/asset.h"

namespace Quarvel {

/// Switches of the services around the game; content may set them in data/WexoSettingsData.
class WexoSettingsData : public Engine::Asset {
 public:
  static WexoSettingsData& Instance();

  /// In development builds only.
  bool isConnectionEnabled = true;
  bool socialScoreRefreshCoolDownEnabled = true;
  bool isDebugEnabled = true;
  bool isRewardSystemEnabled = true;
  /// In development builds only.
  bool isShowingSessionStartInEditor = false;

  /// Lets the framework's info and debug messages pass.
  bool IsCoreLoggerEnabled() const;
  void SetIsCoreLoggerEnabled(bool value);

  BOOST_DESCRIBE_CLASS(WexoSettingsData, (Engine::Asset),
                       (isConnectionEnabled, socialScoreRefreshCoolDownEnabled, isDebugEnabled, isRewardSystemEnabled,
                        isShowingSessionStartInEditor, IsCoreLoggerEnabled, SetIsCoreLoggerEnabled),
                       (), ())
};

struct WexoConstants {
  /// Where remote pictures lie.
  static constexpr const char* StorageServer = "https://storage.lumo.example";
};

}  // namespace Quarvel
