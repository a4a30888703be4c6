#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/draw/texture.h"

namespace RezeZedi {

/// Four bytes: red, green, blue, alpha.
using Color32 = glm::u8vec4;

/// Alphas in memory: the shape of a brush's tip, or where paint may land.
class LumoMakeupMask {
 public:
  /// Without a texture it covers everything.
  explicit LumoMakeupMask(const Engine::Texture* texture = nullptr);
  LumoMakeupMask(std::vector<uint8_t> alphas, int width);

  int MaskWidth = 1, MaskHeight = 1;
  /// Row by row from the lowest.
  std::vector<uint8_t> MaskAlphas{255};
};

/// A tip that is pressed on a picture along a stroke. Sizes are pixels of that picture.
class LumoMakeupBrush : public LumoMakeupMask {
 public:
  /// As large as the tip's picture.
  explicit LumoMakeupBrush(LumoMakeupMask tip);
  LumoMakeupBrush(LumoMakeupMask tip, const glm::vec2& size, const Color32& colour);

  const glm::vec2& Size() const { return size; }
  void SetSize(const glm::vec2& value);
  void SetSize(float value) { SetSize(glm::vec2(value)); }
  glm::vec2 Extents() const { return size * 0.5f; }

  /// How far apart two stamps of a stroke may be: never less than an eighth of the size, never more than all of it.
  const glm::vec2& PointMaxSpacing() const { return spacing; }
  void SetPointMaxSpacing(const glm::vec2& value);

  /// Mixed with the pattern; grey changes nothing.
  Color32 MixColor{127, 127, 127, 255};

 private:
  glm::vec2 size{1}, spacing{1};
};

/// Where the colours come from.
class LumoMakeupPattern {
 public:
  /// Stretched over the whole picture, or over each stamp.
  enum class FillMode { CanvasArea = 0, BrushArea = 1 };

  /// Without a texture it is white.
  LumoMakeupPattern(const Engine::Texture* texture, FillMode mode);

  int width = 1, height = 1;
  std::vector<Color32> PatternPixels{Color32(255)};
  FillMode PatternFillMode;
};

}  // namespace RezeZedi
