/*
 * Keeps paint in layers apart from the picture below and works out from both what is seen.
 * UpdateTargetPixel writes a painted pixel to the current layer and has Compose rebuild it. Stamps
 * do not touch origin, so wiping the layers brings it back.
 */
#include "game/roles/look/lumo_makeup_paint_kit.h"

#include <algorithm>

namespace RezeZedi {

void LumoMakeupPaintKit::OnTextureMade() {
  origin = pixels;
  // Refilled in place, so current goes on pointing at its layer.
  for (auto& [id, layer] : layers) layer.assign(pixels.size(), Color32(0));
}

void LumoMakeupPaintKit::SetCurrentCanvasLayer(int id) {
  // A known id keeps its paint, and entries of a map stay put when others are added, so the
  // pointer holds.
  current = &layers.try_emplace(id, pixels.size(), Color32(0)).first->second;
}

void LumoMakeupPaintKit::ResetCurrentLayer() {
  if (!current || !texture) return;
  std::fill(current->begin(), current->end(), Color32(0));
  for (size_t i = 0; i < pixels.size(); ++i) Compose(i, true);
  PaintPost(0, texture->Height());
}

void LumoMakeupPaintKit::Reset() {
  if (!texture) return;
  for (auto& [id, layer] : layers) std::fill(layer.begin(), layer.end(), Color32(0));
  pixels = origin;
  PaintPost(0, texture->Height());
}

void LumoMakeupPaintKit::ApplyToTarget() {
  origin = pixels;
  Reset();
}

Color32 LumoMakeupPaintKit::PaintPixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                                       const Color32& pattern) const {
  // The mask is only a gate: 1 lets through as much as 255.
  return mask && brush ? Painted(pixel.a + brush, mix, pattern) : pixel;
}

void LumoMakeupPaintKit::UpdateTargetPixel(size_t index, const Color32& colour) {
  (*current)[index] = colour;
  Compose(index, mixMode == LMPaintMode::MixOrigin);
}

void LumoMakeupPaintKit::Compose(size_t index, bool withOrigin) {
  int sum = 0;
  seen.clear();
  const auto add = [&](const Color32& colour) {
    // A top layer with alpha 100 over an opaque picture gives shares of 100 and 155.
    const int share = std::min<int>(colour.a, 255 - sum);
    if (share > 0) seen.emplace_back(glm::u8vec3(colour), share);
    sum += share;
  };
  for (auto layer = layers.rbegin(); layer != layers.rend() && sum < 255; ++layer) add(layer->second[index]);
  if (withOrigin) add(origin[index]);
  auto& pixel = pixels[index];
  if (sum == 0) {
    pixel = withOrigin ? origin[index] : Color32(0);
    return;
  }
  glm::ivec3 whole(0);
  // Dividing by the sum keeps thin paint full in colour: a lone 200 with alpha 60 stays 200, and
  // only the alpha is low.
  for (auto& one : seen) whole += glm::ivec3(one) * int{one.a} * 255 / sum;
  pixel = {glm::min(whole / 255, 255), withOrigin ? std::max<int>(sum, origin[index].a) : sum};
}

}  // namespace RezeZedi
