#pragma once

#include "engine/inject/signal.h"

namespace Game {
enum class LumoSceneID : int;
}

namespace RezeZedi {

/// A change to this scene begins; the old one still stands.
struct LumoSceneLoadingStartSignal : Signal<Game::LumoSceneID> {};
/// The new scene has finished its own set-up. Only scenes whose table row says so are waited for.
struct LumoSceneInitFinishSignal : Signal<bool> {};
/// The change is over; the player may act.
struct LumoSceneLoadingFinishSignal : Signal<> {};

}  // namespace RezeZedi
