#pragma once

#include <glm/glm.hpp>

#include <optional>
#include <string>

namespace Engine {

/// A picture's file as the content has it, dyed when its name asks for that.
struct PictureSource {
  std::string bytes;
  /// Left, top, right, bottom: what stays as it is when the middle is stretched.
  glm::vec4 border{0};
};

/// Reads "art/pill.svg", or "art/pill.svg@petrol", which is the pill in another colour family. Borders and families
/// stand in art/sprites.json. None, and one log line, when there is no such file.
std::optional<PictureSource> ReadPicture(const std::string& file);

}  // namespace Engine
