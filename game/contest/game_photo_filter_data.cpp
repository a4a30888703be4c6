/*
 * Holds the table of photo filters and builds a material for a filter when one is asked for. All
 * turns each row into an entry with a full shader name and a list of textures by shader property.
 * GenerateFilterMaterial loads these on first use and keeps only a weak reference, so the material
 * lives as long as its users hold it. Every call of All makes new entries that share no materials,
 * so callers who want sharing must keep one map.
 */
#include "game/contest/game_photo_filter_data.h"

#include "engine/files/content_files.h"
#include "shell/resources/resource_manager.h"

namespace Game {

using RezeZedi::ResourceManagement::ResourceManager;

std::map<GamePhotoFilterType, GamePhotoFilterData> GamePhotoFilterData::All() {
  using enum GamePhotoFilterType;
  // One filter in short form, with the shader's name lacking its common prefix and the pictures
  // lacking their folder.
  struct Row {
    GamePhotoFilterType type;
    const char* shader;
    std::vector<std::pair<std::string, std::string>> pictures;
  };
  // Several filters use the same shader with other pictures, as Dune, Dawn, Meadow and Frost do
  // with "Map". The property names must match those in the shader.
  const Row rows[]{
      {IF_Goldleaf, "Goldleaf Map", {{"_MainMapTex", "goldleafMap"}}},
      {IF_Charcoal, "Charcoal Map", {{"_MainMapTex", "charcoalMap"}}},
      {IF_Dusk,
       "Dusk Map",
       {{"_MainMapTex", "vignetteMap"},
        {"_MetalTex", "duskMetal"},
        {"_SoftLightTex", "softLight"},
        {"_EdgeburnTex", "duskEdgeBurn"},
        {"_CurvesTex", "duskCurves"}}},
      {IF_Sepia, "Sepia Map", {}},
      {IF_Contrast, "Vignette Map", {{"_MainMapTex", "contrastMap"}, {"_VigMapTex", "vignetteMap"}}},
      {IF_Dune, "Map", {{"_BlowoutTex", "duneVignette"}, {"_OverlayTex", "overlayMap"}, {"_MainMapTex", "duneMap"}}},
      {IF_Vivid, "Vivid Map", {{"_MainMapTex", "vividMap"}, {"_VividMapTex", "vignetteMap"}}},
      {IF_Morning,
       "Morning Map",
       {{"_CurvesTex", "morningCurves"},
        {"_OverlayTex", "morningOverlayMap"},
        {"_VigMapTex", "vignetteMap"},
        {"_BlowoutTex", "morningBlowout"},
        {"_MainMapTex", "morningMap"}}},
      {IF_Dawn, "Map", {{"_BlowoutTex", "blackboard1024"}, {"_OverlayTex", "overlayMap"}, {"_MainMapTex", "dawnMap"}}},
      {IF_Ember,
       "Ember Map",
       {{"_MetalTex", "emberMetal"},
        {"_SoftLightTex", "emberSoftLight"},
        {"_CurvesTex", "emberCurves"},
        {"_OverlayTex", "emberOverlayMapWarm"},
        {"_ColorshiftTex", "emberColorShift"}}},
      {IF_Steel,
       "Steel Map",
       {{"_ProcessTex", "steelProcess"},
        {"_BlowoutTex", "steelBlowout"},
        {"_ContrastTex", "steelContrast"},
        {"_LumaTex", "steelLuma"},
        {"_ScreenTex", "steelScreen"}}},
      {IF_Meadow,
       "Map",
       {{"_BlowoutTex", "blackboard1024"}, {"_OverlayTex", "overlayMap"}, {"_MainMapTex", "meadowMap"}}},
      {IF_Lake, "Vivid Map", {{"_MainMapTex", "lakeMap"}, {"_VividMapTex", "vignetteMap"}}},
      {IF_Honey,
       "Honey Map",
       {{"_EdgeburnTex", "edgeBurn"},
        {"_MainMapTex", "honeyMap"},
        {"_GradientTex", "honeyGradientMap"},
        {"_SoftLightTex", "honeySoftLight"},
        {"_MetalTex", "honeyMetal"}}},
      {IF_Apricot, "Apricot Map", {{"_MainMapTex", "apricotMap"}, {"_GradientTex", "apricotGradientMap"}}},
      {IF_Rosy, "Rosy Map", {{"_MainMapTex", "rosyMap"}}},
      {IF_Retro, "Rosy Map", {{"_MainMapTex", "retromap"}, {"_BlowoutTex", "retroblowout"}}},
      {IF_Frost,
       "Map",
       {{"_BlowoutTex", "frostBackground"}, {"_OverlayTex", "overlayMap"}, {"_MainMapTex", "frostMap"}}},
  };
  std::map<GamePhotoFilterType, GamePhotoFilterData> all;
  for (auto& row : rows) {
    // Each type may have one row only, as a second would overwrite the first. The order of rows
    // doesn't matter, since the map sorts by type.
    auto& filter = all[row.type];
    // "Sepia Map" becomes "Lumo/UI/Default/Filter - Sepia Map", and its file is looked for under
    // shaders/ with the ending .glsl.
    filter.ShaderName = std::string("Lumo/UI/Default/Filter - ") + row.shader;
    filter.TexturePropertyDic = row.pictures;
  }
  return all;
}

std::shared_ptr<Engine::Material> GamePhotoFilterData::GenerateFilterMaterial() {
  if (auto held = m_Material.lock()) return held;
  // Nothing is remembered on this way out, so the next call looks for the file again. A missing
  // picture is milder: its property is just left unset.
  if (!Engine::ContentFiles::Exists("shaders/" + ShaderName + ".glsl")) return nullptr;
  const auto material = std::make_shared<Engine::Material>(ShaderName);
  for (auto& [property, path] : TexturePropertyDic)
    if (auto picture = ResourceManager::Need<Engine::Texture>("filter/" + path)) material->Set(property, picture);
  m_Material = material;
  return material;
}

}  // namespace Game
