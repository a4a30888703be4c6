#pragma once

#include <functional>
#include <map>
#include <string>

#include "framework/config/data_element.h"

namespace Quarvel::QVPlugins {

/// Hands events to the phone, which tells the publisher.
struct QVPAnalytics {
  /// Everybody who is told by the publisher's own events.
  static constexpr int64_t ownTarget = 2;

  static void LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters, bool timed = false);
  /// Ends one that was timed.
  static void EndLogEvent(const std::string& name, const Data::DataObject& parameters);

  // The publisher's own events. What is added must not repeat a name.
  static void TutorialStep(bool isMandatory, int id, const std::string& tutorial, const std::string& step,
                           const Data::DataObject& more = {});
  static void ReachedMainScreen(const Data::DataObject& parameters = {});

  /// What the publisher sets from afar: nothing yet, so it is "" for all but the overrides.
  static std::string GetStringValue(const std::string& key);
  inline static std::map<std::string, std::string> _overrideConfig;

  /// Asks the publisher what shall happen at a point of the game. Nobody there decides anything yet: the answer comes
  /// a frame later, without parameters.
  static void CallDecisionPoint(const std::string& point,
                                std::function<void(const std::string& point, const Data::DataObject& parameters)> then);
};

/// Tells the phone how far the player is.
struct QVPGameProgression {
  static void LevelUp(int level);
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
