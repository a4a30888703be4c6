/*
 * Plays the hair salon with simulated fingers and checks hair pixels, ray hits, scene objects and
 * saved state. A visit begins with tools that appear one after another, and Skip jumps to a shelf
 * with lists of haircuts, dyes and brush colours. Many tests enter the salon, get to one of these
 * stages through the fixture's helpers, act, and compare the hair picture or Lumo's pose with a
 * copy taken before. Lists slide in and out, so the waits between taps are part of each script.
 */
#include <gmock/gmock.h>

#include "engine/base/format.h"
#include "engine/content/resources.h"
#include "engine/draw/camera.h"
#include "engine/draw/render_target.h"
#include "engine/draw/screen.h"
#include "engine/rays/mesh_collider.h"
#include "engine/rays/ray_hits.h"
#include "engine/sound/sound_source.h"
#include "engine/ui/canvas.h"
#include "framework/util/qv_preferences.h"
#include "framework/views/color_utils.h"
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
  // Goes past the tools and opens the brush list by its place on the screen. colour_17 is the rose
  // that later checks look for at a hue of 348.
  void OpenBrushes() {
    Tap("Skip");
    Wait(1.5);
    Tap("1252,113");
    Wait(1.5);
    Tap("colour_17");
  }
  void UseToolsUntilWet() {
    // Each wait for an object holds the script until the tool before it has done its work. The
    // stops of half a second at three heights are there because a spot needs more than a quarter
    // of a second under the tool.
    Play(
        "wait object Scissors\nwait 1\ndrag Scissors/Scissors 850,620 540,620\n"
        "wait object Shampoo\nwait 1\ncarry Shampoo 745,210\nwait 0.5\ncarry 745,210 745,300\nwait 0.5\ncarry 745,300 "
        "745,380\nwait 0.5\ndrop\n"
        "wait object Shower\nwait 1\ncarry Shower 725,80\nwait 0.5\ncarry 725,80 725,165\nwait 0.5\ncarry 725,165 "
        "725,250\nwait 0.5\ndrop\n"
        "wait object Dryer\nwait 1");
  }
  /// Until her hair is dry.
  void UseTools() {
    UseToolsUntilWet();
    Play("carry Dryer 760,200\nwait 1\ncarry 760,200 760,340\nwait 1\ndrop\nwait object Curler1\nwait 1");
  }
  HairSalonRoleControl& Control() { return *world.Find("SceneManager")->Get<HairSalonRoleControl>(); }
  /// Of her hair, there on the screen.
  float HueAt(const glm::vec2& screen) {
    // The ray meets her in the pose of this moment, so the answer holds while she moves. Anything
    // else in front gives -1, far from the hue the tests expect.
    const auto hit = Engine::NearestHit(RezeZedi::MainCamera()->RayThrough(screen));
    if (!hit || hit->object != &Control().HairRenderer()->GetObject()) return -1;
    const auto& picture = *Control().HairRenderer()->OwnMaterial().MainTexture();
    // One less than the size keeps a uv of 1 inside: in a picture 512 wide it gives pixel 511.
    const glm::ivec2 pixel = hit->uv * glm::vec2(picture.Width() - 1, picture.Height() - 1);
    return Quarvel::ColorUtils::ColorToHSV(picture.Pixel(pixel.x, pixel.y)).x;
  }
  std::vector<glm::u8vec4> Hair() { return Control().HairRenderer()->OwnMaterial().MainTexture()->Pixels(); }
};

TEST_F(SalonTest, ASpotWantsItsTimeHoweverLongFramesAre) {
  for (const double frame : {1.0 / 60, 0.12}) {
    SCOPED_TRACE(frame);
    Enter(LumoSceneID::Hairsalon);
    Play("wait object Scissors\nwait 1\ndrag Scissors/Scissors 850,620 540,620\nwait object Shampoo\nwait 1");
    Touch(TouchPhase::Began, DriveTarget::Touchable("Shampoo"));
    Touch(TouchPhase::Moved, DriveTarget::Place("900,210"));
    const auto place = DriveTarget::Place("745,210");
    double passed = 0;
    for (; !world.Find("Spots/1")->IsActive() && passed < 2; passed += frame) {
      // Touch() would run a frame of the usual length, so the touch is fed by hand and the loop
      // stepped by the length under test.
      Engine::Input::FeedTouch(1, TouchPhase::Moved, place);
      loop.Step(frame);
    }
    EXPECT_GT(passed, 0.25);
    // Three frames of slack allow for the coarse steps: up to 0.35 seconds at 60 frames a second,
    // and up to 0.66 with frames of 0.12.
    EXPECT_LT(passed, 0.3 + 3 * frame);
    Up();
  }
}

