/*
 * Makes her up with fed touches and counts the coloured pixels in her materials. A stroke runs
 * through Open for the tab, Pull to take an item out of the list, Over to work out where the
 * finger must go, and then the moves themselves. Pull sets the held item on which Over relies, so
 * it has to come first. The finger of Touch, Move and Up does the painting, while a second one,
 * fed as number 2, stands for a thumb or the other hand.
 */
#include "engine/draw/screen.h"
#include "engine/ui/canvas.h"
#include "game/roles/catalogue/lumo_dress_state_model.h"
#include "game/roles/dress/lumo_role_body.h"
#include "game/roles/dress/lumo_role_entity.h"
#include "game/styling/makeup/game_makeup_scene_face_module.h"
#include "shell/lists/lumo_item_shelf.h"
#include "shell/lists/lumo_shelf_list.h"
#include "shell/scenes/lumo_start_module.h"
#include "shell/toolkit/lm_character_animation.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using Engine::DriveTarget;
using Engine::TouchPhase;

class MakeupRoomTest : public GameFixture {
 protected:
  MakeupRoomTest() : GameFixture(LumoSceneID::Makeup) {}

  void Open(const char* tab) {
    Tap(tab);
    Wait(0.8);
  }
  /// Out of the list, until the camera has leaned in.
  void Pull(const char* item) {
    // Looked up before the touch and kept, as Over needs it for as long as the stroke lasts.
    held = DriveTarget::Find(item)->Find("Carried");
    Touch(TouchPhase::Began, DriveTarget::Touchable(item));
    // Eight moves of 12 make 96 pixels to the left, which takes the item out of its list.
    for (int i = 0; i < 8; ++i) Move({-12, 0});
    Wait(1);
  }
  /// Of the hand that holds the tablet.
  void Thumb(TouchPhase phase) {
    Engine::Input::FeedTouch(2, phase, DriveTarget::Place("30,745"));
    Step();
  }
  /// Where its tip has to be moved to reach a part of the face, or where the hand leads.
  glm::vec2 Over(const char* part) const {
    // Things without a tip, such as a picture to stick on, are aimed by their own position.
    const auto& point = held->Find("Tip") ? *held->Find("Tip") : *held;
    const auto tip = Engine::Canvas::Of(point)->WorldToScreen(point.Position());
    // Keeps the distance between finger and tip. With the finger at (400, 300), the tip at (400,
    // 340) and the mouth at (700, 400), the finger has to go to (700, 360).
    return finger + DriveTarget::Place(part) - tip;
  }
  // Draws 60 pixels across the part and leaves the finger down, for tests in which something
  // happens during the stroke.
  void BeginStroke(const char* item, const char* part) {
    Pull(item);
    const auto place = Over(part);
    for (float x = -30; x <= 30; x += 6) Touch(TouchPhase::Moved, place + glm::vec2(x, 0));
  }
  void Stroke(const char* item, const char* part) {
    BeginStroke(item, part);
    Up();
    Wait(0.5);
  }
  void TapWithOtherHand(const char* name) {
    const auto place = DriveTarget::Touchable(name);
    for (auto phase : {TouchPhase::Began, TouchPhase::Ended}) {
      Engine::Input::FeedTouch(2, phase, place);
      Step();
    }
  }
  /// How much of a picture is covered: of that in which lips and face paint lie, or of that around her eyes.
  int Painted(const char* picture = "_LayerTex1") const {
    // Counts every pixel that isn't fully transparent, however faint, and pays no heed to its
    // colour.
    int count = 0;
    auto& material = Lumo().Body()->GetRenderer(LumoRoleRendererID::Head)->OwnMaterial();
    for (auto& pixel : material.Picture(picture)->Pixels()) count += pixel.a > 0;
    return count;
  }

  // Null until the first Pull, and Over must not be called before that.
  Engine::Object* held = nullptr;
};

