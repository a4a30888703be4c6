#pragma once

#include "engine/paint/mesh_painter.h"
#include "game/workshop/cloth/diy_step_element.h"

namespace Game::DIY {

/// What was put on a garment in earlier steps. It has become part of it, and still nothing should hide it.
class LaidThings : public Engine::Component {
 public:
  struct Thing {
    /// The garment's own.
    glm::vec3 place, outwards;
    /// In the world.
    glm::vec2 size;
  };
  std::vector<Thing> things;

  BOOST_DESCRIBE_CLASS(LaidThings, (Engine::Component), (), (), ())
};

/// The garment remembers where they lie.
void Remember(const Engine::MeshPainter& cloth, const std::vector<std::shared_ptr<DIYStepElement>>& elements);

struct FreePlace {
  /// On the screen.
  glm::vec2 middle;
  /// Of the size that was asked for: a little less is better than hanging over a hem.
  float scale;
};

/// Where something, with so many pixels for each of its own, is seen best on the garment, as that hangs now: whole,
/// clear of all edges, and hiding none of what lies there. Prints go beneath that.
FreePlace FindFreePlace(const Engine::MeshPainter& cloth, const DIYStepElement& element, float pixels,
                        const std::vector<std::shared_ptr<DIYStepElement>>& others);

}  // namespace Game::DIY
