/*
 * The switch is read from the debug settings at each call and not kept here.
 */
#include "shell/resources/resource_debug.h"

#include "shell/toolkit/lumo_debug_settings_data.h"

namespace RezeZedi::ResourceManagement {

bool ResourceDebug::IsEnabled() { return LumoDebugSettingsData::Instance().isResourceLogEnabled; }

}  // namespace RezeZedi::ResourceManagement