TEST_F(SalonTest, WaterSplashesWhereItMeetsHer) {
  Enter(LumoSceneID::Hairsalon);
  Play(
      "wait object Scissors\nwait 1\ndrag Scissors/Scissors 850,620 540,620\n"
      "wait object Shampoo\nwait 1\ncarry Shampoo 745,210\nwait 0.5\ncarry 745,210 745,300\nwait 0.5\ncarry 745,300 "
      "745,380\nwait 0.5\ndrop\n"
      "wait object Shower\nwait 1\ncarry Shower 980,200\nwait 0.3");
  const auto& splash = *world.Find("Splash")->Get<Engine::ParticleSystem>();
  EXPECT_FALSE(splash.IsAlive());
  Play("carry 980,200 725,80\nwait 0.3");
  EXPECT_TRUE(splash.IsAlive());
  Play("drop");
}

TEST_F(SalonTest, WaterSwaysWhereTheDryerBlows) {
  Enter(LumoSceneID::Hairsalon);
  UseToolsUntilWet();
  const auto places = [this] {
    std::vector<float> places;
    for (auto& part : world.Find("Canvas_UI/Hair")->Children())
      if (part->name == "Drip") places.push_back(part->LocalPosition().x);
    return places;
  };
  Play("carry Dryer 760,200");
  const auto before = places();
  ASSERT_EQ(before.size(), 8);
  Wait(0.3);
  const auto blown = places();
  EXPECT_GT(std::abs(blown.front() - before.front()), 5);
  EXPECT_EQ(blown.back(), before.back()) << "it is far below";
  Play("drop\nwait 0.5");
  EXPECT_EQ(places(), blown);
}

TEST_F(SalonTest, EachIronCurlsOneLockInItsColour) {
  Enter(LumoSceneID::Hairsalon);
  UseTools();
  const auto colour = [this](const char* lock) {
    return world.Find(lock)->Get<Engine::Renderer>()->OwnMaterial().Vector("_Hue");
  };
  const auto before = colour("hair_001_strand");
  // The drag leads one iron across from 800 to 560, and it may curl only a single lock on the way.
  Play("drag Curler1 800,300 560,300\nwait 2.5\nexpect object hair_003_strand");
  EXPECT_EQ(colour("hair_001_strand"), before) << "it was used up before it came there";
  Play("drag Curler2 800,300 690,300\nwait 2.5\ndrag Curler3 560,300\nwait 0.5");
  std::set<float> reds;
  // Folds red and green into one number, so a set can tell the colours apart: 0.5 and 0.25 give 1,
  // while 0.25 and 0.5 give 1.25.
  for (const char* lock : {"hair_001_strand", "hair_002_strand", "hair_003_strand"})
    reds.insert(colour(lock).r + 2 * colour(lock).g);
  EXPECT_EQ(reds.size(), 3);
  Play("wait object Shelf");
}

TEST_F(SalonTest, BesideHerAFingerTurnsHerOnHerOnlyABrushDoesSomething) {
  Enter(LumoSceneID::Hairsalon);
  Tap("Skip");
  Wait(2);
  const auto turn = [this] { return Lumo().GetObject().LocalAngles().y; };
  for (const char* list : {"HairDress", "HairColorAuto", "HairColor"}) {
    SCOPED_TRACE(list);
    const bool paints = std::string_view(list) == "HairColor";
    if (std::string_view(list) != "HairDress") Tap(list);
    Wait(1.5);
    if (paints) Tap("colour_17");
    const float before = turn();
    const auto hair = Hair();
    // This drag starts on her and must not turn her, whichever list is open; the next one starts
    // beside her and must.
    Play("drag 660,250 740,300\nwait 0.2");
    EXPECT_EQ(turn(), before);
    EXPECT_EQ(Hair() != hair, paints);
    Play("drag 420,400 500,400\nwait 0.2");
    EXPECT_GT(std::abs(turn() - before), 20);
  }
}

