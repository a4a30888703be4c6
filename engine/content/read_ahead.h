#pragma once

#include <string>

namespace Engine {

/// Reads the pictures, models and sounds of a scene, a few in every frame, before the scene itself is built. True when
/// they are there; at once where no time is spared.
bool ReadAhead(const std::string& scene);

}  // namespace Engine
