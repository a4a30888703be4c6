/*
 * Sends named events to the analytics service, with the running time added to what the caller
 * gives.
 */
#include "framework/publishing/analytics/analytics_events.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "framework/publishing/analytics/analytics_service.h"

namespace Quarvel::Analytics {

int AnalyticsEvents::GamePlayMinutes() {
  constexpr int longest = 300;
  // Capped before the cast, then cut to whole minutes: 150 seconds give 2.5 and so 2, 20000
  // seconds give 333.3 and so 300.
  return static_cast<int>(std::min<double>(Engine::World::Get().clock.RealNowSeconds() / 60, longest));
}

void AnalyticsEvents::ReportGenericEvent(const std::string& name, const Data::DataObject& more) {
  Data::DataObject parameters{{"game_time", GamePlayMinutes()}};
  parameters.Merge(more);
  analyticsService->LogEvent(ANALYTICS_TARGET_FLURRY, name, parameters, false);
  // The event is already sent here; without extras just the log lines are left out.
  if (more.Pairs().empty()) return;
  for (const auto& [key, value] : parameters.Pairs())
    Engine::Log::Info("<color=green>{} :: {}</color>", key, value.ToText());
}

}  // namespace Quarvel::Analytics