TEST_F(SalonTest, TheBrushPaintsWhereTheFingerIsOnMovingHair) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  Lumo().Animation().Play("salon_zhaojingzi");
  Wait(0.4);
  Touch(TouchPhase::Began, DriveTarget::Place("600,260"));
  glm::vec3 before{0};
  for (int frame = 0; frame < 60; ++frame) {
    SCOPED_TRACE(frame);
    // A zigzag: three to the one side for ten frames, three back for the next ten, while x creeps
    // on. After 60 frames the finger is 150 further in x and at its first height.
    Move({2.5f, frame % 20 < 10 ? 3 : -3});
    // The first pixels only say that the finger moves.
    if (frame < 8) continue;
    EXPECT_NEAR(HueAt(finger), 348, 5) << "rose, not plum";
    // Kept from the last frame of the stroke, to show below that the animation moved her at all.
    before = Lumo().Dress()->GetBone("Bip001 Head")->Position();
  }
  const auto from = finger;
  // A single frame carries the finger 100 pixels, and the checks look 30, 50 and 70 pixels along
  // that way.
  Move({-100, 0});
  for (const float share : {0.3f, 0.5f, 0.7f})
    EXPECT_NEAR(HueAt(glm::mix(from, finger, share)), 348, 5) << "a quick stroke has no gaps";
  Up();
  Wait(0.5);
  EXPECT_NE(Lumo().Dress()->GetBone("Bip001 Head")->Position(), before) << "she sat still";
}

TEST_F(SalonTest, AThumbOnTheScreenBreaksNoStrokeOff) {
  const auto thumb = [this](TouchPhase phase) {
    Engine::Input::FeedTouch(2, phase, DriveTarget::Place("30,745"));
    Step();
  };
  auto& own = RezeZedi::LumoRoot::GetInstance<GameRoleStateModel>()->curRoleInfos();
  for (const bool leaves : {false, true}) {
    SCOPED_TRACE(leaves);
    // Starts from another colour, so that the 17 at the end can't be left from the round before.
    own.hairColorIndex = 1;
    Enter(LumoSceneID::Hairsalon);
    OpenBrushes();
    const auto angles = Lumo().GetObject().LocalAngles();
    Touch(TouchPhase::Began, DriveTarget::Place("600,260"));
    for (int i = 0; i < 5; ++i) Move({10, 0});
    thumb(TouchPhase::Began);
    const auto half = Hair();
    for (int i = 0; i < 5; ++i) Move({10, 0});
    EXPECT_TRUE(Hair() != half) << "the rest of the stroke is lost";
    EXPECT_EQ(Lumo().GetObject().LocalAngles(), angles);
    // Both fingers are still down when the scene changes, so their ends arrive on the map.
    if (leaves) Enter(LumoSceneID::Map);
    thumb(TouchPhase::Ended);
    Up();
    EXPECT_EQ(Engine::Input::multiTouch, !leaves) << "two fingers turn her here, and only here";
    EXPECT_EQ(own.hairColorIndex, 17) << "her colour is saved";
  }
  Enter(LumoSceneID::Hairsalon);
  EXPECT_TRUE(Engine::Input::multiTouch);
}

TEST_F(SalonTest, TheBrushDyesOnlyWhatItTouches) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  auto& brush = *world.Find("SceneManager")->Get<HairPaintColorControl>();
  // Each pair is how far she is turned and where the brush touches the screen: three places
  // unturned, one after 270 degrees and two after 180.
  const std::pair<float, const char*> places[] = {{0, "683,230"},   {0, "600,240"},   {0, "740,330"},
                                                  {270, "705,330"}, {180, "683,230"}, {180, "580,345"}};
  for (int haircut = 0; haircut < 9; ++haircut) {
    Control().SetHair(haircut);
    auto& hair = *Control().HairRenderer();
    brush.Init(hair, haircut, nullptr);
    auto& shape = *hair.GetObject().Get<Engine::MeshCollider>();
    const auto& mesh = *hair.Mixed();
    const auto& picture = *hair.OwnMaterial().MainTexture();
    int painted = 0;
    for (const auto& [angle, place] : places) {
      SCOPED_TRACE(testing::Message() << "haircut " << haircut << " at " << place << ", turned by " << angle);
      Control().Role().GetObject().SetLocalAngles({0, angle, 0});
      // A frame has to pass before the ray is cast, or it could meet her as she stood before the
      // turn.
      Step(1);
      const auto screen = DriveTarget::Place(place);
      const auto touched = Engine::NearestHit(RezeZedi::MainCamera()->RayThrough(screen));
      ASSERT_TRUE(touched);
      const auto before = Hair();
      painted += brush.Paint({screen});
      brush.PaintEnd();
      const auto after = Hair();
      float farthest = 0;
      // Looks up the picture at the middle of each triangle. If that pixel changed, the triangle's
      // middle in space must lie near the touched point, which finds dye that spilled over to a
      // part of the hair that is a neighbour only in the picture.
      for (int i = 0; i < static_cast<int>(mesh.subMeshes.front().size()) / 3; ++i) {
        const auto [a, b, c] = mesh.Corners(i);
        const glm::ivec2 pixel =
            (mesh.uv[a] + mesh.uv[b] + mesh.uv[c]) / 3.0f * glm::vec2(picture.Width(), picture.Height());
        const int at = pixel.y * picture.Width() + pixel.x;
        if (before[at] != after[at])
          farthest = std::max(farthest, glm::distance(shape.PlaceOf(i, glm::vec2(1 / 3.0f)), touched->point));
      }
      EXPECT_LT(farthest, 0.05f);
    }
    // A haircut may leave some of the six places bare, so three strokes that paint are enough.
    EXPECT_GT(painted, 2);
  }
}

