/*
 * Passes the choice between two buttons to whoever opened the popup, then closes it.
 */
#include "game/gold/game_debug_skip_rv_popup.h"

#include "engine/classes/class_info.h"

namespace Game {

LUMO_CLASS(GameDebugSkipRVPopup);

void GameDebugSkipRVPopup::Init() {
  buttons.On("SkipCoins", [this] { Answer(true); });
  buttons.On("WatchCoins", [this] { Answer(false); });
}

void GameDebugSkipRVPopup::Answer(bool skips) {
  // Emptied before the call, so a second press tells nothing.
  if (const auto tell = std::exchange(onButtonClicked, nullptr)) tell(skips);
  ClosePopup();
}

}  // namespace Game
