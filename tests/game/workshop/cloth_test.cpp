/*
 * Hangs garments before a camera, lays stickers, tiled prints and brush strokes on them, and
 * checks what is then seen, by hit tests and by comparing the pictures of their canvases. Hang
 * gives a painter with its canvases ready, and Element something to lay on it. MoveTo places that
 * by pixels, Look reads it back as the present view shows it, and TransformInfo and Apply carry it
 * to another garment as films do. The garments of a test share one camera, which Hang moves to the
 * height of the last one hung.
 */
#include <cmath>
#include <set>

#include "engine/classes/json.h"
#include "engine/content/resources.h"
#include "engine/models/model.h"
#include "game/workshop/cloth/diy_canvas_mesh_line_painter.h"
#include "game/workshop/cloth/diy_canvas_mesh_sprite_item.h"
#include "tests/engine/draw/drawing_test.h"

namespace Game::DIY {
namespace {

using Engine::MeshPainter;

/// Garments as they hang before the workshop's camera. Points are pixels of a screen of 800 x 800.
class ClothTest : public DrawingTest {
 protected:
  // Turned half round, the camera looks back at the garment from z = 3.5, where Hang puts it. With
  // 20 degrees of view it sees 2 * 3.5 * tan(10°) = 1.23 units at z = 0, so a unit is about 650
  // pixels there.
  ClothTest() {
    camera->orthographic = false;
    camera->fieldOfView = 20;
    camera->target = std::make_shared<Engine::RenderTarget>(800, 800);
    camera->GetObject().SetAngles({0, 180, 0});
  }

  MeshPainter& Hang(const std::string& model, float angle = 0) {
    auto& garment = Engine::InstantiateModel(*Engine::Resources::Load<Engine::Model>(model));
    garment.SetAngles({0, angle, 0});
    auto& painter = garment.Add<MeshPainter>();
    for (auto* renderer : garment.GetAllInChildren<Engine::MeshRenderer>())
      if (renderer->GetObject().name == model) painter.target = renderer;
    painter.eye = camera;
    painter.textureSize = 1024;
    painter.InitCanvases();
    // The garment's middle comes to about pixel 400 of the height, whatever its size. The model
    // must contain a renderer of its own name, since the bounds are read from that target.
    camera->GetObject().SetPosition({0, painter.target->Bounds().Middle().y, 3.5f});
    return painter;
  }

  static DIYCanvasMeshSpriteItem Element(MeshPainter& cloth, int tiles = 1) {
    DIYPatternData data;
    data.TileCount = tiles;
    return {0, data, Engine::Resources::Load<Engine::Sprite>(tiles > 1 ? "pattern/cherries" : "Stickers/icon_053"),
            cloth};
  }

