#pragma once

#include <string>
#include <vector>

namespace Engine {

/// Loads every scene and template and says what is missing or unknown: file, object, field. Empty when all is well.
std::vector<std::string> CheckContent();

}  // namespace Engine
