#include "framework/publishing/analytics/wexo_analytics_provider.h"

#include "framework/config/data_element.h"
#include "framework/net/player_info_service.h"
#include "framework/util/parse.h"

namespace Quarvel::Analytics {

void WexoAnalyticsProvider::LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin,
                                        int score) {
  const auto level = ParseNumber<int>(levelConfigId);
  if (!level) return;
  const Data::DataObject report{{"playerId", playerInfoService->PlayerId()},
                                {"createdDate", gameDB->LoadSyncInfo("createdDate")},
                                {"configVersion", gameDB->LoadSyncInfo("configVersion")},
                                {"platform", "Android"},
                                {"level", *level},
                                {"win", won},
                                {"firstTime", firstTime},
                                {"firstWin", firstWin},
                                {"score", score}};
  connectionHandler->SendRequest(this, {"AnalyticsLevelReport", "analytics/levelReport", report.ToText(), 1},
                                 [](ConnectionHandler::RequestResult, const std::string&) {});
}

}  // namespace Quarvel::Analytics
