#include <gmock/gmock.h>

#include "engine/base/format.h"
#include "engine/content/resources.h"
#include "engine/draw/camera.h"
#include "engine/draw/render_target.h"
#include "engine/draw/screen.h"
#include "engine/rays/mesh_collider.h"
#include "engine/rays/ray_hits.h"
#include "engine/ui/canvas.h"
#include "framework/util/qv_preferences.h"
#include "framework/views/color_utils.h"
#include "game/guides/lm_guide_drag.h"
#include "game/roles/look/game_role_state_model.h"
#include "game/styling/salon/hair_paint_color_control.h"
#include "game/styling/salon/hair_paint_tool.h"
#include "game/styling/salon/hair_salon_role_control.h"
#include "shell/toolkit/capture/lm_shot.h"
#include "shell/toolkit/lm_character_animation.h"
#include "shell/toolkit/main_camera.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using Engine::DriveTarget;
using Engine::TouchPhase;

class SalonTest : public GameFixture {
 protected:
  void OpenBrushes() {
    Tap("Skip");
    Wait(1.5);
    Tap("1252,113");
    Wait(1.5);
    Tap("colour_17");
  }
  HairSalonRoleControl& Control() { return *world.Find("SceneManager")->Get<HairSalonRoleControl>(); }
};

/// How a hand moves over her hair.
struct Rub {
  const char* name;
  double seconds, frame;
  bool beginsOnTool;
  std::vector<glm::vec2> way;
};

std::vector<glm::vec2> Circles() {
  std::vector<glm::vec2> way;
  for (float turn = 0; turn < 3 * 2 * glm::pi<float>(); turn += 0.2f)
    way.emplace_back(683 + 110 * std::cos(turn), 190 + turn * 12 + 80 * std::sin(turn));
  return way;
}

const std::vector<glm::vec2> rows{{560, 160}, {800, 160}, {800, 270}, {560, 270}, {560, 390}, {800, 390}},
    slantwise{{560, 130}, {810, 250}, {550, 260}, {810, 390}, {560, 400}},
    upAndDown{{590, 150}, {590, 420}, {690, 420}, {690, 130}, {790, 130}, {790, 430}};

class RubTest : public SalonTest, public testing::WithParamInterface<Rub> {
 protected:
  /// The finger tells its place as often in long frames as in short ones.
  void Lead(std::vector<glm::vec2> way) {
    constexpr double pause = 1.0 / 120;
    const int steps = static_cast<int>(GetParam().seconds / pause);
    double passed = 0;
    for (int step = 0; step <= steps; ++step) {
      const float place = static_cast<float>(step) / static_cast<float>(steps) * static_cast<float>(way.size() - 1);
      const auto last = std::min(static_cast<size_t>(place), way.size() - 2);
      finger = glm::mix(way[last], way[last + 1], place - static_cast<float>(last));
      Engine::Input::FeedTouch(1, step ? TouchPhase::Moved : TouchPhase::Began, finger);
      if ((passed += pause) < GetParam().frame) continue;
      loop.Step(std::exchange(passed, 0));
    }
    Engine::Input::FeedTouch(1, TouchPhase::Ended, finger);
    for (int i = 0; i < 4; ++i) loop.Step(GetParam().frame);
  }
  bool Comes(const char* what) {
    return StepUntil([&] { return DriveTarget::Find(what); }, 300);
  }
};

INSTANTIATE_TEST_SUITE_P(Ways, RubTest,
                         testing::Values(Rub{"quick", 0.2, 1.0 / 60, true, rows}, Rub{"quickInLongFrames", 0.2, 0.3, true, rows},
                                         Rub{"slow", 3, 1.0 / 60, false, rows}, Rub{"slantwiseInLongFrames", 1, 0.3, false, slantwise},
                                         Rub{"circles", 1.5, 1.0 / 30, false, Circles()}, Rub{"upAndDown", 0.8, 1.0 / 60, true, upAndDown}),
                         [](auto& rub) { return std::string(rub.param.name); });

