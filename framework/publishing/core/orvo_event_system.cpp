/*
 * Gathers the wishes of several callers for silence into one signal for the game's music, and
 * reports failed advert locations. The log lines depend on DebugMode; the signal and the failure
 * event don't.
 */
#include "framework/publishing/core/orvo_event_system.h"

#include <algorithm>

#include "engine/base/log.h"

namespace Quarvel::Plugins::Orvo {

void OrvoEventSystem::PauseGameMusicEventNotification(bool pause, const std::string& caller) {
  // One entry per caller: pausing twice still needs just one release.
  pausingCallers[caller] = pause;
  if (DebugMode)
    for (const auto& [name, isPausing] : pausingCallers)
      Engine::Log::Info("Current music pause dictionary entry :: {}, {}", name, isPausing ? "True" : "False");
  const bool isAnyPausing = std::ranges::any_of(pausingCallers, [](auto& one) { return one.second; });
  // If A and B pause, each sends true. A's release sends nothing, since B still pauses; B's
  // release then sends false.
  if (pause || !isAnyPausing) pauseGameMusicSignal->Dispatch(pause);
}

void OrvoEventSystem::LogLocation(std::string_view callback, const Publishing::LocationResult& result) const {
  // Two flags in one number: an assigned source adds 1, music adds 2, so both give 3.
  const int attributes = (result.sourceAssigned ? 1 : 0) | (result.playsMusic ? 2 : 0);
  LogLocation(callback, {{"location", result.location.Name}, {"attributes", attributes}});
}

void OrvoEventSystem::LogLocation(std::string_view callback, const Data::DataObject& payload) const {
  if (DebugMode) Engine::Log::Info("OrvoEventSystem : EngineLocationMgrDelegate::{} {}", callback, payload.ToText());
}

void OrvoEventSystem::OnLocationFailed(const ApplicationLocation& location, const std::string& error) {
  LogLocation("OnLocationFailed", {{"location", location.Name}, {"orvoError", error}});
  onLocationFailedEvent.Raise(location.Name, error);
}

}  // namespace Quarvel::Plugins::Orvo
