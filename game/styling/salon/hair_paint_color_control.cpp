#include "game/styling/salon/hair_paint_color_control.h"

#include <algorithm>
#include <functional>

#include "engine/base/format.h"
#include "engine/content/resources.h"
#include "engine/rays/ray_test.h"
#include "game/roles/look/lumo_color_blend.h"

namespace Game {

LUMO_CLASS(HairPaintColorControl);

using Engine::Resources;
using Engine::Texture;
using RezeZedi::Color32;
using RezeZedi::LumoMakeupBrush;
using RezeZedi::LumoMakeupMask;
using RezeZedi::LumoMakeupPattern;

void HairPaintColorControl::Init(Engine::SkinnedRenderer& renderer, int shape) {
  hair = renderer;
  kit = std::make_unique<RezeZedi::LumoMakeupPaintKit>(&renderer.GetObject());
  kit->CurrentBrush = LumoMakeupBrush(LumoMakeupMask(Resources::Load<Texture>("test/hair_brush_01").get()));
  kit->CurrentBrush->SetSize(BrushSize);
  kit->CurrentPaintMask = LumoMakeupMask();
  const auto picture = Resources::Load<Texture>(Engine::Format("role/hair/common/textures/girl_hair_{0:D3}", shape));
  kit->CurrentPattern = LumoMakeupPattern(picture.get(), LumoMakeupPattern::FillMode::CanvasArea);
  kit->PaintPixelFunc = std::bind_front(&HairPaintColorControl::PaintPixel, this);
  kit->SetCurrentCanvasLayer(0);
}

void HairPaintColorControl::SetPaintData(const HairPaintingData& dye) {
  // The next colour covers what was painted before.
  if (std::exchange(m_PaintingData, &dye) != &dye && kit) kit->ApplyToTarget();
}

bool HairPaintColorControl::Paint(const glm::vec2& screen) {
  const auto hit = Engine::NearestHit(eye->RayThrough(screen));
  if (!kit || !m_PaintingData || !hair || !hit || hit->object != &hair->GetObject()) {
    PaintEnd();
    return false;
  }
  kit->Paint(hit->uv);
  return true;
}

void HairPaintColorControl::PaintEnd() {
  if (kit) kit->PaintEnd();
}

void HairPaintColorControl::PaintAll() {
  if (!kit || !m_PaintingData) return;
  auto brush = std::exchange(kit->CurrentBrush, LumoMakeupBrush(LumoMakeupMask(), glm::vec2(1024), Color32(127, 127, 127, 255)));
  kit->Paint(glm::vec2(0.5f));
  kit->PaintEnd();
  kit->CurrentBrush = std::move(brush);
}

Color32 HairPaintColorControl::PaintPixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                                          const Color32& pattern) const {
  const int strength = static_cast<int>(255 * std::min(static_cast<float>(brush) / 255 * BrushSharpness, 1.0f));
  if (mask == 0 || strength == 0) return pixel;
  auto colour = pattern;
  if (m_PaintingData->replaceHue)
    colour = Color32(RezeZedi::LumoColorBlend::ReplaceHue(glm::vec4(pattern) / 255.0f, m_PaintingData->hue / 359,
                                                          m_PaintingData->saturationFix, m_PaintingData->lightFix) * 255.0f);
  const auto mixed = RezeZedi::LumoPaintKit::Overlay(colour, mix);
  return Color32(mixed, std::min(strength + pixel.a, static_cast<int>(pattern.a)));
}

}  // namespace Game