TEST_P(RubTest, OnceOverHerHairIsEnough) {
  Enter(LumoSceneID::Hairsalon);
  int curled = 0;
  for (const char* tool : {"Scissors", "Shampoo", "Shower", "Dryer", "Curler3", "Curler1", "Curler2"}) {
    SCOPED_TRACE(tool);
    ASSERT_TRUE(Comes(tool));
    Wait(1.5);
    std::vector<glm::vec2> way;
    if (GetParam().beginsOnTool) way.push_back(DriveTarget::Touchable(tool));
    // What is to be cut hangs below the rest.
    const float lower = std::string_view(tool) == "Scissors" ? 190 : 0;
    for (auto& place : GetParam().way) way.push_back(DriveTarget::Place(std::to_string(place.x) + "," + std::to_string(place.y + lower)));
    Lead(way);
    if (std::string_view(tool).starts_with("Curler")) {
      Wait(2);
      const float reached = Engine::Rect::Of(*world.Find("Reached"))->Width();
      EXPECT_GT(reached, ++curled * 304 / 3 - 2) << "a stroke curls a lock, a slow one more";
      if (reached > 302) break;
    }
  }
  EXPECT_TRUE(StepUntil([] { return DriveTarget::Find("Shelf"); }, 900));
}

TEST_F(SalonTest, WhoDoesAsTheHandShowsGetsOn) {
  Enter(LumoSceneID::Hairsalon);
  const auto& hand = world.FindFirst<LMGuideDrag>(true)->GetObject();
  const auto isShown = [&] { return hand.IsActiveInScene() && hand.Find("Picture")->IsActive(); };
  for (const char* next : {"Shampoo", "Shower", "Dryer", "Curler1"}) {
    SCOPED_TRACE(next);
    for (int strokes = 0; !StepUntil([&] { return DriveTarget::Find(next); }, 180); ++strokes) {
      ASSERT_LT(strokes, 3);
      ASSERT_TRUE(StepUntil(isShown));
      std::vector<glm::vec2> way;
      for (; isShown(); Step()) way.push_back(Engine::Canvas::Of(hand)->WorldToScreen(hand.Position()));
      Touch(TouchPhase::Began, way.front());
      for (auto& place : way) Touch(TouchPhase::Moved, place);
      Up();
    }
  }
}

TEST_F(SalonTest, TheChosenIronStaysInHerHand) {
  Enter(LumoSceneID::Hairsalon);
  for (const std::string tool : {"Scissors", "Shampoo", "Shower", "Dryer"})
    Play("wait object " + tool + "\nwait 1.5\ndrag 560,160 800,160 800,270 560,270 560,390 800,390 800,600 560,600");
  // Held on, it goes from lock to lock.
  Play("wait object Curler3\nwait 1.5\ntap Curler3\ncarry 560,200 560,400\nwait 2.5\ncarry 560,400 683,400\nwait 2.5\ndrop\n"
       "wait 0.5\ntap Curler2\ndrag 800,200 800,400");
  const auto colour = [this](const char* lock) {
    return world.Find(lock)->Get<Engine::Renderer>()->OwnMaterial().Vector("_Hue");
  };
  EXPECT_EQ(colour("hair_001_strand"), colour("hair_002_strand"));
  EXPECT_NE(colour("hair_002_strand"), colour("hair_003_strand"));
}

TEST_F(SalonTest, TheBrushPaintsWhereTheFingerIsOnMovingHair) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  Lumo().Animation().Play("salon_zhaojingzi");
  Wait(0.4);
  Touch(TouchPhase::Began, DriveTarget::Place("700,200"));
  glm::vec3 before{0};
  for (int frame = 0; frame < 60; ++frame) {
    SCOPED_TRACE(frame);
    Move({2.5f, frame % 20 < 10 ? 3 : -3});
    // The first pixels only say that the finger moves.
    if (frame < 8) continue;
    const auto hit = Engine::NearestHit(RezeZedi::MainCamera()->RayThrough(finger));
    ASSERT_TRUE(hit && hit->object == &Control().HairRenderer()->GetObject());
    const auto& picture = *Control().HairRenderer()->OwnMaterial().MainTexture();
    const glm::ivec2 pixel = hit->uv * glm::vec2(picture.Width(), picture.Height());
    const glm::vec4 colour = glm::vec4(picture.Pixels()[pixel.y * picture.Width() + pixel.x]) / 255.0f;
    EXPECT_NEAR(Quarvel::ColorUtils::ColorToHSV(colour).x, 348, 5) << "rose, not plum";
    before = Lumo().Dress()->GetBone("Bip001 Head")->Position();
  }
  Up();
  Wait(0.5);
  EXPECT_NE(Lumo().Dress()->GetBone("Bip001 Head")->Position(), before) << "she sat still";
}

