#pragma once

#include <glm/glm.hpp>

#include <stdexcept>
#include <string_view>

#include "engine/world/object.h"

namespace Engine {

/// Why a line of a script can't be done.
class DriveError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// What a script names: a button's key, an object's name or path, or a point "x,y" in 1366 x 768 from the upper left.
class DriveTarget {
 public:
  /// The active object that bears the key, name or path; none when there is none.
  static Object* Find(std::string_view what);
  /// The same, but throws when there is none.
  static Object& Need(std::string_view what);
  /// Where on the screen a finger has to go for it, in pixels from the lower left. Throws when it is missing, lies
  /// outside of the screen, or is covered.
  static glm::vec2 Touchable(std::string_view what);
  /// Where it is, whatever lies above.
  static glm::vec2 Place(std::string_view what);
  static glm::vec2 Place(Object& object);
};

}  // namespace Engine
