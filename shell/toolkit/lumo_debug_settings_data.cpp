/*
 * Reads the switches once, on first use, and keeps them in one shared object. Instance() chooses
 * anew at each call between that object and a constant one, so a change made through Stored()
 * counts from the next call.
 */
#include "shell/toolkit/lumo_debug_settings_data.h"

#include "engine/content/resources.h"
#include "engine/device/device.h"

namespace RezeZedi {

LUMO_CLASS(LumoDebugSettingsData);

const LumoDebugSettingsData& LumoDebugSettingsData::Instance() {
  static const LumoDebugSettingsData allOff;
  const bool counts = Engine::Device::Facts().isDebugBuild && Stored().isGlobalEnabled;
  return counts ? Stored() : allOff;
}

LumoDebugSettingsData& LumoDebugSettingsData::Stored() {
  static const auto stored = [] {
    constexpr auto path = "LumoDebugSettingsData";
    auto read = Engine::Resources::Has<LumoDebugSettingsData>(path)
                    ? Engine::Resources::Load<LumoDebugSettingsData>(path)
                    : nullptr;
    // Defaults stand in when nothing was loaded, so the pointer below is never null.
    return read ? read : std::make_shared<LumoDebugSettingsData>();
  }();
  return *stored;
}

}  // namespace RezeZedi
