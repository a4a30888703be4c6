#pragma once

#include <deque>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/inject/signal.h"
#include "engine/world/component.h"
#include "framework/config/data_element.h"

namespace Quarvel::QVPlugins {

/// Hands events to the phone, which tells the publisher, and hears what the publisher sets from afar.
class QVPAnalytics : public Engine::Component {
 public:
  /// Everybody who is told by the publisher's own events.
  static constexpr int64_t ownTarget = 2;

  static void LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters,
                       bool timed = false);
  /// Ends one that was timed.
  static void EndLogEvent(const std::string& name, const Data::DataObject& parameters);
  /// What the phone adds to every event, until it is told not to.
  static void AddExtras(const Data::DataObject& extras);
  static void RemoveExtras(const std::vector<std::string>& keys);

  // The publisher's own events. What is added must not repeat a name.
  static void TutorialStep(bool isMandatory, int id, const std::string& tutorial, const std::string& step,
                           const Data::DataObject& more = {});
  static void ReachedMainScreen(const Data::DataObject& parameters = {});
  static void LogComplexEvent(const std::string& name, const Data::DataObject& parameters);

  /// What the publisher sets from afar, as far as the phone has it by now, or its override here; else "".
  static std::string GetStringValue(const std::string& key);
  inline static std::map<std::string, std::string> _overrideConfig;
  /// The same without overrides.
  static std::string GetRemoteStringSync(const std::string& key);
  static bool IsRemoteFetchComplete();
  /// Have they come? False when they can't be had.
  HandlerList<bool> RemoteFetchCompletedEvent;

  // The phone may take that long. False when it can't be asked; then nothing follows.
  using Values = std::map<std::string, std::string>;
  static bool GetRemoteValue(const std::string& key, int timeoutInSecs, std::function<void(const std::string&)> then);
  static bool GetRemoteDictionary(const std::vector<std::string>& keys, int timeoutInSecs,
                                  std::function<void(const Values&)> then);

  /// Asks the publisher what shall happen at a point of the game. Nobody there decides anything yet: the answer comes
  /// a frame later, without parameters.
  static void CallDecisionPoint(const std::string& point,
                                std::function<void(const std::string& point, const Data::DataObject& parameters)> then);
  /// The same, for all who listen. False: nobody there was reached.
  static bool RequestEngagement(const std::string& point);
  HandlerList<std::string, Data::DataObject> OnRequestEngagementCompleteEvent;

  // The phone's answers. They come in the order of the questions.
  void onRemoteFetchCompleted(const std::string& json);
  void onRequestValueComplete(const std::string& value);
  void onRequestValueDictionaryComplete(const std::string& json);

 private:
  std::deque<std::function<void(const std::string&)>> awaitedValues;
  std::deque<std::function<void(const Values&)>> awaitedDictionaries;

  BOOST_DESCRIBE_CLASS(QVPAnalytics, (Engine::Component),
                       (onRemoteFetchCompleted, onRequestValueComplete, onRequestValueDictionaryComplete), (), ())
};

/// Tells the publisher how far the player is.
struct QVPGameProgression {
  /// What is added may say how it was started: "missionStartedType".
  static void MissionStarted(int id, const std::string& name, const std::string& type,
                             const Data::DataObject& more = {});
  static void MissionComplete(const Data::DataObject& parameters = {});
  static void LevelUp(const std::string& skinName, const std::string& levelUpName, int level,
                      const Data::DataObject& more = {});
  /// Only to the phone.
  static void ReportLevel(int level);
};

/// Remembers on the phone what happened last, for the report of a crash.
struct QVPCrashTool {
  static void AddBreadCrumb(const std::string& text);
  static void ClearAllBreadCrumbs();
};

/// Tells where players come from.
struct QVPAppsFlyer {
  static void LogEvent(const std::string& name, const Data::DataObject& parameters);
};

}  // namespace Quarvel::QVPlugins