TEST_F(SalonTest, ThePencilInHerHairTakesNoDye) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  // Starts beside her and so turns her, which brings the pencil to the places used below. The copy
  // is taken only after that.
  Play("drag 380,600 740,600\nwait 0.5");
  const auto before = Hair();
  Play("drag 585,121 600,116 590,119\ndrag 740,63 795,42 745,62");
  EXPECT_EQ(Hair(), before);
}

TEST_F(SalonTest, InEveryPictureTheMirrorShowsHerAsSheIs) {
  Enter(LumoSceneID::Hairsalon);
  const auto& mirror = *world.Find("Camera_Mirror")->Get<Engine::Camera>()->target;
  // With both even and odd counts, a mirror that is redrawn only on some frames can't pass by
  // luck.
  for (const int frames : {2, 3, 2}) {
    Step(frames);
    const auto before = mirror.Version();
    loop.TakePicture();
    EXPECT_NE(mirror.Version(), before) << "after " << frames << " frames";
  }
}

TEST_F(SalonTest, ADyeThatStillFallsLeavesTheBrushItsColour) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  Tap("1139,113");
  Wait(1.5);
  Tap("colour_18");
  Wait(0.2);
  const auto before = Hair();
  // The second dye is tapped while the first is falling. Nothing more of the first may arrive, and
  // 0.2 seconds are too short for the second to reach the hair.
  Tap("colour_4");
  Wait(0.2);
  EXPECT_EQ(Hair(), before) << "the first gives way to the second, which has only begun to fall";
  Tap("1252,113");
  Wait(1.5);
  // No brush colour is tapped again here, so rose must have outlived both dyes.
  Touch(TouchPhase::Began, DriveTarget::Place("600,260"));
  for (int frame = 0; frame < 10; ++frame) Move({2.5f, 3});
  EXPECT_NEAR(HueAt(finger), 348, 5) << "rose, not the dye's gold";
  Up();
}

TEST_F(SalonTest, WhileAListMakesRoomOnlyWhatLiesInItRests) {
  Enter(LumoSceneID::Hairsalon);
  Tap("Skip");
  Wait(1.5);
  EXPECT_TRUE(IsDone(GLD::GLDStatisticsFlagType::Hair)) << "should the game end now";
  const auto hair = Hair();
  Tap("HairColorAuto");
  // shape_4 is tapped while its list is sliding away, so neither a haircut nor the dye that comes
  // in its stead may be chosen.
  Tap("shape_4");
  Play("drag 420,400 500,400\nwait 1");
  // remainder() folds the angle into -180 to 180, so 359 counts as -1 and not as a large turn.
  EXPECT_GT(std::abs(std::remainder(Lumo().GetObject().LocalAngles().y, 360.0f)), 20) << "a finger keeps her turned";
  EXPECT_EQ(Hair(), hair) << "the fourth haircut isn't the fourth dye";
  Play("tap HairColor\ntap HairDress\nwait 1\nexpect object shape_4");
  // The place is noted while the list rests. Later the same spot is touched 0.4 seconds after the
  // list was called back, when its things are still on their way.
  const auto place = DriveTarget::Place("shape_4");
  Play("tap HairColor\nwait 1\ntap HairDress\nwait 0.4");
  Touch(TouchPhase::Began, place);
  Up();
  Wait(1);
  EXPECT_EQ(Hair(), hair) << "what slides by there isn't meant";
}

