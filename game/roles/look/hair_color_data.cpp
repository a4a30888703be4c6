#include "game/roles/look/hair_color_data.h"

#include "engine/content/resources.h"
#include "framework/views/color_utils.h"

namespace Game {

namespace {

/// Pictures of hair as it grew, by the style's id.
const std::string grown = "role/hair/common/textures/";

const HairPaintingData colours[] = {
    {.index = 1, .replaceHue = false},
    {2, 11},
    {3, 26},
    {4, 36, {1.1f, 1, -0.2f}, {0.4f, 0.9f, -0.05f}},
    {5, 80},
    {6, 98},
    {7, 118},
    {8, 172},
    {9, 192},
    {10, 214},
    {11, 234},
    {12, 259},
    {13, 271},
    {14, 291},
    {15, 316},
    {16, 333},
    {17, 348},
    {18, 58},
    {19, 241, {1.1f, 0.06f, 0.01f}, {0.9f, 0.9f, 0.1f}},
    {20, 20, {1.1f, 1, 0.01f}, {0.1f, 0.5f, 0}},
    // As dark as ink, and its locks still show.
    {21, 285, {1.1f, 0.1f, 0.22f}, {0, 0.45f, 0.02f}},
};

}  // namespace

const HairPaintingData* HairColorData::GetPaintData(int index) {
  return index >= 1 && index <= static_cast<int>(std::size(colours)) ? &colours[index - 1] : nullptr;
}

void HairColorData::SetHairMaterial(RezeZedi::LumoRoleEntity& role, int index) {
  const auto* colour = GetPaintData(index);
  if (!colour) return;
  for (auto* hair : role.Dress()->GetDressItemsByCategory("hair")) {
    for (auto& renderer : hair->ItemRenderers) {
      auto& material = renderer->OwnMaterial();
      // The other one is its shadow on the forehead.
      if (!material.Has("_Hue")) continue;
      SetHairMaterial(*renderer, *colour);
      // Pictures without a name were painted here, in another colour.
      if (!colour->replaceHue && material.MainTexture() && material.MainTexture()->name.empty())
        material.SetMainTexture(Engine::Resources::Load<Engine::Texture>(grown + hair->ItemHolder->id));
    }
  }
}

void HairColorData::SetHairMaterial(Engine::Renderer& hair, const HairPaintingData& colour) {
  auto& material = hair.OwnMaterial();
  const glm::vec3 hue(Quarvel::ColorUtils::ColorFromHSV({colour.hue, 1, 1}));
  material.Set("_Hue", glm::vec4(hue, colour.replaceHue ? 1 : 0));
  const struct {
    const char* property;
    float value;
  } fixes[] = {
      {"_SaturMin", colour.saturationFix.x}, {"_SaturRatio", colour.saturationFix.y},
      {"_SaturAdd", colour.saturationFix.z}, {"_LightMax", colour.lightFix.x},
      {"_LightRatio", colour.lightFix.y},    {"_LightAdd", colour.lightFix.z},
  };
  for (auto& [property, value] : fixes) material.Set(property, value);
}

}  // namespace Game
