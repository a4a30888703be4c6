#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <string_view>
#include <vector>

#include "engine/draw/texture.h"
#include "engine/text/typesetter.h"

namespace Engine {

/// Immediate drawing over the finished picture, for tools and covers. Pixels, from the upper left corner down; what is
/// drawn later lies on top.
class Overlay {
 public:
  struct Rect {
    float x = 0, y = 0, width = 0, height = 0;
  };

  glm::vec2 Size() const;

  void Label(const Rect& place, std::string_view words, const TextStyle& style);
  /// A dark plate with words on it.
  void Box(const Rect& place, std::string_view words, const TextStyle& style);
  /// A texture over a rectangle; white without one, so that only the colour counts.
  void Picture(const Rect& place, std::shared_ptr<Texture> texture, const glm::vec4& colour = glm::vec4(1));

  /// Shows all of it on the screen's picture.
  void Draw();
  bool IsEmpty() const { return pieces.empty(); }

 private:
  void Add(const Rect& place, const std::shared_ptr<Texture>& texture, const glm::vec2& uvLow, const glm::vec2& uvHigh,
           const glm::vec4& colour);

  struct Piece {
    Rect place;
    std::shared_ptr<Texture> texture;
    glm::vec2 uvLow, uvHigh;
    glm::vec4 colour;
  };
  std::vector<Piece> pieces;
};

}  // namespace Engine
