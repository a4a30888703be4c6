#include "framework/publishing/core/orvo_event_system.h"

#include <algorithm>

namespace Quarvel::Plugins::Orvo {

void OrvoEventSystem::PauseGameMusicEventNotification(int64_t attributes, bool pause, const std::string& caller) {
  if (locationManager->IsViewVisible()) return;
  pausingCallers[caller] = pause;
  if (!(attributes & PlaysMusic)) return;
  const bool anyPauses = std::ranges::any_of(pausingCallers, [](auto& one) { return one.second; });
  if (pause || !anyPauses) pauseGameMusicSignal->Dispatch(pause);
}

}  // namespace Quarvel::Plugins::Orvo