TEST_F(SalonTest, TheBrushPaintsHoweverItIsTaken) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  const auto& picture = *Control().HairRenderer()->OwnMaterial().MainTexture();
  for (const char* act : {"drag 600,200 700,220", "tap 700,330", "drag colour_4 950,320 620,400"}) {
    const auto before = picture.Pixels();
    Play(act);
    EXPECT_NE(picture.Pixels(), before) << act;
  }
}

TEST_F(SalonTest, InEveryPictureTheMirrorShowsHerAsSheIs) {
  Enter(LumoSceneID::Hairsalon);
  const auto& mirror = *world.Find("Camera_Mirror")->Get<Engine::Camera>()->target;
  for (const int frames : {2, 3, 2}) {
    Step(frames);
    const auto before = mirror.Version();
    loop.TakePicture();
    EXPECT_NE(mirror.Version(), before) << "after " << frames << " frames";
  }
}

TEST_F(SalonTest, DyeRunsToTheTipsHoweverFastTheFingerIs) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  Wait(1);
  auto& brush = *world.Find("SceneManager")->Get<HairPaintColorControl>();
  const auto from = DriveTarget::Place("720,200"), to = DriveTarget::Place("800,220");
  const auto tips = [&](const std::vector<glm::vec2>& way) {
    brush.Init(*Control().HairRenderer(), 0, nullptr);
    brush.PaintAll(*HairColorData::GetPaintData(1));
    brush.SetPaintData(*HairColorData::GetPaintData(17));
    brush.Paint(way);
    const auto& picture = *Control().HairRenderer()->OwnMaterial().MainTexture();
    int rosy = 0;
    for (int x = 0; x < picture.Width(); ++x) rosy += picture.Pixel(x, 0).r > 0.6f;
    brush.PaintEnd();
    return rosy;
  };
  std::vector<glm::vec2> slow;
  for (float share = 0; share <= 1; share += 0.02f) slow.push_back(glm::mix(from, to, share));
  const int quick = tips({from, to});
  EXPECT_GT(quick, 20);
  EXPECT_NEAR(tips(slow), quick, 5);
}

TEST_F(SalonTest, ADyeThatStillFallsLeavesTheBrushItsColour) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  Tap("1139,113");
  Wait(1.5);
  Tap("colour_4");
  Tap("1252,113");
  Wait(1.5);
  Touch(TouchPhase::Began, DriveTarget::Place("600,260"));
  for (int frame = 0; frame < 10; ++frame) Move({2.5f, 3});
  const auto hit = Engine::NearestHit(RezeZedi::MainCamera()->RayThrough(finger));
  ASSERT_TRUE(hit);
  const auto& picture = *Control().HairRenderer()->OwnMaterial().MainTexture();
  const glm::ivec2 pixel = hit->uv * glm::vec2(picture.Width(), picture.Height());
  const glm::vec4 colour = glm::vec4(picture.Pixels()[pixel.y * picture.Width() + pixel.x]) / 255.0f;
  EXPECT_NEAR(Quarvel::ColorUtils::ColorToHSV(colour).x, 348, 5) << "rose, not the dye's gold";
  Up();
}

TEST_F(SalonTest, ABrushThatLeavesNothingOutIsADye) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  auto& brush = *world.Find("SceneManager")->Get<HairPaintColorControl>();
  EXPECT_FALSE(brush.CoversMost());
  brush.PaintAll(*HairColorData::GetPaintData(17));
  EXPECT_TRUE(brush.CoversMost());
}

TEST_F(SalonTest, ADyeLooksAsInItsListOnDarkAndOnFairHair) {
  const auto middle = [](const std::vector<glm::u8vec4>& pixels) {
    glm::vec3 sum(0);
    for (auto& pixel : pixels) sum += glm::vec3(pixel);
    return sum / static_cast<float>(pixels.size());
  };
  auto& own = RezeZedi::LumoRoot::GetInstance<GameRoleStateModel>()->curRoleInfos();
  Enter(LumoSceneID::Hairsalon);
  Tap("Skip");
  auto& brush = *world.Find("SceneManager")->Get<HairPaintColorControl>();
  for (own.hairColorIndex = 2; own.hairColorIndex <= 21; ++own.hairColorIndex) {
    const auto list = Engine::Resources::Load<Engine::Texture>(Engine::Format("item/hair_color_{0:D3}", own.hairColorIndex));
    const auto wanted = glm::vec3(list->Sample(0.45f, 0.45f)) * 255.0f;
    for (const int haircut : {3, 0, 5, 7}) {
      SCOPED_TRACE(testing::Message() << "dye " << own.hairColorIndex << " on haircut " << haircut);
      Control().SetHair(haircut);
      brush.Init(*Control().HairRenderer(), haircut, HairColorData::GetPaintData(own.hairColorIndex));
      const auto shown = middle(Control().HairRenderer()->OwnMaterial().MainTexture()->Pixels());
      for (int part = 0; part < 3; ++part) EXPECT_NEAR(shown[part], wanted[part], 9);
    }
  }
}

