#pragma once

#include <string>
#include <string_view>

#include "engine/world/object.h"

namespace Engine {

/// What stands in the world, as text for the people who work on it.
class SceneReport {
 public:
  /// All objects, one a line, with their components; inactive ones in brackets.
  static std::string Tree();
  /// An object's place, components and fields.
  static std::string Of(const Object& object);
  /// "Image.colour" as text; throws a `MissingError` when there is no such component or field.
  static std::string Field(const Object& object, std::string_view path);
};

}  // namespace Engine
