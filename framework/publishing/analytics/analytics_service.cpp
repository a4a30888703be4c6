/*
 * Carries analytics events out of the game or stops them at the log. AnalyticsService passes each
 * call on to the phone's plugin and keeps nothing itself, while NullAnalyticsProvider takes the
 * place of both the event service and the server reports and writes one line per call.
 */
#include "framework/publishing/analytics/analytics_service.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "framework/publishing/plugins/qvp_analytics.h"

namespace Quarvel::Analytics {

LUMO_CLASS(IAnalyticsService);
LUMO_CLASS(AnalyticsService);
LUMO_CLASS(NullAnalyticsProvider);

void AnalyticsService::LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters,
                                bool timed) {
  // A bit is tested, not equality: targets of 3 hold bit 1 and can be logged, targets of 6 do not.
  // The switch affects the log alone; the event goes on to the plugin either way.
  if (LogsEvents && (targets & ANALYTICS_TARGET_FLURRY))
    Engine::Log::Info("AnalyticsService - LogEvent : {} {}", name, parameters.ToText());
  QVPlugins::QVPAnalytics::LogEvent(targets, name, parameters, timed);
}

// No targets are given here; the name and the parameters are all the plugin gets to find the event
// by.
void AnalyticsService::EndLogEvent(const std::string& name, const Data::DataObject& parameters) {
  QVPlugins::QVPAnalytics::EndLogEvent(name, parameters);
}

void NullAnalyticsProvider::LogEvent(int64_t, const std::string& name, const Data::DataObject&, bool) {
  Engine::Log::Info("NullAnalyticsProvider - LogEvent : {}", name);
}

void NullAnalyticsProvider::EndLogEvent(const std::string& name, const Data::DataObject&) {
  Engine::Log::Info("NullAnalyticsProvider - EndLogEvent : {}", name);
}

// The id is logged as text, so one without a number shows up here too.
void NullAnalyticsProvider::ReviveReport(const std::string& levelConfigId, const Revival&) {
  Engine::Log::Info("NullAnalyticsProvider - ReviveReport : {}", levelConfigId);
}

void NullAnalyticsProvider::LevelReport(const std::string& levelConfigId, bool, bool, bool, int) {
  Engine::Log::Info("NullAnalyticsProvider - LevelReport : {}", levelConfigId);
}

void NullAnalyticsProvider::CinemaReport(const std::string& seriesId, const std::string& episodeId, const std::string&,
                                         int, const std::string&) {
  Engine::Log::Info("NullAnalyticsProvider - CinemaReport : {},{}", seriesId, episodeId);
}

void NullAnalyticsProvider::CustomReport(const std::string& endPoint, const std::string& data) {
  Engine::Log::Info("NullAnalyticsProvider - CustomReport : {},{}", endPoint, data);
}

}  // namespace Quarvel::Analytics
