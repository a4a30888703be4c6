#pragma once

#include <boost/describe/class.hpp>

#include <cstdint>
#include <string>

#include "framework/publishing/analytics/wexo_analytics_provider.h"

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
  /// Who is told when the caller names nobody.
  int64_t Targets = ANALYTICS_TARGET_FLURRY;
  void LogEvent(const std::string& name, const Data::DataObject& parameters, bool timed) {
    LogEvent(Targets, name, parameters, timed);
  }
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

  using IAnalyticsService::LogEvent;
  void LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters, bool timed) override;
  void EndLogEvent(const std::string& name, const Data::DataObject& parameters) override;

  BOOST_DESCRIBE_CLASS(AnalyticsService, (IAnalyticsService), (), (), ())
};

/// Tells nobody: neither the phone nor a server.
class NullAnalyticsProvider : public IAnalyticsService, public IWexoAnalyticsProvider {
 public:
  using IAnalyticsService::LogEvent;
  void LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters, bool timed) override;
  void EndLogEvent(const std::string& name, const Data::DataObject& parameters) override;
  void ReviveReport(const std::string& levelConfigId, const Revival& revival) override;
  void LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin, int score) override;
  void CinemaReport(const std::string& seriesId, const std::string& episodeId, const std::string& actionType,
                    int duration, const std::string& completedStatus) override;
  void CustomReport(const std::string& endPoint, const std::string& data) override;

  BOOST_DESCRIBE_CLASS(NullAnalyticsProvider, (IAnalyticsService, IWexoAnalyticsProvider), (), (), ())
};

}  // namespace Quarvel::Analytics
