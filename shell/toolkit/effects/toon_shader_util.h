#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "engine/draw/material.h"

namespace Toon::Shader {

enum class ToonShaderRenderingMode { Opaque, Cutout, Transparent };
BOOST_DESCRIBE_ENUM(ToonShaderRenderingMode, Opaque, Cutout, Transparent)

/// Something that a toon material can have: the property that stands for it, and those that each of its keywords needs.
struct ToonPropertyGroup {
  using Names = std::vector<std::string_view>;
  std::string_view MainName;
  std::vector<std::pair<std::string_view, Names>> SubNames;

  /// Of the first keyword that the material has on; none when it has none of them on.
  Names GetEnabledSubNames(const Engine::Material& material) const;
};

struct ToonShaderUtil {
  /// Makes a material solid, cut out or blended. A queue below 0 leaves that to the mode.
  static void SetupMaterialWithRenderingMode(Engine::Material& material, ToonShaderRenderingMode mode, int queue = -1);

  static const ToonPropertyGroup AlphaTestPropertyGroup, SpecularPropertyGroup, ReflectionPropertyGroup,
      RimWrapPropertyGroup, NormalmapPropertyGroup, ToonmapPropertyGroup, DiscolorPropertyGroup,
      BottomLayerPropertyGroup, DecalLayerPropertyGroup, FogPropertyGroup;
};

}  // namespace Toon::Shader
