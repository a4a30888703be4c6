#include "framework/net/timed_events/event_state_model.h"

#include "engine/base/log.h"

namespace Quarvel {

void EventStateModel::SetConcluded(const std::string& id) {
  const auto event = GetSharedStateItem(id);
  if (!event) return Engine::Log::Error("EventStateModel: Cannot find an event with the specified id : {}", id);
  if (event->isConcluded) return Engine::Log::Error("EventStateModel: Event is already concluded : {}", id);
  event->isConcluded = true;
  if (SaveEvent(*event)) eventConcludedSignal->Dispatch(id);
}

}  // namespace Quarvel