TEST_F(MakeupRoomTest, ColourIsUnderTheTipInTheSameFrameWhileSheNods) {
  Open("Lipstick");
  Pull("Lipstick_2");
  // The lipstick itself would hide what it paints.
  held->Find("Brush")->SetActive(false);
  // Her lips go down with her nod.
  const auto mouth = Over("Face/Mouth") - glm::vec2(0, 18);
  // The tip waits 60 pixels off the mouth, so the first picture shows her lips unpainted.
  Touch(TouchPhase::Moved, mouth - glm::vec2(0, 60));
  Lumo().Animation().Play("girl_face_nod");
  Wait(0.2);
  const auto& bone = *Lumo().Body()->GetBone(LumoRoleBoneID::Head);
  const auto turned = bone.Angles();
  // The angles are copied and the picture taken before the one move that paints. What differs
  // afterwards happened within that move.
  const auto before = loop.TakePicture();

  Touch(TouchPhase::Moved, mouth);
  const auto after = loop.TakePicture();
  // Without this check a head that stands still would pass, and following her nod is what matters
  // here.
  EXPECT_GT(glm::distance(turned, bone.Angles()), 0.1f) << "she moves";
  const glm::ivec2 tip = DriveTarget::Place(*held->Find("Tip"));
  EXPECT_GT(glm::distance(before->Pixel(tip.x, tip.y), after->Pixel(tip.x, tip.y)), 0.15f);
}

TEST_F(MakeupRoomTest, OnlyWhatIsPulledOutPaints) {
  Open("Lipstick");
  // A tap on a lipstick doesn't put it into her hand. The drag that follows starts on the mouth
  // itself and still has to turn her, not paint her.
  Tap("Lipstick_3");
  const auto* eye = world.Find("Camera_Main")->Get<Engine::Camera>();
  const float far = eye->GetObject().Position().z;
  Touch(TouchPhase::Began, eye->WorldToScreen(world.Find("Face/Mouth")->Position()));
  for (int i = 0; i < 10; ++i) Move({6, 0});
  Up();
  EXPECT_EQ(Painted(), 0);
  // The remainder brings angles into the range from -180 to 180, so 335 becomes -25 and counts as
  // 25 to either side.
  EXPECT_NEAR(std::abs(std::remainder(Lumo().GetObject().LocalAngles().y, 360.0f)), 25, 5) << "a finger turns her";
  Stroke("Lipstick_3", "Face/Mouth");
  EXPECT_GT(Painted(), 100);
  // While painting, the camera comes nearer by more than 0.2. The next tab must send it back to
  // where it was.
  EXPECT_LT(eye->GetObject().Position().z, far - 0.2f);
  Open("Cheek");
  Wait(1);
  EXPECT_NEAR(eye->GetObject().Position().z, far, 0.01f);
}

TEST_F(MakeupRoomTest, AThumbOnTheScreenLeavesHandAndCameraToTheLipstick) {
  Open("Lipstick");
  Pull("Lipstick_1");
  // Lets the camera finish leaning in, so that any later shift is the thumb's doing.
  Wait(2);
  const auto& eye = *world.Find("Camera_Main");
  const auto near = eye.Position();
  // Two fingers on the screen would otherwise be a pinch, and the camera must keep still while one
  // of them holds a lipstick.
  Thumb(TouchPhase::Began);
  const auto place = Over("Face/Mouth");
  for (float x = -30; x <= 30; x += 6) Touch(TouchPhase::Moved, place + glm::vec2(x, 0));
  EXPECT_LT(glm::distance(eye.Position(), near), 0.01f);
  EXPECT_GT(Painted(), 100);
  Thumb(TouchPhase::Ended);
  // The painting finger is still down here. However long it rests, no hint may come.
  Wait(7);
  EXPECT_FALSE(DriveTarget::Find("Guide/Finger")) << "she is being painted";
  // The thumb is put down before the other finger leaves, so the screen isn't free for a moment.
  // The idle time has to run all the same.
  Thumb(TouchPhase::Began);
  Up();
  Wait(6);
  EXPECT_TRUE(DriveTarget::Find("Guide/Finger")) << "also for who always has a thumb there";
}