  /// How many pixels of two garments' pictures look different, of a sixteenth of them.
  static int Difference(MeshPainter& one, MeshPainter& other) {
    return Difference(*one.Canvases()[0]->GenerateTexture(), *other.Canvases()[0]->GenerateTexture());
  }
  static int Difference(const Engine::Texture& first, const Engine::Texture& second) {
    // A sample counts once its colours are more than 0.2 apart, so faint differences in blending
    // pass. A canvas of 1024 x 1024 gives 256 x 256 = 65536 samples. The second texture must be at
    // least as large as the first, whose size bounds the loops.
    int count = 0;
    for (int y = 0; y < first.Height(); y += 4)
      for (int x = 0; x < first.Width(); x += 4) count += glm::distance(first.Pixel(x, y), second.Pixel(x, y)) > 0.2f;
    return count;
  }
};

TEST_F(ClothTest, PrintsGoOnFromTheFrontOverTheSleeves) {
  for (auto* model : {"diy_top_001", "diy_top_002", "diy_top_004", "diy_top_006", "diy_dress_001", "diy_dress_003"}) {
    // The set keeps each piece number once, so sleeves with pieces of their own would make more
    // than two.
    std::set<int> pieces;
    for (auto& triangle : Hang(model).Canvases()[0]->surface->triangles) pieces.insert(triangle.piece);
    EXPECT_EQ(pieces.size(), 2u) << model << ": a front and a back, each from cuff to cuff";
  }
}

TEST_F(ClothTest, NothingHangsFromASleeveOnceItIsCut) {
  const glm::vec3 shoulder(0.106f, 1.222f, -0.012f), arm = glm::normalize(glm::vec3(0.6f, -0.8f, 0.05f));
  float longest = 0;
  // place is a copy, so folding both sleeves onto one side leaves the mesh as it is. The
  // projection on the arm tells how far down the sleeve a vertex lies: one at (0.206, 1.122,
  // -0.012) is (0.1, -0.1, 0) from the shoulder and gives about 0.14. A shred left hanging would
  // push the longest past 0.184.
  for (auto place : Hang("diy_top_006").target->mesh->positions) {
    place.x = std::abs(place.x);
    if (place.x > 0.16f) longest = std::max(longest, glm::dot(place - shoulder, arm));
  }
  EXPECT_NEAR(longest, 0.178f, 0.006f);
}

TEST_F(ClothTest, AStickerLiesAsItWasHeldAndGoesWithTheGarment) {
  const struct {
    const char* model;
    float angle;
    DIYElementPose pose;
  } rows[] = {
      {"diy_top_001", 0, {{400, 420}, 0.9f, 0}},
      {"diy_top_001", 0, {{420, 380}, 1.4f, 35}},
      {"diy_dress_001", 180, {{390, 420}, 0.6f, 0}},
      {"diy_dress_001", 0, {{400, 148}, 0.8f, 10}},  // over the hem
  };
  for (auto& row : rows) {
    SCOPED_TRACE(row.model);
    auto& cloth = Hang(row.model, row.angle);
    auto sticker = Element(cloth);
    ASSERT_TRUE(sticker.MoveTo(row.pose));
    EXPECT_TRUE(sticker.IsAt(row.pose.place + glm::vec2(0, 15)));
    const auto stored = sticker.TransformInfo();
    auto seen = sticker.Look();
    EXPECT_LT(glm::distance(seen.place, row.pose.place), 1);
    EXPECT_NEAR(seen.scale, row.pose.scale, 0.01f);
    EXPECT_NEAR(seen.angle, row.pose.angle, 0.5f);

    // A quarter of the way to the side it is still seen, as large as before.
    cloth.GetObject().SetAngles({0, row.angle + 20, 0});
    // Look reckons with the present angle. Cloth 0.1 units before the axis moves sideways by 0.1 *
    // sin(20°) = 0.034 units, some 22 pixels, while the place stored on the cloth must not change
    // at all.
    seen = sticker.Look();
    EXPECT_GT(std::abs(seen.place.x - row.pose.place.x), 5);
    EXPECT_NEAR(seen.place.y, row.pose.place.y, 15);
    EXPECT_NEAR(seen.scale, row.pose.scale, row.pose.scale * 0.08f);
    EXPECT_EQ(sticker.TransformInfo().Position, stored.Position);
    cloth.GetObject().SetActive(false);
  }
}

TEST_F(ClothTest, WhatIsTakenUpAfterATurnStaysWhereItIsSeen) {
  const struct {
    const char* model;
    int tiles;
    DIYElementPose pose;
    float turn;
  } rows[] = {
      {"diy_bottom_001", 1, {{400, 400}, 1, 20}, 75},  // its middle is out of sight
      {"diy_dress_001", 1, {{400, 420}, 1.2f, 0}, -90},
      {"diy_dress_001", 8, {{400, 420}, 0.3f, 0}, 180},
      {"diy_top_001", 8, {{420, 380}, 0.4f, 30}, 90},  // the front and the back are in sight
  };
  for (auto& row : rows) {
    SCOPED_TRACE(row.model);
    auto& cloth = Hang(row.model);
    auto element = Element(cloth, row.tiles);
    ASSERT_TRUE(element.MoveTo(row.pose));
    element.isPlaced = true;
    const auto seen = cloth.Canvases()[0]->GenerateTexture();
    cloth.GetObject().SetAngles({0, row.turn, 0});
    // The pose as the new view shows it, given straight back, must leave the picture all but
    // unchanged, even when the element's middle has turned out of sight.
    auto pose = element.Look();
    ASSERT_TRUE(element.MoveTo(pose));
    EXPECT_LT(Difference(*seen, *cloth.Canvases()[0]->GenerateTexture()), 20);
    // An element that ignored MoveTo would pass the check above, so a real move has to show.
    pose.place.x += 12;
    ASSERT_TRUE(element.MoveTo(pose));
    EXPECT_GT(Difference(*seen, *cloth.Canvases()[0]->GenerateTexture()), 50);
    cloth.GetObject().SetActive(false);
  }
}

TEST_F(ClothTest, TheSmallestPrintCoversAllOfAGarment) {
  auto& cloth = Hang("diy_bottom_001");
  // Climbs the middle column from the lower edge of the screen to the first cloth. Nothing else
  // ends the loop, so the garment has to cross x = 400.
  glm::vec2 hem(400, 0);
  while (!cloth.HitMesh(hem)) ++hem.y;
  auto print = Element(cloth, 8);
  ASSERT_TRUE(print.MoveTo({hem, 0.1f, 0}));
  for (const float angle : {0, 180}) {
    cloth.GetObject().SetAngles({0, angle, 0});
    for (int x = 0; x < 800; x += 20)
      for (int y = 0; y < 800; y += 20)
        EXPECT_EQ(print.IsAt({x, y}), cloth.HitMesh({x, y}).has_value()) << x << " " << y;
  }
}

TEST_F(ClothTest, PrintedClothFollowsTheFingerAllOverTheGarment) {
  for (auto* model : {"diy_bottom_001", "diy_dress_001", "diy_top_001"}) {
    auto& cloth = Hang(model);
    const auto middle = cloth.HitMesh({400, 400});
    ASSERT_TRUE(middle);
    const auto& surface = *middle->canvas->surface;
    Engine::DrawingPicture print;
    print.sprite = Engine::Resources::Load<Engine::Sprite>("pattern/cherries");
    print.tiles = 60;
    print.triangle = surface.TriangleAt(middle->uv);
    print.meeting = middle->uv;
    int beside = 0;
    for (const float angle : {0, 180}) {
      cloth.GetObject().SetAngles({0, angle, 0});
      for (int x = 0; x < 800; x += 20)
        for (int y = 0; y < 800; y += 20) {
          const auto finger = cloth.HitMesh({x, y});
          if (!finger) continue;
          // The start is set again for each finger, so that shifts don't add up. Afterwards LieAt
          // must find the print's middle under the finger, to within 0.001. Misses are counted,
          // which gives one message for a garment instead of hundreds.
          print.uv = middle->uv;
          print.ShiftPrint(finger->uv, {0, 0}, surface);
          const auto lie = print.LieAt(finger->uv, surface);
          beside += !lie || glm::length(lie->toMiddle) > 0.001f;
        }
    }
    EXPECT_EQ(beside, 0) << model;
    cloth.GetObject().SetActive(false);
  }
}

TEST_F(ClothTest, WhereTheLegsMeetAStickerIsSeenOnce) {
  auto& cloth = Hang("diy_bottom_002");
  const auto box = cloth.target->Bounds();
  const glm::vec2 hips = camera->WorldToScreen({0, box.high.y - 0.22f, box.high.z});
  auto sticker = Element(cloth);
  ASSERT_TRUE(sticker.MoveTo({hips, 1, 0}));
  // Half the picture's diagonal, beyond which nothing of it should lie at scale 1. A picture of
  // 100 x 100 would reach 71 pixels, and points from 85 on would count as elsewhere.
  const float reach = glm::length(sticker.picture->size) / 2;
  int elsewhere = 0;
  for (int x = -150; x <= 150; x += 10)
    for (int y = -400; y <= 100; y += 10)
      elsewhere += glm::length(glm::vec2(x, y)) > reach * 1.2f && sticker.IsAt(hips + glm::vec2(x, y));
  EXPECT_LE(elsewhere, 3) << "a corner of it between the legs at most";
}

TEST_F(ClothTest, AStickerOnTheBackIsNotSeenFromTheFront) {
  const struct {
    const char* model;
    glm::vec2 place;
  } rows[] = {{"diy_dress_003", {370, 490}}, {"diy_dress_001", {370, 550}}, {"diy_bottom_002", {460, 400}}};
  for (auto& row : rows) {
    // With its back to the camera, the garment takes the sticker there; the half turn below then
    // brings the front into view.
    auto& cloth = Hang(row.model, 180);
    auto sticker = Element(cloth);
    ASSERT_TRUE(sticker.MoveTo({row.place, 1, 0}));
    cloth.GetObject().SetAngles({0, 0, 0});
    int seen = 0;
    for (int x = 0; x < 800; x += 10)
      for (int y = 0; y < 800; y += 10) seen += sticker.IsAt({x, y});
    EXPECT_EQ(seen, 0) << row.model;
    cloth.GetObject().SetActive(false);
  }
}

TEST_F(ClothTest, BesideTheGarmentLiesNothing) {
  auto& cloth = Hang("diy_top_001");
  auto& untouched = Hang("diy_top_001");
  untouched.GetObject().SetActive(false);
  auto sticker = Element(cloth);
  ASSERT_TRUE(sticker.MoveTo({{400, 400}, 1, 0}));
  EXPECT_EQ(sticker.CanvasId(), 0);
  EXPECT_GT(Difference(cloth, untouched), 100);
  // There is no cloth at x = 40. A move that fails doesn't leave the sticker at its last good
  // place: it comes off the canvas, its canvas number becomes -1 and the picture is empty again.
  EXPECT_FALSE(sticker.MoveTo({{40, 400}, 1, 0}));
  EXPECT_EQ(sticker.CanvasId(), -1);
  EXPECT_EQ(Difference(cloth, untouched), 0);
}

TEST_F(ClothTest, WhateverIsSeenOfAStickerLiesOnTheGarment) {
  auto& cloth = Hang("diy_top_001");
  // The lower left corner of the hem.
  glm::vec2 hem(400, 0);
  while (!cloth.HitMesh(hem)) ++hem.y;
  // Eight pixels up, then left to the first pixel without cloth: hem is now a point just outside
  // the corner.
  hem.y += 8;
  while (cloth.HitMesh(hem)) --hem.x;
  auto sticker = Element(cloth);
  // A square of 100 pixels reaches 50 from its middle. At hem - 38 its upper right corner comes 12
  // pixels past hem, at hem - 62 it ends 12 short. In the third case the cloth begins at hem.y - 8
  // and the upper edge overlaps it by 2 pixels, too little to count.
  DIYCanvasMeshSpriteItem photo(1, {}, Engine::Sprite::Of(std::make_shared<Engine::Texture>(100, 100)), cloth);
  EXPECT_TRUE(photo.MoveTo({hem - 38.0f, 1, 0})) << "a corner";
  EXPECT_FALSE(photo.MoveTo({hem - 62.0f, 1, 0}));
  EXPECT_FALSE(photo.MoveTo({{400, hem.y - 8 - 50 + 2}, 1, 0})) << "a thread of it";
  // The sticker's frame overlaps by 12 pixels just as the photo's did, but nothing is drawn in its
  // corner, so none of it would be seen and the move is refused.
  EXPECT_FALSE(sticker.MoveTo({hem - sticker.picture->size / 2.0f + 12.0f, 1, 0})) << "its corners are clear";
  EXPECT_TRUE(sticker.MoveTo({hem - glm::vec2(0, sticker.picture->size.y * 0.3f), 1, 0}));
  EXPECT_TRUE(sticker.MoveTo({{176, 460}, 4.8f, 98})) << "a sleeve's end under a large one";
  ASSERT_TRUE(sticker.MoveTo({{390, 502}, 1.2f, 273}));
  EXPECT_GT(sticker.TransformInfo().Scale.x, 0) << "beside the inside of the collar";
}

TEST_F(ClothTest, FilmsPaintTheLegThatWasPainted) {
  auto& cloth = Hang("diy_bottom_002");
  // Between the legs both share some of the picture.
  Engine::BrushStroke stroke(cloth, {1, 0, 0, 1}, 0.03f);
  ASSERT_TRUE(stroke.Start({340, 450}));
  stroke.Move({380, 450});
  auto tick = DIYCanvasMeshLinePainter::Record(stroke, cloth).at(0);
  // tick is captured by reference, so the second call sees the points after their z was cleared.
  // That z tells the legs apart where they share the picture; without it at least one point comes
  // out more than 0.03 away.
  const auto farthest = [&] {
    const auto way = DIYCanvasMeshLinePainter::WayOf(tick, *cloth.Canvases()[0]->surface);
    float most = 0;
    for (size_t i = 0; i < way.size(); ++i)
      most = std::max(most, glm::distance(way[i].place, stroke.Points()[i].place));
    return most;
  };
  EXPECT_LT(farthest(), 0.001f);
  for (auto& point : tick.Points) point.z = 0;
  EXPECT_GT(farthest(), 0.03f) << "older films don't know";
}

/// Films store what was done as text, and do it again on another garment of the same kind.
TEST_F(ClothTest, WhatFilmsRememberGivesTheSamePicture) {
  auto& cloth = Hang("diy_dress_001");
  std::vector<std::string> strokes;
  const std::vector<glm::vec2> ways[] = {{{330, 300}, {470, 320}, {380, 420}},
                                         {{300, 560}, {500, 560}},  // from sleeve to sleeve
                                         {{400, 400}}};
  for (auto& way : ways) {
    Engine::BrushStroke stroke(cloth, {1, 0, 0, 1}, 0.03f);
    // Move gets the first place again after Start, so a way of a single place still has one move.
    ASSERT_TRUE(stroke.Start(way[0]));
    for (auto& place : way) stroke.Move(place);
    for (auto& tick : DIYCanvasMeshLinePainter::Record(stroke, cloth)) strokes.push_back(Engine::ToJson(tick));
  }
  DIYCanvasMeshSpriteItem originals[]{Element(cloth), Element(cloth), Element(cloth, 8)};
  std::vector<std::pair<size_t, std::string>> acts;
  const std::pair<size_t, DIYElementPose> poses[] = {
      {0, {{400, 420}, 1, 0}},
      {1, {{420, 400}, 1.2f, 45}},
      // Cloth goes beneath the stickers whenever it comes, and what is moved stays beneath the others.
      {2, {{380, 300}, 0.3f, 20}},
      {0, {{390, 420}, 1, 0}}};
  for (auto& [item, pose] : poses) {
    ASSERT_TRUE(originals[item].MoveTo(pose));
    acts.emplace_back(item, Engine::ToJson(originals[item].TransformInfo()));
  }
  cloth.GetObject().SetActive(false);

  // It hangs at another angle than the first garment: what films store belongs to the cloth, so
  // the view must not matter.
  auto& again = Hang("diy_dress_001", 120);
  for (auto& stored : strokes) {
    Video::DIYVideoPaintTickData tick;
    ASSERT_TRUE(Engine::FromJson(stored, tick));
    auto line = std::make_shared<Engine::DrawingLine>(tick.LineColor, tick.LineWidth / Video::canvasSize);
    line->SetPoints(DIYCanvasMeshLinePainter::WayOf(tick, *again.Canvases()[0]->surface));
    again.Canvases()[0]->PutInItem(line);
  }
  DIYCanvasMeshSpriteItem copies[]{Element(again), Element(again), Element(again, 8)};
  // Declared outside the loop, it still holds the last act afterwards, the second move of item 0,
  // which the final check applies once more.
  RezeZedi::LumoTransformInfo info;
  for (auto& [item, stored] : acts) {
    ASSERT_TRUE(Engine::FromJson(stored, info));
    copies[item].Apply(0, info);
  }
  EXPECT_LT(Difference(cloth, again), 5);
  // In films that don't tell what lies above, it comes to the top.
  info.EulerAngles.x = 0;
  copies[0].Apply(0, info);
  EXPECT_GT(Difference(cloth, again), 50);
}

TEST_F(ClothTest, ClothThatWasPulledLiesTheSameInFilms) {
  auto& cloth = Hang("diy_bottom_002");
  auto print = Element(cloth, 8);
  ASSERT_TRUE(print.MoveTo({{400, 500}, 0.4f, 0}));
  print.isPlaced = true;
  std::vector acts{print.TransformInfo()};
  for (const float angle : {180, 90}) {
    cloth.GetObject().SetAngles({0, angle, 0});
    auto pose = print.Look();
    pose.place += glm::vec2(35, 20);
    ASSERT_TRUE(print.MoveTo(pose));
    acts.push_back(print.TransformInfo());
  }
  auto& again = Hang("diy_bottom_002");
  auto copy = Element(again, 8);
  for (auto& act : acts) copy.Apply(0, act);
  EXPECT_LT(Difference(cloth, again), 5);

  // In older films it was laid anew with each pull.
  auto& older = Hang("diy_bottom_002");
  auto& end = Hang("diy_bottom_002");
  auto pulled = Element(older, 8), laid = Element(end, 8);
  // act is a reference, so EulerAngles.y is cleared in acts itself and acts.back() below lacks it
  // too. Without it the last act alone decides, and three acts in a row end like a single one.
  for (auto& act : acts) {
    act.EulerAngles.y = 0;
    pulled.Apply(0, act);
  }
  laid.Apply(0, acts.back());
  EXPECT_LT(Difference(older, end), 5);
  EXPECT_GT(Difference(cloth, older), 50);
}

TEST_F(ClothTest, CleaningTakesBackWhatWasDoneSinceTheLastVisit) {
  auto& cloth = Hang("diy_top_001");
  auto& material = cloth.target->OwnMaterial();
  // Whoever does nothing leaves the cloth as it was.
  cloth.ApplyCanvasTextures();
  cloth.CleanCanvas();
  EXPECT_FALSE(material.MainTexture());

  // A visit goes from InitCanvases over drawing and ApplyCanvasTextures to CleanCanvas. What the
  // first one applied stays on the material.
  cloth.InitCanvases();
  auto first = Element(cloth);
  first.MoveTo({{400, 400}, 1, 0});
  cloth.ApplyCanvasTextures();
  const auto baked = material.MainTexture();
  cloth.CleanCanvas();

  cloth.InitCanvases();
  auto second = Element(cloth);
  second.MoveTo({{400, 300}, 1, 0});
  // Emptying the canvas before applying it drops the second sticker, so the material keeps the
  // texture of the first visit.
  cloth.CleanCanvasContents();
  cloth.ApplyCanvasTextures();
  EXPECT_EQ(material.MainTexture(), baked);
}

}  // namespace
}  // namespace Game::DIY
