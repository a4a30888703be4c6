#pragma once

#include "engine/inject/inject.h"
#include "framework/events/game_command.h"
#include "framework/kernel/services/i_modality_manager.h"

namespace Quarvel {

struct RequestOpenSettingsSignal : Signal<> {};

/// Shows the settings over whatever is open.
class OpenSettingCommand : public GameCommand {
 public:
  void Execute() override;

 private:
  Inject<IModalityManager> modalityManager;
};

}  // namespace Quarvel
