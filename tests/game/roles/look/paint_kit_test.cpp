/*
 * Checks the painting tools below the make-up control: brushes, masks and layers on a small
 * picture, and the colour arithmetic beside them. A kit is given a brush, a pattern and a mask,
 * stamps them at places between 0 and 1, and the result is read from the material's texture. The
 * picture starts out green, so green means untouched. The colour tests need no kit and compare
 * with values worked out by hand.
 */
#include "game/roles/look/lumo_color_blend.h"
#include "game/roles/look/lumo_makeup_paint_kit.h"
#include "game/roles/look/lumo_texture.h"
#include "tests/engine/draw/drawing_test.h"

namespace RezeZedi {
namespace {

constexpr Color32 green{0, 255, 0, 255}, clear{0, 0, 0, 0};

class PaintKitTest : public DrawingTest {
 protected:
  static constexpr int side = 32;

  template <class Kit>
  std::unique_ptr<Kit> Make() {
    // With no picture given, the kit makes one of this size in the given colour, which is the
    // green the tests look for.
    auto kit = std::make_unique<Kit>(material, "", side, side, glm::vec4(0, 1, 0, 1));
    Fill(*kit, {255, 0, 0, 255});
    // The default mask lets paint through everywhere.
    kit->CurrentPaintMask.emplace();
    return kit;
  }
  /// A square tip that paints one colour as it is.
  static void Fill(LumoPaintKit& kit, const Color32& colour, uint8_t alpha = 255, float size = 4) {
    Engine::Texture picture(1, 1);
    picture.SetPixels(std::vector{colour});
    kit.CurrentPattern.emplace(&picture, LumoMakeupPattern::FillMode::BrushArea);
    // The tip is a single pixel stretched to the brush size, so alpha alone sets how strong a
    // stamp is. The grey 127 leaves the pattern's colour unchanged.
    kit.CurrentBrush.emplace(LumoMakeupMask({alpha}, 1), glm::vec2(size), Color32(127, 127, 127, 255));
  }
  // Pixels lie row by row, with row 0 at the bottom.
  Color32 At(int x, int y) const { return material->MainTexture()->Pixels()[y * side + x]; }

