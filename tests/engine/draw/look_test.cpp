/*
 * Checks how the content itself looks: its shaders, materials, lights and models, loaded by name
 * and drawn with the fixture's camera. The tests read single pixels, compare a drawing with an
 * earlier one, or count dark and light pixels over a whole figure. Where several things are drawn
 * in turn, the last one is switched off before the next is added, so each is seen alone.
 */
#include <filesystem>

#include "engine/content/resources.h"
#include "engine/draw/flat/quads.h"
#include "engine/draw/light.h"
#include "engine/draw/material.h"
#include "engine/models/mesh_renderer.h"
#include "tests/engine/draw/drawing_test.h"

namespace Engine {
namespace {

class LookTest : public DrawingTest {
 protected:
  MeshRenderer& AddMesh(const std::string& model, const std::string& shader) {
    auto& renderer = Add<MeshRenderer>();
    renderer.mesh = Resources::Load<Mesh>(model);
    renderer.materials = {std::make_shared<Material>(shader)};
    return renderer;
  }
};

TEST_F(LookTest, EveryShaderOfTheContentWorks) {
  const std::filesystem::path folder = TESTS_FOLDER "/../content/shaders";
  int count = 0;
  for (auto& file : std::filesystem::recursive_directory_iterator(folder)) {
    // The path below the folder without its ending is the name that a material asks for.
    const auto name = std::filesystem::relative(file.path(), folder).replace_extension().generic_string();
    if (file.is_directory() || name == "shared") continue;
    auto& quad = AddMesh("quad", name);
    camera->Draw();
    // Take empties the log, so a complaint is laid to the shader that caused it.
    EXPECT_THAT(log.Take(), testing::IsEmpty()) << name;
    quad.GetObject().SetActive(false);
    ++count;
  }
  // Keeps the test from passing on a folder that is nearly empty.
  EXPECT_GT(count, 20);
}

TEST_F(LookTest, AFilterChangesAPhotoAndLeavesItAloneWithoutItsPictures) {
  auto& photo = AddMesh("quad", "Lumo/UI/Default/Filter - Vivid Map");
  photo.GetObject().SetLocalScale(glm::vec3(2));
  auto& material = *photo.materials[0];
  material.SetColour({0.8f, 0.8f, 0.8f, 1});
  camera->Draw();
  // 0.8 of 255 is 204: without its map the filter gives the colour back as it was.
  EXPECT_THAT(At(32, 32), IsNear(glm::ivec4(204, 204, 204, 255)));
  material.Set("_VividMapTex", Resources::Load<Texture>("filter/vignetteMap"));
  camera->Draw();
  EXPECT_THAT(At(32, 32), IsNear(glm::ivec4(204, 204, 204, 255)));
  // With the map the middle stays as it is and the corner turns darker.
  EXPECT_LT(At(1, 1).r, 150);
}

TEST_F(LookTest, ARendererNeverChangesAMaterialThatOthersShare) {
  auto& quad = AddMesh("quad", "Unlit");
  // Several rounds, because a new material may get the memory of one that was just let go. A
  // renderer that told its own material by address alone could then take the shared one for it.
  for (int i = 0; i < 5; ++i) {
    quad.OwnMaterial().SetColour({1, 0, 0, 1});
    quad.materials = {};
    const auto shared = std::make_shared<Material>("Unlit");
    quad.materials = {shared};
    EXPECT_NE(&quad.OwnMaterial(), shared.get());
  }
}

TEST_F(LookTest, PrintedClothGoesOnWhereItsPictureEnds) {
  AddMesh("quad", "Unlit").materials = {Resources::Load<Material>("dotted")};
  camera->Draw();
  // The same dot on each of the four pictures that lie on it.
  for (const auto& [x, y] : {std::pair(20, 28), {36, 28}, {20, 44}, {36, 44}})
    EXPECT_GT(At(x, y).r, 200) << x << " " << y;
}

TEST_F(LookTest, ACameraSaysWhichLightItHas) {
  AddMesh("quad", "Felt");
  camera->Draw();
  const auto day = At(32, 32);
  camera->light = Resources::Load<Light>("evening");
  ASSERT_TRUE(camera->light);
  camera->Draw();
  // By evening light the same felt shows clearly less green.
  EXPECT_LT(At(32, 32).g, day.g - 20);
  camera->light = nullptr;
  camera->Draw();
  // Without a light of its own the camera is back at exactly the first picture.
  EXPECT_EQ(At(32, 32), day);
}

TEST_F(LookTest, OnlyTheFigureHasADarkLineAroundIt) {
  camera->GetObject().SetPosition({0, 1, -10});
  camera->background = {1, 1, 1, 1};
  camera->target = std::make_shared<RenderTarget>(768, 768, PixelFormat::Rgba32, 4);
  for (bool figure : {true, false}) {
    auto& body = AddMesh("body@Body", figure ? "Skin" : "Felt");
    camera->Draw();
    int dark = 0, light = 0;
    for (auto pixel : camera->target->Read()->Pixels()) {
      dark += pixel.g < 130;
      // Everything that is not nearly white counts here, the dark pixels included, so this is the
      // size of the whole figure.
      light += pixel.g < 250;
    }
    EXPECT_GT(light, 5000);
    if (figure) EXPECT_GT(dark, 200) << "a line";
    else EXPECT_EQ(dark, 0);
    EXPECT_LT(dark, light / 5) << "a thin one";
    body.GetObject().SetActive(false);
  }
}

TEST_F(LookTest, TheQuadOfTheContentShowsAPictureAsItIs) {
  auto texture = std::make_shared<Texture>(2, 2);
  texture->smooth = false;
  // Row by row from the lower left: red and green below, blue and black above.
  texture->SetPixels(std::vector<glm::u8vec4>{{255, 0, 0, 255}, {0, 255, 0, 255}, {0, 0, 255, 255}, {0, 0, 0, 255}});
  auto& quad = AddMesh("quad", "Unlit");
  quad.GetObject().SetLocalScale(glm::vec3(2));
  quad.materials[0]->SetMainTexture(texture);
  camera->Draw();
  EXPECT_THAT(At(8, 8), IsNear(glm::ivec4(255, 0, 0, 255)));
  EXPECT_THAT(At(56, 8), IsNear(glm::ivec4(0, 255, 0, 255)));
  EXPECT_THAT(At(8, 56), IsNear(glm::ivec4(0, 0, 255, 255)));
}

}  // namespace
}  // namespace Engine
