#pragma once

#include <functional>

#include "engine/inject/signal.h"

class GameButtonStateControl;

namespace Game {

/// Something with a price was tapped: all counters count down, and the one on top lets coins fly to it.
struct GoldBuyItemSignal : Signal<GameButtonStateControl&> {};
/// They have arrived.
struct GoldReleaseLockSignal : Signal<> {};
/// Counts the shown gold up by an amount; or, with true, shows again what the player really has.
struct GoldUpdateSignal : Signal<int, bool> {};
/// So many stars bring so many likes; the action is run with each star's share when it arrives.
struct GoldCreateAddStarSignal : Signal<int, int, std::function<void(int)>> {};
/// The same for fans.
struct FansCreateAddStarSignal : Signal<int, int, std::function<void(int)>> {};

}  // namespace Game

/// All stars on the screen fly home now.
struct GameCollectStarSignal : Signal<> {};
