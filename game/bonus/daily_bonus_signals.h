#pragma once

#include "engine/inject/signal.h"

namespace Engine {
class Object;
}

namespace Game {

/// The days of the bonus: which one it is, and whether its gift can be had now.
struct DailyProgressSignal : Signal<int, bool> {};
/// That day's gift was taken a moment ago.
struct DailyProgressStateUpdateSignal : Signal<int> {};
/// Boxes that are still closed can be opened, or rest.
struct ControlRewardItem : Signal<bool> {};
/// So many coins come out of a box and fly to the gold counter.
struct GenerCoinGroundSignal : Signal<Engine::Object&, int> {};

}  // namespace Game
