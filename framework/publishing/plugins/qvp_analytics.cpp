/*
 * Sends game events to the phone's services and brings remotely set values back to the game.
 * Structured parameters and lists cross as JSON or text. The publisher's own events are built as a
 * DataObject and pass through LogComplexEvent to LogEvent. Questions about remote values put their
 * handlers in queues, which the phone's later messages empty from the front.
 */
#include "framework/publishing/plugins/qvp_analytics.h"

#include "engine/base/log.h"
#include "engine/classes/json.h"
#include "engine/world/world.h"
#include "framework/publishing/plugins/qvp_core.h"

namespace Quarvel::QVPlugins {

LUMO_CLASS(QVPAnalytics);

using Data::DataObject;
using Engine::Log;
using Included = QVPIncludedServicesAsset;

namespace {

constexpr const char* analyticsService = "getAnalytics";

/// Who has waited longest is told.
template <class Value>
void Answer(std::deque<std::function<void(const Value&)>>& awaited, const Value& value) {
  // An answer nobody waits for is dropped.
  if (awaited.empty()) return;
  // Taken off the queue before it runs, so a handler that leads to another answer isn't called a
  // second time.
  const auto then = std::move(awaited.front());
  awaited.pop_front();
  then(value);
}

}  // namespace

void QVPAnalytics::LogEvent(int64_t targets, const std::string& name, const DataObject& parameters, bool timed) {
  // Without analytics among the included services the event is only written to the log, and the
  // phone isn't called.
  if (!QVPCore::Includes(&Included::analytics))
    return Log::Info("QVPAnalytics::EditorImpl::LogEvent: eventName: {}\neventParams: {}\ntimed: {}", name,
                     parameters.ToText(), timed);
  constexpr bool isInternal = false;
  QVPCore::Call(analyticsService, "logEvent", targets, name, parameters.ToText(), timed, isInternal);
}

void QVPAnalytics::EndLogEvent(const std::string& name, const DataObject& parameters) {
  QVPCore::Call(analyticsService, "endLogEvent", name, parameters.ToText());
}

void QVPAnalytics::AddExtras(const DataObject& extras) {
  QVPCore::Call(analyticsService, "addExtras", extras.ToText());
}

void QVPAnalytics::RemoveExtras(const std::vector<std::string>& keys) {
  // The keys cross as one JSON text, not as separate arguments.
  QVPCore::Call(analyticsService, "removeExtras", Engine::ToJson(keys));
}

void QVPAnalytics::TutorialStep(bool isMandatory, int id, const std::string& tutorial, const std::string& step,
                                const DataObject& more) {
  // These names are fixed by this method. A call with isMandatory false and id 3 gives "stepType"
  // "optional" and "tutorialStepID" 3, the latter as a number.
  DataObject parameters{{"stepType", isMandatory ? "mandatory" : "optional"},
                        {"tutorialStepID", id},
                        {"tutorialName", tutorial},
                        {"tutorialStepName", step}};
  parameters.Merge(more);
  LogComplexEvent("tutorialStep", parameters);
}

void QVPAnalytics::ReachedMainScreen(const DataObject& parameters) { LogComplexEvent("mainScreen", parameters); }

void QVPAnalytics::LogComplexEvent(const std::string& name, const DataObject& parameters) {
  // Sent to target 2 and untimed, so no EndLogEvent is needed for it.
  LogEvent(ownTarget, name, parameters);
}

std::string QVPAnalytics::GetStringValue(const std::string& key) {
  const auto found = _overrideConfig.find(key);
  // An override wins by being present, even when its text is empty; the phone is then not asked.
  return found == _overrideConfig.end() ? GetRemoteStringSync(key) : found->second;
}

std::string QVPAnalytics::GetRemoteStringSync(const std::string& key) {
  return QVPCore::Call(analyticsService, "getRemoteStringSync", key).Text();
}

bool QVPAnalytics::IsRemoteFetchComplete() { return QVPCore::Call(analyticsService, "isRemoteFetchComplete").Bool(); }

bool QVPAnalytics::GetRemoteValue(const std::string& key, int timeoutInSecs,
                                  std::function<void(const std::string&)> then) {
  // Queued only once the phone has accepted. Answers carry no key and are matched by order alone,
  // so an entry for a refused question would shift all later ones: if A and C are accepted and B
  // is refused, the queue must hold A, C.
  if (!QVPCore::Call(analyticsService, "getRemoteValue", key, timeoutInSecs).Bool()) return false;
  QVPCore::Plugin<QVPAnalytics>().awaitedValues.push_back(std::move(then));
  return true;
}

bool QVPAnalytics::GetRemoteDictionary(const std::vector<std::string>& keys, int timeoutInSecs,
                                       std::function<void(const Values&)> then) {
  if (!QVPCore::Call(analyticsService, "getRemoteDictionary", Engine::ToJson(keys), timeoutInSecs).Bool()) return false;
  // Dictionaries wait in a queue of their own, so their answers may overtake those for single
  // values without reaching the wrong handler.
  QVPCore::Plugin<QVPAnalytics>().awaitedDictionaries.push_back(std::move(then));
  return true;
}

void QVPAnalytics::onRemoteFetchCompleted(const std::string& json) {
  // Unreadable JSON is logged by the parser and doesn't stop the event from being raised.
  RemoteFetchCompletedEvent.Raise(QVPCore::Says(json, "fetchSucceeded"));
}

void QVPAnalytics::onRequestValueComplete(const std::string& value) { Answer(awaitedValues, value); }

void QVPAnalytics::onRequestValueDictionaryComplete(const std::string& json) {
  Values values;
  // A failed read is logged, but the handler is still called with whatever values holds. Returning
  // here would leave it at the front, where it would receive the answer meant for the next
  // question.
  if (const auto read = Engine::FromJson(json, values); !read) Log::Error("QVPAnalytics: {}", read.error);
  Answer(awaitedDictionaries, values);
}

void QVPAnalytics::CallDecisionPoint(const std::string& point,
                                     std::function<void(const std::string& point, const DataObject& parameters)> then) {
  Log::Info("QVPAnalytics::CallDecisionPoint:decisionPoint={}", point);
  // Captures copies, because point and then are references that may be gone when this runs.
  Engine::World::Get().Later([=] {
    Log::Warning(
        "QVPAnalytics::CallDecisionPointResponseAction: failed to reach DDNA for decision point, calling action "
        "for {}",
        point);
    then(point, {});
  });
}

bool QVPAnalytics::RequestEngagement(const std::string& point) {
  // The plugin is looked up when the answer comes, not when the question is asked, so nothing here
  // holds on to it in between.
  CallDecisionPoint(point, [](const std::string& decided, const DataObject& parameters) {
    QVPCore::Plugin<QVPAnalytics>().OnRequestEngagementCompleteEvent.Raise(decided, parameters);
  });
  return false;
}

void QVPGameProgression::MissionStarted(int id, const std::string& name, const std::string& type,
                                        const DataObject& more) {
  Log::Warning("DDNAEvents:MissionStarted used from GameProgression plugin");
  // The mission's id is sent as text, so 7 becomes "7", unlike the numeric "level" in LevelUp and
  // "tutorialStepID" in TutorialStep.
  DataObject parameters{{"missionID", std::to_string(id)}, {"missionName", name}, {"missionType", type}};
  parameters.Merge(more);
  parameters.Merge(DataObject{{"missionStartedType", "NA"}});
  QVPAnalytics::LogComplexEvent("missionStarted", parameters);
}

void QVPGameProgression::MissionComplete(const DataObject& parameters) {
  Log::Warning("DDNAEventsMissionComplete used from GameProgression plugin");
  QVPAnalytics::LogComplexEvent("missionCompleted", parameters);
}

void QVPGameProgression::LevelUp(const std::string& skinName, const std::string& levelUpName, int level,
                                 const DataObject& more) {
  Log::Warning("DDNAEvents:LevelUp used from GameProgression plugin");
  DataObject parameters{{"skinName", skinName}, {"levelUpName", levelUpName}, {"level", level}};
  parameters.Merge(more);
  QVPAnalytics::LogComplexEvent("levelUp", parameters);
  // The level goes out twice: once inside the event, and once by itself to the phone's pop-up
  // manager. Calling ReportLevel alone logs no event.
  ReportLevel(level);
}

void QVPGameProgression::ReportLevel(int level) { QVPCore::Call("getPopUpMgr", "setLevel", level); }

void QVPCrashTool::AddBreadCrumb(const std::string& text) {
  // The phone keeps the crumb only if the crash tool is included; otherwise the text goes to the
  // log.
  if (QVPCore::Includes(&Included::crashTool)) QVPCore::Call("getCrashTool", "addBreadCrumb", text);
  else Log::Info("EngineEditorCrashTool adding bread crumb: {}", text);
}

void QVPCrashTool::ClearAllBreadCrumbs() {
  if (QVPCore::Includes(&Included::crashTool)) QVPCore::Call("getCrashTool", "clearAllBreadCrumbs");
  else Log::Info("EngineEditorCrashTool clearAllBreadCrumbs");
}

void QVPAppsFlyer::LogEvent(const std::string& name, const DataObject& parameters) {
  // Depends on its own flag, not on the one for analytics, so either can be switched off without
  // the other.
  if (QVPCore::Includes(&Included::appsFlyer)) QVPCore::Call("getAppsFlyer", "logEvent", name, parameters.ToText());
  else Log::Info("QVPAppsFlyer::EditorImpl::LogEvent: eventName: {}\neventParams: {}", name, parameters.ToText());
}

}  // namespace Quarvel::QVPlugins
