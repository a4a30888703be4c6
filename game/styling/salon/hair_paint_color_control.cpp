#include "game/styling/salon/hair_paint_color_control.h"

#include <algorithm>

#include "engine/base/format.h"
#include "engine/draw/material.h"
#include "engine/rays/ray_hits.h"
#include "game/roles/look/lumo_color_blend.h"
#include "shell/resources/resource_manager.h"

namespace Game {

LUMO_CLASS(HairPaintColorControl);

using Engine::Texture;
using RezeZedi::ResourceManagement::ResourceManager;

namespace {

glm::vec4 Middle(const std::vector<glm::u8vec4>& pixels) {
  glm::uvec3 sum(0);
  for (auto& pixel : pixels) sum += glm::uvec3(pixel);
  return {glm::vec3(sum) / (255.0f * static_cast<float>(pixels.size())), 1};
}

/// How readily each column of the picture takes dye, from 0 to 1: a strand is a few of them. Behind her the last one lies
/// beside the first.
std::vector<float> Strands(int columns) {
  std::vector<float> all;
  for (int x = 0; x < columns; ++x) {
    const float around = static_cast<float>(x) / static_cast<float>(columns) * 2 * glm::pi<float>();
    const float wave = std::sin(around * 17 + 3 * std::sin(around * 5)) +
                       0.8f * std::sin(around * 41 + 3 * std::sin(around * 7)) + 0.4f * std::sin(around * 97);
    all.push_back(glm::smoothstep(-1.7f, 1.3f, wave));
  }
  return all;
}

/// From there up, in the picture, locks keep more and more of their own colour, so none of them begins with a hard edge.
constexpr float roots = 0.7f;

/// How readily each row of the picture takes dye.
std::vector<float> Lengths(int rows) {
  std::vector<float> all;
  for (int y = 0; y < rows; ++y)
    all.push_back(glm::mix(1.0f, 0.1f, glm::smoothstep(roots, 1.0f, static_cast<float>(y) / static_cast<float>(rows))));
  return all;
}

}  // namespace

void HairPaintColorControl::AddListeners() {
  GameView::AddListeners();
  if (m_SizeSlider) m_SizeSlider->changed.AddListener(this, &HairPaintColorControl::OnSizeChanged);
  if (m_SharpnessSlider) m_SharpnessSlider->changed.AddListener(this, &HairPaintColorControl::OnSharpnessChanged);
}

void HairPaintColorControl::Init(Engine::SkinnedRenderer& renderer, int shape, const HairPaintingData* dye) {
  hair = renderer;
  auto& look = renderer.OwnMaterial();
  const auto worn = look.MainTexture();
  below = worn->Pixels();
  // With mipmaps, as the picture that it takes the place of.
  picture = std::make_shared<Texture>(worn->Width(), worn->Height(), Engine::PixelFormat::Rgba32, true);
  picture->repeats = worn->repeats;
  picture->SetPixels(below);
  look.SetMainTexture(picture);
  const auto path = Engine::Format("role/hair/common/textures/girl_hair_{0:D3}", shape);
  grown = ResourceManager::Need<Texture>(path)->Scaled(picture->Width(), picture->Height())->Pixels();
  grownColour = Middle(grown);
  tip = ResourceManager::Need<Texture>("test/hair_brush_01");
  strands = Strands(picture->Width());
  lengths = Lengths(picture->Height());
  cover.assign(below.size(), 0);
  // The brush's colour was mixed for other hair.
  m_PaintingData = nullptr;

  const auto hue = look.Vector("_Hue");
  look.Set("_Hue", glm::vec4(glm::vec3(hue), 0));
  if (hue.a > 0 && dye) PaintAll(*dye);
}

void HairPaintColorControl::SetPaintData(const HairPaintingData& dye) {
  if (std::exchange(m_PaintingData, &dye) == &dye) return;
  dyed.clear();
  for (auto& pixel : grown) dyed.push_back(Dyed(pixel));
}

bool HairPaintColorControl::Paint(const std::vector<glm::vec2>& way) {
  if (!picture || !m_PaintingData || !hair) return false;
  // The locks' pictures don't join, so a stroke is many dabs, close together on the screen.
  constexpr float apart = 9;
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
  if (paints) Show();
  return paints;
}

void HairPaintColorControl::PaintEnd() {
  last.reset();
  if (!picture) return;
  // The next stroke is another coat.
  below = picture->Pixels();
  std::ranges::fill(cover, 0);
}

bool HairPaintColorControl::Dab(const glm::vec2& screen) {
  auto ray = eye->RayThrough(screen);
  const auto isHair = [&](auto& hit) { return hit && hit->object == &hair->GetObject(); };
  auto hit = Engine::NearestHit(ray);
  if (!isHair(hit)) return false;
  // Locks that lie below take it too, so none of them shows through undyed.
  constexpr float step = 0.001f, deep = 0.04f;
  for (float left = deep; isHair(hit); left -= hit ? hit->distance : 0) {
    Soak(*hit);
    ray.origin = hit->point + ray.direction * step;
    hit = Engine::NearestHit(ray, left);
  }
  return true;
}

void HairPaintColorControl::Soak(const Engine::RayHit& lock) {
  const int width = picture->Width(), height = picture->Height();
  const glm::vec2 middle = lock.uv * glm::vec2(width, height), size = SizeAt(lock);
  // Around her head the picture begins anew.
  for (int x = static_cast<int>(std::ceil(middle.x - size.x)); static_cast<float>(x) < middle.x + size.x; ++x) {
    const auto column = static_cast<size_t>((x % width + width) % width);
    const float across = (static_cast<float>(x) - middle.x) / size.x, strand = strands[column];
    const float soft = tip->Sample(0.5f + across / 2, 0.5f).a * BrushSharpness;
    // Out from its middle a stroke thins into strands.
    const float most = glm::smoothstep(0.0f, 1.0f, soft - 1.2f * (1 - strand)) * glm::mix(0.5f, 1.0f, strand);
    // Dye runs down to the tips, and up to the roots it fades, in each strand elsewhere.
    const float fade = size.y * (2 + 3 * strand), start = middle.y + fade;
    const int end = std::min(static_cast<int>(start), height);
    for (int y = 0; y < end; ++y) {
      const float dye = most * lengths[static_cast<size_t>(y)] * glm::smoothstep(start, start - fade, static_cast<float>(y));
      auto& pixel = cover[static_cast<size_t>(y * width) + column];
      pixel = std::max(pixel, static_cast<uint8_t>(255 * dye));
    }
  }
}

void HairPaintColorControl::Show() {
  auto shown = below;
  for (size_t i = 0; i < shown.size(); ++i)
    if (const int dye = cover[i]) shown[i] = (glm::ivec4(below[i]) * (255 - dye) + glm::ivec4(dyed[i]) * dye) / 255;
  picture->SetPixels(shown);
}

glm::vec2 HairPaintColorControl::SizeAt(const Engine::RayHit& hit) const {
  // Some locks have more of the picture than others.
  auto& shape = *hair->GetObject().Get<Engine::MeshCollider>();
  const auto& mesh = *hair->Mixed();
  const auto corner = shape.PlaceOf(hit.triangle, {0, 0});
  const auto a = shape.PlaceOf(hit.triangle, {1, 0}) - corner, b = shape.PlaceOf(hit.triangle, {0, 1}) - corner;
  const auto corners = mesh.Corners(hit.triangle);
  const glm::vec2 ofA = mesh.uv[corners[1]] - mesh.uv[corners[0]], ofB = mesh.uv[corners[2]] - mesh.uv[corners[0]];
  // How fast the picture goes by along the triangle, each way.
  const float aa = glm::dot(a, a), ab = glm::dot(a, b), bb = glm::dot(b, b), area = std::max(aa * bb - ab * ab, 1e-12f);
  const auto speed = [&](float u, float v) { return glm::length(a * (u * bb - v * ab) + b * (v * aa - u * ab)) / area; };
  constexpr float picture = 512, pixel = 0.036f / 32, least = 6;  // A pixel of most locks, in metres.
  return glm::clamp(glm::vec2(speed(ofA.x, ofB.x), speed(ofA.y, ofB.y)) * picture * pixel * BrushSize, least,
                    BrushSize * 2);
}

void HairPaintColorControl::PaintAll(const HairPaintingData& dye) {
  SetPaintData(dye);
  if (picture) Wear(dyed);
}

void HairPaintColorControl::Wear(const std::vector<glm::u8vec4>& pixels) {
  picture->SetPixels(pixels);
  PaintEnd();
}

bool HairPaintColorControl::CoversMost() const {
  auto places = hair->Mixed()->uv;
  std::erase_if(places, [](auto& uv) { return uv.y > roots; });
  const auto shown = picture->Pixels();
  const glm::vec2 last(picture->Width() - 1, picture->Height() - 1);
  const auto hasDye = [&](const glm::vec2& uv) {
    const glm::ivec2 pixel(glm::clamp(uv, 0.0f, 1.0f) * last);
    const auto at = static_cast<size_t>(pixel.y * picture->Width() + pixel.x);
    constexpr int alike = 24;
    return glm::all(glm::lessThan(glm::abs(glm::ivec3(shown[at]) - glm::ivec3(dyed[at])), glm::ivec3(alike)));
  };
  return std::ranges::count_if(places, hasDye) * 2 > std::ssize(places);
}

glm::u8vec4 HairPaintColorControl::Dyed(const glm::u8vec4& pixel) const {
  if (!m_PaintingData->replaceHue) return pixel;
  const float whole = std::max({grownColour.r, grownColour.g, grownColour.b});
  return RezeZedi::LumoColorBlend::ReplaceHue(glm::vec4(pixel) / (255 * whole), m_PaintingData->hue / 359,
                                              m_PaintingData->saturationFix, m_PaintingData->lightFix) * 255.0f;
}

}  // namespace Game
