/*
 * Turns places on the screen into brush dabs on the hair's picture, and recolours the grown hair
 * to the chosen dye as it is laid down. Init builds the paint kit and SetPaintData chooses the
 * dye; Paint does nothing until both are there. Paint cuts the finger's way into dabs, Dab finds
 * the spot and sizes the brush with SizeAt, and PaintPixel, handed to the kit, takes its colour
 * from Dyed. PaintAll goes the same way with one huge brush.
 */
#include "game/styling/salon/hair_paint_color_control.h"

#include <algorithm>
#include <functional>

#include "engine/base/format.h"
#include "engine/rays/ray_hits.h"
#include "game/roles/look/lumo_color_blend.h"
#include "shell/resources/resource_manager.h"

namespace Game {

LUMO_CLASS(HairPaintColorControl);

using Engine::Texture;
using RezeZedi::Color32;
using RezeZedi::LumoMakeupBrush;
using RezeZedi::LumoMakeupMask;
using RezeZedi::LumoMakeupPattern;
using RezeZedi::ResourceManagement::ResourceManager;

namespace {

// The mean colour in the range 0 to 1, with alpha set to 1. The list must not be empty, as the sum
// is divided by its size.
glm::vec4 Middle(const std::vector<Color32>& pixels) {
  glm::uvec3 sum(0);
  for (auto& pixel : pixels) sum += glm::uvec3(pixel);
  return {glm::vec3(sum) / (255.0f * static_cast<float>(pixels.size())), 1};
}

}  // namespace

void HairPaintColorControl::AddListeners() {
  GameView::AddListeners();
  if (m_SizeSlider) m_SizeSlider->changed.AddListener(this, &HairPaintColorControl::OnSizeChanged);
  if (m_SharpnessSlider) m_SharpnessSlider->changed.AddListener(this, &HairPaintColorControl::OnSharpnessChanged);
}

void HairPaintColorControl::Init(Engine::SkinnedRenderer& renderer, int shape, const HairPaintingData* dye) {
  hair = renderer;
  kit = std::make_unique<RezeZedi::LumoMakeupPaintKit>(&renderer.GetObject());
  kit->CurrentBrush = LumoMakeupBrush(LumoMakeupMask(ResourceManager::Need<Texture>("test/hair_brush_01").get()));
  kit->CurrentPaintMask = LumoMakeupMask();
  const auto grown =
      ResourceManager::Need<Texture>(Engine::Format("role/hair/common/textures/girl_hair_{0:D3}", shape));
  kit->CurrentPattern = LumoMakeupPattern(grown.get(), LumoMakeupPattern::FillMode::CanvasArea);
  grownColour = Middle(kit->CurrentPattern->PatternPixels);
  kit->PaintPixelFunc = std::bind_front(&HairPaintColorControl::PaintPixel, this);
  kit->SetCurrentCanvasLayer(0);

  auto& look = renderer.OwnMaterial();
  const auto hue = look.Vector("_Hue");
  // The material keeps its hue but loses the fourth component. Where that was above 0, the given
  // dye is painted into the picture instead, which needs the finished kit and so comes last.
  look.Set("_Hue", glm::vec4(glm::vec3(hue), 0));
  if (hue.a > 0 && dye) PaintAll(*dye);
}

// Keeps the dye's address, not a copy, so the dye must outlive its use here. The same object
// passed again changes nothing.
void HairPaintColorControl::SetPaintData(const HairPaintingData& dye) {
  // The next colour covers what was painted before.
  if (std::exchange(m_PaintingData, &dye) != &dye && kit) kit->ApplyToTarget();
}

bool HairPaintColorControl::Paint(const std::vector<glm::vec2>& way) {
  if (!kit || !m_PaintingData || !hair) return false;
  // The locks' pictures don't join, so a stroke is many dabs, close together on the screen.
  constexpr float apart = 4;
  bool paints = false;
  for (auto& place : way) {
    const auto from = last.value_or(place);
    const float count = std::ceil(glm::distance(from, place) / apart);
    // A mouse tells of each pixel.
    if (count == 1 && &place != &way.back()) continue;
    for (float i = 1; i < count; ++i) paints |= Dab(glm::mix(from, place, i / count));
    paints |= Dab(place);
    last = place;
  }
  return paints;
}

bool HairPaintColorControl::Dab(const glm::vec2& screen) {
  const auto hit = Engine::NearestHit(eye->RayThrough(screen));
  if (!hit || hit->object != &hair->GetObject()) return false;
  kit->CurrentBrush->SetSize(SizeAt(*hit));
  kit->Paint(hit->uv);
  kit->PaintEnd();
  return true;
}

glm::vec2 HairPaintColorControl::SizeAt(const Engine::RayHit& hit) const {
  // Some locks have more of the picture than others.
  auto& shape = *hair->GetObject().Get<Engine::MeshCollider>();
  const auto& mesh = *hair->Mixed();
  const auto corner = shape.PlaceOf(hit.triangle, {0, 0});
  const auto a = shape.PlaceOf(hit.triangle, {1, 0}) - corner, b = shape.PlaceOf(hit.triangle, {0, 1}) - corner;
  const auto corners = mesh.Corners(hit.triangle);
  // A step of a * ofB.y - b * ofA.y leaves the height in the picture unchanged and moves by whole
  // along its width, so whole over its length is picture widths per metre. At 2 per metre, 2 * 512
  // * 0.001125 * 32 gives 36.9, cut to the brush's 32; at 1 per metre it is 18.4.
  const glm::vec2 ofA = mesh.uv[corners[1]] - mesh.uv[corners[0]], ofB = mesh.uv[corners[2]] - mesh.uv[corners[0]];
  // How fast the picture goes by along its own width, and along its height: it may lie askew.
  const float whole = std::abs(ofA.x * ofB.y - ofA.y * ofB.x);
  const auto speed = [&](const glm::vec3& way) { return whole / std::max(glm::length(way), 1e-12f); };
  constexpr float picture = 512, pixel = 0.036f / 32, least = 4;  // A pixel of most locks, in metres.
  // Half of the whole brush lies between locks: a larger one would dye the next.
  return glm::clamp(glm::vec2(speed(a * ofB.y - b * ofA.y), speed(b * ofA.x - a * ofB.x)) * picture * pixel * BrushSize,
                    least, BrushSize);
}

void HairPaintColorControl::PaintAll(const HairPaintingData& dye) {
  SetPaintData(dye);
  if (!kit) return;
  // The player's brush is set aside for one of 1024 pixels in the middle of the picture, and put
  // back afterwards with its size.
  auto brush =
      std::exchange(kit->CurrentBrush, LumoMakeupBrush(LumoMakeupMask(), glm::vec2(1024), Color32(127, 127, 127, 255)));
  kit->Paint(glm::vec2(0.5f));
  kit->PaintEnd();
  kit->CurrentBrush = std::move(brush);
}

Color32 HairPaintColorControl::PaintPixel(const Color32& pixel, uint8_t mask, uint8_t brush, const Color32& mix,
                                          const Color32& pattern) const {
  // Capped before the cast, since a float above 255 does not fit a byte. At a sharpness of 2.31 a
  // brush value of 100 becomes 231, and from 111 on it is full.
  const float strength = std::min(static_cast<float>(brush) * BrushSharpness, 255.0f);
  return kit->PaintPixel(pixel, mask, static_cast<uint8_t>(strength), mix, Dyed(pattern));
}

Color32 HairPaintColorControl::Dyed(const Color32& grown) const {
  if (!m_PaintingData->replaceHue) return grown;
  // Divides by the brightest channel of the mean colour, so dark and light hair start from a like
  // brightness. With 0.5 there, a channel of 102 becomes 0.8; results above 1 are clamped at the
  // end.
  const float whole = std::max({grownColour.r, grownColour.g, grownColour.b});
  const auto colour = RezeZedi::LumoColorBlend::ReplaceHue(glm::vec4(grown) / (255 * whole), m_PaintingData->hue / 359,
                                                           m_PaintingData->saturationFix, m_PaintingData->lightFix);
  return {glm::u8vec3(glm::clamp(glm::vec3(colour), 0.0f, 1.0f) * 255.0f), grown.a};
}

}  // namespace Game
