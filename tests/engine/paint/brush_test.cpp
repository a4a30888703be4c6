/*
 * Paints on real garments and checks the result in the canvas picture, on the screen and in the
 * geometry of the surface. Show sets up a garment, its painter and a camera that looks at it;
 * HitMesh then turns a finger's pixel into a hit, whose uv and place the tests work with. Strokes
 * and pictures end up on the canvas, and GenerateTexture yields the picture that is read back. The
 * seam tests look at LayAround, which spreads the pieces around a point flat, so that an item can
 * go on across a seam.
 */
#include <cmath>
#include <map>
#include <set>

#include "engine/content/resources.h"
#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/screen.h"
#include "engine/models/model.h"
#include "engine/models/skinned_renderer.h"
#include "engine/paint/brush_stroke.h"
#include "engine/paint/drawing_history.h"
#include "engine/paint/drawing_picture.h"
#include "engine/paint/mesh_painter.h"
#include "tests/engine/draw/drawing_test.h"

namespace Engine {
namespace {

constexpr glm::ivec4 red{255, 0, 0, 255};

class BrushTest : public DrawingTest {
 protected:
  /// Hangs a garment before the camera, half a metre from the middle, and turns it.
  void Show(const std::string& model, float angle) {
    if (garment) garment->SetActive(false);
    garment = &InstantiateModel(*Resources::Load<Model>(model));
    garment->SetPosition({0, 0, 0.5f});
    garment->SetAngles({0, angle, 0});
    camera->orthographic = false;
    camera->fieldOfView = 20;
    camera->target = std::make_shared<RenderTarget>(800, 800);
    camera->background = {0, 0, 1, 1};
    painter = &garment->Add<MeshPainter>();
    for (auto* renderer : garment->GetAllInChildren<MeshRenderer>())
      if (renderer->GetObject().name == model) painter->target = renderer;
    // White, whatever it comes in: paint stands out.
    painter->target->OwnMaterial().SetColour(glm::vec4(1));
    painter->eye = camera;
    painter->textureSize = 1024;
    // Comes after target and size are set, since the canvases are made for them.
    painter->InitCanvases();
    canvas = painter->Canvases().at(0).Get();
    const Box around = painter->target->Bounds();
    // Four metres out on z and turned round, 3.5 from the garment's place. With 20 degrees of
    // view, 2 * 3.5 * tan(10°) = 1.23 m fill 800 pixels, about 1.5 mm a pixel there.
    camera->GetObject().SetPosition({0, around.Middle().y, 4});
    camera->GetObject().SetAngles({0, 180, 0});
  }

  std::shared_ptr<Texture> Picture() { return canvas->GenerateTexture(); }
  static glm::ivec4 ColourAt(const Texture& picture, const glm::vec2& uv) {
    return glm::ivec4(picture.Sample(uv.x, uv.y) * 255.0f + 0.5f);
  }