TEST_F(SalonTest, SheHoldsStillForADyeAndThenLooksAtItOnce) {
  Enter(LumoSceneID::Hairsalon);
  Tap("Skip");
  Wait(1.5);
  auto& moves = Lumo().Animation();
  moves.Play("salon_zhaojingzi");
  // The listener stays on Lumo's animation after the test body ends, so it shares ownership of the
  // string.
  const auto played = std::make_shared<std::string>();
  moves.m_OnPlayAnimation.AddListener(nullptr, [played](auto& step) { *played += step.AnimName + " "; });
  Play("tap HairColorAuto\nwait 1\ntap colour_4\nwait 1\ntap colour_17\nwait 1");
  // Two dyes are tapped, yet she looks only once; the record begins after the Play above, which
  // therefore isn't in it.
  EXPECT_EQ(*played, "salon_standby salon_zhaojingzi ");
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
    const auto list =
        Engine::Resources::Load<Engine::Texture>(Engine::Format("item/hair_color_{0:D3}", own.hairColorIndex));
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
    // No salon is entered here. Haircut 4 is worn as girl_hair_003, and the hue shows whether the
    // colour was taken into its picture.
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
    brush.Paint({DriveTarget::Place("680,260")});
    brush.PaintEnd();
    int dyed = 0;
    const auto after = picture.Pixels();
    // Counts only what this stroke changed; pixels that an earlier, smaller stroke dyed already
    // needn't change again. Each count must be more than twice the last: after 100, at least 201.
    for (size_t i = 0; i < before.size(); ++i) dyed += before[i] != after[i];
    EXPECT_GT(dyed, last * 2);
    last = dyed;
  }
  EXPECT_GT(last, 0);
}

TEST_F(SalonTest, WhileTheWindowIsUprightTheListLeavesHerItsWholeWidth) {
  Engine::Screen::Resize(540, 960);
  Enter(LumoSceneID::Hairsalon);
  Tap("Skip");
  EXPECT_GT(DriveTarget::Place("HairDress").x, 540) << "it has yet to slide in";
  Engine::Screen::Resize(1366, 768);
  Wait(1.5);
  Tap("HairColor");
  Wait(1.5);
  Tap("colour_17");
  Wait(1);
  auto& list = *world.Find("Shelf/Things");
  const auto beside = list.LocalPosition();
  Engine::Screen::Resize(540, 960);
  Wait(1);
  const auto head = RezeZedi::MainCamera()->WorldToScreen(Lumo().Dress()->GetBone("Bip001 Head")->Position());
  // The middle of a window 540 wide. The list must then lie below her head, and the brush must
  // still hit the hair in this layout.
  EXPECT_NEAR(head.x, 270, 30);
  EXPECT_GT(head.y, Engine::Canvas::Of(list)->WorldToScreen(list.ToWorld({0, Engine::Rect::Of(list)->High().y, 0})).y);
  auto& brush = *world.Find("SceneManager")->Get<HairPaintColorControl>();
  EXPECT_TRUE(brush.Paint({glm::vec2(head) + glm::vec2(40, 60)}));
  Engine::Screen::Resize(1366, 768);
  Wait(1);
  EXPECT_EQ(list.LocalPosition(), beside);
}

TEST_F(SalonTest, TheTrayHidesNoToolBehindIt) {
  Engine::Screen::Resize(1024, 768);
  Enter(LumoSceneID::Hairsalon);
  Play("wait object Scissors\nwait 1\ncarry Tools/Scissors/Scissors Strands/hair_04\nwait 0.1");
  const auto& tray = *world.Find("Tools/Scissors");
  // The tray's left edge in screen pixels. Both handles must stay more than 15 pixels to the left
  // of it, where the tray can't cover them.
  const auto edge = Engine::Canvas::Of(tray)->WorldToScreen(tray.ToWorld({Engine::Rect::Of(tray)->Low(), 0})).x;
  for (const char* handle : {"blade_left_handle", "blade_right_handle"})
    EXPECT_LT(DriveTarget::Place(handle).x, edge - 15);
  Play("drop");
  Engine::Screen::Resize(1366, 768);
}

/// What goes on when the player leaves.
struct Moment {
  const char* name;
  std::function<void()> play;
  // Whether the hair picture and the id of the hair she came with should be stored after leaving.
  bool isSaved;
};

