/*
 * Hands the back key, bread crumbs and attribution events on to the publisher's plugins, while the
 * do-nothing classes log the call or refuse it. OnSceneUnloadCrashTools joins the two sides: it is
 * a view that leaves a crumb through the injected ICrashTools when it is destroyed.
 */
#include "framework/publishing/core/core_services.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "engine/world/world.h"
#include "framework/publishing/plugins/qvp_analytics.h"
#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel {

LUMO_CLASS(IOrvoCoreServices);
LUMO_CLASS(NullOrvoCoreServices);
LUMO_CLASS(ICrashTools);
LUMO_CLASS(NullOrvoCrashTools);
LUMO_CLASS(IAppsFlyer);
LUMO_CLASS(NullOrvoAppsFlyer);
LUMO_CLASS(OrvoCoreServices);
LUMO_CLASS(OrvoCrashTools);
LUMO_CLASS(OrvoAppsFlyer);
LUMO_CLASS(OnSceneUnloadCrashTools);

bool OrvoCoreServices::OnBackPressed() { return QVPlugins::QVPCore::OnBackPressed(); }

void OrvoCrashTools::AddBreadCrumb(const std::string& text) { QVPlugins::QVPCrashTool::AddBreadCrumb(text); }

void OrvoCrashTools::ClearAllBreadCrumbs() { QVPlugins::QVPCrashTool::ClearAllBreadCrumbs(); }

void OnSceneUnloadCrashTools::OnDestroy() {
  // The name is that of the scene active at this moment. Without crash tools the crumb is skipped,
  // but the base class must still be told.
  if (crashTools) crashTools->AddBreadCrumb("On scene closing: " + GetWorld().scenes.Active().name);
  GameView::OnDestroy();
}

bool OrvoAppsFlyer::LogEvent(const std::string& name, const std::map<std::string, std::string>& parameters) {
  Data::DataObject told;
  for (const auto& [key, value] : parameters) told.Add(key, value);
  QVPlugins::QVPAppsFlyer::LogEvent(name, told);
  // True means that the event was handed over, not that it arrived; the do-nothing class answers
  // false.
  return true;
}

void NullOrvoCrashTools::AddBreadCrumb(const std::string& text) {
  Engine::Log::Info("NullOrvoCrashTools.AddBreadCrumb: {}", text);
}

void NullOrvoCrashTools::ClearAllBreadCrumbs() { Engine::Log::Info("NullOrvoCrashTools.ClearAllBreadCrumbs"); }

}  // namespace Quarvel
