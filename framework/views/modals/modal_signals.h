#pragma once

#include <string>

#include "engine/inject/signal.h"

namespace Quarvel {

// With the name of the pop-up.
struct ModalOpenedSignal : Signal<std::string> {};
struct ModalClosedSignal : Signal<std::string> {};

/// A panel inside a screen opens and wants the counters and buttons around it out of the way, or it has closed.
struct InnerPopUpHideHudElementsSignal : Signal<bool> {};

}  // namespace Quarvel
