#pragma once

#include "engine/inject/signal.h"

namespace RezeZedi {

/// What a rewarded video opens may have changed.
struct UpdateRvStatusSignal : Signal<> {};
/// The device's notes of the game should be made anew.
struct RequestGeneralLocalNotificationSignal : Signal<> {};

}  // namespace RezeZedi
