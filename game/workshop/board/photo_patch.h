#pragma once

#include <memory>

#include "engine/draw/texture.h"

namespace Game::DIY {

/// Her photo as a patch: round corners, a felt edge, and the stitches that hold it on the cloth.
/// A picture that is cut out already stays as it is.
std::shared_ptr<Engine::Texture> PhotoPatch(std::shared_ptr<Engine::Texture> photo);

}  // namespace Game::DIY
