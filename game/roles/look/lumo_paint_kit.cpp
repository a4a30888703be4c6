/*
 * Stamps a brush along a stroke into an array of pixels and hands the changed rows to a texture
 * that takes the place of the material's own picture. Set-up runs from material and property to
 * the array, then to the new texture. Each place of a stroke becomes one or more stamps, and each
 * stamp asks a replaceable function for the new pixel. The array is changed first, and the texture
 * follows once per place.
 */
#include "game/roles/look/lumo_paint_kit.h"

#include <algorithm>
#include <cmath>

#include "engine/base/log.h"
#include "engine/draw/renderer.h"

namespace RezeZedi {
namespace {

/// Up to here nobody sees that something has been painted: the brush's rim is soft.
constexpr uint8_t faint = 32;

/// Red, green and blue laid over others: dark ones darken, light ones lighten.
glm::u8vec3 Overlay(const Color32& base, const Color32& blend) {
  // Whole numbers are multiplied before they are divided, so that little is lost. A blend of 128
  // leaves the base almost as it was: 64 stays 64, and 200 becomes 201.
  const auto channel = [](int a, int b) {
    return static_cast<uint8_t>(a < 128 ? 2 * a * b / 255 : 255 - 2 * (255 - a) * (255 - b) / 255);
  };
  return {channel(base.r, blend.r), channel(base.g, blend.g), channel(base.b, blend.b)};
}

}  // namespace

void LumoPaintKit::Create(Engine::Object* target, const std::string& newProperty) {
  auto* renderer = target ? target->Get<Engine::Renderer>() : nullptr;
  if (!renderer || renderer->materials.empty() || !renderer->materials[0]) {
    Engine::Log::Error("{}->Constructor: target material not found in object !", Name());
    return;
  }
  // Comes before materials[0] is read, so that Init gets what is in the slot afterwards.
  renderer->OwnMaterial();
  if (Init(renderer->materials[0], newProperty)) InitTexture();
}

bool LumoPaintKit::Init(std::shared_ptr<Engine::Material> newMaterial, const std::string& newProperty) {
  property = newProperty.empty() ? "_MainTex" : newProperty;
  if (!newMaterial || !newMaterial->Has(property)) {
    Engine::Log::Error("{}->InitMaterial: target material or property not found !", Name());
    return false;
  }
  material = std::move(newMaterial);
  PaintPixelFunc = [this](auto&&... parts) { return PaintPixel(parts...); };
  return true;
}

void LumoPaintKit::InitTexture() { ResetTexture(material, material->Picture(property)); }

void LumoPaintKit::InitTexture(int width, int height, const glm::vec4& colour) {
  pixels.assign(static_cast<size_t>(width) * height, Color32(glm::clamp(colour, 0.0f, 1.0f) * 255.0f));
  MakeTexture(width, height);
}

void LumoPaintKit::ResetTexture(std::shared_ptr<Engine::Material> newMaterial,
                                const std::shared_ptr<Engine::Texture>& picture) {
  CleanTexture();
  material = std::move(newMaterial);
  if (!picture) {
    Engine::Log::Error("{}", TextureMissing());
    return;
  }
  pixels = picture->Pixels();
  MakeTexture(picture->Width(), picture->Height());
  texture->repeats = picture->repeats;
}

void LumoPaintKit::MakeTexture(int width, int height) {
  // With mipmaps, as the pictures that it takes the place of.
  texture = std::make_shared<Engine::Texture>(width, height, Engine::PixelFormat::Rgba32, true);
  texture->SetPixels(pixels);
  material->Set(property, texture);
  // From this class's own constructors this reaches only the empty version here; a subclass that
  // needs its own must start the set-up from its own constructor.
  OnTextureMade();
}

// The stroke's last place is counted in pixels of the old picture, so it can't be carried over to
// one of another size.
void LumoPaintKit::CleanTexture() {
  texture = nullptr;
  last.reset();
}

bool LumoPaintKit::Paint(const glm::vec2& uv) {
  hasLanded = false;
  if (!CanPaint()) {
    PaintEnd();
    return false;
  }
  const glm::vec2 size(texture->Width(), texture->Height()), to = uv * size;
  const glm::vec2 from = last.value_or(to), way = to - from;
  const auto& brush = *CurrentBrush;
  const PaintPixelDelegate function = IsEraseMode ? ErasePixel : PaintPixelFunc;
  // An empty range, which each stamp widens; if none touches the picture, PaintPost finds nothing
  // to hand over.
  changedFrom = texture->Height();
  changedTo = 0;
  if (glm::all(glm::lessThan(glm::abs(way), size * 0.25f))) {
    // The longer axis decides. 10 pixels at a spacing of 3 give 3.33, so 4 steps: stamps at 1/4,
    // 1/2 and 3/4 here, and the last one below. A first place has no way to go, so it gets just
    // that last one.
    const glm::vec2 steps = glm::abs(way) / brush.PointMaxSpacing();
    const int count = static_cast<int>(std::ceil(std::max(steps.x, steps.y)));
    for (int i = 1; i < count; ++i)
      PaintTap(from + way * (static_cast<float>(i) / static_cast<float>(count)) - brush.Extents(), function);
  }
  PaintTap(to - brush.Extents(), function);
  PaintPost(changedFrom, changedTo);
  last = to;
  return hasLanded;
}

void LumoPaintKit::PaintTap(const glm::vec2& corner, const PaintPixelDelegate& function) {
  const int width = texture->Width(), height = texture->Height();
  const auto& brush = *CurrentBrush;
  const auto& mask = *CurrentPaintMask;
  const auto& pattern = *CurrentPattern;
  const glm::ivec2 low(corner), size(brush.Size());
  const int left = std::max(low.x, 0), right = std::min(low.x + size.x, width);
  const int first = std::max(low.y, 0), end = std::min(low.y + size.y, height);
  // Also keeps `under` from dividing by a size of zero and from reading a brush or mask without
  // rows.
  if (left >= right || first >= end || brush.MaskHeight < 1 || mask.MaskHeight < 1) return;
  changedFrom = std::min(changedFrom, first);
  changedTo = std::max(changedTo, end);

  // Which of `count` pixels lies under one of `whole` places.
  const auto under = [](int place, int whole, int count) {
    // Measured from the pixel's middle: place 3 of 4 over 8 pixels is 3.5 / 4 * 8, so pixel 7.
    const float share = (static_cast<float>(place) + 0.5f) / static_cast<float>(whole);
    return std::min(static_cast<int>(share * static_cast<float>(count)), count - 1);
  };
  const auto rowUnder = [&](const auto& all, int place, int whole, int rowLength, int rows) {
    return &all[static_cast<size_t>(under(place, whole, rows)) * rowLength];
  };
  // Either the pattern moves along with each stamp, or it lies still over the picture and strokes
  // uncover it.
  const bool perStamp = pattern.PatternFillMode == LumoMakeupPattern::FillMode::BrushArea;
  for (int y = first; y < end; ++y) {
    const auto* tips = rowUnder(brush.MaskAlphas, y - low.y, size.y, brush.MaskWidth, brush.MaskHeight);
    const auto* masks = rowUnder(mask.MaskAlphas, y, height, mask.MaskWidth, mask.MaskHeight);
    const auto* colours = perStamp ? rowUnder(pattern.PatternPixels, y - low.y, size.y, pattern.width, pattern.height)
                                   : rowUnder(pattern.PatternPixels, y, height, pattern.width, pattern.height);
    for (int x = left; x < right; ++x) {
      const uint8_t brushAlpha = tips[under(x - low.x, size.x, brush.MaskWidth)];
      const uint8_t maskAlpha = masks[under(x, width, mask.MaskWidth)];
      // Nothing lands here.
      if (!brushAlpha || !maskAlpha) continue;
      const auto& colour = colours[perStamp ? under(x - low.x, size.x, pattern.width) : under(x, width, pattern.width)];
      const size_t index = static_cast<size_t>(y) * width + x;
      const auto painted = function(PixelAt(index), maskAlpha, brushAlpha, brush.MixColor, colour);
      hasLanded |= painted.a > faint;
      UpdateTargetPixel(index, painted);
    }
  }
}

void LumoPaintKit::UpdateTargetPixel(size_t index, const Color32& colour) {
  // The newest colour wins, but the alpha never falls here: 40 over 200 leaves 200, so the soft
  // rim of a later stamp doesn't thin the middle of an earlier one.
  pixels[index] = {glm::u8vec3(colour), std::max(pixels[index].a, colour.a)};
}

void LumoPaintKit::PaintPost(int firstRow, int endRow) {
  if (firstRow >= endRow) return;
  const int width = texture->Width();
  texture->SetBlock(0, firstRow, width, endRow - firstRow,
                    std::span(pixels).subspan(static_cast<size_t>(firstRow) * width));
}

Color32 LumoPaintKit::PaintPixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                                 const Color32& pattern) const {
  // The mask only decides yes or no: 1 lets through as much as 255.
  return mask && brush ? Painted(brush, mix, pattern) : pixel;
}

Color32 LumoPaintKit::Painted(int alpha, const Color32& mix, const Color32& pattern) const {
  // With a brush of 200 and a pattern of 120, CanvasArea gives 120 and any other mode 200.
  const bool isCapped = CurrentPattern && CurrentPattern->PatternFillMode == LumoMakeupPattern::FillMode::CanvasArea;
  return {Overlay(pattern, mix), std::min(alpha, isCapped ? int{pattern.a} : 255)};
}

Color32 LumoPaintKit::ErasePixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32&, const Color32&) {
  if (!mask || !brush) return pixel;
  return {glm::u8vec3(pixel), static_cast<uint8_t>(std::max(pixel.a - brush, 0))};
}

}  // namespace RezeZedi
