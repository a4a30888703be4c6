#include "framework/publishing/plugins/qvp_analytics.h"

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel::QVPlugins {

using Data::DataObject;

void QVPAnalytics::LogEvent(int64_t targets, const std::string& name, const DataObject& parameters, bool timed) {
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

void QVPAnalytics::CallDecisionPoint(const std::string& point,
                                     std::function<void(const std::string& point, const DataObject& parameters)> then) {
  Engine::Log::Info("QVPAnalytics::CallDecisionPoint:decisionPoint={}", point);
  Engine::World::Get().Later([=] { then(point, {}); });
}

void QVPGameProgression::LevelUp(int level) { QVPCore::Call("getPopUpMgr", "setLevel", level); }

void QVPCrashTool::AddBreadCrumb(const std::string& text) { QVPCore::Call("getCrashTool", "addBreadCrumb", text); }

void QVPCrashTool::ClearAllBreadCrumbs() { QVPCore::Call("getCrashTool", "clearAllBreadCrumbs"); }

void QVPAppsFlyer::LogEvent(const std::string& name, const DataObject& parameters) {
  QVPCore::Call("getAppsFlyer", "logEvent", name, parameters.ToText());
}

}  // namespace Quarvel::QVPlugins