TEST_F(SalonTest, AHaircutCanBeDyedOutsideTheSalon) {
  for (const int colour : {17, 1}) {
    SCOPED_TRACE(colour);
    HairPaintTool::SetHair(Lumo(), 4, colour);
    EXPECT_THAT(Lumo().Dress()->GetDressIdsByCategory("hair"), testing::ElementsAre("girl_hair_003"));
    auto& look = Lumo().Dress()->GetDressItem("girl_hair_003")->ItemRenderers.front()->OwnMaterial();
    const auto hair = look.MainTexture()->Sample(0.5f, 0.5f);
    EXPECT_NEAR(Quarvel::ColorUtils::ColorToHSV(glm::vec4(hair)).x, colour == 17 ? 348 : 25, 15);
    EXPECT_EQ(look.Vector("_Hue").a, 0) << "no other dye lies over it";
  }
}

TEST_F(SalonTest, ALargerBrushDyesMore) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  auto& brush = *world.Find("SceneManager")->Get<HairPaintColorControl>();
  int last = 0;
  for (const float size : {0.1f, 0.3f, 0.6f}) {
    SCOPED_TRACE(size);
    const auto& picture = *Control().HairRenderer()->OwnMaterial().MainTexture();
    const auto before = picture.Pixels();
    brush.OnSizeChanged(size);
    brush.Paint({DriveTarget::Place("620,260")});
    brush.PaintEnd();
    int dyed = 0;
    const auto after = picture.Pixels();
    for (size_t i = 0; i < before.size(); ++i) dyed += before[i] != after[i];
    EXPECT_GT(dyed, last * 2);
    last = dyed;
  }
  EXPECT_GT(last, 0);
}

TEST_F(SalonTest, WhileTheWindowIsUprightTheListLeavesHerItsWholeWidth) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  Wait(1);
  auto& list = *world.Find("Shelf/Things");
  const auto beside = list.LocalPosition();
  Engine::Screen::Resize(540, 960);
  Wait(1);
  const auto head = RezeZedi::MainCamera()->WorldToScreen(Lumo().Dress()->GetBone("Bip001 Head")->Position());
  EXPECT_NEAR(head.x, 270, 30);
  EXPECT_GT(head.y, Engine::Canvas::Of(list)->WorldToScreen(list.ToWorld({0, Engine::Rect::Of(list)->High().y, 0})).y);
  auto& brush = *world.Find("SceneManager")->Get<HairPaintColorControl>();
  EXPECT_TRUE(brush.Paint({glm::vec2(head) + glm::vec2(40, 60)}));
  Engine::Screen::Resize(1366, 768);
  Wait(1);
  EXPECT_EQ(list.LocalPosition(), beside);
}

/// What goes on when the player leaves.
struct Moment {
  const char* name;
  std::function<void()> play;
  bool isSaved;
};

