#pragma once

#include "engine/inject/signal.h"
#include "engine/touch/gesture.h"

namespace RezeZedi {

// What fingers do in the scene, while nothing lies over it.
struct TapGestureSignal : Signal<Engine::TapGesture> {};
struct DragGestureSignal : Signal<Engine::DragGesture> {};
struct TwoFingerDragGestureSignal : Signal<Engine::DragGesture> {};
struct PinchGestureSignal : Signal<Engine::PinchGesture> {};
struct SwipeGestureSignal : Signal<Engine::SwipeGesture> {};
struct TwistGestureSignal : Signal<Engine::TwistGesture> {};
struct DownEventSignal : Signal<Engine::FingerEvent> {};
struct UpEventSignal : Signal<Engine::FingerEvent> {};

/// Switches all of them on or off.
struct EnableFingerGestureSignal : Signal<bool> {};

}  // namespace RezeZedi
