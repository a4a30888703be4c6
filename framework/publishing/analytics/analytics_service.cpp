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
  if (LogsEvents && (targets & ANALYTICS_TARGET_FLURRY))
    Engine::Log::Info("AnalyticsService - LogEvent : {} {}", name, parameters.ToText());
  QVPlugins::QVPAnalytics::LogEvent(targets, name, parameters, timed);
}

void AnalyticsService::EndLogEvent(const std::string& name, const Data::DataObject& parameters) {
  QVPlugins::QVPAnalytics::EndLogEvent(name, parameters);
}

void NullAnalyticsProvider::LogEvent(int64_t, const std::string& name, const Data::DataObject&, bool) {
  Engine::Log::Info("NullAnalyticsProvider - LogEvent : {}", name);
}

void NullAnalyticsProvider::EndLogEvent(const std::string& name, const Data::DataObject&) {
  Engine::Log::Info("NullAnalyticsProvider - EndLogEvent : {}", name);
}

}  // namespace Quarvel::Analytics
