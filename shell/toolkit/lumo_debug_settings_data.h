#pragma once

#include <glm/glm.hpp>

#include "engine/content/asset.h"
#include "shell/toolkit/values/lumo_optional_property.h"

namespace RezeZedi {

/// Developers' switches, which content may set in data/LumoDebugSettingsData.
class LumoDebugSettingsData : public Engine::Asset {
 public:
  /// What counts: all are off in a release build, and while the first one is.
  static const LumoDebugSettingsData& Instance();
  /// What is set, for whoever changes it.
  static LumoDebugSettingsData& Stored();

  bool isGlobalEnabled = true;
  /// Tells what happens to bundles.
  bool isResourceLogEnabled = false;
  /// Where the interface keeps clear of notches.
  bool isDebugLogEnabled = false;
  /// What the event service is told.
  bool isFlurryLogEnabled = false;
  // Nobody has to watch what only interrupts.
  bool isSkipInterstitialEnabled = false, isSkipRVPopupEnabled = false;
  /// Where the frame rate is shown; it remembers its place.
  LumoOptionalProperty<glm::vec2> FPSHudStartPos;

  BOOST_DESCRIBE_CLASS(LumoDebugSettingsData, (Engine::Asset),
                       (isGlobalEnabled, isResourceLogEnabled, isDebugLogEnabled, isFlurryLogEnabled,
                        isSkipInterstitialEnabled, isSkipRVPopupEnabled, FPSHudStartPos),
                       (), ())
};

}  // namespace RezeZedi
