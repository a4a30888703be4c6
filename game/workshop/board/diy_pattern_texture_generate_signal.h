#pragma once

#include <memory>

#include "engine/draw/texture.h"
#include "engine/inject/signal.h"

namespace Game::DIY {

/// The player has drawn, photographed or picked a picture for cloth of her own.
struct DIYPatternTextureGenerateSignal : Signal<std::shared_ptr<Engine::Texture>> {};

}  // namespace Game::DIY
