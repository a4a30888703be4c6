#pragma once

#include "engine/inject/signal.h"

namespace Game::DIY {

/// Which hint for a new player: the hand on the button that leads on, the finger that shows what a step is for, the one
/// that sizes what she has put on the garment, or the one that takes the picture she has just made.
enum class FTUEGuide { Next, Step, Scale, Gallery };

/// A hint is to be seen, or not any longer.
struct FTUEGuideSignal : Signal<FTUEGuide, bool> {};

}  // namespace Game::DIY
