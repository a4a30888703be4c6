/*
 * Checks what cameras draw, by reading back pixels of small pictures and by counting draw calls
 * and uploads. The fixture's camera draws into a picture of its own; tests of the whole screen
 * take that target away or add further cameras, and DrawCameras then draws them by depth. Several
 * tests look at what is left out: unseen things, unchanged meshes and parts of the screen that are
 * the same as before. With 64 pixels for two units, one unit is 32 pixels and the world's origin
 * lies at pixel 32, 32.
 */
#include "engine/base/spare_time.h"
#include "engine/draw/flat/line_renderer.h"
#include "engine/draw/flat/overlay.h"
#include "engine/draw/flat/particle_system.h"
#include "engine/draw/flat/quads.h"
#include "engine/draw/flat/sprite_renderer.h"
#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/gpu/picture_memory.h"
#include "engine/draw/gpu/shader.h"
#include "engine/draw/material.h"
#include "engine/draw/screen.h"
#include "engine/models/mesh_renderer.h"
#include "tests/engine/draw/drawing_test.h"

namespace Engine {
namespace {

class CameraTest : public DrawingTest {
 protected:
  /// A square of a colour, two units wide, that fills the picture.
  MeshRenderer& AddSquare(const glm::vec4& colour, const std::string& shader = "Unlit", const glm::vec3& at = {}) {
    auto& renderer = Add<MeshRenderer>(at);
    renderer.mesh = std::make_shared<Mesh>();
    AddQuad(*renderer.mesh, {{-1, -1}, {1, 1}}, {{0, 0}, {1, 1}}, glm::vec4(1));
    renderer.materials = {std::make_shared<Material>(shader)};
    renderer.materials[0]->SetColour(colour);
    return renderer;
  }
  /// A sprite of one colour, one unit wide.
  SpriteRenderer& AddSprite(const glm::vec4& colour, const glm::vec3& at = {}) {
    auto& renderer = Add<SpriteRenderer>(at);
    auto texture = std::make_shared<Texture>(2, 2);
    for (int i = 0; i < 4; ++i) texture->SetPixel(i % 2, i / 2, colour);
    // Two pixels to a unit, so the two pixels of the texture make one unit.
    renderer.sprite = Sprite::Of(texture, 2);
    return renderer;
  }
};

TEST_F(CameraTest, ShowsWhatStandsBeforeItWithTheOriginAtTheLowerLeft) {
  auto texture = std::make_shared<Texture>(2, 2);
  // Hard borders between the four pixels, so each colour can be read whole in its quarter.
  texture->smooth = false;
  texture->SetPixel(0, 0, {1, 0, 0, 1});
  texture->SetPixel(1, 0, {0, 1, 0, 1});
  texture->SetPixel(0, 1, {0, 0, 1, 1});
  texture->SetPixel(1, 1, {1, 1, 1, 1});
  AddSquare(glm::vec4(1)).materials[0]->SetMainTexture(texture);
  camera->Draw();
  EXPECT_THAT(At(8, 8), IsNear(glm::ivec4(255, 0, 0, 255)));
  EXPECT_THAT(At(56, 8), IsNear(glm::ivec4(0, 255, 0, 255)));
  EXPECT_THAT(At(8, 56), IsNear(glm::ivec4(0, 0, 255, 255)));
  EXPECT_THAT(At(56, 56), IsNear(glm::ivec4(255, 255, 255, 255)));
}

TEST_F(CameraTest, BlendsByAlphaAndKeepsWhatWasBehind) {
  camera->background = {0, 0, 1, 1};
  AddSprite({1, 0, 0, 0.5f});
  camera->Draw();
  // Half of red over blue gives 128 and 127, and the picture itself stays opaque.
  EXPECT_THAT(At(32, 32), IsNear(glm::ivec4(128, 0, 127, 255)));
  // The sprite covers pixels 16 to 48, so this is bare background.
  EXPECT_THAT(At(2, 2), IsNear(glm::ivec4(0, 0, 255, 255)));

  // On a clear picture the colour stays whole and only the alpha is half.
  camera->background = {1, 1, 1, 0};
  camera->Draw();
  EXPECT_THAT(At(32, 32), IsNear(glm::ivec4(255, 0, 0, 128)));
  EXPECT_EQ(At(2, 2).a, 0);
}

TEST_F(CameraTest, NoDarkRimWhereAPictureEnds) {
  camera->background = {1, 1, 1, 1};
  auto& renderer = AddSprite({1, 1, 1, 1});
  auto texture = std::make_shared<Texture>(2, 1);
  texture->SetPixel(0, 0, {1, 1, 1, 1});
  // Black, but wholly transparent. Smoothing mixes it with the white neighbour, and if the colour
  // were not weighed by its alpha, a grey seam would show on the white background.
  texture->SetPixel(1, 0, {0, 0, 0, 0});
  renderer.sprite = Sprite::Of(texture, 1);
  camera->Draw();
  for (int x = 0; x < 64; x += 4) EXPECT_THAT(At(x, 32), IsNear(glm::ivec4(255)));
}

TEST_F(CameraTest, OrdersBlendedThingsByLayerThenOrderThenDistance) {
  struct Case {
    int layer, order;
    float z;
    bool onTop;
  };
  auto& red = AddSprite({1, 0, 0, 1});
  auto& green = AddSprite({0, 1, 0, 1});
  // The camera looks along z from -10, so a smaller z is nearer. With all three equal the later
  // sprite lies on top, and in the last case an order of 5 does not make up for the lower layer.
  for (auto [layer, order, z, onTop] : {Case{0, 0, -0.01f, true}, Case{0, 0, 0.01f, false}, Case{0, 0, 0, true},
                                        Case{0, 1, 0, true}, Case{0, -1, 0, false}, Case{-1, 5, 0, false}}) {
    green.sortingLayer = layer;
    green.sortingOrder = order;
    green.GetObject().SetPosition({0, 0, z});
    camera->Draw();
    EXPECT_THAT(At(32, 32), IsNear(onTop ? glm::ivec4(0, 255, 0, 255) : glm::ivec4(255, 0, 0, 255)))
        << layer << " " << order << " " << z;
  }
  EXPECT_EQ(red.sortingLayer, 0);
}

TEST_F(CameraTest, SolidThingsHideWhatIsBehindThemWhateverTheOrder) {
  // The nearer one is added first, so the order of adding would put red on top; depth has to
  // decide.
  AddSquare({0, 1, 0, 1}, "Unlit", {0, 0, -1});
  AddSquare({1, 0, 0, 1}, "Unlit", {0, 0, 1});
  camera->Draw();
  EXPECT_THAT(At(32, 32), IsNear(glm::ivec4(0, 255, 0, 255)));
}

TEST_F(CameraTest, DrawsOnlyItsLayersAndWhatIsInSight) {
  auto& hidden = AddSquare({1, 0, 0, 1});
  hidden.GetObject().layer = 9;
  // Far to the side, on a layer the first mask lets through: it has to be left out because it is
  // out of sight.
  AddSquare({1, 0, 0, 1}, "Unlit", {50, 0, 0});
  camera->cullingMask = ~(1u << 9);
  DrawStatistics::Now() = {};
  camera->Draw();
  EXPECT_EQ(DrawStatistics::Now().drawCalls, 0);
  camera->cullingMask = 1u << 9;
  camera->Draw();
  // The count has not been set back in between, so this is the one call of the second drawing.
  EXPECT_EQ(DrawStatistics::Now().drawCalls, 1);
}

TEST_F(CameraTest, AChangedMeshIsSentOnceAndAnUnchangedOneNever) {
  auto& square = AddSquare({1, 0, 0, 1});
  camera->Draw();
  // The first drawing has sent the mesh, and counting starts after it.
  DrawStatistics::Now() = {};
  camera->Draw();
  EXPECT_EQ(DrawStatistics::Now().uploads, 0);
  // Pushes the right half onto the middle line, so pixel 48 is no longer covered.
  for (auto& position : square.mesh->positions) position.x = std::min(position.x, 0.0f);
  // Tells that the positions were altered; the two drawings that follow share one upload.
  square.mesh->Changed();
  camera->Draw();
  camera->Draw();
  EXPECT_EQ(DrawStatistics::Now().uploads, 1);
  EXPECT_EQ(At(16, 32).r, 255);
  EXPECT_EQ(At(48, 32).r, 0);
}

TEST_F(CameraTest, BonesMoveTheirShareOfAMesh) {
  struct Skinned : MeshRenderer {
    std::vector<glm::mat4> pose{glm::mat4(1), glm::mat4(1)};
    // Hands the pose over with the mesh, as a renderer with bones would.
    void Collect(DrawList& list, const Camera& camera) override { AddCalls(list, camera, mesh, glm::mat4(1), &pose); }
  };
  auto& renderer = Add<Skinned>();
  renderer.mesh = std::make_shared<Mesh>();
  AddQuad(*renderer.mesh, {{-0.25f, -1}, {0.25f, 1}}, {}, glm::vec4(1));
  // All four corners follow bone 1 with their whole weight.
  renderer.mesh->weights.assign(4, BoneWeights{{1, 0, 0, 0}, {1, 0, 0, 0}});
  renderer.materials = {std::make_shared<Material>("Unlit")};
  // Half a unit is 16 pixels: the strip moves from 24 to 40 over to 40 to 56, leaving the middle
  // empty.
  renderer.pose[1][3].x = 0.5f;
  camera->Draw();
  EXPECT_EQ(At(32, 32).r, 0);
  EXPECT_EQ(At(48, 32).r, 255);
}

TEST_F(CameraTest, GoesFromTheScreenToTheWorldAndBack) {
  // The right half of the picture, pixels 32 to 64, so that an offset forgotten in one direction
  // shows.
  camera->viewport = {0.5f, 0, 0.5f, 1};
  for (bool flat : {true, false}) {
    camera->orthographic = flat;
    camera->GetObject().SetAngles({10, 200, 0});
    const glm::vec3 point(50, 20, 3);
    const auto there = camera->ScreenToWorld(point);
    EXPECT_LT(glm::distance(camera->WorldToScreen(there), point), 1e-3f);
    const auto ray = camera->RayThrough(glm::vec2(point));
    // The cross product vanishes when the point lies on the ray.
    EXPECT_LT(glm::length(glm::cross(there - ray.origin, ray.direction)), 1e-4f);
    const auto clip = camera->ProjectionMatrix() * camera->ViewMatrix() * glm::vec4(there, 1);
    // Within a viewport that starts at 32 and is 32 wide, pixel 50 is (50 - 32) / 16 - 1 = 0.125,
    // the same as 50 / 16 - 3.
    EXPECT_NEAR(clip.x / clip.w, 50 / 16.0f - 3, 1e-3f);
  }
}

TEST_F(CameraTest, TheScreenIsDrawnLowestDepthFirstAndOnlyWhenAsked) {
  Screen::Resize(32, 32);
  auto& first = Add<Camera>({0, 0, -10});
  first.background = {1, 0, 0, 1};
  first.depth = 2;
  auto& second = Add<Camera>({0, 0, -10});
  second.background = {0, 1, 0, 1};
  second.depth = 1;
  // This one draws into its own picture, so its yellow must not get onto the screen.
  camera->background = {1, 1, 0, 1};
  DrawCameras();
  EXPECT_THAT(glm::ivec4(Screen::Get().Read()->Pixel(16, 16) * 255.0f), IsNear(glm::ivec4(255, 0, 0, 255)));
  // Now red would be drawn first and green over it. As the screen is not asked for, it keeps the
  // old red, while the camera with its own picture is drawn all the same.
  first.depth = 0;
  camera->background = {0, 1, 1, 1};
  DrawCameras(false);
  EXPECT_THAT(glm::ivec4(Screen::Get().Read()->Pixel(16, 16) * 255.0f), IsNear(glm::ivec4(255, 0, 0, 255)));
  EXPECT_THAT(At(1, 1), IsNear(glm::ivec4(0, 255, 255, 255)));
}

TEST_F(CameraTest, WhatIsWipedAwayAgainIsDrawnOnlyToBeReady) {
  Screen::Resize(32, 32);
  camera->target = nullptr;
  camera->cullingMask = 1;
  AddSquare({1, 0, 0, 1});
  // Drawn later and clears the whole screen, but sees a layer on which nothing stands. What the
  // first camera drew would be wiped away.
  auto& curtain = Add<Camera>({0, 0, -10});
  curtain.depth = 1;
  curtain.cullingMask = 1 << 3;
  const auto calls = [](bool isLimited) {
    SpareTime::Begin(isLimited);
    // Makes the screen's picture count as new, so that nothing is skipped for being unchanged.
    Screen::Get().Picture().Begin();
    DrawCameras();
    SpareTime::Begin(false);
    return DrawStatistics::Now().drawCalls;
  };
  EXPECT_EQ(calls(false), 0);
  EXPECT_EQ(calls(true), 0) << "in the frame that built the scene";
  world.StepFrame(0.1);
  // A frame later and with limited time, the hidden square is drawn after all, so that it is ready
  // when the curtain goes.
  EXPECT_EQ(calls(true), 1);
  // The curtain leaves the right half open, so the square is really seen there.
  curtain.viewport = {0, 0, 0.5f, 1};
  EXPECT_EQ(calls(false), 1);
  curtain.viewport = {0, 0, 1, 1};
  // Without clearing the colours the curtain hides nothing.
  curtain.clear = Clear::DepthOnly;
  EXPECT_EQ(calls(false), 1);
}

TEST_F(CameraTest, TheInterfaceLiesOverSmoothedFigures) {
  Screen::Resize(32, 32);
  // Kept to be put back at the end, because the screen outlives this test.
  const int usual = std::exchange(Screen::Get().samples, 4);
  camera->target = nullptr;
  AddSquare({1, 0, 0, 1}).GetObject().SetLocalAngles({0, 0, 45});
  auto& above = Add<Camera>({0, 0, -10});
  above.orthographic = true;
  above.halfHeight = 1;
  above.depth = 1;
  above.clear = Clear::DepthOnly;
  above.cullingMask = 1 << 3;
  AddSprite({0, 0, 1, 1}).GetObject().layer = 3;
  // The second round reads the screen again after nothing has moved; the picture has to hold.
  for (int frame = 0; frame < 2; ++frame) {
    DrawCameras();
    const auto picture = Screen::Get().Read();
    const auto at = [&](int x, int y) { return glm::ivec4(picture->Pixel(x, y) * 255.0f); };
    EXPECT_THAT(at(16, 16), IsNear(glm::ivec4(0, 0, 255, 255)));
    // The blue sprite covers pixels 8 to 24 of 32, so this point above it shows the figure.
    EXPECT_THAT(at(16, 28), IsNear(glm::ivec4(255, 0, 0, 255)));
    // The slanted edge is neither red nor black.
    std::set<int> reds;
    for (int x = 0; x < 32; ++x) reds.insert(at(x, 26).r);
    // Red and background alone would make two values; more means the edge has steps in between.
    EXPECT_GT(reds.size(), 2u);
  }
  Screen::Get().samples = usual;
}

TEST_F(CameraTest, EdgesAreSmoothedWhereFiguresStandAndNotInTheWordsBesideThem) {
  const auto& square = AddSquare({1, 1, 1, 1});
  DrawList list;
  for (float x : {-0.75f, 0.25f, 0.75f})
    list.Add({.mesh = square.mesh,
              .material = square.materials[0],
              .place = glm::scale(glm::translate(glm::mat4(1), glm::vec3(x, 0, 0)), glm::vec3(0.25f)),
              .hasEdges = x > 0});
  PictureMemory memory;
  memory.Begin(*camera->target);
  memory.Note(list, {}, {0, 0, 1, 1}, Clear::Colour, {});
  const auto edges = memory.Edges();
  EXPECT_NEAR(edges.low.x, 32, 2);
  EXPECT_NEAR(edges.high.x, 64, 2);
  EXPECT_NEAR(edges.high.y - edges.low.y, 16, 4);
}

// Two small squares move in opposite corners, with a figure behind both. A light figure may be
// drawn for two separate parts; a heavy one makes it cheaper to join them into one.
TEST_F(CameraTest, AFigureIsNotPreparedOnceForEachPartThatChanges) {
  const auto square = AddSquare({1, 1, 1, 1}).mesh;
  for (const int triangles : {2, 2000}) {
    auto figure = std::make_shared<Mesh>();
    AddQuad(*figure, {{-1, -1}, {1, 1}}, {}, glm::vec4(1));
    // The added indices are all 0, so these triangles cover nothing and only make the mesh
    // heavier.
    figure->subMeshes[0].resize(static_cast<size_t>(triangles) * 3);
    PictureMemory memory;
    size_t parts = 0;
    // In the first round everything is new. The second moves the squares a little, and its count
    // is the one that stays in `parts`.
    for (const float x : {0.75f, 0.7f}) {
      DrawList list;
      const auto material = std::make_shared<Material>("Unlit");
      list.Add({.mesh = figure, .material = material});
      for (const float side : {-1.0f, 1.0f})
        list.Add({.mesh = square,
                  .material = material,
                  .place = glm::scale(glm::translate(glm::mat4(1), glm::vec3(x, x, 0) * side), glm::vec3(0.1f))});
      // Begin, Note, Changes and End make up one frame; the same memory goes through both rounds,
      // so the second is compared with the first.
      memory.Begin(*camera->target);
      memory.Note(list, {}, {0, 0, 1, 1}, Clear::Colour, {});
      parts = memory.Changes().size();
      memory.End(*camera->target);
    }
    EXPECT_EQ(parts, triangles > 2 ? 1u : 2u);
  }
}

TEST_F(CameraTest, WhatHasNotChangedIsNotDrawnAgain) {
  Screen::Resize(64, 48);
  // One sample for each pixel, put back at the end.
  const int usual = std::exchange(Screen::Get().samples, 1);
  camera->target = nullptr;
  camera->cullingMask = 1;
  auto& above = Add<Camera>({0, 0, -10});
  above.depth = 1;
  above.clear = Clear::DepthOnly;
  above.cullingMask = 1 << 3;
  AddSquare({0, 0.5f, 0, 1}, "Cloth").GetObject().SetLocalScale(glm::vec3(0.4f));
  auto& square = AddSquare({1, 0, 0, 1}, "Cloth", {0.5f, 0, -0.1f});
  square.GetObject().SetLocalScale(glm::vec3(0.2f));
  const auto texture = std::make_shared<Texture>(2, 2);
  square.materials[0]->SetMainTexture(texture);
  auto& sprite = AddSprite({0, 0, 1, 0.5f}, {0.4f, 0.1f, 0});
  sprite.GetObject().layer = 3;
  // Half transparent and never altered itself: painted a second time without wiping what was
  // there, it would come out stronger and spoil the comparison.
  auto& late = AddSprite({1, 1, 0, 0.5f}, {-0.5f, -0.2f, 0});
  late.GetObject().layer = 3;
  // The changes build on each other, since nothing is set back between the cases.
  const struct {
    const char* what;
    std::function<void()> change;
  } cases[] = {
      {"all is new", [] {}},
      {"moved",
       [&] {
         square.GetObject().SetLocalPosition({0.3f, 0.2f, -0.1f});
       }},
      {"turned",
       [&] {
         square.GetObject().SetLocalAngles({0, 0, 30});
       }},
      {"dyed",
       [&] {
         square.materials[0]->SetColour({1, 0, 1, 1});
       }},
      {"painted",
       [&] {
         // The texture is not told of its change, unlike the mesh below.
         texture->SetPixel(0, 0, {0, 1, 0, 1});
       }},
      {"cut",
       [&] {
         // Three indices leave one of the square's two triangles.
         square.mesh->subMeshes[0].resize(3);
         square.mesh->Changed();
       }},
      {"gone", [&] { sprite.SetEnabled(false); }},
      {"back again", [&] { sprite.SetEnabled(true); }},
      {"stretched across each other",
       [&] {
         // One becomes tall and narrow and the other wide and low, so their changed parts cross.
         square.GetObject().SetLocalScale({0.1f, 0.9f, 1});
         sprite.GetObject().SetLocalScale({2, 0.2f, 1});
       }},
      {"another background",
       [&] {
         camera->background = {0, 1, 1, 1};
       }},
      {"another view",
       [&] {
         camera->GetObject().SetLocalPosition({0.1f, 0, -10});
       }},
  };
  for (auto& [what, change] : cases) {
    change();
    // DrawCameras says whether it drew something: yes right after a change, no when asked again.
    EXPECT_TRUE(DrawCameras()) << what;
    EXPECT_FALSE(DrawCameras()) << what;
    const auto picture = Screen::Get().Read()->Pixels();
    // After a stranger's touch the whole picture comes anew.
    Screen::Get().Picture().Begin();
    EXPECT_TRUE(DrawCameras());
    // What was pieced together from the changed parts must equal the whole picture, byte for byte.
    EXPECT_TRUE(picture == Screen::Get().Read()->Pixels()) << what;
  }
  Screen::Get().samples = usual;
}

TEST_F(CameraTest, ImmediateDrawingLiesOverTheScreenFromItsUpperLeftCorner) {
  struct Badge : Component {
    // Measured in pixels from the upper left: 8 wide and 4 high.
    void OnOverlay(Overlay& overlay) override { overlay.Picture({0, 0, 8, 4}, nullptr, {1, 0, 0, 0.5f}); }
  };
  Screen::Resize(32, 32);
  auto& badge = Add<Badge>();
  world.StepFrame();
  for (bool shown : {true, false}) {
    badge.SetEnabled(shown);
    DrawCameras();
    const auto screen = Screen::Get().Read();
    // Pixels are read from below, so the badge lies in rows 28 to 31 of 32. Row 2 would be red if
    // it were drawn upside down.
    EXPECT_NEAR(screen->Pixel(4, 30).r, shown ? 0.5f : 0, 0.01f);
    EXPECT_EQ(screen->Pixel(4, 2).r, 0);
  }
}

TEST_F(CameraTest, AnOldPictureFadesToTheNewOneThroughAMaterial) {
  struct Fader : Component {
    Material effect{"CrossFade"};
    // Runs once the camera has drawn, and sends its picture through the effect.
    void OnCameraDrawn(Camera& camera) override { camera.DrawThrough(effect); }
  };
  auto& fader = camera->GetObject().Add<Fader>();
  auto old = std::make_shared<Texture>(1, 1);
  old->SetPixel(0, 0, {1, 0, 0, 1});
  fader.effect.Set("_tex1", old);
  fader.effect.Set("_endTime", 2.0f);
  fader.effect.Set("_now", 0.5f);
  camera->background = {0, 0, 1, 1};
  camera->Draw();
  // 0.5 of 2 seconds is a quarter of the way: 0.75 of red gives 191 and 0.25 of blue gives 64.
  EXPECT_THAT(At(32, 32), IsNear(glm::ivec4(191, 0, 64, 255)));
}

TEST_F(CameraTest, AMissingOrBrokenShaderIsOneLineAndAPlainStandIn) {
  for (auto [shader, told] : {std::pair("Nowhere", "Nowhere"), std::pair("Broken", ":3")}) {
    auto& square = AddSquare({1, 0, 0, 1}, shader);
    camera->Draw();
    // Drawn twice, and the complaint still comes once.
    camera->Draw();
    EXPECT_THAT(log.Take(), testing::ElementsAre(testing::HasSubstr(told)));
    EXPECT_GT(At(32, 32).r, 200);
    square.GetObject().SetActive(false);
  }
}

TEST_F(CameraTest, AShaderSaysWhichLineIsWrong) {
  Shader shader;
  shader.name = "Felt";
  // Lines are counted from 1 with the comment included, and reading goes on after a bad line, so
  // both mistakes are told.
  const auto problems = shader.Read("// Soft.\nqueue 3000\nblnd on\n_Color 1 1 1 1\nhide all\n--- pixel\n");
  EXPECT_THAT(problems, testing::ElementsAre(testing::StartsWith("shaders/Felt.glsl:3: there is no \"blnd on\""),
                                             testing::StartsWith("shaders/Felt.glsl:5: there is no \"hide all\"")));
}

TEST_F(CameraTest, ALineIsAsWideAsItSaysAndHasNoGapsInItsCorners) {
  auto& line = Add<LineRenderer>();
  line.SetWidth(0.5f);
  // 0.5 wide is 16 pixels: the level part covers rows 8 to 24 and the upright part columns 40 to
  // 56.
  line.points = {{-0.75f, -0.5f, 0}, {0.5f, -0.5f, 0}, {0.5f, 0.75f, 0}};
  camera->Draw();
  auto isSet = [&](int x, int y) { return At(x, y).a > 128 && At(x, y).r > 128; };
  EXPECT_TRUE(isSet(20, 16) && isSet(20, 10) && isSet(20, 22) && isSet(48, 40) && isSet(48, 16));
  EXPECT_TRUE(isSet(52, 11));  // On the round outer corner.
  // The corner is a circle of 8 pixels around 48, 16. The point before is about 6 away from its
  // middle, this one more than 10.
  EXPECT_FALSE(isSet(55, 8));
  EXPECT_FALSE(isSet(20, 26) || isSet(20, 6) || isSet(32, 32));
  // Both parts are 1.25 long, so the corner is half way from white to red.
  line.endColour = {1, 0, 0, 1};
  camera->Draw();
  EXPECT_NEAR(At(48, 16).g, 128, 8) << "half of the way";
}

TEST_F(CameraTest, ParticlesLiveTheirTimeAndAreGone) {
  auto& system = Add<ParticleSystem>();
  // Stopped first, so that the values below are set before anything is sent out.
  system.Stop();
  system.duration = 0.5f;
  system.rate = 100;
  system.burst = 5;
  system.life = {0.5f, 0.5f};
  system.size = {2, 2};
  system.speed = {0, 0};
  EXPECT_FALSE(system.IsAlive());
  system.Play();
  // The burst comes at once with Play.
  EXPECT_EQ(system.Particles().size(), 5u);
  world.StepFrame(0.25);
  world.StepFrame(0.25);
  // Half a second at 100 a second gives about 50, whether or not the burst has just run out.
  EXPECT_GT(system.Particles().size(), 40u);
  camera->Draw();
  EXPECT_GT(At(32, 32).r, 128);
  EXPECT_FALSE(system.IsPlaying());
  // The duration is over and nothing new comes, but the last particles still have their time to
  // live.
  EXPECT_TRUE(system.IsAlive());
  world.StepFrame(0.6);
  EXPECT_FALSE(system.IsAlive());
}

TEST_F(CameraTest, ParticlesArePaintedAsLargeAsTheyAreSeenNotAsTheirSourceWouldBe) {
  struct Painted : Sprite {
    // Notes the largest scale it was asked for and gives an empty picture.
    SpritePicture At(float scale) override { return largest = std::max(largest, scale), SpritePicture(); }
    float largest = 0;
  };
  const auto sprite = std::make_shared<Painted>();
  sprite->size = {1, 1};
  camera->orthographic = false;
  // The source sits right at the camera, where a size taken from its own distance would be far too
  // large.
  auto& system = Add<ParticleSystem>(camera->GetObject().Position());
  system.Stop();
  system.sprite = sprite;
  const auto ahead = camera->GetObject().Forward();
  system.SetParticles({{.position = ahead * -0.5f}});
  camera->Draw();
  // The one particle is behind the camera, so no picture was asked for.
  EXPECT_EQ(sprite->largest, 0);
  system.SetParticles({{.position = ahead * 4.0f}, {.position = ahead * -0.5f}});
  camera->Draw();
  const float seen = camera->PixelsPerUnit(system.GetObject().Position() + ahead * 4.0f);
  EXPECT_GE(sprite->largest, seen);
  // Fine enough for the particle four units ahead, and less than twice as fine.
  EXPECT_LT(sprite->largest, seen * 2);
}

}  // namespace
}  // namespace Engine
