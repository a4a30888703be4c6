#pragma once

#include "engine/inject/inject.h"
#include "framework/config/data_element.h"

namespace Quarvel::Analytics {

class IAnalyticsService;

/// Events of any kind, told with how long the game has been running.
class AnalyticsEvents : public Engine::Thing {
 public:
  /// An advert was shown.
  static constexpr const char* adShow = "ad_show";

  /// What is added must not be called "game_time".
  void ReportGenericEvent(const std::string& name, const Data::DataObject& more = {});
  /// Whole minutes since the game began; who forgot it overnight counts as five hours.
  static int GamePlayMinutes();

 private:
  Inject<IAnalyticsService> analyticsService;
};

}  // namespace Quarvel::Analytics
