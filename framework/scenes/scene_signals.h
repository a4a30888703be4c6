#pragma once

#include <string>

#include "engine/inject/signal.h"

namespace Quarvel {

// All carry the scene's name.

/// A scene's entry steps are done.
struct StartSceneSignal : Signal<std::string> {};
struct SceneLoadedSignal : Signal<std::string> {};
/// Once in a run.
struct FirstSceneLoadedSignal : Signal<std::string> {};

}  // namespace Quarvel
