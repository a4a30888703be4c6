/*
 * Colours the hair that a character wears and reads its colour back. A dye is a set of numbers for
 * the shader, written as material properties, so the picture itself isn't repainted. ColourOf
 * undoes the sums of Dye, or averages the picture when the hair isn't dyed; the two have to be
 * changed together.
 */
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

// The place in the table has to be the index less 1, since GetPaintData looks there. Dye 2 has
// saturation 0.69 and value 0.73, which gives a light factor of 0.7 * 0.73 = 0.511 and 0.219 to
// add.
const HairPaintingData colours[] = {
    {.index = 1, .replaceHue = false},           HairColorData::Dye(2, {11, 0.69f, 0.73f}),
    HairColorData::Dye(3, {26, 0.67f, 0.88f}),   HairColorData::Dye(4, {36, 0.49f, 0.92f}),
    HairColorData::Dye(5, {80, 0.55f, 0.68f}),   HairColorData::Dye(6, {98, 0.49f, 0.71f}),
    HairColorData::Dye(7, {118, 0.5f, 0.61f}),   HairColorData::Dye(8, {172, 0.6f, 0.62f}),
    HairColorData::Dye(9, {192, 0.62f, 0.66f}),  HairColorData::Dye(10, {214, 0.59f, 0.71f}),
    HairColorData::Dye(11, {234, 0.48f, 0.69f}), HairColorData::Dye(12, {259, 0.48f, 0.69f}),
    HairColorData::Dye(13, {271, 0.48f, 0.66f}), HairColorData::Dye(14, {291, 0.5f, 0.66f}),
    HairColorData::Dye(15, {316, 0.58f, 0.79f}), HairColorData::Dye(16, {333, 0.59f, 0.85f}),
    HairColorData::Dye(17, {348, 0.57f, 0.88f}), HairColorData::Dye(18, {58, 0.68f, 0.95f}),
    HairColorData::Dye(19, {241, 0.06f, 0.82f}), HairColorData::Dye(20, {20, 0.55f, 0.37f}),
    HairColorData::Dye(21, {285, 0.29f, 0.19f}),
};

}  // namespace

const HairPaintingData* HairColorData::GetPaintData(int index) {
  return index >= 1 && index <= static_cast<int>(std::size(colours)) ? &colours[index - 1] : nullptr;
}

// Reaches only hair that is worn at the time of the call. An index of -1, 0 or 22 has no colour
// and leaves everything as it is.
void HairColorData::SetHairMaterial(RezeZedi::LumoRoleEntity& role, int index) {
  const auto* colour = GetPaintData(index);
  if (!colour) return;
  for (auto* hair : role.Dress()->GetDressItemsByCategory("hair")) {
    for (auto& renderer : hair->ItemRenderers) {
      auto& material = renderer->OwnMaterial();
      // The other one is its shadow on the forehead.
      if (!material.Has("_Hue")) continue;
      SetHairMaterial(*renderer, *colour);
      // Pictures without a name were painted here, in other colours.
      if (material.MainTexture() && material.MainTexture()->name.empty())
        material.SetMainTexture(ResourceManager::Need<Engine::Texture>(grown + hair->ItemHolder->id));
    }
  }
}

void HairColorData::SetHairMaterial(Engine::Renderer& hair, const HairPaintingData& colour) {
  auto& material = hair.OwnMaterial();
  // Full saturation and value leave only the hue in the colour. Alpha is the switch: 1 for a dye,
  // 0 for colour 1, and ColourOf tells them apart by it.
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
  // Written for colour 1 as well, so no numbers of an earlier dye stay behind.
  for (auto& [property, value] : fixes) material.Set(property, value);
}

glm::vec3 HairColorData::ColourOf(const Engine::Renderer& hair) {
  const auto& material = *hair.materials.front();
  const auto hue = material.Vector("_Hue");
  // Adding the two light numbers gives back the dye's value: 0.511 + 0.219 = 0.73 for colour 2.
  if (hue.a > 0)
    return {Quarvel::ColorUtils::ColorToHSV(hue).x, material.Float("_SaturAdd"),
            material.Float("_LightRatio") + material.Float("_LightAdd")};
  const auto picture = material.MainTexture();
  if (!picture) return {0, 0, 1};
  glm::vec4 sum(0);
  constexpr int looks = 16;
  // A grid of 16 by 16 samples: i = 35 looks at 3/16 across and 2/16 along the other axis.
  for (int i = 0; i < looks * looks; ++i)
    sum += picture->Sample(static_cast<float>(i % looks) / looks, static_cast<float>(i / looks) / looks);
  // The average is taken before the conversion because hue is an angle: the mean of 350 and 10
  // degrees would be 180, the opposite colour.
  return Quarvel::ColorUtils::ColorToHSV(sum / static_cast<float>(looks * looks));
}

}  // namespace Game
