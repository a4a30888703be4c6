/*
 * Plays the contest scene from choosing a stage through photos and votes to the result and its
 * ranking. The tests reach a step either by tapping as a player would or by calling ChangeStep,
 * for which HangPhotos first puts photos and a stage into ContestData. Window size and the debug
 * flag outlive a test, so they are put back after a change. Several checks run frame by frame,
 * because what they look for may show for a moment only.
 */
#include <gmock/gmock.h>

#include "engine/base/format.h"
#include "engine/device/device.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/ui/image.h"
#include "engine/ui/raw_image.h"
#include "engine/ui/text.h"
#include "game/contest/aside_signals.h"
#include "game/contest/contest_scene_manager.h"
#include "game/contest/contest_stage_item_view.h"
#include "game/gold/gold_signals.h"
#include "game/roles/dress/lumo_role_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/toolkit/lm_character_animation.h"
#include "shell/toolkit/motion/lumo_animation_extensions.h"
#include "tests/game/game_fixture.h"
#include "tests/shell/cover_fixture.h"

namespace Game {
namespace {

class ContestSceneTest : public GameFixture {
 protected:
  ContestSceneTest() : GameFixture(LumoSceneID::Contest) {}
  // Doing this here resets the flag even when an assertion ends the test early.
  ~ContestSceneTest() override { Engine::Device::Facts().isDebugBuild = false; }

