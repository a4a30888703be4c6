/*
 * Plays the workshop through touches at screen pixels and checks what follows: the colour of the
 * cloth, the widgets that can be found or touched, and the signals sent. A test calls Open before
 * it touches anything, as that loads the scene with the wanted steps, fills manager and starts the
 * listeners. These append to told, which keeps growing until a test empties it, so each check of
 * it covers everything since the last emptying. Tests that resize the screen put the size back at
 * their end.
 */
#include <gmock/gmock.h>

#include "engine/classes/enum_names.h"
#include "engine/content/object_tree.h"
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/draw/screen.h"
#include "engine/files/files.h"
#include "engine/paint/mesh_painter.h"
#include "engine/rays/mesh_collider.h"
#include "engine/run/drive_target.h"
#include "engine/ui/canvas_group.h"
#include "engine/ui/raw_image.h"
#include "framework/sound/sound_manager.h"
#include "game/awards/game_center_record_model.h"
#include "game/designs/diy_sewn_decoration.h"
#include "game/orders/diy_request_reminder.h"
#include "game/workshop/board/diy_pattern_texture_generate_signal.h"
#include "game/workshop/board/drawing_manager.h"
#include "game/workshop/cloth/diy_element_putter.h"
#include "game/workshop/cloth/diy_step_element_ui_edit_box.h"
#include "game/workshop/diy_scene_manager.h"
#include "game/workshop/ftue_guide_control.h"
#include "shell/control/lumo_plugin_manager.h"
#include "shell/lists/lumo_shelf_list.h"
#include "tests/engine/field.h"
#include "tests/game/game_fixture.h"

namespace Game::DIY {
namespace {

using Engine::DriveTarget;
using Engine::TouchPhase;
using RezeZedi::LumoMainController;
using RezeZedi::LumoRoot;

/// The workshop itself, with a garment that is already cut and one step that works on its cloth. Points are pixels of
/// the screen from the upper left.
class ClothStepsTest : public GameFixture {
 protected:
  ClothStepsTest() : GameFixture(LumoSceneID::CoverPage) {}

  void Open(DIYStepType step) { Open(std::vector{step}); }
  void Open(const std::vector<DIYStepType>& steps) {
    // The tree is changed before the world gets it, so the scene starts with the wanted steps. The
    // steps are captured by value because the source stays set after Open has returned.
    world.scenes.source = [steps](const std::string& name) {
      auto tree = Engine::LoadSceneTree(name);
      for (auto* one : tree->GetAllInChildren<DIYStepBase>())
        if (std::ranges::find(steps, one->Kind().StepType) == steps.end()) one->GetObject().SetActive(false);
      // The source serves whatever scene is loaded by name, so a tree without this manager has to
      // pass through as well.
      if (auto* manager = tree->GetInChildren<DIYSceneManager>())
        FieldOf<std::vector<DIYStepType>>(*manager, "stepSequence") = steps;
      return tree;
    };
    Enter(LumoSceneID::DIY);
    Wait(2);
    // Has to come before the listeners, since Hear hands the manager over with each of them.
    manager = world.FindFirst<DIYSceneManager>();
    // Four signals share one list, so their order against each other can be checked. A film's tick
    // reads as its type, a space and the id, like "Delete sticker_011"; an order's entry is the id
    // behind a plus or minus.
    Hear<Video::DIYVideoRecordPatternTickSignal>([this](const Video::DIYVideoPatternTickData& tick) {
      told.push_back(Engine::NameOf(tick.TickType) + " " + tick.PatternId);
    });
    Hear<Video::DIYVideoRecordPaintTickSignal>(
        [this](const Video::DIYVideoPaintTickData&) { told.push_back("stroke"); });
    Hear<Request::DIYRequestUseContentStepSignal>(
        [this](DIYStepType, const std::string& id) { told.push_back("+" + id); });
    Hear<Request::DIYRequestUnUseContentStepSignal>(
        [this](DIYStepType, const std::string& id) { told.push_back("-" + id); });
  }

  void Drag(const glm::vec2& from, const glm::vec2& to) {
    Touch(TouchPhase::Began, Flipped(from));
    // Ten even moves, the first already a tenth of the way: a drag of 20 pixels goes 2 at a time.
    // The step after Up lets the scene answer before the test looks.
    for (int i = 1; i <= 10; ++i) Touch(TouchPhase::Moved, Flipped(glm::mix(from, to, i / 10.0f)));
    Up();
    Step();
  }
  void Follow(const std::vector<glm::vec2>& way) {
    // Unlike Drag this takes points from the lower left, as Touch does, and so works at any height
    // of the screen. The way must not be empty.
    Touch(TouchPhase::Began, way.front());
    for (auto& place : way) Touch(TouchPhase::Moved, place);
    Up();
    Step();
  }
  /// From where it begins to where it begins again.
  void FollowTheHand(DIYStepType step) {
    world.FindFirst<FTUEGuideControl>()->ShowGuide(step);
    std::vector<glm::vec2> way;
    // Notes the hand's place at every step until the round is complete. A hand that rests at its
    // start gives the same place twice, so coming back counts only after it has been elsewhere:
    // with A, A, B, C, A the last A ends the wait and isn't added.
    ASSERT_TRUE(StepUntil([&] {
      const auto* hand = DriveTarget::Find("Guide/Finger");
      if (!hand) return false;
      const glm::vec2 place = Engine::Canvas::Of(*hand)->WorldToScreen(hand->Position());
      if (!way.empty() && place == way.front() && place != way.back()) return true;
      way.push_back(place);
      return false;
    }));
    // What was told while the hand was being watched must not count as the work of the finger that
    // follows it.
    told.clear();
    Follow(way);
  }
  /// Between pixels from the upper and from the lower left.
  static glm::vec2 Flipped(const glm::vec2& place) { return {place.x, 768 - place.y}; }
  // Flipping reckons with a screen 768 pixels high, turning (550, 400) into (550, 368), and doing
  // it twice gives the point back. At other heights take the place from Touchable and move with
  // Follow.
  static glm::vec2 PlaceOf(const std::string& what) { return Flipped(DriveTarget::Touchable(what)); }
  /// What the garment's cloth shows at a point of the screen, in bytes.
  glm::ivec3 Colour(const glm::vec2& place) {
    // Draws a frame first, so that the canvas is up to date when it is sampled. A point that
    // misses the cloth reads as (0, 0, 0), so use points that lie on it.
    loop.TakePicture();
    auto* cloth = world.FindFirst<Engine::MeshPainter>();
    const auto hit = cloth->HitMesh(Flipped(place));
    if (!hit) return {};
    return glm::round(glm::vec3(hit->canvas->GenerateTexture()->Sample(hit->uv.x, hit->uv.y)) * 255.0f);
  }

