#pragma once

#include "engine/inject/signal.h"

namespace Quarvel {

/// The player's progress came anew from the server.
struct SocialProgressUpdatedSignal : Signal<> {};

}  // namespace Quarvel
