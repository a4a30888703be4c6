#include "shell/economy/lumo_session_start_command.h"

#include "shell/state/lumo_global_data.h"

void LumoSessionStartCommand::Execute() {
  if (RezeZedi::LumoGlobalData::m_GamePlayIsStarted) ShowSessionStartCommand::Execute();
}