  ContestSceneManager& Contest() { return *world.Find("SceneManager")->Get<ContestSceneManager>(); }
  /// She has put up her photo, and two others hang beside it.
  static void HangPhotos() {
    const auto contest = RezeZedi::LumoRoot::GetInstance<ContestData>();
    const auto photo = contest->playerPhotoDict[0] = std::make_shared<Engine::Texture>(2, 2);
    contest->currentSelectStageInfo = &contest->getRandomStageInfo(ContestStageType::Free);
    contest->votePhotoTextureList = {{photo, "follower_12", -1, {}}, {photo, "ava", -1, {}}};
  }
  /// The photo's file, if one was made.
  std::string Press(Engine::Key key, const char* file) {
    Engine::Input::FeedKey(key, true);
    Step();
    // The name holds the game time of the frame that saw the key, so it is worked out before the
    // next Step moves the clock.
    const auto path = Engine::Folders::Temporary() + "/" + Engine::Format(file, world.clock.GameSeconds());
    Engine::Input::FeedKey(key, false);
    Step();
    return Engine::Files::Exists(path) ? path : "";
  }
};

TEST_F(ContestSceneTest, RivalsForAnAwaitedResultAreThereWhenTheSceneOpens) {
  const auto contest = RezeZedi::LumoRoot::GetInstance<ContestData>();
  EXPECT_TRUE(contest->votePhotoTextureList.empty());
  contest->contestSaveData.isNeedResult = true;
  contest->OnSave();
  Enter(LumoSceneID::Map);
  // EnterScene is called directly so the test can stop at the first frame that takes touches; the
  // two rivals must be there by then.
  RezeZedi::LumoMainController::EnterScene(LumoSceneID::Contest);
  Step();
  EXPECT_TRUE(StepUntil(RezeZedi::LumoMainController::TouchEnable));
  EXPECT_EQ(contest->votePhotoTextureList.size(), 2u);
  EXPECT_TRUE(world.Find("VIP/Result")->IsActive());
  EXPECT_FALSE(world.Find("VIP/Reward")->IsActive());
  EXPECT_EQ(world.Find("Free/Reward/Number")->Get<Engine::Text>()->words, "+880") << "what a first place brings";
}

TEST_F(ContestSceneTest, SheTurnsWithTheFingerBeforeTheCatwalk) {
  Tap(*world.Find("Free")->Get<ContestStageItemView>());
  Wait(2);
  const auto& film = *world.Find("Film")->Get<Engine::RawImage>();
  const auto& camera = *world.Find("Raw_Camera")->Get<Engine::Camera>();
  // A point 1 up and 0.3 ahead of her, turned into screen pixels; as it lies before her, it moves
  // sideways when she turns.
  const auto noseAt = [&] { return camera.WorldToScreen(Lumo().GetObject().ToWorld({0, 1, 0.3f})).x; };
  const float before = noseAt();
  Down(film);
  for (int i = 0; i < 10; ++i) Move({10, 0});
  Up();
  // The finger goes 10 times 10 pixels to the right, and the nose has to follow by more than 10.
  EXPECT_GT(noseAt(), before + 10);
}

TEST_F(ContestSceneTest, HerPhoneIsSeenOnceHerHandHoldsIt) {
  Tap(*world.Find("VIP")->Get<ContestStageItemView>());
  Wait(2);
  Tap(*world.Find("Ready")->Get<Engine::Image>());
  auto& phone = *world.Find("Phone");
  Wait(1);
  // The phone is there but scaled to nothing until a pose holds it.
  EXPECT_EQ(phone.WorldScale().x, 0);
  // From now on every pose has one.
  Wait(3);
  for (int frame = 0; frame < 600; ++frame) {
    Step();
    ASSERT_FLOAT_EQ(phone.WorldScale().x, 1) << "it blinks";
  }
  EXPECT_GT(phone.Position().y - Lumo().GetObject().Position().y, 1.2f) << "held up";
}

TEST_F(ContestSceneTest, SheTakesPhotosAtOnceAndTheCameraDrifts) {
  Tap(*world.Find("Free")->Get<ContestStageItemView>());
  Wait(2);
  Tap(*world.Find("Ready")->Get<Engine::Image>());
  Wait(1);
  Tap(*world.Find("Shutter")->Get<Engine::Image>());
  // No wait after the tap: the shutter must store its photo at once.
  EXPECT_EQ(RezeZedi::LumoRoot::GetInstance<ContestData>()->playerPhotoDict.size(), 1u);
  Wait(4);
  // These starting values lie outside the range expected below, so the first frame replaces both.
  float nearest = 10, farthest = 0;
  for (int frame = 0; frame < 60 * 60; ++frame) {
    Step();
    const float away = world.Find("Camera_Main")->Position().z;
    nearest = std::min(nearest, away);
    farthest = std::max(farthest, away);
  }
  EXPECT_GT(nearest, 1.37f) << "her face must fit";
  // The drift must come nearer than 1.9 and go beyond 2.4, so a camera standing still fails too.
  EXPECT_LT(nearest, 1.9f);
  EXPECT_GT(farthest, 2.4f);
  EXPECT_LT(farthest, 2.97f);
}

TEST_F(ContestSceneTest, NobodyBlinksInPosesForPhotos) {
  auto& lumo = Lumo();
  lumo.GetObject().SetActive(true);
  const auto& face = *lumo.Body()->GetRenderer(LumoRoleRendererID::Head);
  const int blink = face.mesh->ShapeIndex("Blink");
  for (const char* pose : {"standby02_short", "basic_pose01", "basic_pose02", "basic_pose03", "basic_pose04",
                           "basic_pose05", "selfies_pose01", "selfies_pose02", "selfies_pose03", "trendy_pose01",
                           "trendy_pose02", "trendy_pose03", "photo_standby2"})
    for (float time = 0; time < 1; time += 0.01f) {
      // Sample sets the pose for a given time at once, so about 100 points of each pose are
      // checked without playing it.
      RezeZedi::LumoAnimationExtensions::Sample(*lumo.Animation().Animator(), time, pose);
      ASSERT_LT(face.Weight(blink), 10) << pose << " at " << time;
    }
}

TEST_F(ContestSceneTest, RivalsStandWhereTheyStoodAfterAContest) {
  const auto likesOfRivals = [] {
    const auto& board = RezeZedi::LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit();
    std::map<std::string, int> likes;
    for (auto& row : board.RoleRankDatas())
      if (!board.IsMainRole(row.RoleId)) likes[row.RoleId] = row.Likes;
    return likes;
  };
  HangPhotos();
  const auto before = likesOfRivals();
  Contest().OnFinishGame();
  Contest().ChangeStep(ContestStep::Result);
  Wait(14);
  const auto textOf = [&](const char* text) { return world.Find("Result")->Find(text)->Get<Engine::Text>()->words; };
  EXPECT_EQ(textOf("Left/Label/Name"), "Dot");
  EXPECT_EQ(textOf("Middle/Label/Name"), "You");
  EXPECT_EQ(textOf("Right/Label/Name"), "Vera");
  EXPECT_NE(textOf("Left/Label/Number"), "0");
  // The contest gives the rivals scores of its own; their likes on the board must stay the same.
  EXPECT_EQ(likesOfRivals(), before);
}

TEST_F(ContestSceneTest, WithTheLastVoteTheContestCounts) {
  const auto& statistics = RezeZedi::LumoRoot::GetInstance<GLD::GLDControl>()->StatisticsUnit();
  const auto contests = [&] { return statistics.GetCount(GLD::GLDStatisticsCountType::FinishContest); };
  HangPhotos();
  Contest().ChangeStep(ContestStep::Vote);
  const int before = contests();
  for (int vote = 0; vote < 5; ++vote) {
    // Checked before each tap, so the first four votes must leave the count alone and only the
    // fifth adds 1.
    EXPECT_EQ(contests(), before);
    Wait(4.2);
    Tap("btnVoteLeft");
  }
  EXPECT_EQ(contests(), before + 1);
  // Nothing would be lost, so nobody asks.
  Back();
  Arrive();
  EXPECT_EQ(Scene(), "Map");
}

TEST_F(ContestSceneTest, WhoLeavesWhileHeartsBeatVotesForNobody) {
  const auto window = Engine::Screen::Size();
  Engine::Screen::Resize(1024, 768);
  HangPhotos();
  Contest().ChangeStep(ContestStep::Vote);
  auto& back = *world.Find("Canvas_UI/Safe/Back");
  // Aims near the lower edge: 0.45 of the height below the button's place, so 45 down for a height
  // of 100.
  const auto lower = Engine::DriveTarget::Place(back) - glm::vec2(0, Engine::Rect::Of(back)->Height() * 0.45f);
  for (int frame = 0; frame < 600; ++frame) {
    Step();
    const auto hits = Engine::EventSystem::HitsAt(lower);
    // The front hit has to be the button or something inside it; a heart lying over it would take
    // the touch.
    ASSERT_TRUE(!hits.empty() && (hits.front().object == &back || hits.front().object->IsBelow(back)));
  }
  Engine::Screen::Resize(window.x, window.y);
}

TEST_F(ContestSceneTest, TheRankingComesRightAfterTheLastStar) {
  HangPhotos();
  Contest().OnFinishGame();
  // Set after OnFinishGame, so that this number stands when the result opens; the label must then
  // read 1234.
  Contest().Result.Likes = 1234;
  const auto window = Engine::Screen::Size();
  Engine::Screen::Resize(480, 1067);
  Step();
  Contest().ChangeStep(ContestStep::Result);
  Step();
  // Screen y grows upwards, so a value above the window's height of 1067 is beyond the top edge.
  EXPECT_GT(Engine::DriveTarget::Place("Left/Label").y, 1067) << "it has yet to drop";
  Engine::Screen::Resize(window.x, window.y);
  ASSERT_TRUE(StepUntil([this] { return world.Find("GoldAddStar"); }));
  EXPECT_EQ(world.Find("Middle/Label/Number")->Get<Engine::Text>()->words, "1234");
  // All three have dropped, and she takes them.
  Wait(1);
  // The signal takes the place of her collecting the stars; the ranking must be up 1.4 seconds
  // later.
  RezeZedi::LumoRoot::GetInstance<GameCollectStarSignal>()->Dispatch();
  Wait(1.4);
  EXPECT_TRUE(world.Find("RankPopup"));
}

TEST_F(ContestSceneTest, PhotosAndFramesFollowAWindowThatChanges) {
  const auto window = Engine::Screen::Size();
  const auto tap = [&](const std::vector<const char*>& buttons, double seconds) {
    for (const char* button : buttons) {
      Tap(button);
      Wait(seconds);
    }
  };
  const auto place = [](const char* name) { return Engine::DriveTarget::Place(name); };
  tap({"Free", "btnBounsReady"}, 3);
  tap({"TakePhoto"}, 0.8);
  Engine::Screen::Resize(1024, 768);
  Wait(1);
  // After the resize the small photo must lie within a pixel of its place, wherever the new window
  // has put that.
  EXPECT_LT(glm::distance(place("Small1"), place("Place1")), 1);
  tap({"TakePhoto", "TakePhoto"}, 1);
  // The first of the large ones is on its way.
  Wait(1.2);
  Engine::Screen::Resize(768, 1366);
  Wait(2);
  EXPECT_EQ(place("Big1").y, place("Big2").y);
  // In the tall window two photos share a row and the third goes below, more than 100 pixels
  // lower.
  EXPECT_GT(place("Big1").y, place("Big3").y + 100) << "in a row they would be smaller";
  tap({"btnSelectPhoto1", "btnSelectPhotoNext", "btnFilterNext", "Grid/icon_000"}, 1);
  EXPECT_TRUE(world.Find("EditBox"));
  Engine::Screen::Resize(window.x, window.y);
  Step(2);
  EXPECT_FALSE(world.Find("EditBox")) << "it stands where the sticker was";
}

TEST_F(ContestSceneTest, KeysPhotographTheInterfaceForDevelopersOnly) {
  EXPECT_EQ(Press(Engine::Key::A, "file_{0}.png"), "");
  Engine::Device::Facts().isDebugBuild = true;
  EXPECT_NE(Press(Engine::Key::A, "file_{0}.png"), "");
  EXPECT_NE(Press(Engine::Key::B, "{0}.png"), "");
  // Two lines for two pictures: the press before the debug flag was set logged nothing.
  EXPECT_EQ(log.Take().size(), 2u);
}

TEST_F(ContestSceneTest, WhatLumoSaysTooLateIsHiddenOnTheWayOut) {
  for (const bool leaves : {false, true}) {
    if (leaves) Play("back");
    RezeZedi::LumoRoot::GetInstance<AsideShowSignal>()->Dispatch(AsideType::Contest_ResultAre);
    Wait(0.5);
    const glm::ivec2 bubble = Engine::DriveTarget::Place("Bubble/Sheet") + glm::vec2(0, 50);
    // A bright green value means the light bubble covers the pixel. The picture tells what she
    // sees, while an active object may still be covered by the change of scene.
    EXPECT_EQ(loop.TakePicture()->Pixel(bubble.x, bubble.y).g > 0.8f, !leaves);
    RezeZedi::LumoRoot::GetInstance<AsideHideSignal>()->Dispatch(true);
    Wait(0.5);
  }
  // Lets the journey begun by back come to its end before the test is over.
  Arrive();
}

TEST_F(ContestSceneTest, OneFingerIsEnoughUntilSheLeaves) {
  // Both settings are tried, because leaving must bring back the earlier one and not simply switch
  // multi-touch on.
  for (const bool before : {false, true}) {
    Enter(LumoSceneID::Map);
    Engine::Input::multiTouch = before;
    Enter(LumoSceneID::Contest);
    EXPECT_FALSE(Engine::Input::multiTouch);
    Enter(LumoSceneID::Map);
    EXPECT_EQ(Engine::Input::multiTouch, before);
  }
}

}  // namespace
}  // namespace Game