TEST_F(MakeupRoomTest, SheStaysTurnedUnderTheFingerThatHoldsHer) {
  const auto staysTurned = [this] {
    Touch(TouchPhase::Began, {300, 400});
    Wait(0.5);
    // Thirty moves of 10 turn her past 90 degrees. The wait after them is longer than the 5.1
    // seconds in which she turns back once she is let go.
    for (int i = 0; i < 30; ++i) Move({10, 0});
    Wait(6);
    EXPECT_GT(std::abs(std::remainder(Lumo().GetObject().LocalAngles().y, 360.0f)), 90);
    EXPECT_FALSE(DriveTarget::Find("Guide/Finger"));
    Up();
  };
  // The fingers overlap and leave in the order in which they came. Nothing of that may be left
  // over when the next single finger turns her.
  Thumb(TouchPhase::Began);
  Touch(TouchPhase::Began, {400, 400});
  Thumb(TouchPhase::Ended);
  Up();
  staysTurned();
  // While its list slides in nobody hears of fingers.
  Tap("Lipstick");
  // A tenth of a second after the tap, the list is still sliding.
  Wait(0.1);
  staysTurned();
}

TEST_F(MakeupRoomTest, ALinerOverHerCheeksLeavesHerEyesAlone) {
  Open("Eyeline");
  Pull("Eyeline_2");
  // Both ends are worked out from the same finger position before it moves, so the way between
  // them is a straight line.
  const auto from = Over("Face/CheekLeft"), to = Over("Face/CheekRight");
  for (float way = 0; way <= 1; way += 0.05f) Touch(TouchPhase::Moved, glm::mix(from, to, way));
  Up();
  EXPECT_EQ(Painted("_LayerTex2"), 0);
  // The same liner does paint at her eye, which shows that the 0 above comes from the place and
  // not from a liner that doesn't work.
  Stroke("Eyeline_2", "Spots/Left");
  EXPECT_GT(Painted("_LayerTex2"), 20);
}

TEST_F(MakeupRoomTest, ALineDrawnWhereTheHandLeadsIsSeenBelowHerOpenEyes) {
  Open("Eyeline");
  Stroke("Eyeline_6", "Spots/Left");
  const auto picture = Lumo().Body()->GetRenderer(LumoRoleRendererID::Head)->OwnMaterial().Picture("_LayerTex2");
  // Lashes hide the upper lid's edge. The middle of her eyes lies at two fifths of the picture's height.
  int coloured = 0;
  // Looks at the lower two fifths of each column and counts it once, at its first strong pixel. In
  // a picture 100 high these are the rows 0 to 39.
  for (int x = 0; x < picture->Width(); ++x)
    for (int y = 0; y < picture->Height() * 2 / 5; ++y)
      if (picture->Pixel(x, y).a > 0.8f) {
        ++coloured;
        break;
      }
  EXPECT_GT(coloured, picture->Width() / 8);
}

TEST_F(MakeupRoomTest, ALineAlongTheRingIsWholeEvenWhereItIsALittleOff) {
  Open("Eyeline");
  for (const float off : {-3.0f, 3.0f}) {
    SCOPED_TRACE(off);
    // Wipes off the line of the round before, which would otherwise fill the columns counted in
    // this one.
    Tap("MakeupClear");
    Pull("Eyeline_2");
    const auto middle = Over("Spots/Left") + glm::vec2(0, off);
    // Round her face to where it begins.
    for (const glm::vec2 to : {glm::vec2(200, -250), glm::vec2(-55, -250)}) Touch(TouchPhase::Moved, middle + to);
    // Runs from -55 to 55 in steps of 5, so 23 touches have to join into one line without gaps.
    for (float x = -55; x <= 55; x += 5) Touch(TouchPhase::Moved, middle + glm::vec2(x, 0));
    Up();
    Wait(0.5);
    const auto picture = Lumo().Body()->GetRenderer(LumoRoleRendererID::Head)->OwnMaterial().Picture("_LayerTex2");
    int coloured = 0;
    for (int x = 0; x < picture->Width(); ++x) {
      // Climbs until it meets colour. If y gets to the full height the column is empty and adds
      // nothing.
      int y = 0;
      while (y < picture->Height() && picture->Pixel(x, y).a < 0.25f) ++y;
      coloured += y < picture->Height();
    }
    EXPECT_GT(coloured, 74) << "of 82 columns";
  }
}

