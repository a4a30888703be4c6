/*
 * Collects what a canvas wants drawn and checks its place, the number of draw calls and how often
 * meshes are built. Most tests change something in the scene and collect again, because the canvas
 * keeps what it has built and has to notice exactly what changed. Meshes are judged by their
 * corners, four for a whole picture. The test of fading groups draws for real into a target and
 * reads pixels back, since how layers blend can't be seen from the draw list.
 */
#include "engine/ui/canvas.h"

#include "engine/ui/canvas_group.h"
#include "engine/ui/clip_mask.h"
#include "engine/ui/text.h"
#include "tests/engine/ui/ui_fixture.h"

namespace Engine {

class CanvasTest : public UiFixture {
 protected:
  DrawList Collect() {
    DrawList list;
    canvas->Collect(list, *camera);
    return list;
  }
};

TEST_F(CanvasTest, FitsAnyWindowAndPartsKeepToTheirEdge) {
  auto& back = Box("Back", {0, 0}, {88, 88});
  Rect::Of(back)->SetAnchor(Anchor::TopLeft);
  Rect::Of(back)->SetAnchoredPosition({64, -64});
  // Wide windows are scaled by their height, narrow ones by their width: 1366 x 768 gives 1 pixel
  // per unit, 750 x 1334 gives 750 / 1024 = 0.73, and the canvas is then about 1821 units high.
  for (const glm::ivec2 window : {glm::ivec2(1366, 768), {2436, 1125}, {1024, 768}, {750, 1334}, {640, 360}}) {
    Screen::Resize(window.x, window.y);
    canvas->Update();
    // Its least width is that of 4 : 3.
    const float pixel = std::min(window.y / 768.0f, window.x / 1024.0f);
    const glm::vec2 seen = canvas->WorldToScreen(back.Position());
    EXPECT_NEAR(seen.x, 64 * pixel, 0.1f) << window.x;
    // The anchor is the top left corner and y grows upwards, so 64 below the top is the window's
    // height less 64 units.
    EXPECT_NEAR(seen.y, window.y - 64 * pixel, 0.1f) << window.x;
    EXPECT_NEAR(Rect::Of(canvas->GetObject())->Height(), window.y / pixel, 0.01f);
    EXPECT_LT(glm::distance(canvas->ScreenToWorld(seen), back.Position()), 0.01f);
  }
}

TEST_F(CanvasTest, DrawsAListOfCellsInTwoRunsAndOnlyBuildsWhatChanged) {
  std::vector<Text*> labels;
  for (int i = 0; i < 30; ++i) {
    // The cells stand 160 and 150 apart and are 150 wide and high, so none lies over another. That
    // allows the pictures of all cells to be drawn together and their texts after them.
    auto& cell = Box("Cell", {(i % 6) * 160 - 400, (i / 6) * 150 - 300}, {150, 150});
    Box("Icon", {0, 10}, {96, 96}, &cell);
    auto& label = world.Create("Label", &cell);
    Rect::Ensure(label).SetSize({140, 30});
    labels.push_back(&label.Add<Text>());
    labels.back()->words = "Dress";
  }
  EXPECT_EQ(Collect().calls.size(), 2u);
  const int builds = canvas->BuildCount();
  Collect();
  EXPECT_EQ(canvas->BuildCount(), builds);
  labels[3]->words = "Shoes";
  Collect();
  // One changed label may cost one build, not one for every label.
  EXPECT_EQ(canvas->BuildCount(), builds + 1);

  // A sheet over all of them has to come after their texts.
  Box("Sheet", {0, 0}, {1200, 700});
  EXPECT_EQ(Collect().calls.size(), 3u);
}

TEST_F(CanvasTest, ShowsANewPictureThatTookTheMemoryOfTheOldOne) {
  auto* image = Box("Icon", {0, 0}, {64, 64}).Get<Image>();
  auto picture = [] { return Sprite::Of(std::make_shared<Texture>(8, 8)); };
  for (int i = 0; i < 5; ++i) {
    // Lets go of the old picture first, so that the new one may get the same address. A canvas
    // that knew its pictures by address alone would then go on showing the old one. Several rounds
    // make such a reuse likelier.
    image->sprite = nullptr;
    image->sprite = picture();
    const auto list = Collect();
    ASSERT_EQ(list.calls.size(), 1u);
    EXPECT_EQ(list.calls[0].material->MainTexture(), image->sprite->At(1).texture);
  }
}

/// Notes the sizes in which it is wanted.
struct NotingSprite : Sprite {
  SpritePicture At(float scale) override {
    scales.push_back(scale);
    return {picture};
  }
  std::vector<float> scales;
  std::shared_ptr<Texture> picture = std::make_shared<Texture>(8, 8);
};

TEST_F(CanvasTest, DrawsWhatStandsInTheSceneOnceWhileTheCameraComesNearer) {
  canvas->fitsScreen = false;
  const auto sprite = std::make_shared<NotingSprite>();
  Box("Wall", {0, 0}, {64, 64}).Get<Image>()->sprite = sprite;
  auto& swaying = Box("Cloth", {0, 0}, {64, 64});
  for (int step = 0; step < 8; ++step) {
    Collect();
    // Keeps something changing in every step, so the canvas can't simply hand out its last list.
    swaying.SetLocalAngles({0, 0, static_cast<float>(step)});
    camera->halfHeight *= 0.98f;
  }
  // The camera comes about 15 percent nearer, yet the sprite is asked for one size, as each new
  // size would mean another picture to make.
  EXPECT_EQ(sprite->scales.size(), 1u);
}

TEST_F(CanvasTest, LeavesOutWhatIsClippedHiddenOrOffTheScreen) {
  const auto corners = [&] {
    Collect();
    return Collect().calls.empty() ? 0 : int(Collect().calls[0].mesh->positions.size());
  };
  auto& window = Box("Window", {0, 0}, {200, 200});
  EXPECT_EQ(corners(), 4);
  window.Add<ClipMask>();
  auto& inside = Box("Inside", {0, 0}, {50, 50}, &window);
  EXPECT_EQ(corners(), 8);
  inside.SetLocalPosition({0, 300, 0});
  EXPECT_EQ(corners(), 4);
  // The part spans 75 to 125 and the window ends at 100: it is cut there and keeps four corners.
  inside.SetLocalPosition({100, 0, 0});
  EXPECT_EQ(corners(), 8);
  float right = -1000;
  for (auto& at : Collect().calls[0].mesh->positions) right = std::max(right, at.x);
  EXPECT_FLOAT_EQ(right, 100);
  inside.SetLocalAngles({0, 0, 45});
  inside.SetLocalPosition({110, 0, 0});
  // Turned by 45 degrees the part reaches 35 to each side, so from a centre of 110 just its left
  // tip lies within 100. That is a triangle: 3 corners and the 4 of the window.
  EXPECT_EQ(corners(), 7) << "of what stands on its tip only that is in sight";

  window.Add<CanvasGroup>().alpha = 0;
  EXPECT_EQ(corners(), 0);
  window.Get<CanvasGroup>()->alpha = 1;
  window.SetLocalPosition({2000, 0, 0});
  EXPECT_EQ(corners(), 0);
}

TEST_F(CanvasTest, AFadingGroupIsOnePicture) {
  auto& card = Box("Card", {0, 0}, {200, 200});
  auto& group = card.Add<CanvasGroup>();
  card.Get<Image>()->colour = {1, 0, 0, 1};
  auto& button = Box("Button", {0, 0}, {50, 50}, &card);
  button.Get<Image>()->colour = {0, 0, 1, 1};
  const auto at = [&](glm::vec2 point) {
    const auto pixel = Pixel(point);
    return camera->target->Pixel(int(pixel.x), int(pixel.y));
  };
  camera->target = std::make_shared<RenderTarget>(1366, 768);
  camera->background = {0, 0, 0, 1};
  canvas->camera = *camera;
  // Borrows a target of the card's size and returns it, so that it is known which one the group
  // will get.
  auto spare = RenderTarget::Borrow(200, 200);
  const auto* const known = spare.get();
  RenderTarget::GiveBack(std::move(spare));
  // At 0.5, parts faded one by one would leave 0.25 of the card's red under the button. Ending on
  // 1 again also covers the way back from fading.
  for (const float alpha : {1.0f, 0.5f, 0.25f, 1.0f}) {
    group.alpha = alpha;
    camera->Draw();
    // Nothing of the card shines through the button.
    EXPECT_NEAR(at({0, 0}).r, 0, 0.01f);
    EXPECT_NEAR(at({0, 0}).b, alpha, 0.01f);
    EXPECT_NEAR(at({60, 60}).r, alpha, 0.01f);
    EXPECT_NEAR(at({110, 0}).r, 0, 0.01f);
  }
  EXPECT_EQ(RenderTarget::Borrow(200, 200).get(), known) << "it is given back";

  group.alpha = 0.5f;
  auto& other = Box("Other", {300, 0}, {50, 50});
  // Finds the group's picture by its width of 200 and returns how often it was changed, or 0 if no
  // such picture is drawn.
  const auto version = [&] {
    for (auto& call : Collect().calls)
      if (call.material->MainTexture()->Width() == 200) return call.material->MainTexture()->Version();
    return 0u;
  };
  const auto drawn = version();
  other.SetLocalPosition({300, 50, 0});
  EXPECT_EQ(version(), drawn) << "another one moves";
  // A part inside the group has moved, so its picture has to be drawn anew.
  button.SetLocalPosition({10, 0, 0});
  EXPECT_NE(version(), drawn);
}

}  // namespace Engine
