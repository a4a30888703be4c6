/*
 * Checks how pictures are read, written, scaled and drawn at a requested size. The first tests
 * write a small texture to bytes, damage or extend those bytes by hand, and read them back,
 * expecting either a picture or nothing plus one line in the log. Later ones compare texture
 * pixels before and after they leave main memory, and ask sprites for drawings at several scales.
 * The log is emptied by each Take, so a count or message covers just what happened since the one
 * before.
 */
#include "engine/base/spare_time.h"
#include "engine/content/resources.h"
#include "engine/draw/picture_file.h"
#include "engine/draw/sprite.h"
#include "tests/engine/draw/drawing_test.h"

namespace Engine {
namespace {

class PictureTest : public DrawingTest {
 protected:
  // The first pixel differs in colour and is half transparent, so a lost alpha channel or a
  // changed pixel order shows up when all pixels are compared.
  static std::shared_ptr<Texture> Corners() {
    auto texture = std::make_shared<Texture>(16, 8);
    std::vector<glm::u8vec4> pixels(128, glm::u8vec4(200, 100, 50, 255));
    pixels.front() = {0, 0, 255, 128};
    texture->SetPixels(pixels);
    return texture;
  }
};

TEST_F(PictureTest, PngAndJpegComeBackAsTheyWereWritten) {
  const auto picture = Corners();
  const auto png = PictureFile::Read(PictureFile::WritePng(*picture), "png");
  ASSERT_TRUE(png);
  EXPECT_EQ(png->Pixels(), picture->Pixels());
  const auto jpeg = PictureFile::Read(PictureFile::WriteJpeg(*picture, 95), "jpeg");
  ASSERT_TRUE(jpeg);
  EXPECT_EQ(jpeg->Width(), 16);
  // JPEG is lossy and has no alpha, so one pixel far from the odd corner is compared, with some
  // tolerance, and is expected to be opaque.
  EXPECT_THAT(glm::ivec4(jpeg->Pixel(12, 5) * 255.0f), IsNear(glm::ivec4(200, 100, 50, 255)));
}

TEST_F(PictureTest, WhatIsNoPictureIsOneLineAndNone) {
  // The signature (8 bytes) and header chunk (25) make up the first 33 bytes. The text chunk added
  // to them claims 0x00010000 = 65536 bytes but brings just 7.
  const auto png = PictureFile::WritePng(*Corners());
  // The last one ends in the middle of a long remark.
  std::vector<std::string> bad{"no picture", R"(<svg viewBox="0 0 8 8"></svg>)",
                               png.substr(0, 33) + std::string("\0\1\0\0tEXtHoliday", 15)};
  // Every cut is tried, from no bytes at all to one byte short of the whole file.
  for (size_t length = 0; length < png.size(); ++length) bad.push_back(png.substr(0, length));
  for (auto& bytes : bad) {
    EXPECT_FALSE(PictureFile::Read(bytes, "bad"));
    EXPECT_EQ(log.Take().size(), 1u) << bytes.substr(0, 11) << bytes.size();
  }
  // A few bytes may claim more than any memory holds.
  auto wide = png, high = PictureFile::WriteJpeg(*Corners());
  // Width and height follow the 8 byte signature, the chunk's length and its type: 8 + 4 + 4 = 16.
  // 0xEA60 is 60000. The chunk's checksum is left as it was, yet the complaint expected is the one
  // about size.
  wide.replace(16, 8, std::string("\0\0\xEA\x60\0\0\xEA\x60", 8));
  // In the frame header the marker (2), length (2) and sample precision (1) come before height and
  // width, hence + 5.
  high.replace(high.find("\xFF\xC0") + 5, 4, "\xEA\x60\xEA\x60");
  for (auto& bytes : {wide, high}) {
    EXPECT_FALSE(PictureFile::Read(bytes, "huge"));
    EXPECT_EQ(log.Take(), std::vector<std::string>{"Picture \"huge\" is too large: 60000 x 60000"});
  }
  // The limit of 127 is one below the 16 * 8 = 128 pixels of this picture.
  EXPECT_FALSE(PictureFile::Read(png, "sent by a stranger", 127));
  log.Take();
  EXPECT_FALSE(Resources::Load<Sprite>("nowhere"));
  EXPECT_EQ(log.Take().size(), 1u);
}

TEST_F(PictureTest, AJpegThatGoesOverItsPixelsWithoutEndIsNone) {
  const auto jpeg = PictureFile::WriteJpeg(*Corners());
  // One pass runs from the start-of-scan marker up to, but without, the end-of-image marker, so
  // copies of it can be strung together.
  const auto pass = jpeg.substr(jpeg.find("\xFF\xDA"), jpeg.rfind("\xFF\xD9") - jpeg.find("\xFF\xDA"));
  const auto with = [&jpeg](size_t at, const std::string& more) { return jpeg.substr(0, at) + more + jpeg.substr(at); };
  std::string passes;
  for (int i = 0; i < 100; ++i) passes += pass;
  // The last 2 bytes are the end marker, and the passes go in before it: 100 copies and the
  // original make the 101 in the message.
  EXPECT_FALSE(PictureFile::Read(with(jpeg.size() - 2, passes), "endless"));
  EXPECT_EQ(log.Take(), std::vector<std::string>{"Picture \"endless\" goes 101 times over its pixels"});
  // What cameras write beside the picture is none of it.
  EXPECT_TRUE(PictureFile::Read(with(2, {"\xFF\xFE\0\x0C<svg\xFF\xDA\xFF\xD9\xFF\xDA", 14}), "remark"));
}

TEST_F(PictureTest, APhotoStandsUprightHoweverTheCameraWasHeld) {
  // Its first corner, at the upper left, is dark.
  Texture photo(32, 16);
  photo.SetPixels(std::vector(512, glm::u8vec4(255)));
  // Rows count from the bottom, so y = 8 begins the upper half of the 16 rows.
  photo.SetBlock(0, 8, 16, 8, std::vector(128, glm::u8vec4(0, 0, 0, 255)));
  const auto jpeg = PictureFile::WriteJpeg(photo);
  // The size expected after turning, and a point inside the dark quarter. With 6, for example, the
  // 32 x 16 photo becomes 16 x 32 and its upper left corner moves to the upper right, around (12,
  // 28). 9 is no known orientation and leaves the photo as stored.
  struct Case {
    char heldAs;
    glm::ivec2 size, dark;
  };
  // Cameras write their numbers either way round.
  for (std::string facts : {std::string("MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0?\0\0\0\0\0\0", 26),
                            std::string("II*\0\x08\0\0\0\x01\0\x12\x01\x03\0\x01\0\0\0?\0\0\0\0\0\0\0", 26)}) {
    // Found once per byte order, while the question mark is still there: the first case overwrites
    // it, and the reference keeps the place for the others.
    char& noted = facts[facts.find('?')];
    for (auto [heldAs, size, dark] :
         {Case{1, {32, 16}, {4, 12}}, Case{2, {32, 16}, {28, 12}}, Case{3, {32, 16}, {28, 4}},
          Case{4, {32, 16}, {4, 4}}, Case{5, {16, 32}, {4, 28}}, Case{6, {16, 32}, {12, 28}},
          Case{7, {16, 32}, {12, 4}}, Case{8, {16, 32}, {4, 4}}, Case{9, {32, 16}, {4, 12}}}) {
      noted = heldAs;
      // The quote mark is the low byte of the segment's length, 0x22 = 34: 2 for the length
      // itself, 6 for the Exif heading and 26 for the facts.
      const auto list = std::string("\xFF\xE1\0\"Exif\0\0", 10) + facts;
      const auto upright = PictureFile::Read(jpeg.substr(0, 2) + list + jpeg.substr(2), "photo");
      ASSERT_TRUE(upright);
      EXPECT_EQ(glm::ivec2(upright->Width(), upright->Height()), size) << +heldAs;
      EXPECT_LT(upright->Pixel(dark.x, dark.y).r, 0.1f) << +heldAs;
    }
  }
}

TEST_F(PictureTest, EveryFormatKeepsItsColoursOnTheGpu) {
  // What a format cannot store reads back as 1: the colour for Alpha8, the alpha for Rgb24.
  struct Case {
    PixelFormat format;
    glm::vec4 kept;
  };
  const glm::vec4 colour(1, 0.5f, 0.25f, 0.5f);
  for (auto [format, kept] :
       {Case{PixelFormat::Alpha8, {1, 1, 1, 0.5f}}, Case{PixelFormat::Rgb24, {1, 0.5f, 0.25f, 1}},
        Case{PixelFormat::Rgba32, colour}, Case{PixelFormat::Half, colour}, Case{PixelFormat::Float, colour}}) {
    Texture texture(3, 3, format);
    texture.SetPixel(1, 2, colour);
    EXPECT_LT(glm::distance(texture.Pixel(1, 2), kept), 0.01f) << static_cast<int>(format);
    // Row 9 lies outside the 3 rows and is held at the last one, 2. Wrapping round would give row
    // 0 instead.
    EXPECT_LT(glm::distance(texture.Pixel(1, 9), kept), 0.01f);
    // From here the pixels have to come back from the GPU, so a little more rounding is allowed.
    texture.ForgetPixels();
    EXPECT_LT(glm::distance(texture.Pixel(1, 2), kept), 0.02f) << static_cast<int>(format);
    // Writing one pixel after the copy in memory is gone must not lose the others.
    texture.SetPixel(0, 0, colour);
    EXPECT_LT(glm::distance(texture.Pixel(1, 2), kept), 0.02f) << static_cast<int>(format);
    texture.Release();
    // A second Release has to be harmless.
    texture.Release();
    EXPECT_EQ(texture.Handle(), 0u);
  }
}

TEST_F(PictureTest, AScaledCopyIsSmoothAndLeavesTheOriginalAlone) {
  auto target = std::make_shared<RenderTarget>(4, 2);
  camera->target = target;
  camera->background = {0.5f, 0, 0, 1};
  camera->Draw();
  const auto half = target->Scaled(2, 1);
  EXPECT_EQ(half->Width(), 2);
  EXPECT_NEAR(half->Pixel(1, 0).r, 0.5f, 0.01f);
  // Drawing again after Scaled shows that the target can still be drawn into and read.
  camera->background = {1, 0, 0, 1};
  camera->Draw();
  EXPECT_EQ(target->Pixel(0, 0).r, 1) << "it still shows what is drawn into it";
}

TEST_F(PictureTest, ASpriteIsDrawnAtTheSizeInWhichItIsShown) {
  for (const char* box : {"0 0 8 4", "0,0,8,4"})
    EXPECT_EQ(PictureFile::SvgSize(fmt::format("<svg viewBox=\"{}\">", box), "box"), glm::vec2(8, 4)) << box;
  const auto sprite = Resources::Load<Sprite>("panel");
  ASSERT_TRUE(sprite);
  EXPECT_EQ(sprite->size, glm::vec2(96));
  EXPECT_EQ(sprite->border, glm::vec4(40));
  for (float scale : {1.0f, 2.5f}) {
    const auto picture = sprite->At(scale);
    // The sprite's share of its texture, turned into texels: 96 a side at scale 1 and 240 at 2.5.
    // The texture may be larger than the drawing, since it is shared, as the last check shows.
    const auto pixels =
        (picture.uvHigh - picture.uvLow) * glm::vec2(picture.texture->Width(), picture.texture->Height());
    EXPECT_NEAR(pixels.x, 96 * scale, 0.01f);
    EXPECT_NEAR(pixels.y, 96 * scale, 0.01f);
    const auto middle = (picture.uvLow + picture.uvHigh) / 2.0f;
    EXPECT_THAT(glm::ivec4(picture.texture->Sample(middle.x, middle.y) * 255.0f),
                IsNear(glm::ivec4(255, 248, 238, 255)));
  }
  EXPECT_EQ(sprite->At(1).texture, Resources::Load<Sprite>("cell")->At(1).texture);
}

TEST_F(PictureTest, ATweenedSpriteIsNotDrawnAnewInEveryFrame) {
  const auto sprite = Resources::Load<Sprite>("coin");
  std::set<std::pair<float, float>> places;
  // About a hundred scales, as a tween would pass through them, may lead to at most 13 different
  // places, so neighbouring scales have to share a drawing.
  for (float scale = 0.5f; scale < 1.5f; scale += 0.01f) {
    const auto picture = sprite->At(scale);
    places.emplace(picture.uvLow.x, picture.uvLow.y);
  }
  EXPECT_LT(places.size(), 14u);
}

TEST_F(PictureTest, WhereTimeIsSparedALargeDrawingComesLaterAndIsTheSame) {
  const auto pixels = [](const SpritePicture& picture) { return picture.texture->Pixels(); };
  // Made before any time is spared, so the drawing is there at once. The temporary sprite ends
  // with this line, and the check for a missing texture below needs the next one to start without
  // that drawing.
  const auto wanted = pixels(Resources::Load<Sprite>("loading")->At(0.8f));
  const auto sprite = Resources::Load<Sprite>("loading");
  SpareTime::Begin(true);
  EXPECT_FALSE(sprite->At(0.8f).texture);
  EXPECT_GT(SpareTime::Refusals(), 0);
  SpritePicture picture;
  // Each round stands for a frame: Begin opens a new allowance and At is asked again until the
  // drawing has arrived.
  while (!(picture = sprite->At(0.8f)).texture) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    SpareTime::Begin(true);
  }
  // Begin has to count from its own call, or these 10 ms would already have used up the new
  // frame's time.
  std::this_thread::sleep_for(std::chrono::milliseconds(10));
  SpareTime::Begin(true);
  EXPECT_TRUE(SpareTime::IsLeft()) << "each frame has its own";
  // SpareTime is reached through static calls, so it is switched back for other tests, which
  // expect a texture from At at once.
  SpareTime::Begin(false);
  EXPECT_EQ(pixels(picture), wanted);
}

TEST_F(PictureTest, ANameMayAskForAnotherColourFamily) {
  struct Case {
    const char* name;
    glm::ivec4 colour;
  };
  // The part after the @ changes the colour and leaves the border alone, whether the name is short
  // or has its folder and ending.
  for (auto [name, colour] : {Case{"pill", {0xE8, 0x61, 0x4E, 255}}, Case{"pill@petrol", {0x2A, 0x85, 0x86, 255}},
                              Case{"art/pill.svg@plum", {0x7C, 0x3F, 0x6E, 255}}}) {
    const auto sprite = Resources::Load<Sprite>(name);
    ASSERT_TRUE(sprite) << name;
    EXPECT_EQ(sprite->border, glm::vec4(46, 0, 46, 0)) << name;
    const auto picture = sprite->At(1);
    const auto middle = (picture.uvLow + picture.uvHigh) / 2.0f;
    EXPECT_THAT(glm::ivec4(picture.texture->Sample(middle.x, middle.y) * 255.0f), IsNear(colour)) << name;
  }
  Resources::Load<Sprite>("pill@tartan");
  EXPECT_EQ(log.Take().size(), 1u);
}

}  // namespace
}  // namespace Engine
