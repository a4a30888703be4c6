#pragma once

#include "engine/content/asset.h"

namespace RezeZedi {

/// Developers' switches, which content may set in data/LumoDebugSettingsData. In a release build all are off,
/// whatever stands there.
class LumoDebugSettingsData : public Engine::Asset {
 public:
  static const LumoDebugSettingsData& Instance();

  /// Tells what happens to bundles.
  bool isResourceLogEnabled = false;

  BOOST_DESCRIBE_CLASS(LumoDebugSettingsData, (Engine::Asset), (isResourceLogEnabled), (), ())
};

}  // namespace RezeZedi