TEST_F(SalonTest, NothingOfItStaysOnHer) {
  // The moments that save nothing come first: the test removes neither the file nor the preference
  // between rounds, so one that saved would spoil those after it.
  const Moment moments[] = {
      {"she has just come", [] {}, false},
      {"a pop-up is open", [] { RezeZedi::LumoMainController::ShowPopup("GamePopups/SettingsModal"); }, false},
      {"a tool is in the hand",
       [this] {
         Touch(TouchPhase::Began, DriveTarget::Touchable("Tools/Scissors/Scissors"));
         for (const char* place : {"640,600", "640,500", "640,420"})
           Touch(TouchPhase::Moved, DriveTarget::Place(place));
       },
       false},
      {"wet hair flies, and there is oil",
       [this] {
         Control().AddMoveWater();
         Control().AddOil();
         Control().PlayBlowAnimation(true);
         Step(5);
       },
       false},
      {"an iron curls a lock",
       [this] {
         UseTools();
         Play("drag Curler1 800,300");
       },
       false},
      {"she turns",
       [this] {
         Tap("Skip");
         Step(10);
       },
       true},
      {"her hair is dyed", [this] { OpenBrushes(); }, true},
  };
  auto& lumo = Lumo();
  lumo.Dress()->AddDressItem({"earrings_hoops"});
  // She may say something.
  lumo.Animation().GetObject().GetOrAdd<Engine::SoundSource>();
  const auto count = [&] { return lumo.GetObject().GetAllInChildren<Engine::Component>(true).size(); };
  // The counts are taken with the earrings and the sound source already on her, so whatever a
  // visit leaves above them was forgotten there.
  const auto head = lumo.Dress()->GetBone("Bip001 Head")->ChildCount();
  const auto components = count();
  const std::string file = LMShot::GetTexturePersistentDataPath("hairsalon_hair");
  for (auto& moment : moments) {
    SCOPED_TRACE(moment.name);
    // Read before entering, because this id, not that of a haircut tried inside, is what must be
    // stored.
    const auto hair = lumo.Dress()->GetDressIdsByCategory("hair");
    Enter(LumoSceneID::Hairsalon);
    Wait(1);
    EXPECT_FALSE(lumo.Dress()->GetDressItem("earrings_hoops")->IsActive()) << "they hang where her own hair ends";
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
  Lumo().Dress()->AddDressItem({"hat_sun"});
  Enter(LumoSceneID::Hairsalon);
  Play("tap Skip\nwait 1.5\ntap shape_4\nwait 0.5\ntap HairColorAuto\nwait 1.5\ntap colour_4\nwait 1");
  EXPECT_EQ(own.hairColorIndex, 4);
  Play("tap HairColor\nwait 1.5\ntap colour_17\ndrag 600,200 620,300\nwait 0.5");
  EXPECT_EQ(own.hairColorIndex, 17) << "a stroke counts at once";
  const auto streaked = Hair();
  Enter(LumoSceneID::Map);
  // Taken after the first visit, so the second one, which changes nothing, has to bring back just
  // this.
  const auto outfit = Lumo().Dress()->GetAllDressIds();
  Enter(LumoSceneID::Hairsalon);
  const auto* lock = Control().WorkHair()->GetAllInChildren<Engine::MeshRenderer>().front();
  EXPECT_NEAR(HairColorData::ColourOf(*lock).x, 348, 6) << "what tools work on has her colour, too";
  Play("tap Skip\nwait 1.5\nexpect object shape_4/Chosen\ntap HairColorAuto\nwait 1.5\nexpect object colour_17/Chosen");
  EXPECT_EQ(Hair(), streaked);
  Enter(LumoSceneID::Map);
  EXPECT_EQ(Lumo().Dress()->GetAllDressIds(), outfit);
}

TEST_F(SalonTest, StrandsGoWithTheHaircut) {
  Enter(LumoSceneID::Hairsalon);
  OpenBrushes();
  const auto grown = Hair();
  Play("drag 600,200 620,300\nwait 0.5");
  const auto streaked = Hair();
  ASSERT_NE(streaked, grown);
  Play("tap HairDress\nwait 1.5\ntap shape_4\nwait 1\ntap shape_0\nwait 1");
  EXPECT_NE(Hair(), streaked);
  // All of it has her last colour.
  const auto whole = Hair();
  // Dyeing all of it in the colour of the last stroke must change no pixel, so it was already that
  // colour throughout.
  Play("tap HairColorAuto\nwait 1.5\ntap colour_17\nwait 1");
  EXPECT_EQ(Hair(), whole);
}

}  // namespace
}  // namespace Game
