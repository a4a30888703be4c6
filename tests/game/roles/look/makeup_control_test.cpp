/*
 * Paints make-up on a real head through a camera, from screen points to pixels in the pictures of
 * the face. A small set of make-up data stands behind the control, and the strokes reach it as
 * signals, just as the clearing does. What was painted is judged by counting covered pixels or by
 * comparing them with mask and item pictures. The data, the signals and the camera must be in
 * place before the control is initialised.
 */
#include "game/roles/look/lumo_makeup_control.h"

#include "engine/content/resources.h"
#include "engine/draw/render_target.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "shell/toolkit/main_camera.h"
#include "tests/game/game_fixture.h"

namespace RezeZedi {
namespace {

using enum LumoMakeupCategory;

/// Two kinds on one picture of the face, one on another, and eyes to change.
class TestMakeup : public ILumoMakeupData {
 public:
  TestMakeup() {
    using enum LumoMakeupPaintLayer;
    // Lipgloss and Painting share a picture but have canvases 0 and 1. That is what lets one be
    // erased without the other.
    Add(Lipgloss, Head_Layer1, "mask/lipgloss_mask", "texture/lipgloss/lipgloss_003", 0);
    Add(Painting, Head_Layer1, "", "texture/painting/painting_001", 1);
    Add(Eyeshadow, Head_Layer2, "mask/Eyeshadow_mask", "texture/eyeshadow/eyeshadow_004", 0);
    Add(Eyecolor, Eye, "", "texture/eyecolor/eyecolor_005", 0);
    // Changes the kind just added, so it has to stay right behind the Eyecolor line.
    categories.back().PaintData.paintType = LumoMakeupPaintType::ChangeTexture;
  }
  const std::vector<LumoMakeupCategoryData>& GetCategoryList() override { return categories; }
  const LumoMakeupCategoryData* GetCategoryData(LumoMakeupCategory category) override {
    // The pointer goes into the list itself. It stays valid because nothing is added after the
    // constructor.
    for (auto& one : categories)
      if (one.Category == category) return &one;
    return nullptr;
  }
  // A kind without items gets an empty list here, so the answer is never null.
  const std::vector<LumoMakeupItemData>* GetItemList(LumoMakeupCategory category) override { return &items[category]; }
  std::string GetMaterialProperty(LumoMakeupPaintLayer layer) override {
    return layer == LumoMakeupPaintLayer::Head_Layer1   ? "_LayerTex1"
           : layer == LumoMakeupPaintLayer::Head_Layer2 ? "_LayerTex2"
                                                        : "";
  }

 private:
  void Add(LumoMakeupCategory category, LumoMakeupPaintLayer layer, const std::string& mask, const std::string& picture,
           int canvas) {
    categories.push_back(
        {category, "", "", "", layer, {LumoMakeupPaintType::PaintTexture, mask, "brush/brush", glm::vec2(32), canvas}});
    // The 3 is the item's number and comes back in the paint callback as Lipgloss_3.
    items[category] = {{3, category, {}, picture}};
  }

