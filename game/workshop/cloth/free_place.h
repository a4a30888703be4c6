#pragma once

#include "engine/paint/mesh_painter.h"
#include "game/workshop/cloth/diy_step_element.h"

namespace Game::DIY {

/// On the screen: where something of this size is seen best on the garment, as that hangs now, and hides none of what
/// lies there.
glm::vec2 FindFreePlace(const Engine::MeshPainter& cloth, const glm::vec2& size,
                        const std::vector<std::shared_ptr<DIYStepElement>>& others);

}  // namespace Game::DIY
