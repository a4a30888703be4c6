/*
 * Adds to the shared global data what the game clears in ClearRvRelease and how it names its saved
 * textures.
 */
#include "game/town/game_global_data.h"

#include "shell/economy/button_state_data.h"
#include "shell/toolkit/capture/lm_shot.h"

namespace Game {

void GameGlobalData::ClearRvRelease() {
  dressStateModel->ClearTempUnlockFlags();
  RezeZedi::ButtonStateData::Clear();
}

std::string GameGlobalData::GetTexturePersistentDataPath(const std::string& name) {
  // "hat" is looked up as "hat_tressly".
  return LMShot::GetTexturePersistentDataPath(name + "_tressly");
}

}  // namespace Game
