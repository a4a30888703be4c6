#include "framework/publishing/core/core_services.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"

namespace Quarvel {

LUMO_CLASS(IOrvoCoreServices);
LUMO_CLASS(NullOrvoCoreServices);
LUMO_CLASS(ICrashTools);
LUMO_CLASS(NullOrvoCrashTools);
LUMO_CLASS(IAppsFlyer);
LUMO_CLASS(NullOrvoAppsFlyer);

void NullOrvoCrashTools::AddBreadCrumb(const std::string& text) {
  Engine::Log::Info("NullOrvoCrashTools.AddBreadCrumb: {}", text);
}

void NullOrvoCrashTools::ClearAllBreadCrumbs() { Engine::Log::Info("NullOrvoCrashTools.ClearAllBreadCrumbs"); }

}  // namespace Quarvel
