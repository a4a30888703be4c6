#pragma once

#include <glm/glm.hpp>

#include "engine/content/asset.h"

namespace Engine {

/// The time of day in which a camera sees its figures; without one it is day. Content keeps them in lights/:
/// {"below": "#C7A3C2", "left": "#FFD67DBF"}.
class Light : public Asset {
 public:
  /// Colours near the ground are multiplied by one, those above a head by the other.
  glm::vec4 below{1}, above{1};
  /// Low light from behind, along the edges that face to the left and to the right; its alpha says how much of it.
  glm::vec4 left{1, 1, 1, 0}, right{1, 1, 1, 0};

  BOOST_DESCRIBE_CLASS(Light, (Asset), (below, above, left, right), (), ())
};

}  // namespace Engine
