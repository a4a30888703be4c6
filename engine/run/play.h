#pragma once

#include <functional>
#include <string>

#include "engine/run/game_loop.h"

namespace Engine {

/// Opens a game in a loop that has just been made, for a new player or for one who may know it already.
using BeginGame = std::function<void(GameLoop&, bool isNew)>;

/// Plays a script ("-" is standard input), in as many processes as it asks for: `words` are those that started this
/// one, with "--drive SCRIPT" among them. Slowly is as `Drive::isSlow` says. Gives the program's exit code.
int PlayScript(LoopOptions options, const std::string& script, char** words, const BeginGame& begin,
               bool slowly = false);

/// Lets fingers that mean nothing loose on the game for some minutes of its time; the same seed does the same again.
/// Gives the program's exit code: what is thrown and caught on the way is a failure, and so is a scene that keeps her.
int PlayAtRandom(LoopOptions options, unsigned seed, const BeginGame& begin);

}  // namespace Engine
