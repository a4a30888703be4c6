#pragma once

#include <boost/describe/class.hpp>

#include <cstdint>
#include <string>

#include "framework/config/data_element.h"

namespace Quarvel::Analytics {

/// Who is told of an event; one bit each.
enum AnalyticsTargets : int64_t {
  ANALYTICS_TARGET_FLURRY = 1,
  ANALYTICS_TARGET_QV_ANALYTICS = 2,
  ANALYTICS_TARGET_DELTA_DNA = 4,
};

/// Tells the game's makers how it is played.
class IAnalyticsService {
 public:
  virtual ~IAnalyticsService() = default;
  /// A timed event lasts until it is ended.
  virtual void LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters, bool timed) = 0;
  virtual void EndLogEvent(const std::string& name, const Data::DataObject& parameters) = 0;

  BOOST_DESCRIBE_CLASS(IAnalyticsService, (), (), (), ())
};

/// Hands events to the phone.
class AnalyticsService : public IAnalyticsService {
 public:
  /// Writes into the log what the event service is told.
  inline static bool LogsEvents = false;

  void LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters, bool timed) override;
  void EndLogEvent(const std::string& name, const Data::DataObject& parameters) override;

  BOOST_DESCRIBE_CLASS(AnalyticsService, (IAnalyticsService), (), (), ())
};

class NullAnalyticsProvider : public IAnalyticsService {
 public:
  void LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters, bool timed) override;
  void EndLogEvent(const std::string& name, const Data::DataObject& parameters) override;

  BOOST_DESCRIBE_CLASS(NullAnalyticsProvider, (IAnalyticsService), (), (), ())
};

}  // namespace Quarvel::Analytics
