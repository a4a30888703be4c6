#include "framework/publishing/analytics/analytics_service.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"

namespace Quarvel::Analytics {

LUMO_CLASS(IAnalyticsService);
LUMO_CLASS(AnalyticsService);
LUMO_CLASS(NullAnalyticsProvider);

void AnalyticsService::LogEvent(int64_t targets, const std::string& name, const Data::DataObject& parameters, bool) {
  Engine::Log::Info("Analytics event {} to {}: {}", name, targets, parameters.ToText());
}

void NullAnalyticsProvider::LogEvent(int64_t, const std::string& name, const Data::DataObject&, bool) {
  Engine::Log::Info("NullAnalyticsProvider - LogEvent : {}", name);
}

}  // namespace Quarvel::Analytics
