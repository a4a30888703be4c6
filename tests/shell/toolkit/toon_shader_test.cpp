/*
 * Switches toon materials between opaque, cut out and transparent, and checks the settings as well
 * as the drawn result. The fixture lays a red picture with two strengths of alpha before a blue
 * background, so the blue left in a pixel tells how much the material lets through. The renderer
 * and the tests share one material, so a change of shader or mode shows in the next drawing.
 */
#include "shell/toolkit/effects/toon_shader_util.h"

#include "engine/models/mesh_renderer.h"
#include "tests/engine/draw/drawing_test.h"

namespace Toon::Shader {

TEST(ToonShaderUtil, AMaterialChangesItsMode) {
  const std::tuple<ToonShaderRenderingMode, int, int, const char*> rows[] = {
      {ToonShaderRenderingMode::Cutout, -1, 2450, "_ALPHATEST_ON"},
      {ToonShaderRenderingMode::Transparent, 3100, 3100, "_ALPHABLEND_ON"},
      {ToonShaderRenderingMode::Opaque, -1, -1, ""}};
  // One material goes through the rows in turn, so each mode must also switch off the keyword of
  // the one before. A wanted queue of -1 leaves the choice to the mode, as in 2450 for Cutout,
  // while 3100 is taken as given.
  Engine::Material material;
  for (auto& [mode, wanted, queue, keyword] : rows) {
    ToonShaderUtil::SetupMaterialWithRenderingMode(material, mode, wanted);
    EXPECT_EQ(material.queue, queue);
    for (const std::string one : {"_ALPHATEST_ON", "_ALPHABLEND_ON"}) EXPECT_EQ(material.IsOn(one), one == keyword);
  }
}

/// A red picture before blue: its left half lets much through, its right half little.
class MaterialModeTest : public DrawingTest {
 protected:
  MaterialModeTest() {
    camera->background = {0, 0, 1, 1};
    auto picture = std::make_shared<Engine::Texture>(2, 1);
    // Without smoothing each half keeps its own alpha, up to the edge between them.
    picture->smooth = false;
    picture->SetPixel(0, 0, {1, 0, 0, 0.2f});
    picture->SetPixel(1, 0, {1, 0, 0, 0.8f});
    auto mesh = std::make_shared<Engine::Mesh>();
    mesh->positions = {{-1, -1, 0}, {1, -1, 0}, {1, 1, 0}, {-1, 1, 0}};
    mesh->normals = {{0, 0, -1}, {0, 0, -1}, {0, 0, -1}, {0, 0, -1}};
    mesh->uv = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    // Both sides, so that a line around it would be seen, too.
    mesh->subMeshes = {{0, 1, 2, 0, 2, 3, 2, 1, 0, 3, 2, 0}};
    renderer.mesh = mesh;
    material->SetMainTexture(picture);
    renderer.materials = {material};
  }
  /// How much blue comes through on each side.
  glm::ivec2 Blue(ToonShaderRenderingMode mode) {
    ToonShaderUtil::SetupMaterialWithRenderingMode(*material, mode);
    camera->Draw();
    // The picture is 64 wide, so 16 and 48 are the middles of the two halves.
    return {At(16, 32).b, At(48, 32).b};
  }

  Engine::MeshRenderer& renderer = Add<Engine::MeshRenderer>();
  std::shared_ptr<Engine::Material> material = std::make_shared<Engine::Material>();
};

TEST_F(MaterialModeTest, WhatIsCutOutIsGoneAndWhatIsTransparentLetsThrough) {
  for (const char* shader : {"Unlit", "Cloth", "Felt", "Hair", "Skin", "Head"}) {
    SCOPED_TRACE(shader);
    material->shader = shader;
    const auto own = Blue(ToonShaderRenderingMode::Opaque);
    EXPECT_LT(own.x, 60);
    // The left half with alpha 0.2 is dropped and shows pure blue. The right half with 0.8 stays
    // and looks just as it does when opaque.
    EXPECT_EQ(Blue(ToonShaderRenderingMode::Cutout), glm::ivec2(255, own.y));
    const auto through = Blue(ToonShaderRenderingMode::Transparent);
    // Plain mixing would leave about 0.8 * 255 = 204 of the blue on the left and 0.2 * 255 = 51 on
    // the right. The limits leave room for how each shader lights its red.
    EXPECT_GT(through.x, 150);
    EXPECT_GT(through.x, through.y + 100);
  }
}

TEST(ToonShaderUtil, KnowsWhatALookNeeds) {
  Engine::Material material;
  EXPECT_TRUE(ToonShaderUtil::DecalLayerPropertyGroup.GetEnabledSubNames(material).empty());
  // The names depend on the keywords that are on: a new material gives none, and this one layer
  // brings four.
  material.Turn("_DECAL_LAYER_2", true);
  EXPECT_EQ(ToonShaderUtil::DecalLayerPropertyGroup.GetEnabledSubNames(material).size(), 4u);
}

}  // namespace Toon::Shader
