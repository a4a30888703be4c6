/*
 * Brings the player to the two moments when she may be asked for stars, in town after an order and
 * after a contest, and checks that the question waits for its turn and isn't repeated. What was
 * asked before is kept in her record, and for contests also in a flag for this run. Two more tests
 * press the buttons of the question itself.
 */
#include "engine/run/drive_target.h"
#include "framework/publishing/rate_us_service.h"
#include "game/contest/contest_data.h"
#include "game/contest/contest_scene_manager.h"
#include "game/social/gld_leaderboard_unit.h"
#include "tests/game/game_fixture.h"

namespace Game {
namespace {

using Engine::DriveTarget;
using RezeZedi::LumoMainController;
using RezeZedi::LumoRoot;

/// When the player is asked for stars in the store, and what becomes of the question.
class StarsTest : public GameFixture {
 protected:
  StarsTest() : GameFixture(LumoSceneID::CoverPage) {}
  static bool IsAsked() { return DriveTarget::Find("RateNow") != nullptr; }
};

TEST_F(StarsTest, AreAskedForInTownOnceAnOrderIsDoneAndTheRankingHasClosed) {
  Enter(LumoSceneID::Map);
  EXPECT_FALSE(IsAsked());
  auto social = LumoRoot::GetInstance<GLD::GLDControl>();
  social->StatisticsUnit().CompleteFlag(GLD::GLDStatisticsFlagType::CompleteRequest);
  // With the ranking due as well, its popup comes first and the question has to wait until it is
  // closed.
  social->LeaderboardUnit().ShouldShowRanking = true;
  Enter(LumoSceneID::Map);
  EXPECT_FALSE(IsAsked());
  Play(R"(
tap Popup_Close
wait 0.5
tap Map_Btn_Video
wait 2
# Not over the films: it waits until she is back.
expect no object RateNow
back
wait 1
tap Later
wait 1
)");
  Enter(LumoSceneID::Map);
  EXPECT_FALSE(IsAsked()) << "once is enough";
  // With the mark taken back, and no ranking due this time, the question comes upon entering the
  // town.
  record->SetIsGameShowedRateUs(false);
  Enter(LumoSceneID::Map);
  EXPECT_TRUE(IsAsked()) << "there was no ranking to show";
}

TEST_F(StarsTest, AreAskedForAfterAContest) {
  struct Contest {
    const char* name;
    bool wasAskedEver, wasAskedInThisRun;
    GLD::GLDVotePlace place;
    bool isAsked;
  };
  using enum GLD::GLDVotePlace;
  auto data = LumoRoot::GetInstance<ContestData>();
  // A player who was never asked needs the first place, and the second isn't enough. One who was
  // asked in an earlier run is asked again even after a third place, but not twice in the same
  // run.
  for (auto& contest : {Contest{"her first victory", false, false, First, true},
                        {"no victory yet", false, false, Second, false},
                        {"a later run's first", true, false, Third, true},
                        {"and its second", true, true, First, false}}) {
    SCOPED_TRACE(contest.name);
    Enter(LumoSceneID::Contest);
    // Both marks are set anew for each contest, because a question in the round before leaves its
    // own.
    record->SetIsGameShowedRateUs(contest.wasAskedEver);
    data->isShowedRateUS = contest.wasAskedInThisRun;
    data->currentStep = ContestStep::Result;
    world.FindFirst<ContestSceneManager>()->Result.Place = contest.place;
    LumoMainController::ShowPopup("RankPopup");
    Play("wait 1\ntap Popup_Close\nwait 1");
    EXPECT_EQ(IsAsked(), contest.isAsked);
    EXPECT_EQ(record->IsGameShowedRateUs(), contest.wasAskedEver || contest.isAsked);
    if (contest.isAsked) Tap("Later");
    // The way leads back to town whether or not she was asked; a question only has to be answered
    // first.
    EXPECT_TRUE(StepUntil([this] { return Scene() == "Map"; }));
    Arrive();
  }
}

TEST_F(StarsTest, WhoUnticksNeverMayBeAskedAgain) {
  const auto service = LumoRoot::GetInstance<Quarvel::IRateUsService>();
  LumoMainController::ShowPopup("Panel_RateUSPop");
  Wait(1);
  // The first tap forbids further questions and the second allows them again, so the box works
  // both ways.
  for (const bool mayBeAsked : {false, true}) {
    Tap("AskMe");
    EXPECT_EQ(service->ShouldShowRateUs(), mayBeAsked);
  }
}

// Without internet the tap ends in a dialog and the question stays open behind it. It goes only
// after a tap that reaches the store.
TEST_F(StarsTest, TheQuestionGoesWithTheStore) {
  LumoMainController::ShowPopup("Panel_RateUSPop");
  Play(R"(
phone no internet
wait 0.5
tap RateNow
wait 0.5
tap DialogMainButton
wait 0.5
# She may try again.
expect object RateNow
phone yes internet
tap RateNow
wait 0.5
tap "OK"
wait 0.5
expect no object RateNow
)");
}

}  // namespace
}  // namespace Game
