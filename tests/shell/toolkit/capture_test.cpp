/*
 * Takes pictures through a camera and checks their size and single pixels, then saves and shrinks
 * pictures. Most tests resize the global screen first, because the size of a photo follows from
 * it. Colours are chosen so that one pixel tells what was drawn: a dark or orange shape before a
 * plain background. The camera and the screen are shared state, so the code also looks at whether
 * they are put back.
 */
#include <thread>

#include "engine/base/spare_time.h"
#include "engine/draw/flat/quads.h"
#include "engine/draw/flat/sprite_renderer.h"
#include "engine/draw/material.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/screen.h"
#include "engine/files/files.h"
#include "engine/models/mesh_renderer.h"
#include "shell/toolkit/capture/lm_shot.h"
#include "shell/toolkit/capture/texture_compress.h"
#include "tests/engine/draw/drawing_test.h"

using namespace RezeZedi;
using Engine::PixelFormat;
using Engine::Texture;

namespace {

class CaptureTest : public DrawingTest {
 protected:
  // The size is read when the fixture is built and restored here, so a test may resize the screen
  // without changing it for the tests after it.
  ~CaptureTest() override { Engine::Screen::Resize(screen.x, screen.y); }
  const glm::ivec2 screen = Engine::Screen::Size();
};

TEST_F(CaptureTest, WhatIsHalfClearKeepsItsColourAndItsAlpha) {
  camera->background = {0, 0, 1, 1};
  const auto target = camera->target;
  auto orange = std::make_shared<Texture>(1, 1);
  orange->SetPixel(0, 0, {1, 0.5f, 0, 0.5f});
  Add<Engine::SpriteRenderer>().sprite = Engine::Sprite::Of(orange, 1);

  // The area is a corner and a size: 54 by 64 at half scale gives 27 by 32. The sprite stands in
  // the middle of the 64 wide target, at 32, so in the picture it is at (32 - 10) * 0.5 = 11 and
  // 32 * 0.5 = 16.
  const auto shot = LumoShot::CaptureScreen({{10, 0}, {54, 64}}, camera, 0.5f, PixelFormat::Rgba32, 1, true);
  ASSERT_TRUE(shot);
  EXPECT_EQ(glm::ivec2(shot->Width(), shot->Height()), glm::ivec2(27, 32));
  // The orange is not mixed with the blue background: the colour stays whole and the half shows in
  // the alpha alone, 0.5 * 255 rounded to 128.
  EXPECT_THAT(glm::ivec4(shot->Pixel(11, 16) * 255.0f), IsNear(glm::ivec4(255, 128, 0, 128)));
  EXPECT_EQ(shot->Pixel(26, 1), glm::vec4(0));
  EXPECT_EQ(camera->target, target);
  EXPECT_EQ(camera->background, glm::vec4(0, 0, 1, 1));
}

TEST_F(CaptureTest, SavingAPhotoTellsWhetherItWorked) {
  Engine::Screen::Resize(1920, 1080);
  // The width counts against a height of 768, not in screen pixels: 1080 * 1024 / 768 = 1440.
  const auto shot = LMShot::GetScreenShotWithWidth(1024, camera);
  EXPECT_EQ(glm::ivec2(shot->Width(), shot->Height()), glm::ivec2(1440, 1080));

  Texture small(3, 2);
  ASSERT_TRUE(LMShot::SaveTextureToPersistentDataPath(small, "hair"));
  const auto path = LMShot::GetTexturePersistentDataPath("hair");
  EXPECT_EQ(Engine::PictureFile::Read(*Engine::Files::Read(path), "hair")->Width(), 3);
  EXPECT_EQ(LMShot::SaveTexture("none.png", nullptr), "");
  // "hair.png" is a file by now, so nothing can be created beneath it. The failure comes back as
  // false and leaves something in the log.
  EXPECT_FALSE(LMShot::SaveTextureToPersistentDataPath(small, "hair.png/in a file"));
  EXPECT_FALSE(log.Take().empty());
}

TEST_F(CaptureTest, InANarrowWindowPicturesShowWhatTheScreenShows) {
  Engine::Screen::Resize(600, 800);
  camera->target = nullptr;
  camera->background = {1, 1, 1, 1};
  auto black = std::make_shared<Texture>(1, 1);
  black->SetPixel(0, 0, {0, 0, 0, 1});
  Add<Engine::SpriteRenderer>({1, 1, 0}).sprite = Engine::Sprite::Of(black, 1);
  for (const bool isOrthographic : {true, false}) {
    camera->orthographic = isOrthographic;
    // The sprite's place comes as a share of the view, so it can be multiplied by the picture's
    // size, which is 600 * 0.2 = 120 by 800 * 0.2 = 160.
    const glm::vec2 seen(camera->WorldToViewport({1, 1, 0}));
    const auto small = LumoShot::CaptureScreen({{0, 0}, {600, 800}}, camera, 0.2f);
    EXPECT_EQ(small->Pixel(int(seen.x * 120), int(seen.y * 160)).r, 0) << isOrthographic;
    EXPECT_EQ(small->Pixel(1, 1).r, 1);
  }
  // A null camera in the list does not keep the others from giving a picture.
  EXPECT_TRUE(LMShot::CaptureCameras({{0, 0}, {64, 64}}, {nullptr, camera}));
}

TEST_F(CaptureTest, APhotoShowsTheSameInEveryWindow) {
  camera->target = nullptr;
  camera->background = {1, 1, 1, 1};
  camera->narrowest = 700.0f / 768;
  auto black = std::make_shared<Texture>(1, 1);
  black->SetPixel(0, 0, {0, 0, 0, 1});
  Add<Engine::SpriteRenderer>({1, 1, 0}).sprite = Engine::Sprite::Of(black, 1);
  std::optional<glm::vec2> place;
  for (const glm::ivec2 window : {glm::ivec2(1366, 768), {800, 800}, {768, 1366}}) {
    Engine::Screen::Resize(window.x, window.y);
    const auto photo = LMShot::GetScreenShotWithWidth(700, camera);
    const glm::vec2 size(photo->Width(), photo->Height());
    EXPECT_NEAR(size.x / size.y, 700.0f / 768, 0.003f);
    // Minus one means that no black pixel has been found. Both loops stop at the first one, whose
    // place is kept as a share of the size, since the photos differ in size from window to window.
    glm::vec2 first(-1);
    for (int y = 0; y < photo->Height() && first.x < 0; ++y)
      for (int x = 0; x < photo->Width() && first.x < 0; ++x)
        if (photo->Pixel(x, y).r == 0) first = glm::vec2(x, y) / size;
    EXPECT_GE(first.x, 0);
    if (!place) place = first;
    EXPECT_LT(glm::distance(first, *place), 0.01f) << window.x;
  }
}

TEST_F(CaptureTest, APhotoIsWholeHoweverLittleTimeIsLeft) {
  auto& black = Add<Engine::MeshRenderer>();
  black.mesh = std::make_shared<Engine::Mesh>();
  Engine::AddQuad(*black.mesh, {{-1, -1}, {1, 1}}, {{0, 0}, {1, 1}}, glm::vec4(1));
  black.materials = {std::make_shared<Engine::Material>("Unlit")};
  black.materials[0]->SetColour({0, 0, 0, 1});
  camera->background = {1, 1, 1, 1};
  Engine::SpareTime::Begin(true);
  // Time is asked for and then slept away, so that work which waits for spare time would be put
  // off. The picture must hold the mesh all the same.
  Engine::SpareTime::IsLeft();
  std::this_thread::sleep_for(std::chrono::milliseconds(10));
  EXPECT_EQ(LumoShot::CaptureScreen({{0, 0}, {64, 64}}, camera)->Pixel(32, 32).r, 0);
  Engine::SpareTime::Begin(false);
}

// Here both sides are divided by three: 2048 / 3 is cut to 682 and 1536 / 3 is 512. A picture that
// needs no change gives null. A size limit of 0 cannot be met, so the shrinking has to end by
// itself.
TEST_F(CaptureTest, PhotosAreMadeSmallerAndThatEnds) {
  Engine::Screen::Resize(1080, 1920);
  const auto smaller = TextureCompress::Size(Texture(2048, 1536));
  EXPECT_EQ(glm::ivec2(smaller->Width(), smaller->Height()), glm::ivec2(682, 512));
  Engine::Screen::Resize(600, 800);
  EXPECT_FALSE(TextureCompress::Size(Texture(300, 900)));

  // No JPEG file is that small.
  EXPECT_EQ(TextureCompress::File(Texture(64, 48), 0)->Height(), 48);
  EXPECT_THAT(log.All(), testing::Contains(testing::StartsWith("压缩成功，当前大小：")));
}

}  // namespace
