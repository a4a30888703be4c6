#pragma once

#include <memory>

#include "engine/draw/texture.h"
#include "engine/inject/signal.h"

namespace Game::DIY {

/// The player has drawn, photographed or picked a picture of her own; and whether it is to be repeated, as cloth is.
struct DIYPatternTextureGenerateSignal : Signal<std::shared_ptr<Engine::Texture>, bool> {};

}  // namespace Game::DIY
