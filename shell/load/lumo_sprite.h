#pragma once

#include <string>

#include "engine/ui/image.h"

namespace RezeZedi {

struct LumoSprite {
  /// The image keeps what it shows when there is no such sprite.
  static void SetSprite(Engine::Image& image, const std::string& path, bool nativeSize = false);
};

}  // namespace RezeZedi
