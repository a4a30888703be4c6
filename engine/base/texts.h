#pragma once

#include <string>

namespace Engine {

/// What the player reads, by its key and in her language. The key itself while nobody has told where texts are found.
std::string TextOf(const std::string& key);

/// `const bool hasTexts = SetTexts(FindText);` by the floor that holds them.
bool SetTexts(std::string (*find)(const std::string& key));

}  // namespace Engine
