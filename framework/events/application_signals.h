#pragma once

#include "engine/inject/signal.h"

namespace Quarvel {

/// Runs the start-up commands, once.
struct StartSignal : Signal<> {};
/// The services stand; the kernel may go on to the first scene.
struct InitDoneSignal : Signal<> {};
/// A context is about to end.
struct OnDestroySignal : Signal<> {};

struct GamePausedSignal : Signal<> {};
/// How many seconds the game had been paused.
struct GameResumedSignal : Signal<float> {};
struct GameQuitSignal : Signal<> {};
/// Somebody else is about to sign in: what this player is still owed is brought to her now.
struct PlayerLeavesSignal : Signal<> {};
struct OnApplicationPauseSignal : Signal<bool> {};
struct FocusGainedSignal : Signal<> {};
struct FocusLostSignal : Signal<> {};

}  // namespace Quarvel