  // Brings the angle between -180 and 180, so that a garment at 356 degrees reads as -4.
  float Turn() const { return std::remainder(manager->GetTargetItemParent()->LocalAngles().y, 360.0f); }

  Ref<DIYSceneManager> manager;
  /// What films and orders hear, in order.
  std::vector<std::string> told;

 private:
  template <class S, class F>
  void Hear(F listener) {
    // The signal can't be deduced from the listener, so it comes first among the template's
    // arguments and callers name it alone.
    LumoRoot::GetInstance<S>()->AddListener(manager.Get(), listener);
  }
};

// With the garment facing front in a window of 1366 by 768, the first two lie on the cloth and the
// last one off it. A drag that begins on the last one turns the garment.
constexpr glm::vec2 chest{550, 400}, belly{520, 520}, beside{860, 560};

TEST_F(ClothStepsTest, AStickerIsPulledOutOfTheListAndStaysInTheCloth) {
  Open(DIYStepType::Sticker);
  const auto plain = Colour(chest);
  Drag(PlaceOf("sticker_011"), chest);
  EXPECT_NE(Colour(chest), plain);
  // Emptying told with the check makes the next check see only what comes after it.
  EXPECT_THAT(std::exchange(told, {}), testing::ElementsAre("None sticker_011", "+sticker_011"));

  // Turned beside the garment, the form lets go of what was chosen.
  Drag(belly, belly + glm::vec2(40, 0));
  EXPECT_EQ(Turn(), 0);
  ASSERT_TRUE(DriveTarget::Find("Frame"));
  // The same kind of drag that turned nothing on the cloth turns the garment here, by a fifth of a
  // degree for each pixel: 20 to the right make -4.
  Drag(beside, beside + glm::vec2(20, 0));
  EXPECT_NEAR(Turn(), -4, 0.1f);
  EXPECT_FALSE(DriveTarget::Find("Frame"));

  // A finger that sets out on it moves nothing. Chosen by a tap and put elsewhere it is still the same one, and stays
  // under the finger where that touched it.
  const auto place = world.FindFirst<DIYElementPutter>()->Elements().back()->Look().place;
  Drag(chest, belly);
  EXPECT_EQ(Colour(belly), plain);
  TapAt(Flipped(chest));
  Wait(0.2);
  Drag(chest, belly);
  const auto way = world.FindFirst<DIYStepElementUIEditBox>()->Pose().place - place;
  // Poses are in pixels from the lower left, so the finger's way is (520, 248) - (550, 368) =
  // (-30, -120). The sticker has to go the same way to within a pixel, wherever in it the finger
  // took hold.
  EXPECT_LT(glm::distance(way, Flipped(belly) - Flipped(chest)), 1);
  EXPECT_EQ(Colour(chest), plain);
  // One tick for two drags: the one with nothing chosen is silent, and the move adds no plus
  // because the order already counts this sticker.
  EXPECT_THAT(std::exchange(told, {}), testing::ElementsAre("None sticker_011"));
  const glm::vec2 close = PlaceOf("Frame/Close");
  // Two ways to change one's mind on the button: sliding off it before lifting, and a touch that
  // is cancelled. Neither may delete the sticker or shift the frame.
  Drag(close, close + glm::vec2(0, -60));
  Touch(TouchPhase::Began, Flipped(close));
  Engine::Input::CancelTouches();
  Step();
  EXPECT_THAT(told, testing::IsEmpty()) << "thought better of it";
  EXPECT_LT(glm::distance(PlaceOf("Frame/Close"), close), 1);
  Tap("Frame/Close");
  EXPECT_EQ(Colour(belly), plain);
  EXPECT_THAT(std::exchange(told, {}), testing::ElementsAre("Delete sticker_011", "-sticker_011"));

  Drag(PlaceOf("sticker_011"), beside);
  EXPECT_THAT(std::exchange(told, {}), testing::ElementsAre("Delete sticker_011")) << "it never was on the garment";

  // One sticker comes by a tap and one by a pull, so cleaning has to remove both kinds.
  Tap("sticker_011");
  Drag(PlaceOf("sticker_011"), belly);
  Tap("DIY_StepCleanContent");
  EXPECT_EQ(Colour(belly), plain);
  EXPECT_TRUE(world.FindFirst<DIYElementPutter>()->Elements().empty());
}

TEST_F(ClothStepsTest, AStickerThatIsMovedStaysBeneathTheOthers) {
  Open(DIYStepType::Sticker);
  Drag(PlaceOf("sticker_011"), chest);
  Drag(PlaceOf("sticker_007"), chest + glm::vec2(50, 0));
  const auto& putter = *world.FindFirst<DIYElementPutter>();
  // Probes a point that both stickers cover, where the answer depends on their order alone.
  const auto topmost = [&] { return putter.HitItem(Flipped(chest + glm::vec2(30, 0)))->ItemId; };
  const auto seen = Colour(chest + glm::vec2(50, 0));
  // Left of the middle the second sticker doesn't reach, so the tap chooses the first.
  TapAt(Flipped(chest - glm::vec2(30, 0)));
  Wait(0.2);
  Drag(chest - glm::vec2(30, 0), chest);
  EXPECT_EQ(topmost(), "sticker_007");
  EXPECT_EQ(Colour(chest + glm::vec2(50, 0)), seen);
  // Taken off and put back it is the newest.
  Touch(TouchPhase::Began, Flipped(chest));
  // The touch leaves the cloth and comes back without lifting, which takes the sticker off and
  // puts it on again.
  for (auto& place : {beside, chest}) Touch(TouchPhase::Moved, Flipped(place));
  Up();
  EXPECT_EQ(topmost(), "sticker_011");
}

TEST_F(ClothStepsTest, AStickerInTheHandIsLetGoWhenTheStepEnds) {
  Open(DIYStepType::Sticker);
  Drag(PlaceOf("sticker_011"), chest);
  auto& putter = *world.FindFirst<DIYElementPutter>();
  putter.SwitchItem(nullptr);
  Touch(TouchPhase::Began, Flipped(chest));
  Touch(TouchPhase::Moved, Flipped(belly));
  // By the phone's button.
  putter.End();
  // The finger lifts only after the step has ended, so End itself has to let go of the sticker. If
  // it were still held, the drag after Begin would carry it and add a tick.
  Up();
  putter.Begin();
  told.clear();
  Drag(beside, chest);
  EXPECT_THAT(told, testing::IsEmpty());
}

TEST_F(ClothStepsTest, ANewPlayersListLiesStillUntilSheHasTakenSomething) {
  record->SetIsFTUEFinished(false);
  Open(DIYStepType::Sticker);
  // Drags the list up by 130 pixels and gives it a second to settle. A list at its top has
  // position 1, so anything less means that it has scrolled.
  const auto scroll = [&] {
    Drag({1160, 560}, {1160, 430});
    Wait(1);
    return manager->Panel().List().Control().m_ScrollRect->Position().y < 1;
  };
  EXPECT_FALSE(scroll());
  const auto& veil = *DriveTarget::Find("Safe/Mask")->Get<Engine::CanvasGroup>();
  const float dark = veil.alpha;
  Tap("sticker_011");
  EXPECT_EQ(veil.alpha, dark) << "the room doesn't light up between two hints";
  // Using the frame's handle completes the hint, and from then on the list can be scrolled.
  Drag(PlaceOf("Frame/Turn"), beside);
  EXPECT_TRUE(scroll());
}

TEST_F(ClothStepsTest, ANewPlayerIsLedOnInEveryWindow) {
  record->SetIsFTUEFinished(false);
  Open(DIYStepType::Pattern);
  for (const glm::ivec2 size : {glm::ivec2(1366, 768), {1280, 800}, {1024, 768}, {900, 600}, {450, 800}}) {
    SCOPED_TRACE(size.x);
    Engine::Screen::Resize(size.x, size.y);
    Step(2);
    // In the first window nothing has been told yet and no hand may point onwards. In the later
    // ones told still holds the pass before, whose pattern lies on the cloth, so the hand must be
    // there.
    EXPECT_EQ(DriveTarget::Find("Guide/Hand") != nullptr, !told.empty())
        << "what lies there is let go, and she may go on";
    FollowTheHand(DIYStepType::Pattern);
    EXPECT_THAT(told, testing::Contains(testing::StartsWith("+repeat_pattern")));

    // Wherever it lies, she can take hold of the handle, which is all that the veil leaves free.
    const auto cloth = manager->CurrStep()->AlignTargetRenderers().front()->Bounds();
    // Shares of the cloth's width from the left and of its height from below: the middle, near
    // both sides and near the lower edge. The handle could leave the screen or end up under
    // something at the outer ones.
    for (const glm::vec2 share : {glm::vec2(0.5f, 0.5f), {0.05f, 0.7f}, {0.95f, 0.7f}, {0.7f, 0.05f}}) {
      // The eye looks back along z.
      const glm::vec3 place(glm::mix(cloth.high.x, cloth.low.x, share.x), glm::mix(cloth.low.y, cloth.high.y, share.y),
                            cloth.high.z);
      manager->CurrStep()->CleanContent();
      Step();
      ASSERT_NO_THROW(DriveTarget::Touchable("DIY_StepNext")) << "the veil goes with what lay there";
      const glm::vec2 item = DriveTarget::Touchable("repeat_pattern_dots");
      // The first move goes sideways by 60 pixels to pull the pattern out of the list; the second
      // carries it to the place under test.
      Follow({item, item - glm::vec2(60, 0), manager->MainCamera().WorldToScreen(place)});
      EXPECT_NO_THROW(DriveTarget::Touchable("Frame/Turn")) << share.x << " " << share.y;
      // Touchable throws for what a finger can't reach, so this proves that the veil covers Next
      // while the pattern is held.
      EXPECT_THROW(DriveTarget::Touchable("DIY_StepNext"), Engine::DriveError);
    }
  }
  // The size is set for the whole program and not for this fixture, so it is put back for whatever
  // runs next.
  Engine::Screen::Resize(1366, 768);
}

TEST_F(ClothStepsTest, WhoeverFollowsTheHandPaintsInEveryWindow) {
  record->SetIsFTUEFinished(false);
  Open(DIYStepType::Paint);
  for (const glm::ivec2 size : {glm::ivec2(1366, 768), {900, 600}, {450, 800}}) {
    SCOPED_TRACE(size.x);
    Engine::Screen::Resize(size.x, size.y);
    Step(2);
    // Clears told on its own, so every window has to bring a stroke of its own.
    FollowTheHand(DIYStepType::Paint);
    EXPECT_THAT(told, testing::Contains("stroke"));
  }
  Engine::Screen::Resize(1366, 768);
}

TEST_F(ClothStepsTest, OnlyTheFirstOfHerPicturesIsPointedAt) {
  record->SetIsFTUEFinished(false);
  Open(DIYStepType::Custom);
  const auto makePicture = [this] {
    const auto picture = std::make_shared<Engine::Texture>(16, 16);
    // Sends the signal that a camera shot sends, so no popup has to open. False stands for a
    // picture, true for one that is laid on as cloth.
    LumoRoot::GetInstance<DIYPatternTextureGenerateSignal>()->Dispatch(picture, false);
    Wait(1.5);
  };
  makePicture();
  EXPECT_TRUE(DriveTarget::Find("Guide/Finger"));
  Drag(PlaceOf("diy_pattern_0"), chest);
  EXPECT_TRUE(DriveTarget::Find("Guide/Hand")) << "she may go on";
  Touch(TouchPhase::Began, Flipped(chest));
  Touch(TouchPhase::Moved, Flipped(belly));
  Step();
  EXPECT_FALSE(DriveTarget::Find("Guide/Hand")) << "while she is at it";
  Up();
  EXPECT_TRUE(DriveTarget::Find("Guide/Hand"));
  // The hint belongs to the first picture; a second one must bring no finger, though the same
  // signal announces it.
  makePicture();
  EXPECT_FALSE(DriveTarget::Find("Guide/Finger"));
}

TEST_F(ClothStepsTest, AFullGarmentStillTakesWhatIsTapped) {
  Open({DIYStepType::Sticker, DIYStepType::Decoration});
  // Forty taps crowd the shirt. Each still has to leave a frame, which shows that the new sticker
  // was put on and chosen, even where no free place remains.
  for (int i = 1; i <= 40; ++i) {
    Tap("sticker_011");
    ASSERT_TRUE(DriveTarget::Find("Frame")) << "sticker " << i;
  }
  Tap("DIY_StepNext");
  Wait(4);
  Tap("decoration_bow");
  EXPECT_TRUE(DriveTarget::Find("Frame")) << "a gem after them";
}

TEST_F(ClothStepsTest, TheFrameSizesAndTurnsWhatItHolds) {
  Open(DIYStepType::Sticker);
  Drag(PlaceOf("sticker_011"), chest);
  const auto* box = world.FindFirst<DIYStepElementUIEditBox>();
  const auto before = box->Pose();
  // The sticker's middle lies at chest, so this is the handle's offset from it. With y pointing
  // down, (x, y) becomes (-y, x) by a quarter turn with the clock, and doubling it doubles the
  // scale. The pose's angle counts against the clock, hence the -90 below.
  const glm::vec2 handle = PlaceOf("Frame/Turn") - chest;
  // Twice as far from the middle, a quarter with the clock.
  Drag(chest + handle, chest + glm::vec2(-handle.y, handle.x) * 2.0f);
  EXPECT_NEAR(box->Pose().scale, before.scale * 2, 0.02f);
  EXPECT_NEAR(box->Pose().angle, before.angle - 90, 1);
  EXPECT_LT(glm::distance(box->Pose().place, before.place), 0.1f);
  // It never gets so small that no finger finds it.
  Drag(PlaceOf("Frame/Turn"), chest);
  // The handle was dragged right onto the middle, where the distance alone would shrink the
  // sticker to nothing.
  EXPECT_GT(box->Pose().scale, before.scale * 0.3f);
}

TEST_F(ClothStepsTest, NothingIsPulledOutOfAListThatSlidesAway) {
  Open(DIYStepType::Sticker);
  // Starts leaving the step and doesn't wait, so the drag that follows meets the list while it is
  // still moving.
  manager->SwitchStep(-1);
  Drag(PlaceOf("sticker_011"), chest);
  EXPECT_THAT(told, testing::IsEmpty());
}

TEST_F(ClothStepsTest, AListWaitsForNoFingerOfTheStepBefore) {
  Open({DIYStepType::Pattern, DIYStepType::Sticker});
  Tap("DIY_StepNext");
  Wait(3);
  Touch(TouchPhase::Began, Flipped(PlaceOf("sticker_011")));
  // The finger stays down on the sticker's list while the phone's button leads back to the step
  // before, and lifts only there.
  for (int i = 0; i < 5; ++i) Move({0, 20});
  Back();
  Wait(3);
  Up();
  auto& list = *manager->Panel().List().Control().m_ScrollRect;
  ASSERT_FLOAT_EQ(list.Position().y, 1);
  // A list that still took itself to be held would ignore its speed. Starting from the top, an
  // upward speed has to bring the position below 1.
  list.velocity = {0, 600};
  Wait(0.2);
  EXPECT_LT(list.Position().y, 1) << "it glides";
}

TEST_F(ClothStepsTest, WhatIsTappedWhileTheListSlidesInCounts) {
  auto orders = LumoRoot::GetInstance<Request::DIYRequestData>();
  Request::DIYRequestContentData order;
  // The order must exist and be the one in progress before the scene opens. Its id and the
  // processing id are the same number for that reason.
  order.Id = orders->ProcessingContentId = 1;
  order.StepDatas = {{DIYStepType::Decoration, "decoration_bow", ""}};
  orders->AddContentData(order);
  Open({DIYStepType::Pattern, DIYStepType::Decoration});
  const auto isInReach = [] {
    try {
      return DriveTarget::Touchable("decoration_bow").x > 0;
    } catch (const Engine::DriveError&) {
      return false;
    }
  };
  const auto enterAndTap = [&] {
    Tap("DIY_StepNext");
    // Taps at the first moment the bow can be reached. The check that the panel isn't fully shown
    // yet makes sure that this falls within the slide.
    ASSERT_TRUE(StepUntil(isInReach));
    EXPECT_FALSE(manager->Panel().IsShowed());
    Tap("decoration_bow");
    Wait(1);
  };
  enterAndTap();
  const auto& reminder = *world.FindFirst<Request::DIYRequestReminder>();
  EXPECT_THAT(reminder.GetContentUsage(), testing::ElementsAre("decoration_bow"));
  Tap("DIY_StepCleanContent");
  EXPECT_THAT(reminder.GetContentUsage(), testing::IsEmpty());

  Tap("DIY_StepPrev");
  Wait(3);
  enterAndTap();
  Tap("DIY_StepPrev");
  // Read straight after Prev, so leaving the step has to record the bow at once. The first visit
  // ended with a cleaned garment, and the single entry comes from the second.
  const auto& used = LumoRoot::GetInstance<GameCenterRecordModel>()->Record().m_HistoryData;
  EXPECT_THAT(used,
              testing::Contains(testing::Pair("achievement_accessorize", testing::ElementsAre("decoration_bow"))));
}

TEST_F(ClothStepsTest, TheFingerPaintsOnTheClothAndTurnsBesideIt) {
  Open(DIYStepType::Paint);
  const auto plain = Colour(chest);
  Drag(chest, belly);
  EXPECT_GT(glm::length(glm::vec3(Colour(chest) - plain)), 60) << "the first colour leaves no trace";
  Tap("paint_09");
  // Its threads show through the paint.
  const auto isPetrol = [this](const glm::vec2& place) {
    // Measures the distance between two colours in bytes. (50, 140, 140) is off by 8, 7 and 6,
    // which makes about 12 and still passes.
    return glm::length(glm::vec3(Colour(place) - glm::ivec3(42, 133, 134))) < 15;
  };
  const auto before = Colour(chest);
  told.clear();
  TapAt(Flipped(chest));
  EXPECT_EQ(Colour(chest), before) << "a tap paints nothing";
  EXPECT_THAT(told, testing::IsEmpty());
  Drag(chest, belly);
  for (auto& place : {chest, (chest + belly) / 2.0f, belly}) EXPECT_TRUE(isPetrol(place));
  EXPECT_THAT(std::exchange(told, {}), testing::ElementsAre("+paint_09", "stroke"));
  EXPECT_EQ(Turn(), 0);
  // Beside the cloth the brush rests, and goes on where the finger comes back.
  const auto* sounds = LumoRoot::GetInstance<Quarvel::SoundManager>().Get();
  // A single touch goes from the cloth to beside it and back, and the brush and its sound must
  // follow at each move.
  Touch(TouchPhase::Began, Flipped(chest));
  for (auto& [place, paints] : {std::pair(belly, true), {beside, false}, {chest, true}}) {
    Touch(TouchPhase::Moved, Flipped(place));
    EXPECT_EQ(DriveTarget::Find("Bristles") != nullptr, paints);
    EXPECT_EQ(sounds->IsClipPlaying("Sounds/sfx/brush_paintting_sound", Quarvel::SoundLayer::Main), paints);
  }
  Up();
  Step();
  // The plus comes once for the touch, but leaving the cloth ends a stroke, so the two stretches
  // on it count as two.
  EXPECT_THAT(std::exchange(told, {}), testing::ElementsAre("+paint_09", "stroke", "stroke"));
  // Whatever it crosses, it goes on turning.
  Drag(beside, chest);
  // From beside to chest is 310 pixels to the left, about 62 degrees. The garment passes under the
  // finger on the way, and that must neither stop the turn nor paint.
  EXPECT_GT(Turn(), 30);
  EXPECT_THAT(told, testing::IsEmpty());
  // Back to the front.
  Drag(beside, beside * 2.0f - chest);

  // Whoever cleans while another finger paints has a clean garment, and a film without that stroke.
  Touch(TouchPhase::Began, Flipped(chest));
  Touch(TouchPhase::Moved, Flipped(belly));
  told.clear();
  // Cleans in the middle of a touch. The stroke so far is closed and told, and the move after it
  // must add neither paint nor a second stroke.
  manager->CurrStep()->CleanContent();
  Touch(TouchPhase::Moved, Flipped(chest));
  Up();
  EXPECT_THAT(told, testing::ElementsAre("stroke")) << "before the film hears that all is clean";
  EXPECT_EQ(Colour(chest), plain);
}

TEST_F(ClothStepsTest, PrevLeadsBackToAStepWithAllThatWasDone) {
  record->SetIsFTUEFinished(true);
  Open({DIYStepType::Pattern, DIYStepType::Sticker, DIYStepType::Decoration});
  const auto go = [this](const char* button) {
    Tap(button);
    Wait(2);
  };
  go("DIY_StepNext");
  Drag(PlaceOf("sticker_011"), chest);
  const auto sewn = Colour(chest);
  go("DIY_StepNext");
  // Cleared after the sticker step was left, so returning to it has to be silent: what is shown
  // again must not be told as newly put on.
  told.clear();
  go("DIY_StepPrev");
  EXPECT_EQ(manager->CurrStep()->Kind().StepType, DIYStepType::Sticker);
  EXPECT_EQ(Colour(chest), sewn);
  EXPECT_THAT(told, testing::IsEmpty());

  const auto plain = Colour(belly);
  go("DIY_StepPrev");
  Tap("repeat_pattern_gingham");
  EXPECT_NE(Colour(belly), plain);
  EXPECT_EQ(Colour(chest), sewn) << "new cloth goes beneath it";
}

TEST_F(ClothStepsTest, WhatTheFormHidesStaysAsItIs) {
  Open(DIYStepType::Paint);
  const auto* cloth = world.FindFirst<Engine::MeshPainter>();
  // The shirt's back, behind the form's neck.
  const glm::vec2 nape(550, 208);
  // The ray is tested against the cloth's collider alone, so it finds the back of the shirt though
  // the form stands before it.
  const auto hidden = cloth->Get<Engine::MeshCollider>()->Hit(cloth->eye->RayThrough(Flipped(nape)));
  ASSERT_TRUE(hidden);
  const auto colour = [&] {
    loop.TakePicture();
    // Samples the spot found before instead of aiming again, because the drag turns the garment
    // and another spot would then lie under the same pixel.
    return cloth->Canvases()[0]->GenerateTexture()->Sample(hidden->uv.x, hidden->uv.y);
  };
  const auto plain = colour();
  Drag(nape, nape + glm::vec2(20, 0));
  EXPECT_THAT(told, testing::IsEmpty());
  EXPECT_NEAR(Turn(), -4, 0.1f);
  EXPECT_EQ(colour(), plain);
}

TEST_F(ClothStepsTest, ATapPutsThingsWhereTheyAreSeenAndHideNothing) {
  Open(DIYStepType::Sticker);
  const auto& box = *world.FindFirst<DIYStepElementUIEditBox>(true);
  const auto& cloth = *world.FindFirst<Engine::MeshPainter>();
  // Also on the side to which she has turned it.
  for (int side = 0; side < 2; ++side) {
    // Begins anew for each side, since places on the screen mean nothing for stickers that have
    // turned away with the garment.
    std::vector<DIYElementPose> poses;
    for (int i = 0; i < 4; ++i) {
      Tap("sticker_011");
      ASSERT_TRUE(DriveTarget::Find("Frame")) << "it can be moved on";
      const auto& pose = box.Pose();
      const glm::vec2 half = world.FindFirst<DIYElementPutter>()->Elements().back()->picture->size / 2.0f;
      // All four corners of the sticker must hit cloth, reckoned from half its picture's size
      // times its scale.
      for (const glm::vec2 corner : {glm::vec2(-1, -1), {-1, 1}, {1, -1}, {1, 1}})
        EXPECT_TRUE(cloth.HitMesh(pose.place + corner * half * pose.scale)) << "it hangs over no edge";
      for (auto& other : poses)
        EXPECT_GT(glm::distance(other.place, pose.place), 0.95f * half.x * (other.scale + pose.scale));
      poses.push_back(pose);
    }
    EXPECT_THAT(std::exchange(told, {}), testing::Each(testing::EndsWith("sticker_011")));
    // 450 pixels make a quarter turn. After the second one the garment stands at 180 degrees,
    // which may read with either sign, so the size alone is compared.
    Drag({200, 700}, {650, 700});
    EXPECT_NEAR(std::abs(Turn()), 90 * (side + 1), 0.1f);
  }
}

TEST_F(ClothStepsTest, OnAnUprightPhoneATappedStickerIsAsLargeAsAPulledOne) {
  Open(DIYStepType::Sticker);
  Engine::Screen::Resize(768, 1366);
  Step(2);
  const auto& box = *world.FindFirst<DIYStepElementUIEditBox>(true);
  Tap("sticker_011");
  const auto tapped = box.Pose();
  // The screen is 1366 high here, so PlaceOf and Drag would miss. The pulled sticker is dropped
  // where the tapped one lies, so that both are measured at the same place.
  const glm::vec2 item = DriveTarget::Touchable("sticker_011");
  Follow({item, item - glm::vec2(60, 0), tapped.place});
  EXPECT_NEAR(box.Pose().scale, tapped.scale, 0.001f);
  Engine::Screen::Resize(1366, 768);
}

TEST_F(ClothStepsTest, AGemIsPutBesideTheStickersOfTheStepBefore) {
  Open({DIYStepType::Sticker, DIYStepType::Decoration});
  std::vector<glm::vec3> stickers;
  // Gems are objects of their own and not pictures in the cloth, so both are compared by their
  // places in the world and not by pixels.
  const auto chosen = [&] { return world.FindFirst<DIYElementPutter>()->Elements().back()->Outwards().origin; };
  for (int i = 0; i < 3; ++i) {
    Tap("sticker_011");
    stickers.push_back(chosen());
  }
  Tap("DIY_StepNext");
  Wait(4);
  Tap("decoration_bow");
  const auto* gem = manager->GetTargetItemParent()->GetInChildren<DIYSewnDecoration>();
  ASSERT_TRUE(gem);
  for (auto& sticker : stickers) EXPECT_GT(glm::distance(sticker, gem->GetObject().Position()), 0.05f);
}

TEST_F(ClothStepsTest, ClothThatIsThereIsOnlyTakenUpAgain) {
  Open(DIYStepType::Pattern);
  Tap("repeat_pattern_dots");
  const auto dotted = Colour(chest);
  Tap("repeat_pattern_hearts");
  EXPECT_NE(Colour(chest), dotted);
  Tap("repeat_pattern_hearts");
  // Nothing was cleared before, so these four entries stand for three taps: the last one, on
  // hearts that already lie there, tells nothing.
  EXPECT_THAT(told, testing::ElementsAre("None repeat_pattern_dots", "+repeat_pattern_dots",
                                         "None repeat_pattern_hearts", "+repeat_pattern_hearts"));
}

TEST_F(ClothStepsTest, InANarrowerWindowTheGarmentStillStandsBesideTheList) {
  Open(DIYStepType::Sticker);
  Engine::Screen::Resize(1024, 768);
  Step(2);
  const auto& eye = manager->MainCamera();
  for (auto& renderer : manager->CurrStep()->AlignTargetRenderers()) {
    // The eye looks back along z, so the lowest x is the garment's right edge on the screen. If
    // the list took a quarter, that edge would have to stay left of 768 + 2 pixels.
    const auto box = renderer->Bounds();
    EXPECT_LT(eye.WorldToScreen({box.low.x, box.Middle().y, box.high.z}).x,
              1024 * (1 - manager->Panel().ShareOfScreen()) + 2);
  }
  Engine::Screen::Resize(1366, 768);
}

TEST_F(ClothStepsTest, ACameraThatIsCoveredWhileItsPhotoFliesStillCloses) {
  Open(DIYStepType::Custom);
  Tap("DIY_PatternShoot");
  Wait(1);
  EXPECT_EQ(DriveTarget::Find("Finder/Live")->Get<Engine::RawImage>()->colour.a, 1) << "she sees what she takes";
  Tap("camera_shot");
  ASSERT_FALSE(DriveTarget::Find("camera_shot"));
  EXPECT_FALSE(LumoMainController::TouchEnable()) << "the list lies bare meanwhile";
  LumoMainController::ShowPopup("GamePopups/SettingsModal", Quarvel::IModalMaskType::Masked);
  // The settings lie above the camera. Closing them must leave the camera open and closable, so
  // two popups are closed in turn.
  for (int popups = 0; popups < 2; ++popups) {
    Wait(1);
    EXPECT_TRUE(LumoMainController::IsPopupShowing());
    Tap("Popup_Close");
  }
  Wait(1);
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
}

TEST_F(ClothStepsTest, APhotoIsTurnedWhereTheCameraIsBuiltInUpsideDown) {
  Open(DIYStepType::Custom);
  // Emptied beforehand, so that a picture found there at the end could come only from these shots.
  Engine::Files::Delete(Engine::Phone::AlbumFolder());
  std::vector<std::shared_ptr<Engine::Texture>> photos;
  LumoRoot::GetInstance<DIYPatternTextureGenerateSignal>()->AddListener(
      manager.Get(), [&](const std::shared_ptr<Engine::Texture>& photo, bool) { photos.push_back(photo); });
  // A reference into the facts of the device, which outlive this test, so the usual model is
  // written back after the loop.
  auto& model = Engine::Device::Facts().model;
  const auto usual = model;
  for (const std::string& phone : {usual, std::string("Nexus 5X")}) {
    model = phone;
    Tap("DIY_PatternShoot");
    Wait(1);
    // What nobody looks at takes no pictures.
    loop.TakePicture();
    Tap("camera_shot");
    Wait(1.5);
  }
  model = usual;
  ASSERT_EQ(photos.size(), 2u);
  EXPECT_EQ(photos[0]->Width(), 384) << "half as high as the screen";
  EXPECT_TRUE(Engine::Phone::AlbumPictures().empty()) << "nobody asked to keep them there";
  // How much lighter its lower half is. The hand sways, so no two photos are quite the same.
  const auto lightness = [](const Engine::Texture& photo) {
    const auto pixels = photo.Pixels();
    double sum = 0;
    // The first half of the pixels is added and the second taken away. With 100 below and 140
    // above this gives 50 - 70 = -20, so a negative value means a darker lower half and a half
    // turn changes the sign.
    for (size_t i = 0; i < pixels.size(); ++i) sum += i * 2 < pixels.size() ? pixels[i].g : -pixels[i].g;
    return sum / static_cast<double>(pixels.size());
  };
  EXPECT_LT(lightness(*photos[0]), -8);
  EXPECT_GT(lightness(*photos[1]), 8);
}

TEST_F(ClothStepsTest, TheBoardTakesBackWhatEachTouchHasMade) {
  Open(DIYStepType::Custom);
  Tap("DIY_PatternDrawing");
  Wait(0.7);
  auto& canvas = *world.FindFirst<Engine::SheetPainter>()->Canvases()[0];
  // Undoing hides items and keeps them in the list for a redo, so only those still shown are
  // counted.
  const auto shown = [&] { return std::ranges::count(canvas.Items(), true, &Engine::CanvasItem::isShown); };
  const glm::vec4 empty = canvas.colour;
  for (auto* button : {"board_undo", "board_redo", "board_clean", "board_ok"})
    EXPECT_TRUE(DriveTarget::Need(button).Find("Off")->IsActiveInScene()) << button;

  // A line that leaves the board goes on along its border, and may drip.
  auto* board = world.FindFirst<DrawingBoard::DrawingManager>();
  FieldOf<std::vector<DrawingBoard::DrawingTool>>(*board, "tools")[1].isWet = true;
  Tap("Tools/List/Grid/1");
  // Runs past the right border. The line's end is held at x = 3 while y goes on with the finger.
  Drag({700, 300}, {1100, 500});
  const auto& line = dynamic_cast<const Engine::DrawingLine&>(*canvas.Items()[0]);
  EXPECT_NEAR(line.Points().back().place.x, 3, 0.01f);
  EXPECT_NEAR(line.Points().back().place.y, 0.9f, 0.05f);
  EXPECT_EQ(shown(), 2);
  const auto& drip = dynamic_cast<const Engine::DrawingLine&>(*canvas.Items()[1]);
  Wait(0.5);
  EXPECT_LT(drip.Points().back().place.y, drip.Points().front().place.y);

  Tap("Tools/List/Grid/3");
  Tap("Tools/Sizes/Grid/2");
  EXPECT_FALSE(DriveTarget::Find("Tools/Sizes/Grid/2/Chosen")) << "all of the cloth has no size";
  Drag({600, 300}, {650, 300});
  const auto dyed = canvas.colour;
  EXPECT_NE(dyed, empty);
  Tap("Colours/List/Grid/3");
  EXPECT_EQ(canvas.colour, dyed) << "only a touch on the board fills it";
  // Each undo takes back one touch. The first removes the dye; the second removes the line
  // together with its drip, because the same touch made both, and a single redo brings both back.
  Tap("board_undo");
  EXPECT_EQ(canvas.colour, empty);
  Tap("board_undo");
  EXPECT_EQ(shown(), 0);
  Tap("board_ok");
  Wait(1);
  EXPECT_TRUE(DriveTarget::Find("DrawingBoard")) << "there is nothing on it";
  const auto& controls = *world.Find("Canvas_UI/Safe")->Get<Engine::CanvasGroup>();
  EXPECT_EQ(controls.alpha, 0) << "Next would look like the way on";
  Tap("board_redo");
  EXPECT_EQ(shown(), 2);
  Tap("board_ok");
  Wait(1);
  EXPECT_FALSE(DriveTarget::Find("DrawingBoard"));
  EXPECT_EQ(controls.alpha, 1);
  EXPECT_TRUE(DriveTarget::Find("diy_pattern_0/Highlight"));
  Drag(PlaceOf("diy_pattern_0"), chest);
  EXPECT_FALSE(DriveTarget::Find("diy_pattern_0/Highlight")) << "she has taken it";
}

TEST_F(ClothStepsTest, ACleanBoardHasForgottenAll) {
  Open(DIYStepType::Custom);
  Tap("DIY_PatternDrawing");
  Wait(0.7);
  auto& canvas = *world.FindFirst<Engine::SheetPainter>()->Canvases()[0];
  const glm::vec4 empty = canvas.colour;
  Drag({600, 300}, {700, 300});
  Tap("Tools/List/Grid/3");
  Drag({600, 300}, {650, 300});
  // Leaves a step that could be redone, so that the buttons below show whether cleaning forgets
  // that one too.
  Tap("board_undo");
  Tap("board_clean");
  EXPECT_TRUE(canvas.Items().empty());
  EXPECT_EQ(canvas.colour, empty);
  for (auto* button : {"board_undo", "board_redo", "board_clean", "board_ok"})
    EXPECT_TRUE(DriveTarget::Need(button).Find("Off")->IsActiveInScene()) << button;
}

TEST_F(ClothStepsTest, ADrawingIsNotThrownAwayUnasked) {
  Open(DIYStepType::Custom);
  const auto open = [&] {
    Tap("DIY_PatternDrawing");
    Wait(0.7);
  };
  const auto isOpen = [] { return DriveTarget::Find("DrawingBoard") != nullptr; };
  open();
  Tap("Popup_Close");
  Wait(1);
  EXPECT_FALSE(isOpen()) << "nothing was drawn";

  open();
  Drag({600, 300}, {700, 300});
  // The first round answers the question by staying, and the drawing must still be there to be
  // asked about again. The second round leaves.
  for (const bool leaves : {false, true}) {
    Tap("Popup_Close");
    Wait(0.7);
    EXPECT_FALSE(isOpen()) << "covered by the question";
    Tap(leaves ? "DialogButton" : "DialogMainButton");
    Wait(0.7);
    EXPECT_EQ(isOpen(), !leaves);
  }
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
}

TEST_F(ClothStepsTest, ANarrowScreenShowsTheWholeBoard) {
  // Set before the scene opens, so the board is laid out for the narrow screen from the start.
  Engine::Screen::Resize(1024, 768);
  Open(DIYStepType::Custom);
  Tap("DIY_PatternDrawing");
  Wait(0.7);
  for (auto* button : {"board_undo", "Tools/List/Grid/0", "Colours/List/Grid/1", "Popup_Close", "board_ok"})
    EXPECT_NO_THROW(DriveTarget::Touchable(button)) << button;
  Engine::Screen::Resize(1366, 768);
}

TEST_F(ClothStepsTest, PicturesAreBakedIntoTheClothOnceManyLieThere) {
  Open(DIYStepType::Custom);
  const auto makePicture = [&](int number) {
    auto picture = std::make_shared<Engine::Texture>(16, 16);
    // Each picture has its own red, from 0 up to 1 for number 12, so a wrong one on top would show
    // as another colour.
    for (int i = 0; i < 256; ++i) picture->SetPixel(i % 16, i / 16, {number / 12.0f, 0, 0, 1});
    LumoRoot::GetInstance<DIYPatternTextureGenerateSignal>()->Dispatch(picture, false);
    Wait(0.5);
  };
  const std::string collapse = "Collapse ";
  for (int number = 0; number < 12; ++number) {
    makePicture(number);
    // The first two are made and never used.
    if (number < 2) continue;
    EXPECT_THAT(told, testing::Not(testing::Contains(collapse))) << number;
    Drag(PlaceOf("diy_pattern_" + std::to_string(number)), chest);
  }
  const auto before = Colour(chest);
  // Numbers 2 to 11 lie on the cloth, ten in all. Making one more bakes them in, though the two
  // unused ones had not counted towards it.
  makePicture(12);
  EXPECT_THAT(told, testing::Contains(collapse));
  EXPECT_EQ(Colour(chest), before);
  Tap("DIY_StepCleanContent");
  EXPECT_EQ(Colour(chest), before) << "it is cloth now";
}

TEST_F(ClothStepsTest, ADrawingGoesBeneathThePhotoThatIsThere) {
  Open(DIYStepType::Custom);
  // Counts its own calls, hence mutable, so that each tap finds the picture just made:
  // diy_pattern_0, then diy_pattern_1 and so on.
  auto make = [this, made = 0](const glm::vec4& colour, bool isCloth) mutable {
    const auto picture = std::make_shared<Engine::Texture>(16, 16);
    for (int i = 0; i < 256; ++i) picture->SetPixel(i % 16, i / 16, colour);
    LumoRoot::GetInstance<DIYPatternTextureGenerateSignal>()->Dispatch(picture, isCloth);
    Wait(0.7);
    Tap("diy_pattern_" + std::to_string(made++));
  };
  const auto plain = Colour(belly);
  make({1, 0, 0, 1}, false);
  const auto& frame = *world.FindFirst<DIYStepElementUIEditBox>();
  const glm::vec2 photo = frame.Pose().place;
  const auto red = Colour(Flipped(photo));
  make({0, 0, 1, 1}, true);
  const glm::vec2 print = frame.Pose().place;
  EXPECT_NE(Colour(belly), plain);
  EXPECT_EQ(Colour(Flipped(photo)), red);
  EXPECT_EQ(world.FindFirst<DIYElementPutter>()->HitItem(photo)->ItemId, "diy_pattern_0") << "it can be taken up again";
  EXPECT_FALSE(DriveTarget::Find("diy_pattern_0")) << "only the newest is listed";

  // Neither is in the other's way.
  TapAt(Flipped(beside));
  TapAt(photo);
  // Removes the photo and keeps the print, so the next photo shows that the print blocks no place.
  // After the cleaning the print is tried alone and has to land where it lay beside the photo.
  Tap("Frame/Close");
  make({1, 0, 0, 1}, false);
  EXPECT_EQ(frame.Pose().place, photo);
  Tap("DIY_StepCleanContent");
  make({0, 0, 1, 1}, true);
  EXPECT_EQ(frame.Pose().place, print);
}

TEST_F(ClothStepsTest, AnOlderPictureOfHersIsStillOfItsKindWhenItGoes) {
  Open(DIYStepType::Custom);
  const auto makePicture = [this] {
    const auto picture = std::make_shared<Engine::Texture>(16, 16);
    LumoRoot::GetInstance<DIYPatternTextureGenerateSignal>()->Dispatch(picture, false);
    Wait(0.5);
  };
  makePicture();
  Drag(PlaceOf("diy_pattern_0"), chest);
  makePicture();
  makePicture();
  told.clear();
  Tap("Frame/Close");
  // The film hears the picture's own id, the order the kind it belongs to. Two newer pictures have
  // replaced it in the list by now, and the kind must still be known.
  EXPECT_THAT(told, testing::ElementsAre("Delete diy_pattern_0", "-pattern_custom"));
}

TEST_F(ClothStepsTest, ACameraThatIsAllowedTooLateStaysClosed) {
  auto& phone = Engine::Phone::Get();
  const auto keepSilent = [&] {
    // Leaves the question for permission open until ForgetAnswers, so the test decides when the
    // answer comes.
    phone.SetAnswer(RezeZedi::LumoPluginManager::PERMISSION_CAMERA, Engine::Phone::Answer::Silence);
  };
  Open(DIYStepType::Custom);
  keepSilent();
  Tap("DIY_PatternShoot");
  Wait(1);
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
  phone.ForgetAnswers();
  Wait(0.1);
  EXPECT_TRUE(LumoMainController::IsPopupShowing());
  Tap("Popup_Close");
  Wait(1);

  keepSilent();
  Tap("DIY_PatternShoot");
  // Whatever she taps as the list slides away opens nothing either.
  Tap("DIY_StepNext");
  Tap("DIY_PatternDrawing");
  // The answer comes after she has left the step, and the camera that was waiting for it must not
  // open, neither here nor on the map.
  phone.ForgetAnswers();
  ASSERT_TRUE(StepUntil([this] { return Scene() == "Map"; }));
  Arrive();
  EXPECT_FALSE(LumoMainController::IsPopupShowing());
}

TEST_F(ClothStepsTest, AStepThatBreaksOffLeavesTheWayBack) {
  Open(DIYStepType::Paint);
  // Without the painter the step can't finish its work, so Next has to fail. The scene stays, and
  // the phone's button must still lead out of it.
  world.Destroy(*world.FindFirst<Engine::MeshPainter>());
  Tap("Next");
  Wait(3);
  EXPECT_EQ(Scene(), "DIY");
  log.Take();
  Back();
  Arrive();
  EXPECT_EQ(Scene(), "Map");
}

}  // namespace
}  // namespace Game::DIY
