#pragma once

#include <string>
#include <vector>

namespace Engine {

/// Loads every scene and template and says what is missing or unknown: file, object, field. Empty when all is well.
std::vector<std::string> CheckContent();

/// What else has to be looked at, by a floor that knows it. `const bool checks = AddContentCheck(CheckTexts);`
using ContentCheck = std::vector<std::string> (*)();
bool AddContentCheck(ContentCheck check);

}  // namespace Engine
