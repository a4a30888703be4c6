#include "shell/toolkit/lumo_debug_settings_data.h"

#include "engine/content/resources.h"
#include "engine/device/device.h"

namespace RezeZedi {

LUMO_CLASS(LumoDebugSettingsData);

const LumoDebugSettingsData& LumoDebugSettingsData::Instance() {
  static std::shared_ptr<const LumoDebugSettingsData> instance;
  const bool counts = Engine::Device::Facts().isDebugBuild;
  if (!instance && counts && Engine::Resources::Has<LumoDebugSettingsData>("LumoDebugSettingsData"))
    instance = Engine::Resources::Load<LumoDebugSettingsData>("LumoDebugSettingsData");
  if (!instance) instance = std::make_shared<LumoDebugSettingsData>();
  return *instance;
}

}  // namespace RezeZedi
