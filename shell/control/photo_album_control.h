#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/draw/texture.h"

namespace RezeZedi {

/// The phone's photo album, once the player has let the game in. Whoever waits for an answer may wait for ever.
class PhotoAlbumControl {
 public:
  /// The phone tells her in passing whether the picture is there now.
  static void PhotoAlbumSaveImage(const std::string& name, const std::string& bytes,
                                  std::function<void(bool saved)> then = {});
  /// None when she chooses none.
  static void PhotoAlbumPickImage(std::function<void(std::shared_ptr<Engine::Texture> picture)> then);
};

}  // namespace RezeZedi
