/*
 * Tables tie each feature of a toon material to its shader keywords and the properties these use,
 * and GetEnabledSubNames reads a material's keywords against such a table. Separately,
 * SetupMaterialWithRenderingMode sets the tag, keywords and queue that make up a rendering mode.
 */
#include "shell/toolkit/effects/toon_shader_util.h"

namespace Toon::Shader {

using Group = ToonPropertyGroup;
using Util = ToonShaderUtil;

const Group Util::AlphaTestPropertyGroup{"", {{"_ALPHATEST_ON", {"_Cutoff"}}}};
const Group Util::SpecularPropertyGroup{"_Specular", {{"_SPECULAR_ON", {"_SpecColor", "_Shininess"}}}};
const Group Util::ReflectionPropertyGroup{"_Reflection", {{"_REFLECTION_ON", {"_ReflectColor", "_ReflectCube"}}}};
const Group Util::RimWrapPropertyGroup{"_RimWrap",
                                       {{"_RIM_WRAP_ON", {"_RimColor", "_RimPower", "_WrapPower", "_LightPower"}}}};
const Group Util::NormalmapPropertyGroup{"_Normalmap", {{"_NORMALMAP_ON", {"_BumpMap"}}}};
const Group Util::ToonmapPropertyGroup{"_Toonmap", {{"_TOONMAP_ON", {"_ToonCube"}}}};
// Order matters: with both keywords on, the names for the HSL blend are returned and those for the
// hue replacement are not.
const Group Util::DiscolorPropertyGroup{
    "_Discolor",
    {{"_DISCOLOR_HSL_BLEND", {"_Hue", "_Saturation", "_Lightness", "_MixingFactor"}},
     {"_DISCOLOR_HUE_REPLACE",
      {"_HueColor", "_SaturMin", "_SaturRatio", "_SaturAdd", "_LightMax", "_LightRatio", "_LightAdd"}}}};
const Group Util::BottomLayerPropertyGroup{"_BottomLayer", {{"_BOTTOM_LAYER_ON", {"_BottomTex"}}}};
// Each keyword repeats the names of the layers before it, because only one keyword's list is ever
// returned: _DECAL_LAYER_2 alone must yield all four names.
const Group Util::DecalLayerPropertyGroup{
    "_Decal",
    {{"_DECAL_LAYER_1", {"_DecalTex1", "_DecalTex1UV2"}},
     {"_DECAL_LAYER_2", {"_DecalTex1", "_DecalTex1UV2", "_DecalTex2", "_DecalTex2UV2"}},
     {"_DECAL_LAYER_3",
      {"_DecalTex1", "_DecalTex1UV2", "_DecalTex2", "_DecalTex2UV2", "_DecalTex3", "_DecalTex3UV2"}}}};
// Its keyword needs no properties, so the names returned are empty whether fog is on or off.
const Group Util::FogPropertyGroup{"_Fog", {{"_FOG_ON", {}}}};

Group::Names Group::GetEnabledSubNames(const Engine::Material& material) const {
  for (auto& [keyword, names] : SubNames)
    if (material.IsOn(keyword)) return names;
  return {};
}

void Util::SetupMaterialWithRenderingMode(Engine::Material& material, ToonShaderRenderingMode mode, int queue) {
  struct Row {
    const char* type;
    bool isCut, isBlended;
    int queue;
  };
  // By mode. The shader decides where solid things stand.
  constexpr Row rows[] = {
      {"", false, false, -1}, {"TransparentCutout", true, false, 2450}, {"Transparent", false, true, 3000}};
  // The mode is the index, so the rows must keep the order of the enum: Opaque 0, Cutout 1,
  // Transparent 2.
  const Row& row = rows[static_cast<int>(mode)];
  material.SetTag("RenderType", row.type);
  // Both keywords are set on every call, on or off, so nothing of the former mode stays behind.
  material.Turn("_ALPHATEST_ON", row.isCut);
  material.Turn("_ALPHABLEND_ON", row.isBlended);
  // A queue of 0 counts as given. With -1, Cutout gets 2450, while Opaque passes -1 on to the
  // material.
  material.queue = queue >= 0 ? queue : row.queue;
}

}  // namespace Toon::Shader
