#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Looks through all content and says what is missing, unknown or misspelt. Empty when all is well.
std::vector<std::string> CheckContent();

/// Stands in the .cpp that knows what may be written in a place of the content, and logs as errors what is wrong there:
/// `const bool checks = AddContentCheck("lights/", Resources::Load<Light>);`. A place is a file, "lights/day.json",
/// which is given by name, or a text in a template or scene, "LumoShelfList.itemTemplate"; a part of its name means all
/// such.
using ContentCheck = std::function<void(const std::string& found)>;
bool AddContentCheck(std::string_view place, ContentCheck check);
/// The same for texts that name something: `AddContentCheck(".itemTemplate", "template", Resources::Has<Object>)`.
bool AddContentCheck(std::string_view place, std::string_view kind, std::function<bool(const std::string&)> isThere);

/// What the checks of one place say.
std::vector<std::string> CheckPlace(std::string_view place, const std::string& found);

}  // namespace Engine
