#pragma once

#include <glm/glm.hpp>

#include "engine/draw/mesh.h"
#include "engine/draw/sprite.h"

namespace Engine {

struct Area {
  glm::vec2 low{0}, high{0};
  glm::vec2 Size() const { return high - low; }
};

// Rectangles of one texture, collected in a mesh: all that is flat is drawn this way. The mesh's owner clears it
// before and calls `Changed` after.

void AddQuad(Mesh& mesh, const Area& place, const Area& uv, const glm::vec4& colour, float z = 0);
/// Side by side from the lower left; the last ones are cut off.
void AddTiled(Mesh& mesh, const Area& place, const glm::vec2& tile, const SpritePicture& picture,
              const glm::vec4& colour);
void ClearQuads(Mesh& mesh);

}  // namespace Engine
