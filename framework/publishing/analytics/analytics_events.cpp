#include "framework/publishing/analytics/analytics_events.h"

#include <algorithm>

#include "engine/world/world.h"
#include "framework/publishing/analytics/analytics_service.h"

namespace Quarvel::Analytics {

int AnalyticsEvents::GamePlayMinutes() {
  constexpr int longest = 300;
  return static_cast<int>(std::min<double>(Engine::World::Get().clock.RealNowSeconds() / 60, longest));
}

void AnalyticsEvents::ReportGenericEvent(const std::string& name, const Data::DataObject& more) {
  Data::DataObject parameters{{"game_time", GamePlayMinutes()}};
  parameters.Merge(more);
  analyticsService->LogEvent(ANALYTICS_TARGET_FLURRY, name, parameters, false);
}

}  // namespace Quarvel::Analytics
