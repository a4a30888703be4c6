#pragma once

#include <glm/glm.hpp>

#include <array>
#include <memory>
#include <vector>

namespace Engine {

class Texture;

/// Four corners, against the clock from the lower left; three make a triangle when the last stands twice.
struct Quad {
  std::array<glm::vec2, 4> at, uv;
  glm::vec4 colour{1};
  /// One of the shape's textures.
  int texture = 0;
};

/// What one picture or text looks like, in its object's own space.
class Shape {
 public:
  std::vector<Quad> quads;
  std::vector<std::shared_ptr<Texture>> textures;
  /// Around all corners.
  glm::vec2 low{0}, high{0};

  void Clear();
  void Add(const std::shared_ptr<Texture>& texture, Quad quad);
  void Add(const std::shared_ptr<Texture>& texture, const glm::vec2& low, const glm::vec2& high, const glm::vec2& uvLow,
           const glm::vec2& uvHigh, const glm::vec4& colour = glm::vec4(1));

 private:
  int TextureIndex(const std::shared_ptr<Texture>& texture);
};

}  // namespace Engine