// The pencil comes down from 40 pixels above in steps of 2 and is not drawn sideways. Its place is
// worked out anew at each step, from where finger and tip are by then.
TEST_F(MakeupRoomTest, APencilThatOnlyRestsWhereTheHandLeadsLeavesColour) {
  const struct {
    glm::ivec2 window;
    const char* eye;
  } rows[] = {{{540, 960}, "Spots/Left"}, {{1366, 768}, "Spots/Right"}};
  // Nothing is wiped off between the rows, so the second eye has to add its own 100 pixels to
  // those of the first.
  int before = 0;
  for (auto& row : rows) {
    SCOPED_TRACE(row.eye);
    Engine::Screen::Resize(row.window.x, row.window.y);
    Open("Eyeline");
    Pull("Eyeline_2");
    // The hand comes from above.
    for (float high = 40; high >= 0; high -= 2) Touch(TouchPhase::Moved, Over(row.eye) + glm::vec2(0, high));
    Up();
    Wait(0.5);
    const int painted = Painted("_LayerTex2");
    EXPECT_GT(painted, before + 100);
    before = painted;
  }
}

TEST_F(MakeupRoomTest, OneStrokeColoursLashesFromTheirRootsToTheirTips) {
  Open("Eyelash");
  // Her own are dark.
  Stroke("Eyelash_6", "Face/EyeLeft");
  const auto lashes = Lumo().Body()->GetRenderer(LumoRoleRendererID::Eyelash)->OwnMaterial().MainTexture();
  int coloured = 0;
  for (int x = 0; x < lashes->Width(); ++x) {
    // A column of the texture has to be of one colour. With 12 green pixels and 3 dark ones it
    // would be a lash coloured halfway, which fails.
    int green = 0, dark = 0;
    for (int y = 0; y < lashes->Height(); ++y) {
      const auto pixel = lashes->Pixel(x, y);
      if (pixel.a > 0.3f) ++(pixel.g > pixel.r + 0.1f ? green : dark);
    }
    coloured += green > 0;
    EXPECT_TRUE(green == 0 || dark == 0) << x;
  }
  // Untouched lashes would pass the check above, being dark throughout, so enough columns must
  // have turned green.
  EXPECT_GT(coloured, 50);
}

TEST_F(MakeupRoomTest, APictureComesOntoTheCheekThatIsPainted) {
  Open("Painting");
  // How much lies on the half that is seen at the left, and at the right.
  const auto halves = [this] {
    const auto picture = Lumo().Body()->GetRenderer(LumoRoleRendererID::Head)->OwnMaterial().Picture("_LayerTex1");
    const auto pixels = picture->Pixels();
    glm::ivec2 count(0);
    // The remainder gives the pixel's column, and the comparison picks x for the left half or y
    // for the right. In a picture 256 wide, pixel 300 lies in column 44 and counts for x.
    for (size_t i = 0; i < pixels.size(); ++i)
      count[static_cast<int>(i) % picture->Width() >= picture->Width() / 2] += pixels[i].a > 0;
    return count;
  };
  Stroke("Painting_2", "Face/CheekLeft");
  const auto first = halves();
  // One half must be quite empty, whichever it is, so the check holds even if the texture is
  // mirrored against the screen.
  EXPECT_EQ(std::min(first.x, first.y), 0);
  ASSERT_GT(std::max(first.x, first.y), 100);
  Stroke("Painting_2", "Face/CheekRight");
  EXPECT_GT(std::min(halves().x, halves().y), 100);
}

TEST_F(MakeupRoomTest, AHandLeadsFromWhatIsHeldUntilItTouchesHer) {
  const auto isLed = [] { return DriveTarget::Find("Guide/Finger") != nullptr; };
  Open("Lipstick");
  Pull("Lipstick_1");
  EXPECT_TRUE(isLed());
  Wait(9);
  EXPECT_TRUE(isLed()) << "again and again";
  // Reaching her mouth ends the hint in the same step, and it must not come back while the stroke
  // lasts.
  Touch(TouchPhase::Moved, Over("Face/Mouth"));
  EXPECT_FALSE(isLed());
  Wait(8);
  EXPECT_FALSE(isLed());
}

