/*
 * Collects quads, the textures they use and the box around their corners. Quads name their texture
 * by its index in a list that holds each one once.
 */
#include "engine/ui/shape.h"

#include <algorithm>

#include "engine/draw/texture.h"

namespace Engine {

void Shape::Clear() {
  quads.clear();
  textures.clear();
}

int Shape::TextureIndex(const std::shared_ptr<Texture>& texture) {
  const auto at = std::find(textures.begin(), textures.end(), texture);
  const auto index = static_cast<int>(at - textures.begin());
  if (at == textures.end()) textures.push_back(texture);
  return index;
}

void Shape::Add(const std::shared_ptr<Texture>& texture, Quad quad) {
  // The first quad starts the box afresh. Clear leaves the old box standing, so it means nothing
  // while there are no quads.
  if (quads.empty()) low = high = quad.at[0];
  for (auto& corner : quad.at) {
    low = glm::min(low, corner);
    high = glm::max(high, corner);
  }
  quad.texture = TextureIndex(texture);
  quads.push_back(quad);
}

void Shape::Add(const std::shared_ptr<Texture>& texture, const glm::vec2& from, const glm::vec2& to,
                const glm::vec2& uvLow, const glm::vec2& uvHigh, const glm::vec4& colour) {
  Add(texture,
      {{from, {to.x, from.y}, to, {from.x, to.y}}, {uvLow, {uvHigh.x, uvLow.y}, uvHigh, {uvLow.x, uvHigh.y}}, colour});
}

}  // namespace Engine
