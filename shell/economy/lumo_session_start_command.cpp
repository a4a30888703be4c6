/*
 * Runs the base command only when play has started and the debug setting doesn't skip such
 * adverts.
 */
#include "shell/economy/lumo_session_start_command.h"

#include "shell/state/lumo_global_data.h"
#include "shell/toolkit/lumo_debug_settings_data.h"

void LumoSessionStartCommand::Execute() {
  if (RezeZedi::LumoDebugSettingsData::Instance().isSkipInterstitialEnabled) return;
  if (RezeZedi::LumoGlobalData::m_GamePlayIsStarted) ShowSessionStartCommand::Execute();
}