  std::vector<LumoMakeupCategoryData> categories;
  std::map<LumoMakeupCategory, std::vector<LumoMakeupItemData>> items;
};

class MakeupControlTest : public Game::GameFixture {
 protected:
  MakeupControlTest() : GameFixture(Game::LumoSceneID::CoverPage) {
    // A singleton, so that the control and Take use the same lists and the pointers handed over
    // stay good.
    context.Bind<ILumoMakeupData>().To<TestMakeup>().ToSingleton();
    context.Bind<LumoMakeupPaintSignal>().ToSingleton();
    context.Bind<LumoMakeupPaintEndSignal>().ToSingleton();
    context.Bind<MakeupClearSignal>().ToSingleton();

    lumo = LumoRoot::GetInstance<LumoRoleControl>()->CreateTempRole("lumo", "Model", nullptr);
    head = lumo->Body()->GetRenderer(Game::LumoRoleRendererID::Head);
    // Both layers start from a clean picture, so any covered pixel comes from a test.
    for (auto* layer : {"_LayerTex1", "_LayerTex2"})
      head->OwnMaterial().Set(layer, Engine::Resources::Load<Engine::Texture>("texture/clean/layer"));
    // The tag moves from the scene's camera to the new one, so that MainCamera() finds the one the
    // strokes are measured for.
    MainCamera()->GetObject().tag.clear();
    auto& camera = world.Create("Camera").Add<Engine::Camera>();
    camera.fieldOfView = 8;
    // The fixed size gives the screen points their meaning. At a distance of 3 and an angle of 8
    // degrees, about 2 * 3 * tan(4) = 0.42 units fill the 600 pixels. Height counts upwards: the
    // lips are near 125, the eyes near 258.
    camera.target = std::make_shared<Engine::RenderTarget>(600, 600);
    camera.GetObject().tag = "MainCamera";
    camera.GetObject().SetPosition({0, head->Bounds().Middle().y, 3});
    // Turned round, because the camera stands in front of her and has to look back.
    camera.GetObject().SetAngles({0, 180, 0});

    control = &world.Create("Make-up").Add<LumoMakeupControl>();
    control->Init(*lumo->Body());
  }

  void Take(LumoMakeupCategory category) {
    auto* data = context.Get<ILumoMakeupData>().Get();
    control->SetCategoryData(data->GetCategoryData(category));
    control->SetItemData(&data->GetItemList(category)->at(0));
  }
  void Stroke(const std::vector<glm::vec2>& way) {
    // The points go out in order and the end follows once, so one call is one stroke.
    for (auto& place : way) context.Get<LumoMakeupPaintSignal>()->Dispatch(place, None);
    context.Get<LumoMakeupPaintEndSignal>()->Dispatch(None);
  }
  /// How much of a picture of the face is covered.
  int Painted(const char* property) {
    int count = 0;
    // Any alpha above zero counts as covered, however faint.
    for (auto& pixel : head->OwnMaterial().Picture(property)->Pixels()) count += pixel.a > 0;
    return count;
  }

