#pragma once

#include <memory>

#include "engine/draw/texture.h"

namespace RezeZedi {

/// Makes photos small enough for the game.
struct TextureCompress {
  /// A copy whose shorter side is half the screen's height, 512 at most; none when the photo is small already.
  static std::shared_ptr<Engine::Texture> Size(const Engine::Texture& photo);
  /// The photo as it comes back from a JPEG file below that many KiB, or from the smallest one that there is.
  static std::shared_ptr<Engine::Texture> File(const Engine::Texture& photo, int limit);
};

}  // namespace RezeZedi