  Object* garment = nullptr;
  MeshPainter* painter = nullptr;
  DrawingCanvas* canvas = nullptr;
};

TEST_F(BrushTest, FindsThePlaceUnderTheFingerOnATurnedAndBentGarment) {
  for (float angle : {0.0f, 75.0f, 200.0f}) {
    Show("diy_dress_001", angle);
    const auto& skinned = *dynamic_cast<SkinnedRenderer*>(painter->target.Get());
    // Bends the garment away from its rest pose, so a hit that ignored the bones would miss the
    // place.
    for (auto& bone : skinned.bones)
      if (bone) bone->SetLocalAngles(bone->LocalAngles() + glm::vec3(0, 4, 3));
    int found = 0;
    for (float x = 200; x < 600; x += 37)
      for (float y = 200; y < 600; y += 41) {
        const auto hit = painter->HitMesh({x, y});
        if (!hit) continue;
        ++found;
        // The hit's place is on the unbent mesh, as is the surface of the canvas, so looking up
        // its uv must lead to the same place; the way back to the screen has to end under the
        // finger.
        const auto point = canvas->surface->PointAt(hit->uv);
        ASSERT_TRUE(point);
        EXPECT_LT(glm::distance(point->place, hit->place), 0.002f);
        EXPECT_LT(glm::distance(painter->ScreenOf(*hit), {x, y}), 0.1f);
      }
    // Out of 11 * 10 = 110 pixels tried; without this a painter that never hits would pass.
    EXPECT_GT(found, 40);
  }
}

/// Whatever the finger passed is painted, and nothing else: no gap, no streak from one edge of the picture to the
/// other, no spot on the piece that happens to lie beside it there.
TEST_F(BrushTest, PaintsWhereTheFingerWasAndNowhereElse) {
  const struct {
    const char* model;
    float angle;
    /// Each leg is a flick within one frame.
    std::vector<glm::vec2> finger;
  } rows[] = {
      {"diy_dress_001", 0, {{330, 300}, {470, 320}}},
      {"diy_dress_001", 80, {{340, 250}, {440, 270}, {360, 300}, {450, 330}}},  // to and fro over the side seam
      {"diy_dress_001", 15, {{300, 560}, {500, 560}}},                          // from sleeve to sleeve
      {"diy_dress_005", 180, {{400, 200}, {380, 500}}},
      {"diy_bottom_003", 100, {{330, 400}, {470, 380}, {400, 300}}},
  };
  for (auto& row : rows) {
    SCOPED_TRACE(std::string(row.model) + " " + std::to_string(row.angle));
    Show(row.model, row.angle);
    constexpr float width = 0.03f;
    std::vector<glm::vec3> touched;
    for (size_t i = 1; i < row.finger.size(); ++i) {
      // Each leg is a stroke of its own with a single Move, so the stroke itself must fill in the
      // way between. The 61 samples below note where the finger passed, leaving out those beside
      // the garment.
      BrushStroke stroke(*painter, {1, 0, 0, 1}, width);
      ASSERT_TRUE(stroke.Start(row.finger[i - 1]));
      stroke.Move(row.finger[i]);
      for (int step = 0; step <= 60; ++step)
        if (auto hit = painter->HitMesh(glm::mix(row.finger[i - 1], row.finger[i], step / 60.0f)))
          touched.push_back(hit->place);
    }

    const auto picture = Picture();
    // Width is measured on the garment in the world, places in mesh units; the surface's scale
    // leads from one to the other.
    const float radius = width / 2 / canvas->surface->scale;
    int painted = 0;
    const auto& mesh = *painter->target->mesh;
    for (const auto vertex : mesh.subMeshes[0]) {
      const auto uv = mesh.uv[vertex];
      float nearest = 1;
      for (auto& place : touched) nearest = std::min(nearest, glm::distance(place, mesh.positions[vertex]));
      const bool isRed = ColourAt(*picture, uv).g < 128;
      painted += isRed;
      // Between 0.85 and 1.15 of the radius either colour is accepted, which leaves room for the
      // edge of the paint and the spacing of the samples. For a radius of 0.015 that is from
      // 0.01275 to 0.01725.
      EXPECT_TRUE(isRed || nearest > radius * 0.85f) << "a gap at " << uv.x << " " << uv.y << " " << nearest / radius;
      EXPECT_TRUE(!isRed || nearest < radius * 1.15f) << "a spot at " << uv.x << " " << uv.y;
    }
    EXPECT_GT(painted, 10);
  }
}

TEST_F(BrushTest, OnlyWhatShowsNewPaintIsDrawnAgain) {
  Screen::Resize(400, 400);
  const int usual = std::exchange(Screen::Get().samples, 1);
  Show("diy_dress_001", 20);
  // Without a target of its own the camera draws to the screen, whose pixels are compared here.
  camera->target = nullptr;
  DrawCameras();
  const auto before = Screen::Get().Read()->Pixels();
  BrushStroke stroke(*painter, {1, 0, 0, 1}, 0.02f);
  ASSERT_TRUE(stroke.Start({200, 200}));
  for (float way = 0; way < 40; way += 8) {
    stroke.Move({200 + way, 200 + way / 2});
    EXPECT_TRUE(DrawCameras());
    // Drawn with only the changes of this move. The full redraw below has to give the very same
    // pixels, or something outside the redrawn part was out of date.
    const auto picture = Screen::Get().Read()->Pixels();
    EXPECT_NE(picture, before);
    // After a stranger's touch the whole picture comes anew.
    Screen::Get().Picture().Begin();
    DrawCameras();
    EXPECT_EQ(Screen::Get().Read()->Pixels(), picture);
  }
  Screen::Get().samples = usual;
}

TEST_F(BrushTest, AGarmentThatTurnsUnderTheFingerIsPaintedAllAround) {
  Show("diy_bottom_001", 0);
  const glm::vec2 finger(400, 400);
  BrushStroke stroke(*painter, {1, 0, 0, 1}, 0.03f);
  ASSERT_TRUE(stroke.Start(finger));
  std::vector<glm::vec2> passed;
  for (int angle = 0; angle < 180; angle += 3) {
    garment->SetAngles({0, static_cast<float>(angle), 0});
    // The finger rests on one pixel while the garment turns 3 degrees a step, so the stroke has to
    // follow the way on the garment and not on the screen.
    stroke.Move(finger);
    passed.push_back(painter->HitMesh(finger)->uv);
  }
  const auto picture = Picture();
  for (auto& uv : passed) EXPECT_LT(glm::distance(glm::vec4(ColourAt(*picture, uv)), glm::vec4(red)), 20);
  // Just one point begins a line: the stroke must stay in one piece all the way round.
  EXPECT_EQ(std::count_if(stroke.Points().begin(), stroke.Points().end(), [](auto& one) { return one.begins; }), 1);
}

TEST_F(BrushTest, APictureLandsAsItWasSeenUnderTheFinger) {
  auto square = std::make_shared<Texture>(8, 8);
  square->SetPixels(std::vector<glm::u8vec4>(64, {255, 0, 0, 255}));
  const struct {
    const char* model;
    float angle;
  } rows[] = {{"diy_dress_001", 0}, {"diy_dress_005", 0}, {"diy_bottom_003", 180}, {"diy_top_004", 0}};
  for (auto& row : rows) {
    SCOPED_TRACE(row.model);
    Show(row.model, row.angle);
    const glm::vec2 finger(400, 390);
    const auto hit = painter->HitMesh(finger);
    ASSERT_TRUE(hit);
    auto item = std::make_shared<DrawingPicture>();
    item->sprite = Sprite::Of(square);
    item->uv = hit->uv;
    const auto fit = painter->FitAt(*hit, 0.04f);
    item->angle = fit.angle;
    // Scales the sprite so that its height takes 40 pixels on the screen, the size measured below.
    item->scale = fit.pixel * 40 / item->sprite->size.y;
    canvas->PutInItem(item);
    EXPECT_TRUE(item->Covers(hit->uv, *canvas->surface));
    camera->Draw();
    // Starts inside out, so the first red pixel sets both corners. The far edge counts one more:
    // red columns 380 to 419 give 420 - 380 = 40.
    glm::vec2 low(800), high(0);
    const auto seen = camera->target->Read();
    for (int y = 0; y < 800; ++y)
      for (int x = 0; x < 800; ++x)
        if (const auto c = seen->Pixel(x, y); c.r > 0.5f && c.g < 0.2f && glm::distance(glm::vec2(x, y), finger) < 60) {
          low = glm::min(low, glm::vec2(x, y));
          high = glm::max(high, glm::vec2(x + 1, y + 1));
        }
    const glm::vec2 size = high - low, middle = (high + low) / 2.0f;
    EXPECT_NEAR(size.x, 40, 5);
    EXPECT_NEAR(size.y, 40, 5);
    EXPECT_LT(glm::distance(middle, finger), 3);
  }
}

TEST_F(BrushTest, OneSheetOfAnItemGoesOnBeyondTheSeam) {
  Show("diy_dress_001", 90);
  // The side seam runs down the middle of what is seen now.
  const auto hit = painter->HitMesh({400, 260});
  ASSERT_TRUE(hit);
  const auto laid = canvas->surface->LayAround(hit->uv, canvas->surface->TriangleAt(hit->uv), 0.1f);
  ASSERT_EQ(laid.size(), 2u);
  for (float x : {375.0f, 425.0f})
    for (float y : {240.0f, 280.0f}) {
      const auto other = painter->HitMesh({x, y});
      const int piece = canvas->surface->triangles[canvas->surface->TriangleAt(other->uv)].piece;
      // The order of the pieces is not relied on; the sheet is picked by the piece that was hit.
      // Calling it turns a uv into a flat offset from the first hit, which must be as long as the
      // distance on the garment.
      const auto& way = laid[laid[0].piece == piece ? 0 : 1];
      EXPECT_EQ(way.piece, piece);
      const float apart = glm::distance(other->place, hit->place) * canvas->surface->scale;
      EXPECT_NEAR(glm::length(way(other->uv)), apart, 0.004f);
    }
}

TEST_F(BrushTest, BothSidesOfACurvedSeamMeetAtTheWaist) {
  Show("diy_dress_007", 90);
  const auto hit = painter->HitMesh({400, 260});
  const auto& surface = *canvas->surface;
  const auto laid = surface.LayAround(hit->uv, surface.TriangleAt(hit->uv), 0.25f);
  ASSERT_EQ(laid.size(), 2u);
  std::map<int, std::set<uint32_t>> corners;
  for (auto& triangle : surface.triangles)
    corners[triangle.piece].insert(triangle.corners.begin(), triangle.corners.end());
  int sewn = 0;
  for (const auto one : corners[laid[0].piece]) {
    const glm::vec2 place = laid[0](surface.vertices[one].uv);
    if (glm::length(place) > 0.2f) continue;
    for (const auto other : corners[laid[1].piece]) {
      // Corners of two pieces that share a place are sewn together, so both sheets must lay them
      // on the same spot.
      if (glm::distance(surface.vertices[one].place, surface.vertices[other].place) * surface.scale > 0.001f) continue;
      ++sewn;
      EXPECT_LT(glm::distance(place, laid[1](surface.vertices[other].uv)), 0.01f);
    }
  }
  EXPECT_GT(sewn, 20);
}

TEST_F(BrushTest, NothingJumpsNearTheEndOfAStitch) {
  Show("diy_bottom_004", 0);
  const auto& surface = *canvas->surface;
  float farthest = 0;
  for (int i = 0; i < std::ssize(surface.triangles); ++i) {
    const auto& [a, b, c] = surface.triangles[i].corners;
    const glm::vec2 middle = (surface.vertices[a].uv + surface.vertices[b].uv + surface.vertices[c].uv) / 3.0f;
    for (auto& piece : surface.LayAround(middle, i, 0.15f))
      for (auto& stitch : piece.stitches)
        for (const glm::vec2 beside : {glm::vec2(0.008f, 0), glm::vec2(0, 0.008f), glm::vec2(-0.008f, 0)}) {
          const glm::vec2 place = stitch.to + beside;
          farthest = std::max(farthest, glm::distance(piece(place), piece(place + glm::vec2(0.0001f, 0))));
        }
  }
  // A step of 0.0001 in uv may move the laid place by less than 0.001, ten times as much; a tear
  // between neighbouring points would show as a far larger number.
  EXPECT_LT(farthest, 0.001f);
}

TEST_F(BrushTest, WhatIsTakenBackShowsWhatLayBelow) {
  // A canvas without a garment, put in the place of the one Picture reads.
  canvas = &Add<DrawingCanvas>();
  canvas->textureSize = 64;
  DrawingHistory history;
  auto add = [&](const glm::vec4& colour) {
    auto line = std::make_shared<DrawingLine>(colour, 0.5f);
    line->AddPoint({{{0.5f, 0.5f}, {0.5f, 0.5f, 0}}});
    canvas->PutInItem(line);
    history.Add(line);
  };
  auto middle = [&] { return ColourAt(*Picture(), {0.5f, 0.5f}); };
  add({1, 0, 0, 1});
  EXPECT_THAT(middle(), IsNear(red));
  add({0, 1, 0, 1});
  EXPECT_THAT(middle(), IsNear(glm::ivec4(0, 255, 0, 255)));
  history.Undo();
  EXPECT_THAT(middle(), IsNear(red));
  history.Redo();
  EXPECT_THAT(middle(), IsNear(glm::ivec4(0, 255, 0, 255)));
  history.Undo();
  history.Undo();
  EXPECT_THAT(middle(), IsNear(glm::ivec4(255)));
  EXPECT_FALSE(history.Undo());
  history.Redo();
  // Green waited to be redone; adding something new has to drop it.
  add({0, 0, 1, 1});
  EXPECT_FALSE(history.CanRedo());
  EXPECT_THAT(middle(), IsNear(glm::ivec4(0, 0, 255, 255)));

  // The check above has just brought the picture up to date, so asking again must cost no drawing.
  DrawStatistics::Now() = {};
  middle();
  EXPECT_EQ(DrawStatistics::Now().drawCalls, 0) << "nothing has changed";
}

}  // namespace
}  // namespace Engine
