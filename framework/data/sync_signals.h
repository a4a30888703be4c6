#pragma once

#include <string>
#include <vector>

#include "engine/inject/signal.h"

namespace Quarvel {

// What the server has just written into the database, so that exactly the models of that load again.

/// Names of config tables.
struct SyncConfigsSignal : Signal<std::vector<std::string>> {};
/// Ids of rows of the table `state`.
struct SyncStatesSignal : Signal<std::vector<std::string>> {};
/// Names of shared-state tables.
struct SyncSharedStateSignal : Signal<std::vector<std::string>> {};
/// The player's progress came anew from the server.
struct SocialProgressUpdatedSignal : Signal<> {};

}  // namespace Quarvel
