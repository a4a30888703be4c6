#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/draw/texture.h"

namespace Engine {

/// Pictures as files. What kind one is shows its content, never its name; what can't be read is one log line.
class PictureFile {
 public:
  /// As many as a phone's photo has, and enough for what strangers send.
  static constexpr int photoPixels = 1 << 26, sentPixels = 1 << 22;

  /// PNG or JPEG. An SVG may take minutes to draw, so only the content's own are drawn. The name is for the log and the
  /// texture. Without mipmaps it is drawn faster, but its details flicker from afar.
  static std::shared_ptr<Texture> Read(std::string_view bytes, const std::string& name, int mostPixels = photoPixels,
                                       bool mipmaps = true);
  static std::string WritePng(const Texture& picture);
  /// Quality from 1 to 100.
  static std::string WriteJpeg(const Texture& picture, int quality = 80);

  /// PNG or JPEG, as the first bytes say.
  static bool IsPhoto(std::string_view bytes) { return bytes.starts_with("\x89PNG") || bytes.starts_with("\xFF\xD8"); }
  static bool IsSvg(std::string_view bytes);
  /// The size in a drawing's own units.
  static std::optional<glm::vec2> SvgSize(std::string_view text, const std::string& name);
  /// Fits the drawing into a box of that many pixels.
  static std::shared_ptr<Texture> DrawSvg(std::string_view text, int width, int height, const std::string& name);
};

/// A file of the content, "art/pattern/dots.svg". `Resources::Load<Texture>("pattern/dots")` finds and shares them.
std::shared_ptr<Texture> LoadTexture(const std::string& file);

}  // namespace Engine
