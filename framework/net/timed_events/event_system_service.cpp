#include "framework/net/timed_events/event_system_service.h"

#include <algorithm>

#include "framework/net/server_time.h"
#include "framework/net/social/social_state_model.h"

namespace Quarvel {

void EventSystemService::FindNextEvents() {
  nextEvents = eventConfigModel->GetAllConfigs();
  const auto now = serverTime->GetLocalTime();
  std::erase_if(nextEvents, [&](const auto& event) { return event->endTime <= now; });
  std::ranges::stable_sort(nextEvents, {}, [](const auto& event) { return event->startTime; });
}

std::shared_ptr<EventConfigData> EventSystemService::GetAvailableEvent() {
  const auto now = serverTime->GetLocalTime();
  if (!nextEvents.empty() && nextEvents.front()->endTime < now) {
    eventEndedSignal->Dispatch(nextEvents.front()->id);
    FindNextEvents();
  }
  return !nextEvents.empty() && nextEvents.front()->startTime < now ? nextEvents.front() : nullptr;
}

Promise<std::shared_ptr<EventStateData>> EventSystemService::RegisterToEvent(const std::string& eventId) {
  Promise<std::shared_ptr<EventStateData>> answer;
  auto store = [this, answer, eventId](ConnectionHandler::RequestResult result, const std::string& text) {
    const auto event = result == ConnectionHandler::RequestResult::Ok ? StoreRegistration(eventId, text) : nullptr;
    if (event) answer.Resolve(event);
    else answer.Reject(text);
  };
  connectionHandler->SendRequest(this, ServerRequest::EventSystemRegistration(eventId, socialStateModel->GetPlayerName()),
                                 std::move(store));
  return answer;
}

std::shared_ptr<EventStateData> EventSystemService::StoreRegistration(const std::string& eventId,
                                                                      const std::string& answer) {
  const std::string table = EventStateData().GetTableName();
  if (!gameDB->SaveSharedState(table, eventId, answer)) return nullptr;
  syncSharedStateSignal->Dispatch({table});
  return eventStateModel->GetSharedStateItem(eventId);
}

}  // namespace Quarvel
