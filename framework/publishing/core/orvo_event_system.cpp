#include "framework/publishing/core/orvo_event_system.h"

#include "engine/base/log.h"

namespace Quarvel::Plugins::Orvo {

void OrvoEventSystem::PauseGameMusicEventNotification(bool pause, const std::string& caller) {
  if (pause) pausingCallers.insert(caller);
  else pausingCallers.erase(caller);
  if (pause || pausingCallers.empty()) pauseGameMusicSignal->Dispatch(pause);
}

void OrvoEventSystem::LogLocation(std::string_view callback, const Publishing::LocationResult& result) const {
  const int attributes = (result.sourceAssigned ? 1 : 0) | (result.playsMusic ? 2 : 0);
  LogLocation(callback, {{"location", result.location.Name}, {"attributes", attributes}});
}

void OrvoEventSystem::LogLocation(std::string_view callback, const Data::DataObject& payload) const {
  if (DebugMode)
    Engine::Log::Info("OrvoEventSystem : EngineLocationMgrDelegate::{} {}", callback, payload.ToText());
}

void OrvoEventSystem::OnLocationFailed(const ApplicationLocation& location, const std::string& error) {
  LogLocation("OnLocationFailed", {{"location", location.Name}, {"orvoError", error}});
  onLocationFailedEvent.Raise(location.Name, error);
}

}  // namespace Quarvel::Plugins::Orvo
