/*
 * Gives out one shared settings object, loaded from content where that exists and otherwise made
 * with the defaults, and passes the logger switch on to CoreLogger.
 */
#include "framework/data/models/wexo_settings_data.h"

#include "engine/content/resources.h"
#include "framework/log/core_logger.h"

namespace Quarvel {

using Engine::Resources;

LUMO_CLASS(WexoSettingsData);

WexoSettingsData& WexoSettingsData::Instance() {
  static std::shared_ptr<WexoSettingsData> instance;
  if (!instance && Resources::Has<WexoSettingsData>("WexoSettingsData"))
    instance = Resources::Load<WexoSettingsData>("WexoSettingsData");
  // Also reached when the load gave nothing, so the dereference below always has an object.
  if (!instance) instance = std::make_shared<WexoSettingsData>();
  return *instance;
}

bool WexoSettingsData::IsCoreLoggerEnabled() const { return CoreLogger::Enabled; }

void WexoSettingsData::SetIsCoreLoggerEnabled(bool value) { CoreLogger::Enabled = value; }

}  // namespace Quarvel
