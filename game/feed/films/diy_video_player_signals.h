#pragma once

#include "engine/inject/signal.h"

namespace Game::DIY::Video {

// Between the page and the film that plays over it.
struct DIYVideoStartPlayerSignal : Signal<> {};
struct DIYVideoPlayerEndSignal : Signal<> {};

}  // namespace Game::DIY::Video