TEST_F(MakeupRoomTest, TheEraserWorksWhereTheKindBelongsAndTheBroomEverywhere) {
  Open("Painting");
  Stroke("Painting_1", "Face/CheekLeft");
  // The count with face paint alone. Gloss goes into the same picture, so this is the number that
  // has to come back once the gloss is wiped off.
  const int picture = Painted();
  ASSERT_GT(picture, 100);
  Open("Lipgloss");
  Stroke("Lipgloss_1", "Face/Mouth");
  ASSERT_GT(Painted(), picture);

  Open("Lipstick");
  auto& things = *world.Find("Canvas_UI/Safe/Shelf")->Get<RezeZedi::LumoItemShelf>()->things;
  // The eraser has to be scrolled into view before Pull can take hold of it.
  things.ScrollTo("makeup_item_clear");
  Wait(1);
  const int all = Painted();
  // This eraser comes from the lipstick's list. Over the cheek it must leave both the face paint
  // there and the gloss alone.
  Stroke("makeup_item_clear", "Face/CheekLeft");
  EXPECT_EQ(Painted(), all);
  Stroke("makeup_item_clear", "Face/Mouth");
  EXPECT_EQ(Painted(), picture) << "gloss is wiped off with the lipstick, face paint stays";
  Tap("MakeupClear");
  EXPECT_EQ(Painted(), 0);
}

TEST_F(MakeupRoomTest, ASecondFingerOpensNothingWhileTheFirstPaints) {
  Open("Lipstick");
  const auto another = DriveTarget::Touchable("Lipstick_2");
  const auto& carried = *DriveTarget::Find("Lipstick_2")->Find("Carried");
  // The second finger is down on its lipstick before the first one takes another. Later it moves
  // 100 pixels to the left, enough to pull an item out if nothing were held.
  Engine::Input::FeedTouch(2, TouchPhase::Began, another);
  BeginStroke("Lipstick_1", "Face/Mouth");
  Engine::Input::FeedTouch(2, TouchPhase::Moved, another - glm::vec2(100, 0));
  Step();
  EXPECT_FALSE(carried.IsActive()) << "she has one in her hand";
  Engine::Input::FeedTouch(2, TouchPhase::Ended, another);
  TapWithOtherHand("Cheek");
  Wait(0.5);
  // The tab was tapped in the middle of the stroke and must have stayed shut. It opens once the
  // finger is up.
  EXPECT_FALSE(DriveTarget::Find("Cheek_1"));
  Up();
  Open("Cheek");
  EXPECT_TRUE(DriveTarget::Find("Cheek_1"));
  Tap("Common_Back");
  Arrive();
  EXPECT_TRUE(IsDone(GLD::GLDStatisticsFlagType::MakeUp));
}

TEST_F(MakeupRoomTest, WhoLeavesWhileTheLipstickStillPaintsHasMakeup) {
  Open("Lipstick");
  BeginStroke("Lipstick_1", "Face/Mouth");
  // The painting finger is still down, so the flag must not wait for the stroke to end.
  TapWithOtherHand("Common_Complete");
  EXPECT_TRUE(IsDone(GLD::GLDStatisticsFlagType::MakeUp));
  Up();
}

TEST_F(MakeupRoomTest, WhatIsPaintedStaysOnHerUntilSheIsMadeUpAnew) {
  const auto leave = [this] {
    Tap("Common_Back");
    Arrive();
  };
  // This has to come first, while nothing has been painted yet and the flag can still be found
  // unset.
  leave();
  EXPECT_FALSE(IsDone(GLD::GLDStatisticsFlagType::MakeUp)) << "nothing was painted";

  const auto paint = [this](const char* kind, const char* item, const char* part) {
    Enter(LumoSceneID::Makeup);
    // The room shows her bare even when she came in with makeup on. The old look is kept aside
    // until it is clear whether a new one replaces it.
    EXPECT_EQ(Painted(), 0);
    Open(kind);
    Stroke(item, part);
    return Painted();
  };
  const int lips = paint("Lipstick", "Lipstick_1", "Face/Mouth");
  ASSERT_GT(lips, 100);
  leave();
  EXPECT_EQ(Painted(), lips);
  EXPECT_TRUE(IsDone(GLD::GLDStatisticsFlagType::MakeUp));
  Enter(LumoSceneID::Makeup);
  EXPECT_EQ(Painted(), 0);
  leave();
  EXPECT_EQ(Painted(), lips) << "she only looked in";
  const int star = paint("Painting", "Painting_2", "Face/CheekLeft");
  leave();
  // The count is that of the star alone, so the new look took the place of the lips and was not
  // added to them.
  EXPECT_EQ(Painted(), star);
  Enter(LumoSceneID::Makeup);
  // She looks bare already, yet the tap must count as a wish. Without it, leaving would bring the
  // star back as it did the lips.
  Tap("MakeupClear");
  leave();
  EXPECT_EQ(Painted(), 0) << "she wanted it off";
}

