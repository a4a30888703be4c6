#pragma once

#include <functional>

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
