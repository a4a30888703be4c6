#include "shell/toolkit/effects/toon_shader_util.h"

namespace Toon::Shader {

TEST(ToonShaderUtil, AMaterialChangesItsMode) {
  const std::tuple<ToonShaderRenderingMode, int, int, const char*> rows[] = {
      {ToonShaderRenderingMode::Cutout, -1, 2450, "_ALPHATEST_ON"},
      {ToonShaderRenderingMode::Transparent, 3100, 3100, "_ALPHABLEND_ON"},
      {ToonShaderRenderingMode::Opaque, -1, -1, ""}};
  Engine::Material material;
  for (auto& [mode, wanted, queue, keyword] : rows) {
    ToonShaderUtil::SetupMaterialWithRenderingMode(material, mode, wanted);
    EXPECT_EQ(material.queue, queue);
    for (const std::string one : {"_ALPHATEST_ON", "_ALPHABLEND_ON"}) EXPECT_EQ(material.IsOn(one), one == keyword);
  }
}

TEST(ToonShaderUtil, KnowsWhatALookNeeds) {
  Engine::Material material;
  EXPECT_TRUE(ToonShaderUtil::DecalLayerPropertyGroup.GetEnabledSubNames(material).empty());
  material.Turn("_DECAL_LAYER_2", true);
  EXPECT_EQ(ToonShaderUtil::DecalLayerPropertyGroup.GetEnabledSubNames(material).size(), 4u);
}

}  // namespace Toon::Shader