TEST_F(SalonTest, NothingOfItStaysOnHer) {
  const Moment moments[] = {
      {"she has just come", [] {}, false},
      {"a pop-up is open", [] { RezeZedi::LumoMainController::ShowPopup("GamePopups/SettingsModal"); }, false},
      {"a tool is in the hand", [this] {
         Touch(TouchPhase::Began, DriveTarget::Touchable("Tools/Scissors/Scissors"));
         for (const char* place : {"640,600", "640,500", "640,420"}) Touch(TouchPhase::Moved, DriveTarget::Place(place));
       }, false},
      {"wet hair flies, and there is oil", [this] {
         Control().AddMoveWater();
         Control().AddOil();
         Control().PlayBlowAnimation(true);
         Step(5);
       }, false},
      {"an iron curls a lock", [this] {
         for (const std::string tool : {"Scissors", "Shampoo", "Shower", "Dryer", "Curler1"})
           Play("wait object " + tool + "\nwait 1.5\ndrag 560,160 800,160 800,270 560,270 560,390 800,390 800,600 560,600");
       }, false},
      {"she turns", [this] { Tap("Skip"); Step(10); }, true},
      {"her hair is dyed", [this] { OpenBrushes(); }, true},
  };
  auto& lumo = Lumo();
  const auto count = [&] { return lumo.GetObject().GetAllInChildren<Engine::Component>(true).size(); };
  const auto head = lumo.Dress()->GetBone("Bip001 Head")->ChildCount();
  const auto components = count();
  const std::string file = LMShot::GetTexturePersistentDataPath("hairsalon_hair");
  for (auto& moment : moments) {
    SCOPED_TRACE(moment.name);
    const auto hair = lumo.Dress()->GetDressIdsByCategory("hair");
    Enter(LumoSceneID::Hairsalon);
    Wait(1);
    moment.play();
    Enter(LumoSceneID::Map);
    if (!Engine::Input::Touches().empty()) Up();
    EXPECT_EQ(lumo.Dress()->GetBone("Bip001 Head")->ChildCount(), head);
    EXPECT_EQ(count(), components);
    EXPECT_FALSE(RezeZedi::LumoMainController::IsPopupShowing());
    EXPECT_TRUE(lumo.GetObject().GetAllInChildren<Engine::MeshCollider>(true).empty());
    for (auto* worn : lumo.Dress()->GetAllDressItems()) EXPECT_TRUE(worn->IsActive()) << worn->ItemHolder->id;
    EXPECT_EQ(std::filesystem::exists(file), moment.isSaved);
    EXPECT_EQ(Quarvel::QVPreferences::GetValue("hairsalon_hair_id", ""), moment.isSaved ? hair.front() : "");
  }
}

TEST_F(SalonTest, LookingInCostsHerNothing) {
  const auto& own = RezeZedi::LumoRoot::GetInstance<GameRoleStateModel>()->curRoleInfos();
  const auto pixels = [this] { return Control().HairRenderer()->OwnMaterial().MainTexture()->Pixels(); };
  Enter(LumoSceneID::Hairsalon);
  Play("tap Skip\nwait 1.5\ntap shape_4\nwait 0.5\ntap HairColorAuto\nwait 1.5\ntap colour_4\nwait 1\n"
       "tap HairColor\nwait 1.5\ntap colour_21\ndrag 600,200 620,300\nwait 0.5");
  const auto streaked = pixels();
  EXPECT_EQ(own.hairColorIndex, 4) << "a streak is no dye";
  Enter(LumoSceneID::Map);
  Enter(LumoSceneID::Hairsalon);
  Play("tap Skip\nwait 1.5\nexpect object shape_4/Chosen\ntap HairColorAuto\nwait 1.5\nexpect object colour_4/Chosen");
  EXPECT_EQ(Control().Shape(), 4);
  EXPECT_EQ(pixels(), streaked);
}

TEST_F(SalonTest, ADyeAndAHaircutGiveBackTheStrandsThatTheyCost) {
  const auto& own = RezeZedi::LumoRoot::GetInstance<GameRoleStateModel>()->curRoleInfos();
  const auto pixels = [this] { return Control().HairRenderer()->OwnMaterial().MainTexture()->Pixels(); };
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  const auto grown = pixels();
  const int colour = own.hairColorIndex;
  Play("expect no object HairUndo\ndrag 600,200 620,300\nwait 0.5");
  const auto streaked = pixels();
  ASSERT_NE(streaked, grown);
  Play("drag 600,200 620,300\nwait 0.5\ntap HairUndo\nwait 0.5");
  EXPECT_EQ(pixels(), streaked);
  Play("tap HairColorAuto\nwait 1.5\ntap colour_4\nwait 1\ntap HairDress\nwait 1.5\ntap shape_4\nwait 1\n"
       "tap HairUndo\nwait 0.5\ntap HairUndo\nwait 0.5");
  EXPECT_EQ(pixels(), streaked);
  EXPECT_EQ(own.hairColorIndex, colour);
  const auto cut = std::to_string(Control().Shape());
  Play("tap shape_4\nwait 1\ntap shape_" + cut + "\nwait 1");
  EXPECT_EQ(pixels(), streaked) << "strands wait on the haircut";
  Play("tap HairUndo\nwait 0.5\ntap HairUndo\nwait 0.5");
  Play("tap HairUndo\nwait 0.5\nexpect no object HairUndo");
  EXPECT_EQ(pixels(), grown);
}

}  // namespace
}  // namespace Game
