#pragma once

#include <string>

#include "engine/inject/signal.h"

namespace Quarvel {

/// Why the game and its server no longer talk.
enum class FlowDisconnectReason {
  Undefined,
  NoInternet,
  CantReachServer,
  ServerInternalError,
  ExpiredToken,
  SwitchUser,
  ClientUpdateStarted,
};

struct ModelSyncStartSignal : Signal<> {};
/// The server's data is there, or is no longer waited for.
struct ModelSyncCompletedSignal : Signal<> {};
struct ConnectionDisconnectedSignal : Signal<FlowDisconnectReason> {};
/// What the server said.
struct ServerResponseSignal : Signal<std::string> {};

}  // namespace Quarvel
