/*
 * Answers questions about the player's part in events and closes such a part. Lookups by id accept
 * events without a stored part and give a neutral answer for them.
 */
#include "framework/net/timed_events/event_state_model.h"

#include "framework/net/service_logs.h"

namespace Quarvel {

std::string EventStateData::ToLogString() const {
  return fmt::format("[EventSharedData: Id={}, Score={}, ProgressionIndex={}, PlayerName={}, Bucket={}, IsConcluded={}",
                     id, score, progressionIndex, playerName, bucket, isConcluded ? "True" : "False");
}

std::vector<std::shared_ptr<EventStateData>> EventStateModel::GetUnConcludedEvents() const {
  auto events = GetAllSharedState();
  std::erase_if(events, [](const auto& event) { return event->isConcluded; });
  return events;
}

bool EventStateModel::IsConcluded(const std::string& id) const {
  const auto event = Find(sharedStateItems, id);
  // A missing part counts as concluded, so a caller that gets false knows that there is a part and
  // that it is open.
  return !event || event->isConcluded;
}

int EventStateModel::GetEventScore(const std::string& id) const {
  const auto event = Find(sharedStateItems, id);
  return event ? event->score : 0;
}

int EventStateModel::GetPlayerBucket(const std::string& id) const {
  const auto event = Find(sharedStateItems, id);
  // A 0 can also be a stored bucket, so it doesn't prove that the player hasn't joined.
  return event ? event->bucket : 0;
}

void EventStateModel::SetConcluded(const std::string& id) {
  const auto event = GetSharedStateItem(id);
  if (!event) return eventStateLog.Error("Cannot find an event with the specified id : {}", id);
  if (event->isConcluded) return eventStateLog.Error("Event is already concluded : {}", id);
  event->isConcluded = true;
  // The signal depends on the save, so listeners don't hear of a conclusion that wasn't stored.
  if (SaveEvent(*event)) eventConcludedSignal->Dispatch(id);
}

}  // namespace Quarvel
