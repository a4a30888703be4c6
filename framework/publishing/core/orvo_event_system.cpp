#include "framework/publishing/core/orvo_event_system.h"

namespace Quarvel::Plugins::Orvo {

void OrvoEventSystem::PauseGameMusicEventNotification(bool pause, const std::string& caller) {
  if (pause) pausingCallers.insert(caller);
  else pausingCallers.erase(caller);
  if (pause || pausingCallers.empty()) pauseGameMusicSignal->Dispatch(pause);
}

}  // namespace Quarvel::Plugins::Orvo
