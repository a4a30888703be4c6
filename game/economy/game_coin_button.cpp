/*
 * Applies `LUMO_CLASS` to `GameCoinButton` and does nothing else.
 */
#include "game/economy/game_coin_button.h"

LUMO_CLASS(GameCoinButton);
