/*
 * Asks for the server time again when a pause ends; the call that begins the pause does nothing.
 */
#include "framework/economy/rewards/reward_button_view.h"

#include "engine/base/log.h"
#include "engine/classes/class_info.h"
#include "framework/net/server_time.h"

namespace Quarvel {

LUMO_CLASS(RewardButtonView);

void RewardButtonView::OnPause(bool paused) {
  if (paused) return;
  Engine::Log::Info("RewardButtonView - Requesting refresh of server time");
  serverTime->Refresh();
}

}  // namespace Quarvel
