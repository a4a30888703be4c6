#include "framework/publishing/plugins/qvp_analytics.h"

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel::QVPlugins {

using Data::DataObject;
using Engine::Log;
using Included = QVPIncludedServicesAsset;

void QVPAnalytics::LogEvent(int64_t targets, const std::string& name, const DataObject& parameters, bool timed) {
  if (!QVPCore::Includes(&Included::analytics))
    return Log::Info("QVPAnalytics::EditorImpl::LogEvent: eventName: {}\neventParams: {}\ntimed: {}", name,
                     parameters.ToText(), timed);
  constexpr bool isInternal = false;
  QVPCore::Call("getAnalytics", "logEvent", targets, name, parameters.ToText(), timed, isInternal);
}

void QVPAnalytics::EndLogEvent(const std::string& name, const DataObject& parameters) {
  QVPCore::Call("getAnalytics", "endLogEvent", name, parameters.ToText());
}

void QVPAnalytics::TutorialStep(bool isMandatory, int id, const std::string& tutorial, const std::string& step,
                                const DataObject& more) {
  DataObject parameters{{"stepType", isMandatory ? "mandatory" : "optional"},
                        {"tutorialStepID", id},
                        {"tutorialName", tutorial},
                        {"tutorialStepName", step}};
  parameters.Merge(more);
  LogEvent(ownTarget, "tutorialStep", parameters);
}

void QVPAnalytics::ReachedMainScreen(const DataObject& parameters) { LogEvent(ownTarget, "mainScreen", parameters); }

std::string QVPAnalytics::GetStringValue(const std::string& key) {
  const auto found = _overrideConfig.find(key);
  return found == _overrideConfig.end() ? "" : found->second;
}

void QVPAnalytics::CallDecisionPoint(const std::string& point,
                                     std::function<void(const std::string& point, const DataObject& parameters)> then) {
  Log::Info("QVPAnalytics::CallDecisionPoint:decisionPoint={}", point);
  Engine::World::Get().Later([=] { then(point, {}); });
}

void QVPGameProgression::LevelUp(int level) { QVPCore::Call("getPopUpMgr", "setLevel", level); }

void QVPCrashTool::AddBreadCrumb(const std::string& text) {
  if (QVPCore::Includes(&Included::crashTool)) QVPCore::Call("getCrashTool", "addBreadCrumb", text);
  else Log::Info("EngineEditorCrashTool adding bread crumb: {}", text);
}

void QVPCrashTool::ClearAllBreadCrumbs() {
  if (QVPCore::Includes(&Included::crashTool)) QVPCore::Call("getCrashTool", "clearAllBreadCrumbs");
  else Log::Info("EngineEditorCrashTool clearAllBreadCrumbs");
}

void QVPAppsFlyer::LogEvent(const std::string& name, const DataObject& parameters) {
  if (QVPCore::Includes(&Included::appsFlyer)) QVPCore::Call("getAppsFlyer", "logEvent", name, parameters.ToText());
  else Log::Info("QVPAppsFlyer::EditorImpl::LogEvent: eventName: {}\neventParams: {}", name, parameters.ToText());
}

}  // namespace Quarvel::QVPlugins