TEST_F(MakeupRoomTest, HerGlassesAreAwayOnlyWhileSheIsMadeUp) {
  const auto isSeen = [this](const char* item) { return Lumo().Dress()->GetDressItem(item)->IsActive(); };
  Enter(LumoSceneID::Map);
  Lumo().Dress()->AddDressItem({"hat_sun", "glasses_round"});
  Enter(LumoSceneID::Makeup);
  EXPECT_FALSE(isSeen("glasses_round"));
  EXPECT_TRUE(isSeen("hat_sun"));
  const auto& saved = RezeZedi::LumoRoot::GetInstance<RezeZedi::LumoDressStateModel>();
  // The glasses are hidden and not taken off, so what is saved still has them.
  EXPECT_TRUE(saved->IsWorn("glasses_round")) << "should the game end now";
  Tap("Common_Back");
  Arrive();
  EXPECT_TRUE(isSeen("glasses_round"));
}

/// The bar for eyes only, which is there for a scene to come.
class EyesBarTest : public MakeupRoomTest {
 protected:
  // The fixture has already opened the room with its usual bar. She goes out to the map, the
  // room's row is changed in place, and entering again builds the bar for eyes.
  EyesBarTest() {
    Enter(LumoSceneID::Map);
    const auto& game = RezeZedi::LumoMainController::Instance()->GetObject();
    const auto* start = game.GetInChildren<RezeZedi::LumoStartModule>(true);
    auto* row = const_cast<RezeZedi::LumoSceneModuleData*>(start->GetSceneModuleData(LumoSceneID::Makeup));
    row->moduleType = &Engine::ClassOf<GameMakeupSceneEyesModule>();
    Enter(LumoSceneID::Makeup);
  }
  static bool IsMarked(const std::string& item) { return DriveTarget::Find(item + "/Chosen") != nullptr; }
  // The address serves to tell textures apart. Brows and eyes are swapped for another texture, not
  // painted on, so no pixels need comparing.
  const Engine::Texture* Picture(LumoRoleRendererID part) const {
    return Lumo().Body()->GetRenderer(part)->OwnMaterial().MainTexture().get();
  }
};

TEST_F(EyesBarTest, MarksTheBrowsAndEyesThatSheWears) {
  const std::tuple<std::string, std::string, LumoRoleRendererID> kinds[] = {
      {"Eyebrow", "Eyebrow_2", LumoRoleRendererID::EyeBrow}, {"Eyecolor", "Eyecolor_3", LumoRoleRendererID::EyeBall}};
  for (auto& [tab, item, part] : kinds) {
    SCOPED_TRACE(tab);
    Open(tab.c_str());
    const auto* before = Picture(part);
    EXPECT_TRUE(IsMarked(tab + "_1"));
    Tap(item.c_str());
    EXPECT_NE(Picture(part), before);
    // Away to another tab and back, so that the mark has to come from what she wears and not from
    // the last tap.
    Open("Eyelash");
    Open(tab.c_str());
    EXPECT_TRUE(IsMarked(item)) << "still";
    Tap("MakeupClear");
    // Clearing must bring back the very texture she began with, and the mark with it.
    EXPECT_EQ(Picture(part), before);
    EXPECT_TRUE(IsMarked(tab + "_1"));
  }
  EXPECT_TRUE(IsDone(GLD::GLDStatisticsFlagType::UseRV)) << "the second brows are special ones";
}

TEST_F(MakeupRoomTest, SheTurnsBackBeforeTheHandShowsTheWayToHerFace) {
  auto& her = Lumo().GetObject();
  Touch(TouchPhase::Began, {300, 400});
  for (int i = 0; i < 30; ++i) Move({10, 0});
  Up();
  // Makes sure that she really is turned away, as otherwise the last check would pass without her
  // moving at all.
  EXPECT_GT(std::abs(std::remainder(her.LocalAngles().y, 360.0f)), 90);
  // No finger is on her during this time, and she has to face forward again to within 1 degree.
  Wait(5.1);
  EXPECT_NEAR(std::remainder(her.LocalAngles().y, 360.0f), 0, 1);
}

}  // namespace
}  // namespace Game
