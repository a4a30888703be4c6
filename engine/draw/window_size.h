#pragma once

#include <glm/glm.hpp>

namespace Engine {

/// How large a window must be to look on the player's display as the wanted one does on a usual display.
glm::ivec2 WindowSize(const glm::ivec2& wanted);
/// The same by what is known of a display: how many dots an inch has, 0 where it doesn't say, and the room between its
/// bars.
glm::ivec2 WindowSize(const glm::ivec2& wanted, float dotsPerInch, const glm::ivec2& room);

}  // namespace Engine
