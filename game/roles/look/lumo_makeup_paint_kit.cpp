#include "game/roles/look/lumo_makeup_paint_kit.h"

#include <algorithm>

namespace RezeZedi {
namespace {

LumoMakeupPaint::Dots DotsOf(const std::vector<Color32>& plane, auto isPainted) {
  LumoMakeupPaint::Dots dots;
  for (uint32_t at = 0; at < plane.size(); ++at)
    if (isPainted(at)) dots.emplace_back(at, plane[at]);
  dots.shrink_to_fit();
  return dots;
}

}  // namespace

void LumoMakeupPaintKit::OnTextureMade() {
  origin = pixels;
  for (auto& [id, layer] : layers) layer.assign(pixels.size(), Color32(0));
}

void LumoMakeupPaintKit::SetCurrentCanvasLayer(int id) {
  current = &layers.try_emplace(id, pixels.size(), Color32(0)).first->second;
}

void LumoMakeupPaintKit::ResetCurrentLayer() {
  if (!current || !texture) return;
  std::fill(current->begin(), current->end(), Color32(0));
  for (size_t i = 0; i < pixels.size(); ++i) Compose(i, true);
  PaintPost(0, texture->Height());
}

LumoMakeupPaint LumoMakeupPaintKit::Worn() const {
  // Where new lashes have taken the place of old ones only the pixels tell.
  LumoMakeupPaint paint{DotsOf(pixels, [this](size_t at) { return pixels[at] != origin[at]; }), {}};
  for (auto& [id, layer] : layers)
    if (auto dots = DotsOf(layer, [&](size_t at) { return layer[at].a > 0; }); !dots.empty())
      paint.layers.emplace(id, std::move(dots));
  return paint;
}

void LumoMakeupPaintKit::Wear(const LumoMakeupPaint& paint) {
  if (!texture) return;
  pixels = origin;
  for (auto& [at, colour] : paint.seen) pixels[at] = colour;
  for (auto& [id, layer] : layers) std::fill(layer.begin(), layer.end(), Color32(0));
  for (auto& [id, dots] : paint.layers) {
    auto& layer = layers.try_emplace(id, pixels.size(), Color32(0)).first->second;
    for (auto& [at, colour] : dots) layer[at] = colour;
  }
  PaintPost(0, texture->Height());
}

LumoMakeupPaint LumoMakeupPaintKit::TakeOff(const std::vector<LayerMask>& kinds) {
  const auto worn = material->Picture(property)->Pixels();
  material->Set(property, texture);
  LumoMakeupPaint paint{DotsOf(worn, [&](size_t at) { return worn[at] != origin[at]; }), {}};
  for (auto& dot : paint.seen) {
    // A lash was there.
    if (!dot.second.a) continue;
    const auto isAlone = [&](auto& kind) {
      const auto& alphas = kind.second.MaskAlphas;
      return alphas[dot.first * alphas.size() / worn.size()] == dot.second.a;
    };
    // Where something lies on it the paint is stronger.
    const auto kind = std::find_if(kinds.begin(), kinds.end() - 1, isAlone);
    paint.layers[kind->first].push_back(dot);
  }
  return paint;
}

void LumoMakeupPaintKit::ApplyToTarget() {
  origin = pixels;
  Reset();
}

Color32 LumoMakeupPaintKit::PaintPixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                                       const Color32& pattern) const {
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
  for (auto& one : seen) whole += glm::ivec3(one) * int{one.a} * 255 / sum;
  pixel = {glm::min(whole / 255, 255), withOrigin ? std::max<int>(sum, origin[index].a) : sum};
}

}  // namespace RezeZedi
