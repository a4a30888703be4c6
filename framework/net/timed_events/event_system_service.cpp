/*
 * Works out which event is on from the configs and the server's clock, and links it with the
 * player's own part in it. A list of events that haven't ended, sorted by start, is built at Init;
 * a query that finds its first entry over rebuilds it and signals the end. Registration and
 * leaderboards go through the connection handler, and a registration is written to the game
 * database before the state model is asked for it. Init has to come before the queries, as the
 * list is empty until then.
 */
#include "framework/net/timed_events/event_system_service.h"

#include <algorithm>

#include "engine/base/format.h"
#include "engine/base/random.h"
#include "framework/net/model_sync_service.h"
#include "framework/net/network_check.h"
#include "framework/net/player_info_service.h"
#include "framework/net/remote_image_service.h"
#include "framework/net/server_time.h"
#include "framework/net/service_logs.h"
#include "framework/net/social/social_state_model.h"
#include "framework/net/timed_events/event_config_model.h"

namespace Quarvel {

using Data::DataElement;
using Result = ConnectionHandler::RequestResult;

namespace {

std::vector<LeaderboardPlayerData> LinesOf(const DataElement& answer, const char* key) {
  // A missing list throws, so that it isn't mistaken for a leaderboard without players.
  if (!answer.ContainsKey(key)) throw std::runtime_error(fmt::format("the answer has no {}", key));
  return ConnectionHandler::RecordOf<std::vector<LeaderboardPlayerData>>(answer[key]);
}

}  // namespace

std::string LeaderboardPlayerData::ToString() const {
  return fmt::format("[LeaderboardPlayerData: playerId={}, score={}, rank={}, playerName={}]", playerId, score, rank,
                     playerName);
}

// The order matters: the banners are those of the available event, which is looked up in the list
// that the first call fills.
void EventSystemService::Init() {
  FindNextEvents();
  LoadAvailableEventBannersToCache();
}

void EventSystemService::FindNextEvents() {
  // Starts again from all configs, so calling it repeatedly is fine and nothing is left over from
  // the earlier list.
  nextEvents = eventConfigModel->GetAllConfigs();
  const auto now = serverTime->GetLocalTime();
  std::erase_if(nextEvents, [&](const auto& event) { return event->endTime <= now; });
  // Only the front entry is looked at later, so the earliest start has to come first. Events that
  // start together keep their order from the configs.
  std::ranges::stable_sort(nextEvents, {}, [](const auto& event) { return event->startTime; });
}

void EventSystemService::LoadAvailableEventBannersToCache() {
  const auto event = GetAvailableEvent();
  if (!event) return;
  for (const auto& asset : event->assets)
    if (asset->assetType == AssetType::ServerImage) remoteImageService->LoadRemoteImage(*asset);
}

std::shared_ptr<EventConfigData> EventSystemService::GetAvailableEvent() {
  const auto now = serverTime->GetLocalTime();
  if (!nextEvents.empty() && nextEvents.front()->endTime < now) {
    // The id is copied because the next call replaces the list that holds the event.
    const std::string id = nextEvents.front()->id;
    eventSystemLog.Info("Event ended : {}", id);
    // Rebuilt before the signal: a listener that asks for the available event then meets the new
    // front, and not the ended one, which would be signalled again.
    FindNextEvents();
    eventEndedSignal->Dispatch(id);
  }
  // With events from 10:00 to 12:00 and from 13:00 to 15:00, a call at 12:30 drops the first and
  // returns null, since the second hasn't started.
  return !nextEvents.empty() && nextEvents.front()->startTime < now ? nextEvents.front() : nullptr;
}

std::shared_ptr<EventStateData> EventSystemService::GetCurrentEvent() {
  const auto event = GetAvailableEvent();
  // IsConcluded is also true for an event that she never joined, so this one check rules out both
  // cases.
  return event && !eventStateModel->IsConcluded(event->id) ? eventStateModel->GetSharedStateItem(event->id) : nullptr;
}

EventDispatch EventSystemService::CheckEventState() {
  // Comes first, so without a connection no event is looked up, and no end is signalled from here.
  if (!networkCheck->HasInternetConnection()) return EventDispatch::noInternet;
  if (GetCurrentEvent()) return EventDispatch::showCurrent;
  return GetAvailableEvent() ? EventDispatch::showAvailable : EventDispatch::noEvents;
}

std::vector<std::shared_ptr<EventStateData>> EventSystemService::GetEndedEvents() const {
  auto events = eventStateModel->GetUnConcludedEvents();
  std::erase_if(events, [this](const auto& event) {
    // The check for the config is needed because an unknown event has an end in year 1 and would
    // pass as ended.
    return !eventConfigModel->EventExists(event->id) || TimeUntilEventEnds(event->id) >= Engine::TimeSpan();
  });
  return events;
}

// Callbacks made here keep a pointer to this service. Registration and the request for neighbours
// pass one on; the top leaderboard does without.
ConnectionHandler::Callback EventSystemService::Failure() {
  return [this](Result result, const std::string& text) { modelSyncService->HandleErrorResponse(result, text); };
}

Promise<std::shared_ptr<EventStateData>> EventSystemService::RegisterToEvent(const std::string& eventId) {
  // The name is read here, so it must be in the social state model before this call.
  const auto request = ServerRequest::EventSystemRegistration(eventId, socialStateModel->GetPlayerName());
  const auto store = [this](const DataElement& answer) { return StoreRegistration(answer); };
  return connectionHandler->Ask(this, {eventSystemLog, "HandleRegisterToEventResponse"}, request, store, Failure());
}

std::shared_ptr<EventStateData> EventSystemService::StoreRegistration(const DataElement& answer) {
  const std::string table = EventStateData().GetTableName(), id = answer["id"].ToText();
  if (!id.empty()) gameDB->SaveSharedState(table, id, answer.ToText());
  // Sent after the row is saved and before the model is asked, so that whoever syncs on this
  // signal finds the row in the table. An event that the model still lacks afterwards ends in an
  // exception, never in a null result.
  syncSharedStateSignal->Dispatch({table});
  if (const auto event = eventStateModel->GetSharedStateItem(id)) return event;
  eventSystemLog.Error("HandleRegisterToEventResponse : Could not load new registered event");
  throw std::runtime_error("Could not load event");
}

Promise<EventLeaderboardData> EventSystemService::GetRankAndNeighbours(const std::string& eventId) {
  const auto request = ServerRequest::GetRankAndNeighbours(eventId, eventStateModel->GetPlayerBucket(eventId),
                                                           eventStateModel->GetEventScore(eventId));
  const auto read = [](const DataElement& answer) {
    return EventLeaderboardData{answer["rank"].ToInt(), LinesOf(answer, "neighborsLeaderboard")};
  };
  return connectionHandler->Ask(this, {eventSystemLog, "HandleGetRankAndNeighboursResponse"}, request, read, Failure());
}

Promise<EventLeaderboardData> EventSystemService::GetTopLeaderboard(const std::string& eventId) {
  Promise<EventLeaderboardData> answer;
  // The player's id is taken when the request is made, not when the answer arrives.
  const auto read = [player = playerInfoService->PlayerId()](const DataElement& text) {
    EventLeaderboardData board;
    board.leaderboardData = LinesOf(text, "topLeaderboard");
    for (const auto& line : *board.leaderboardData)
      if (board.rank < 0 && std::to_string(line.playerId) == player) board.rank = line.rank;
    return board;
  };
  const auto asked = connectionHandler->Ask(
      this, {eventSystemLog, "HandleGetTopLeaderboardResponse"},
      ServerRequest::GetTopLeaderboard(eventId, eventStateModel->GetPlayerBucket(eventId)), read);
  asked.Then(nullptr, [answer](const EventLeaderboardData& board) { answer.Resolve(board); });
  // A failure resolves with a default board: rank -1 and no list at all. An empty list means
  // instead that the server answered without any lines.
  asked.Catch(nullptr, [answer](const std::string&) { answer.Resolve(EventLeaderboardData()); });
  return answer;
}

void EventSystemService::UpdateEventScore(const std::string& eventId, int score) {
  const auto event = eventStateModel->GetSharedStateItem(eventId);
  if (!event || event->score >= score) return;
  event->score = score;
  if (eventStateModel->SaveEvent(*event)) eventSystemLog.Info("Updated Event:{} score:{}", eventId, score);
}

std::string EventSystemService::GetRandomLevelForEvent(const std::string& eventId) const {
  // Asked first because the config is dereferenced in the next step. The levels are checked in the
  // same way before one is picked.
  if (!eventConfigModel->EventExists(eventId)) return "";
  const auto levels = eventConfigModel->GetConfig(eventId)->levels;
  return levels.empty() ? "" : Engine::Random::Shared().Pick(levels);
}

Engine::TimeSpan EventSystemService::TimeUntilEventEnds(const std::string& eventId) const {
  // Negative once the event is over, and far below zero for an unknown one, whose end is in year
  // 1.
  return eventConfigModel->GetEventEndDate(eventId) - serverTime->GetLocalTime();
}

std::string EventSystemService::TimeUntilEventEndsFormatted(const std::string& eventId, const std::string& daily,
                                                            const std::string& intraDay) const {
  const double left = TimeUntilEventEnds(eventId).TotalSeconds();
  // Tested before the fraction is cut off: -0.5 seconds would otherwise become 0 and pass as time
  // left.
  if (left < 0) return "";
  // Some never end.
  const auto seconds = static_cast<int64_t>(left);
  constexpr int day = 86400;
  if (seconds >= day) return Engine::Format(daily, seconds / day);
  // 7325 seconds give 2, 2 and 5. From 86400 on the daily pattern is used with whole days only, so
  // 90061 seconds give 1.
  return Engine::Format(intraDay, seconds / 3600, seconds / 60 % 60, seconds % 60);
}

}  // namespace Quarvel
