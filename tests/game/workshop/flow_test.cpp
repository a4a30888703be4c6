/*
 * Walks through the workshop by taps and drags, as a player would, and looks at what is shown,
 * within reach and stored. Both tests make their settings on the cover page and enter the workshop
 * only then. The first follows an order's wishes until the map comes, the second a new player's
 * guide until she leaves by the dialog.
 */
#include "game/orders/diy_request_data.h"
#include "game/workshop/diy_scene_manager.h"
#include "tests/game/game_fixture.h"

namespace Game::DIY {
namespace {

using Engine::DriveTarget;
using RezeZedi::LumoRoot;

/// The workshop as a player finds it who comes from the town.
class WorkshopTest : public GameFixture {
 protected:
  WorkshopTest() : GameFixture(LumoSceneID::CoverPage) {
    LumoRoot::GetInstance<DIYConfigData>()->CurrSceneType = DIYSceneType::Top;
  }
  // The manager is looked up anew at each call, as it comes with the scene. There must be a
  // current step.
  DIYStepType Step() { return world.FindFirst<DIYSceneManager>()->CurrStep()->Kind().StepType; }
};

TEST_F(WorkshopTest, AnOpenWishHoldsNobodyBack) {
  auto orders = LumoRoot::GetInstance<Request::DIYRequestData>();
  Request::DIYRequestContentData order;
  order.Id = orders->ProcessingContentId = 77;
  order.StepDatas = {{DIYStepType::Pattern, "repeat_pattern_dots", ""}, {DIYStepType::Sticker, "sticker_004", ""}};
  orders->AddContentData(order);
  Enter(LumoSceneID::DIY);
  Play(
      "tap DIY_StepNext\nwait 2.5\ndrag 585,470 800,470\ndrag 465,270 545,325\ndrag 825,330 905,265\n"
      "wait object repeat_pattern_dots\nwait 3");
  const auto isWishSeen = [this] {
    Wait(0.4);
    // `Wishes` has to exist whether open or not; its scale alone tells if it is seen.
    return DriveTarget::Find("Wishes")->LocalScale().x > 0;
  };
  Tap("repeat_pattern_dots");
  Tap("repeat_pattern_stripes");
  EXPECT_FALSE(isWishSeen());
  Tap("DIY_StepCleanContent");
  EXPECT_TRUE(isWishSeen()) << "both are gone";

  while (Step() != DIYStepType::Decoration) {
    const auto last = Step();
    Tap("DIY_StepNext");
    EXPECT_FALSE(isWishSeen()) << "it goes with its step";
    Wait(2.5);
    // Ends the test if a tap does nothing, since the loop might never end otherwise.
    ASSERT_NE(Step(), last) << "one tap is enough";
    if (Step() == DIYStepType::Sticker) Tap("sticker_004");
  }
  Play("tap DIY_StepNext\nwait 0.1");
  Customized::DIYCustomizedData later;
  // Read afresh from what is stored, 0.1 s after the last tap and before the map has come.
  later.LoadData();
  EXPECT_EQ(later.DressDatas().size(), 1u) << "should the game end now";
  Play("wait scene Map");
  const auto& made = *orders->GetContentData(77);
  EXPECT_TRUE(made.isFinish);
  // Cleaning took the pattern off again, so its wish stays open, and the order is finished all the
  // same.
  EXPECT_FALSE(made.StepDatas[0].IsFinished);
  EXPECT_TRUE(made.StepDatas[1].IsFinished);
  EXPECT_FALSE(IsDone(GLD::GLDStatisticsFlagType::DressUp)) << "she hasn't been to the dressing room";
}

TEST_F(WorkshopTest, ANewPlayerIsLedOnOrOut) {
  const auto isFree = [](const char* thing) {
    const auto hits = Engine::EventSystem::HitsAt(DriveTarget::Place(*DriveTarget::Find(thing)));
    // The first hit is what a finger meets. If it hangs in `Mask`, the guide covers the thing; no
    // hit at all counts as not free either.
    return !hits.empty() && hits.front().object->Parent()->name != "Mask";
  };
  // Set before entering, so that the workshop starts with its guide.
  record->SetIsFTUEFinished(false);
  Enter(LumoSceneID::DIY);
  EXPECT_TRUE(isFree("DIY_StepNext"));
  EXPECT_FALSE(isFree("top_002") || isFree("Safe/Back"));
  Play(
      "tap DIY_StepNext\nwait 2.5\nexpect object Guide/Finger\ndrag 585,470 800,470\nwait 2\n"
      "expect no object Guide/Finger\ndrag 465,270 545,325\ndrag 825,330 905,265");
  // What the list is for is shown before she can touch it.
  EXPECT_TRUE(
      StepUntil([this] { return Step() == DIYStepType::Pattern && !RezeZedi::LumoMainController::TouchEnable(); }));
  EXPECT_FALSE(DriveTarget::Find("Guide/Finger"));
  Wait(1.2);
  EXPECT_TRUE(DriveTarget::Find("Guide/Finger"));
  // Asking for a place to touch throws if the thing can't be touched, so the way back is closed to
  // her for now.
  EXPECT_ANY_THROW(DriveTarget::Touchable("DIY_StepPrev"));

  // One thing after the other: she takes something, sizes it, and goes on.
  EXPECT_TRUE(isFree("repeat_pattern_dots"));
  EXPECT_FALSE(isFree("DIY_StepNext"));
  Play("tap repeat_pattern_dots\nwait 7");
  EXPECT_TRUE(isFree("Frame/Turn"));
  EXPECT_FALSE(isFree("DIY_StepNext") || isFree("repeat_pattern_dots"));
  Play("drag Frame/Turn 700,440");
  EXPECT_TRUE(isFree("DIY_StepNext") && isFree("repeat_pattern_dots"));
  Back();
  Play("wait 0.7\ntap DialogButton");
  Arrive();
  EXPECT_EQ(Scene(), "Map");
}

}  // namespace
}  // namespace Game::DIY
