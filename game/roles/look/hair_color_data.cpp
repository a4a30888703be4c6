#include "game/roles/look/hair_color_data.h"

#include "engine/content/resources.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"
#include "framework/views/color_utils.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/resources/resource_manager.h"

namespace Game {

using RezeZedi::ResourceManagement::ResourceManager;

namespace {

/// Pictures of hair as it grew, by the style's id.
const std::string grown = "role/hair/common/textures/";

/// As bright as its picture, even on Lumo's plum hair, which is dark.
constexpr HairPaintingData Dye(int index, float hue, float saturation, float light) {
  return {index, hue, {1.1f, 0.4f, saturation}, {0, 0.6f, light}};
}

const HairPaintingData colours[] = {
    {.index = 1, .replaceHue = false},
    Dye(2, 11, 0.47f, 0.46f),
    Dye(3, 26, 0.45f, 0.61f),
    Dye(4, 36, 0.27f, 0.66f),
    Dye(5, 80, 0.33f, 0.42f),
    Dye(6, 98, 0.27f, 0.44f),
    Dye(7, 118, 0.28f, 0.35f),
    Dye(8, 172, 0.38f, 0.36f),
    Dye(9, 192, 0.41f, 0.39f),
    Dye(10, 214, 0.37f, 0.45f),
    Dye(11, 234, 0.26f, 0.43f),
    Dye(12, 259, 0.26f, 0.43f),
    Dye(13, 271, 0.26f, 0.39f),
    Dye(14, 291, 0.28f, 0.4f),
    Dye(15, 316, 0.36f, 0.52f),
    Dye(16, 333, 0.37f, 0.59f),
    Dye(17, 348, 0.35f, 0.61f),
    Dye(18, 58, 0.46f, 0.69f),
    Dye(19, 241, -0.16f, 0.55f),
    Dye(20, 20, 0.33f, 0.1f),
    Dye(21, 285, 0.07f, -0.08f),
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
        material.SetMainTexture(ResourceManager::Need<Engine::Texture>(grown + hair->ItemHolder->id));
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
