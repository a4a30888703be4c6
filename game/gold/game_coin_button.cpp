/*
 * Holds just the class entry of a button that adds nothing to its base.
 */
#include "game/gold/game_coin_button.h"

LUMO_CLASS(GameCoinButton);
