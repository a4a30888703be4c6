/*
 * Builds reports as data objects and sends them as text to the game's server. The level, revival
 * and cinema reports each take a fresh object from Begin, add their own fields and hand the text
 * to Send. CustomReport skips Begin and passes the caller's text on as it is. Nothing is kept
 * between calls, and no result comes back to the caller.
 */
#include "framework/publishing/analytics/wexo_analytics_provider.h"

#include "engine/base/log.h"
#include "framework/net/connection_handler.h"
#include "framework/net/player_info_service.h"
#include "framework/util/parse.h"

namespace Quarvel::Analytics {

using Data::DataObject;

// Read again for each report, so a change of player or config version shows in the next one.
DataObject WexoAnalyticsProvider::Begin() const {
  return {{"playerId", playerInfoService->PlayerId()},
          {"createdDate", gameDB->LoadSyncInfo("createdDate")},
          {"configVersion", gameDB->LoadSyncInfo("configVersion")},
          {"platform", "Android"}};
}

void WexoAnalyticsProvider::Send(const std::string& name, const std::string& endPoint, std::string text) {
  // A report that is lost is no reason to count something twice.
  connectionHandler->SendRequest(this, {name, endPoint, std::move(text), 1},
                                 [](ConnectionHandler::RequestResult, const std::string&) {});
}

void WexoAnalyticsProvider::LevelReport(const std::string& levelConfigId, bool won, bool firstTime, bool firstWin,
                                        int score) {
  // An id such as "12" is sent as the number 12. One that gives no number ends here, before any
  // data is gathered.
  const auto level = ParseNumber<int>(levelConfigId);
  if (!level) return;
  auto report = Begin();
  report.Add("level", *level);
  report.Add("win", won);
  report.Add("firstTime", firstTime);
  report.Add("firstWin", firstWin);
  report.Add("score", score);
  Send("AnalyticsLevelReport", "analytics/levelReport", report.ToText());
}

void WexoAnalyticsProvider::ReviveReport(const std::string& levelConfigId, const Revival& revival) {
  const auto level = ParseNumber<int>(levelConfigId);
  if (!level) return;
  auto report = Begin();
  report.Add("level", *level);
  report.Add("videoAvailable", revival.rvAvailable);
  report.Add("lifeAvailable", revival.lifeAvailable);
  report.Add("videoUsed", revival.videoUsed);
  // One that was bought on the spot.
  report.Add("lifeUsed", revival.lifeUsed && !revival.iapBuy);
  // Built from the raw flags, not from the field above. With lifeUsed and iapBuy both set,
  // lifeUsed is reported false, iapBuy true and nothingUsed false, so a bought life is counted
  // once.
  report.Add("nothingUsed", !revival.lifeUsed && !revival.iapBuy && !revival.videoUsed);
  report.Add("iapBuy", revival.iapBuy);
  report.Add("ReviveCounter", revival.reviveCounter);
  report.Add("popupType", revival.popupType);
  Send("AnalyticsReviveReport", "analytics/reviveReport", report.ToText());
}

// The ids stay text here, so unlike a level they need no number.
void WexoAnalyticsProvider::CinemaReport(const std::string& seriesId, const std::string& episodeId,
                                         const std::string& actionType, int duration,
                                         const std::string& completedStatus) {
  auto report = Begin();
  report.Add("seriesId", seriesId);
  report.Add("episodeId", episodeId);
  report.Add("actionType", actionType);
  report.Add("duration", duration);
  report.Add("completedStatus", completedStatus);
  Send("AnalyticsCinemaReport", "analytics/cinemaReport", report.ToText());
}

void WexoAnalyticsProvider::CustomReport(const std::string& endPoint, const std::string& data) {
  // Without an end point there is nowhere to send to, so the report is dropped with an error in
  // the log.
  if (endPoint.empty()) return Engine::Log::Error("Custom end point missing for a custom analytics report");
  Send(fmt::format("AnalyticsCustomReport(endPoint:{})", endPoint), endPoint, data);
}

}  // namespace Quarvel::Analytics
