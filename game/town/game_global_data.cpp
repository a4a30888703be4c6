#include "game/town/game_global_data.h"

#include "shell/economy/button_state_data.h"

namespace Game {

void GameGlobalData::ClearRvRelease() {
  dressStateModel->ClearTempUnlockFlags();
  RezeZedi::ButtonStateData::Clear();
}

}  // namespace Game
