#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class ClassInfo;

/// Loads every scene and template and says what is missing or unknown: file, object, field. Empty when all is well.
std::vector<std::string> CheckContent();

/// What else has to be looked at, by a floor that knows it. `const bool checks = AddContentCheck(CheckTexts);`
using ContentCheck = std::vector<std::string> (*)();
bool AddContentCheck(ContentCheck check);

/// Whether there is what a text names that is only loaded later, as a list's rows are. The field is meant by how it ends:
/// `const bool checksRows = AddNameCheck(".itemTemplate", "template", Resources::Has<Object>);`
using NameCheck = bool (*)(const std::string& name);
bool AddNameCheck(std::string_view field, std::string_view kind, NameCheck isThere);
/// The kind of a name in that field when there is no such thing, else nothing.
std::string_view MissingKind(std::string_view field, const std::string& name);

/// All files of that folder are such data.
bool AddDataCheck(const ClassInfo& type, std::string_view folder);
/// All files of that folder are loaded; what the log says of them is a problem.
bool AddLoadCheck(const ClassInfo& type, std::string_view folder);

}  // namespace Engine
