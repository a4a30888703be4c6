#pragma once

#include <string>

#include "engine/inject/signal.h"

namespace RezeZedi {

// Both carry the pop-up's key.
struct LumoPopupShowSignal : Signal<std::string> {};
struct LumoPopupClosedSignal : Signal<std::string> {};

/// Closes all that are open.
struct LumoRemovePopupSignal : Signal<> {};

}  // namespace RezeZedi