  Engine::Context& context = LumoRoot::NeedContext();
  LumoRoleEntity* lumo;
  Engine::SkinnedRenderer* head;
  LumoMakeupControl* control;
};

TEST_F(MakeupControlTest, PaintsInsideTheShapeHoweverQuickTheBrushIs) {
  std::vector<std::string> told;
  control->OnPaintCallback.AddListener(nullptr, [&](const std::string& what) { told.push_back(what); });
  const auto lips = Engine::Resources::Load<Engine::Texture>("mask/lipgloss_mask")->Pixels();
  Take(Lipgloss);
  Stroke({{20, 20}, {30, 300}});
  Stroke({{260, 300}, {340, 300}});
  EXPECT_EQ(Painted("_LayerTex1"), 0) << "beside her, and on her forehead";
  EXPECT_TRUE(told.empty());

  // Two points 200 pixels apart stand for a quick brush. The control has to fill the way between
  // them.
  Stroke({{200, 125}, {400, 125}});
  EXPECT_EQ(told.back(), "Lipgloss_3");
  const int quick = Painted("_LayerTex1");
  EXPECT_GT(quick, 500);
  const auto painted = head->OwnMaterial().Picture("_LayerTex1")->Pixels();
  for (size_t i = 0; i < lips.size(); ++i) ASSERT_TRUE(painted[i].a == 0 || lips[i].a > 0);

  std::vector<glm::vec2> slowly;
  // The same way in 101 points, 2 pixels apart. It goes over the quick stroke without clearing it,
  // so a rise of more than 2 percent would mean that the quick one had left gaps.
  for (float x = 200; x <= 400; x += 2) slowly.emplace_back(x, 125);
  Stroke(slowly);
  EXPECT_NEAR(Painted("_LayerTex1"), quick, quick * 0.02);
}

TEST_F(MakeupControlTest, FollowsTheFaceAsItMoves) {
  Take(Lipgloss);
  Stroke({{240, 125}, {360, 125}});
  const int still = Painted("_LayerTex1");
  ASSERT_GT(still, 100);
  // The paint lies in the picture and not on the screen. Left there, it would make the count right
  // even if the second stroke missed her.
  context.Get<MakeupClearSignal>()->Dispatch(Lipgloss);

  auto& bone = *lumo->Body()->GetBone(Game::LumoRoleBoneID::Head);
  const glm::vec3 place = bone.Position(), moved = place + glm::vec3(0.03f, 0.05f, 0);
  // The move is projected to the screen, so the second stroke meets the same part of the face.
  const glm::vec2 by = MainCamera()->WorldToScreen(moved) - MainCamera()->WorldToScreen(place);
  bone.SetPosition(moved);
  Stroke({glm::vec2(240, 125) + by, glm::vec2(360, 125) + by});
  EXPECT_NEAR(Painted("_LayerTex1"), still, still * 0.02);
}

TEST_F(MakeupControlTest, CoversTheWholeShapeAtOnce) {
  for (auto [category, layer, mask] : {std::tuple(Lipgloss, "_LayerTex1", "mask/lipgloss_mask"),
                                       std::tuple(Eyeshadow, "_LayerTex2", "mask/Eyeshadow_mask")}) {
    Take(category);
    control->CurrControlExecutor()->PaintDirectly();
    const auto painted = head->OwnMaterial().Picture(layer)->Pixels();
    const auto shape = Engine::Resources::Load<Engine::Texture>(mask)->Pixels();
    const auto item = Engine::Resources::Load<Engine::Texture>(
                          context.Get<ILumoMakeupData>()->GetItemList(category)->at(0).texturePath)
                          ->Pixels();
    ASSERT_EQ(painted.size(), item.size());
    ASSERT_EQ(painted.size(), shape.size());
    // The mask only decides where paint goes and the item how strong it is. With a mask alpha of 1
    // and an item alpha of 200 the result is 200.
    for (size_t i = 0; i < painted.size(); ++i) ASSERT_EQ(painted[i].a, shape[i].a > 0 ? item[i].a : 0) << i;
  }
}

TEST_F(MakeupControlTest, TheEraserTakesOneKind) {
  Take(Painting);
  // Seventeen lines, from 60 to 380, spread the pattern over the face.
  for (float y = 60; y < 400; y += 20) Stroke({{150, y}, {450, y}});
  const int painting = Painted("_LayerTex1");
  ASSERT_GT(painting, 100);
  Take(Lipgloss);
  Stroke({{240, 125}, {360, 125}});
  // Makes sure the lipstick covered something new, or the comparison after clearing would prove
  // nothing.
  ASSERT_GT(Painted("_LayerTex1"), painting);
  context.Get<MakeupClearSignal>()->Dispatch(Lipgloss);
  EXPECT_EQ(Painted("_LayerTex1"), painting);
}

TEST_F(MakeupControlTest, EyesChangeAtATouchAndBack) {
  auto* eyes = lumo->Body()->GetRenderer(Game::LumoRoleRendererID::EyeBall);
  const auto before = eyes->materials[0]->MainTexture();
  Take(Eyecolor);
  // A single point is enough, since this kind swaps the whole picture and paints no pixels.
  Stroke({{225, 258}});
  EXPECT_EQ(eyes->materials[0]->MainTexture(),
            Engine::Resources::Load<Engine::Texture>("texture/eyecolor/eyecolor_005"));
  context.Get<MakeupClearSignal>()->Dispatch(Eyecolor);
  EXPECT_EQ(eyes->materials[0]->MainTexture(), before);

  control->Clear();
  // The collider on the eyes goes when the control is cleared.
  EXPECT_FALSE(eyes->Get<Engine::MeshCollider>());
}

}  // namespace
}  // namespace RezeZedi
