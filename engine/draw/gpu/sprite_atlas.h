#pragma once

#include <memory>

#include "engine/draw/sprite.h"

namespace Engine {

/// Puts small pictures next to each other on shared textures, so that what shows them is drawn in one go.
class SpriteAtlas {
 public:
  static constexpr int largest = 512;

  /// Copies a picture in; one that is larger than `largest` keeps a texture of its own.
  static SpritePicture Add(std::shared_ptr<Texture> picture);
  /// Begins anew, for another screen size. Who still holds old places keeps what is there.
  static void Clear();
  /// Changes with every `Clear`: places from before are worth nothing any more.
  static int Edition();
};

}  // namespace Engine
