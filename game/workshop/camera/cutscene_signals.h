#pragma once

#include <string>

#include "engine/inject/signal.h"
#include "engine/world/object.h"
#include "game/workshop/camera/camera_point.h"

namespace CameraCutscene {

/// The camera is to fly from one point to the other; and whether the screen is covered before it sets out.
struct PlayCutsceneSignal : Signal<CutsceneFromToPoint, bool> {};
/// It stops flying; and goes to a new place, if there is one.
struct StopCutsceneSignal : Signal<Engine::Object*> {};
/// It is about to arrive.
struct CutscenePlayWillEndSignal : Signal<CutsceneFromToPoint> {};
/// It no longer flies; and whether it has arrived.
struct CutscenePlayEndSignal : Signal<CutsceneFromToPoint, bool> {};

/// The screen is to be covered for a moment, in the way of that name or in any, while the camera goes to its new place.
struct PlayTransitionSignal : Signal<Engine::Object*, std::string> {};
/// Nothing is seen now: the camera has gone there.
struct TransitionPlayInSignal : Signal<Engine::Object*, std::string> {};
struct TransitionPlayEndSignal : Signal<Engine::Object*, std::string> {};

}  // namespace CameraCutscene
