/*
 * Copies alphas and colours out of textures into memory, and keeps the spacing of a brush's stamps
 * in step with its size.
 */
#include "game/roles/look/lumo_makeup_brush.h"

#include <algorithm>

namespace RezeZedi {

LumoMakeupMask::LumoMakeupMask(const Engine::Texture* texture) {
  if (!texture) return;
  MaskWidth = texture->Width();
  MaskHeight = texture->Height();
  const auto pixels = texture->Pixels();
  MaskAlphas.resize(pixels.size());
  std::transform(pixels.begin(), pixels.end(), MaskAlphas.begin(), [](auto& pixel) { return pixel.a; });
}

// The height is worked out before the alphas are moved away, which rests on the order of the
// members in the class; 10 alphas at width 4 give height 2.
LumoMakeupMask::LumoMakeupMask(std::vector<uint8_t> alphas, int width)
    : MaskWidth(width),
      MaskHeight(width > 0 ? static_cast<int>(alphas.size()) / width : 0),
      MaskAlphas(std::move(alphas)) {}

LumoMakeupBrush::LumoMakeupBrush(LumoMakeupMask tip) : LumoMakeupMask(std::move(tip)) {
  spacing = glm::vec2(MaskWidth, MaskHeight) * 0.5f;
  SetSize({MaskWidth, MaskHeight});
}

LumoMakeupBrush::LumoMakeupBrush(LumoMakeupMask tip, const glm::vec2& size, const Color32& colour)
    : LumoMakeupMask(std::move(tip)), MixColor(colour), spacing(size * 0.5f) {
  SetSize(size);
}

void LumoMakeupBrush::SetSize(const glm::vec2& value) {
  size = glm::max(value, 1.0f);
  // Fits the old spacing to the new size: 16 becomes 8 when the size drops to 8, and 32 when it
  // grows to 256.
  SetPointMaxSpacing(spacing);
}

void LumoMakeupBrush::SetPointMaxSpacing(const glm::vec2& value) {
  // An eighth of a size of 4 is 0.5, so one whole pixel is the floor.
  spacing = glm::max(glm::clamp(value, size * 0.125f, size), 1.0f);
}

LumoMakeupPattern::LumoMakeupPattern(const Engine::Texture* texture, FillMode mode) : PatternFillMode(mode) {
  if (!texture) return;
  width = texture->Width();
  height = texture->Height();
  PatternPixels = texture->Pixels();
}

}  // namespace RezeZedi