  std::shared_ptr<Engine::Material> material = std::make_shared<Engine::Material>("Unlit");
};

TEST_F(PaintKitTest, LayersShareWhatIsSeenFromTheTopDown) {
  const struct {
    Color32 top, below, seen;
  } rows[] = {
      {{255, 0, 0, 100}, {0, 0, 255, 200}, {100, 0, 155, 255}},
      {{255, 0, 0, 255}, {0, 0, 255, 255}, {255, 0, 0, 255}},
      {clear, {0, 0, 255, 51}, {0, 204, 51, 255}},
      {clear, clear, green},
  };
  auto kit = Make<LumoMakeupPaintKit>();
  for (auto& row : rows) {
    kit->Reset();
    for (int id : {7, 2}) {  // the order of their numbers counts, not that in which they came
      kit->SetCurrentCanvasLayer(id);
      const auto& colour = id == 7 ? row.top : row.below;
      kit->PaintPixelFunc = [colour](auto&&...) { return colour; };
      kit->Paint({0.5f, 0.5f});
      kit->PaintEnd();
    }
    EXPECT_EQ(At(16, 16), row.seen);
    // Far outside the stamp of 4 pixels, so the ground must show there.
    EXPECT_EQ(At(2, 2), green);
  }
}

TEST_F(PaintKitTest, AStrokeHasNoGapsButNeverJumpsAQuarterOfThePicture) {
  // A quarter of 32 is 8 pixels. From 8 to 15 is a way of 7 and gets filled, from 8 to 16 is a way
  // of 8 and does not.
  for (const auto& [to, between] : std::vector<std::pair<float, bool>>{{15, true}, {16, false}}) {
    auto kit = Make<LumoPaintKit>();
    kit->CurrentBrush->SetSize(2);
    kit->Paint({8.0f / side, 0.5f});
    kit->Paint({to / side, 0.5f});
    // Starts and ends clear of the two stamps, which are 2 pixels wide.
    for (int x = 9; x < to - 1; ++x) EXPECT_EQ(At(x, 16) != green, between) << x;
    EXPECT_NE(At(static_cast<int>(to), 16), green);
  }
}

TEST_F(PaintKitTest, StampsAreCutAtTheEdgeAndByTheMask) {
  auto kit = Make<LumoPaintKit>();
  // Only the tip's right half paints, and only the picture's upper half takes it.
  kit->CurrentBrush.emplace(LumoMakeupMask({0, 255}, 2), glm::vec2(8), Color32(127, 127, 127, 255));
  kit->CurrentPaintMask.emplace(std::vector<uint8_t>{0, 255}, 1);
  kit->Paint({0, 0.5f});
  // The stamp of 8 around (0, 16) covers x from -4 to 3 and y from 12 to 19. The edge and the tip
  // leave x from 0 to 3, the mask leaves y from 16 up. The loops look a little further to catch
  // spilled paint.
  for (int x = 0; x < 6; ++x)
    for (int y = 10; y < 22; ++y) EXPECT_EQ(At(x, y) != green, x < 4 && y >= 16 && y < 20) << x << " " << y;
}

TEST_F(PaintKitTest, WhatNobodySeesIsNoStroke) {
  auto kit = Make<LumoMakeupPaintKit>();
  kit->SetCurrentCanvasLayer(0);
  Fill(*kit, {255, 0, 0, 255}, 12);
  // One stamp of alpha 12 is too faint to count as a change. Repeated stamps add up, and by the
  // third the change is reported. The second answer is left open.
  EXPECT_FALSE(kit->Paint({0.5f, 0.5f}));
  kit->Paint({0.5f, 0.5f});
  EXPECT_TRUE(kit->Paint({0.5f, 0.5f})) << "it grows";
}

TEST_F(PaintKitTest, EachLayerIsErasedAndWipedAlone) {
  auto kit = Make<LumoMakeupPaintKit>();
  auto paint = [&](int layer, const Color32& colour, uint8_t alpha) {
    kit->SetCurrentCanvasLayer(layer);
    Fill(*kit, colour, alpha);
    kit->Paint({0.5f, 0.5f});
    kit->PaintEnd();
  };
  paint(0, {0, 0, 255, 255}, 255);
  paint(1, {255, 0, 0, 255}, 100);
  kit->IsEraseMode = true;
  // Erasing uses the same brush and strength as the stroke it removes, and the blue layer below
  // comes out whole.
  paint(1, {255, 0, 0, 255}, 100);
  EXPECT_EQ(At(16, 16), Color32(0, 0, 255, 255));
  kit->IsEraseMode = false;
  paint(1, {255, 0, 0, 255}, 255);
  // Wipes layer 1, the one chosen last by the helper.
  kit->ResetCurrentLayer();
  EXPECT_EQ(At(16, 16), Color32(0, 0, 255, 255));
  // What is there now is the ground from here on.
  kit->ApplyToTarget();
  paint(1, {255, 0, 0, 255}, 255);
  // Wipes every layer, but blue is now part of the ground, so green does not return.
  kit->Reset();
  EXPECT_EQ(At(16, 16), Color32(0, 0, 255, 255));
}

TEST_F(PaintKitTest, NewLashesReplaceTheOldOnlyWhereTheBrushWas) {
  auto kit = Make<LumoMakeupPaintKit>();
  // In this mode a clear pixel replaces the ground. In the usual mode the green would show
  // through, as in the layer test above.
  kit->SetMixMode(LMPaintMode::NonMixOrigin);
  kit->SetCurrentCanvasLayer(0);
  Fill(*kit, clear);
  kit->PaintPixelFunc = [](auto&&...) { return clear; };
  kit->CurrentBrush.emplace(LumoMakeupMask({0, 255}, 2), glm::vec2(8), Color32(255));
  kit->Paint({0.5f, 0.5f});
  // The tip's right half covers x from 16 to 19, so 18 is changed and 14 is not.
  EXPECT_EQ(At(18, 16), clear);
  EXPECT_EQ(At(14, 16), green);
  kit->ResetCurrentLayer();
  EXPECT_EQ(At(18, 16), green);
}

TEST_F(PaintKitTest, SaysWhatIsMissing) {
  // The cast picks the constructor that takes an object.
  LumoMakeupPaintKit(static_cast<Engine::Object*>(nullptr));
  LumoMakeupPaintKit(material, "_Nothing");
  LumoMakeupPaintKit empty(material, "_MainTex");
  // Painting without a target does nothing and adds no line to the log below.
  empty.Paint({0.5f, 0.5f});
  LumoPaintKit(material, "");
  const std::string kit = "RezeZedi.LumoMakeupPaintKit->";
  EXPECT_THAT(log.Take(), testing::ElementsAre(kit + "Constructor: target material not found in object !",
                                               kit + "InitMaterial: target material or property not found !",
                                               kit + "InitTarget: target texture not found ! = _MainTex",
                                               "RezeZedi.LumoPaintKit->InitTarget: target texture not found !"));
}

TEST(LumoMakeupBrush, KeepsItsStampsCloseEnough) {
  const struct {
    float size, spacing, kept;
  } rows[] = {{32, 16, 16}, {32, 40, 32}, {32, 1, 4}, {0.5f, 9, 1}, {4, 0, 1}};
  for (auto& row : rows) {
    LumoMakeupBrush brush(LumoMakeupMask({}, 0), glm::vec2(row.size), Color32(255));
    brush.SetPointMaxSpacing(glm::vec2(row.spacing));
    EXPECT_EQ(brush.PointMaxSpacing(), glm::vec2(row.kept));
  }
}

TEST(LumoColorBlend, ChangesNothingButTheHue) {
  const auto near = [](const glm::vec4& a, const glm::vec4& b) { return glm::distance(a, b) < 0.005f; };
  // The alpha of 0.5 comes back as 1.
  EXPECT_PRED2(near, LumoColorBlend::ReplaceHue({0.8f, 0.4f, 0.4f, 0.5f}, 1 / 3.0f), glm::vec4(0.4f, 0.8f, 0.4f, 1));
  // Of two saturations only the one below the threshold is raised.
  const glm::vec3 fix(0.2f, 0.5f, 0.3f), none(2, 1, 0);
  EXPECT_PRED2(near, LumoColorBlend::ReplaceHue({1, 0.6f, 0.6f, 1}, 0, fix, none), glm::vec4(1, 0.6f, 0.6f, 1));
  // The saturation here is 0.1, below the threshold of 0.2, and becomes 0.1 * 0.5 + 0.3 = 0.35,
  // which puts green and blue at 0.65. The colour before has 0.4 and stays.
  EXPECT_PRED2(near, LumoColorBlend::ReplaceHue({1, 0.9f, 0.9f, 1}, 0, fix, none), glm::vec4(1, 0.65f, 0.65f, 1));

  const std::pair<glm::vec4, glm::vec3> rows[] = {{{0.5f, 0.5f, 0.5f, 1}, {0, 0, 0.5f}},
                                                  {{1, 0, 0, 1}, {0, 1, 0.5f}},
                                                  {{0, 0, 1, 1}, {2 / 3.0f, 1, 0.5f}},
                                                  {{0.2f, 0.6f, 0.4f, 1}, {0.4167f, 0.5f, 0.4f}}};
  for (auto& [rgb, hsl] : rows) {
    EXPECT_PRED2(near, glm::vec4(LumoColorConvert::Rgb2Hsl(rgb), 0), glm::vec4(hsl, 0));
    EXPECT_PRED2(near, LumoColorConvert::Hsl2Rgb(hsl), rgb);
  }
}

TEST_F(PaintKitTest, PlainPicturesAreDyed) {
  using enum Engine::PixelFormat;
  const auto picture = LumoTexture::CreateColorTexture(2, 2, Rgba32, {1, 0.4f, 0.2f, 0.6f});
  ASSERT_TRUE(picture);
  LumoTexture::BlendTextureColor(*picture, {0.5f, 1, 1, 1}, LumoColorBlend::Multiply_NoAlpha, 0.5f);
  // Red is 1 * 0.5 * 0.5 * 255 = 63.75, rounded to 64. Green and blue are halved by the last
  // argument alone, and the alpha of 0.6 stays at 153.
  EXPECT_EQ(picture->Pixels()[3], Color32(64, 51, 26, 153));
  EXPECT_TRUE(LumoTexture::CreateColorTexture(1, 1, Rgb24, {}));
  EXPECT_FALSE(LumoTexture::CreateColorTexture(1, 1, Half, {}));
  EXPECT_THAT(log.Take(),
              testing::ElementsAre("LumoTexture->CreateColorTexture: texture format [Half] NOT supported."));
}

}  // namespace
}  // namespace RezeZedi
