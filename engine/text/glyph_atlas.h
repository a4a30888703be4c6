#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/type_precision.hpp>

#include <memory>
#include <span>

#include "engine/draw/texture.h"

namespace Engine {

/// Gathers small grey pictures in few textures, so that a whole screen of text goes out together.
class GlyphAtlas {
 public:
  struct Place {
    std::shared_ptr<Texture> texture;
    glm::vec2 uvLow{0}, uvHigh{0};
  };

  /// Row 0 is the lowest.
  Place Add(int width, int height, std::span<const glm::u8vec4> pixels);
  int PageCount() const { return pages; }
  /// Begins anew. Whoever still shows an old page keeps it alive.
  void Clear();

 private:
  std::shared_ptr<Texture> page;
  int pages = 0;
  int x = 0, y = 0, rowHeight = 0;
};

}  // namespace Engine
