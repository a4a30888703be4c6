/*
 * Checks how orders go from the map to the workshop and back, and how films bring likes. Add()
 * puts an order into DIYRequestData; a visit to the map weeds out what can't be sewn, brings new
 * ones and, for a finished order with its film, tells the result once. ProcessingContentId names
 * the order being handled and is -1 when there is none. In the workshop, signals tell the reminder
 * what is used, and a commit writes this into the order's steps.
 */
#include <gmock/gmock.h>

#include "engine/base/format.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/gold/game_gold_play_control.h"
#include "game/orders/diy_request_reminder.h"
#include "game/social/gld_control.h"
#include "game/social/gld_leaderboard_unit.h"
#include "game/social/gld_like_unit.h"
#include "game/social/gld_statistics_unit.h"
#include "shell/control/lumo_main_controller.h"
#include "shell/state/lumo_root.h"
#include "shell/toolkit/effects/message_animation.h"
#include "tests/game/game_fixture.h"

namespace Game::DIY::Request {
namespace {

using enum DIYStepType;
using Engine::DriveTarget;
using RezeZedi::LumoRoot;

/// Somebody who knows her way, on the map and in the workshop.
class OrdersTest : public GameFixture {
 protected:
  OrdersTest() : GameFixture(LumoSceneID::CoverPage) { record->SetIsGameShowedRateUs(true); }

  void Add(int id, DIYSceneType garment, std::vector<DIYRequestContentStepData> steps, bool isFinish = false) {
    DIYRequestContentData order;
    order.Id = id;
    order.FollowerId = "follower_01";
    order.TitleId = "order_01";
    order.SceneType = garment;
    order.StepDatas = std::move(steps);
    order.isFinish = isFinish;
    orders->AddContentData(order);
    // Orders that the game makes later count on from here, so their ids can be foretold: after
    // order 4 comes 5.
    orders->NextContentId = id + 1;
  }
  std::vector<int> Ids() const {
    std::vector<int> ids;
    for (auto& order : orders->ContentDatas) ids.push_back(order.Id);
    return ids;
  }

  Inject<DIYRequestData> orders = LumoRoot::GetInstance<DIYRequestData>();
};

TEST_F(OrdersTest, NobodyWaitsForWhatCannotBeSewn) {
  // Order 1 wants a pattern that isn't there, 2 has no garment and 4 is finished already; 3 stays,
  // though its pattern is a custom one.
  Add(1, DIYSceneType::Top, {{Style, "top_001", ""}, {Pattern, "a cloth of last year", ""}});
  Add(2, DIYSceneType::None, {{Style, "top_001", ""}});
  Add(3, DIYSceneType::Top, {{Style, "top_001", ""}, {Custom, "pattern_own", "pattern_custom"}});
  Add(4, DIYSceneType::Top, {{Style, "top_001", ""}}, true);
  Enter(LumoSceneID::Map);
  EXPECT_THAT(Ids(), testing::ElementsAre(3));
  Wait(4);
  EXPECT_THAT(Ids(), testing::ElementsAre(3, 5)) << "one comes with each visit";
  Enter(LumoSceneID::Map);
  Wait(4);
  Enter(LumoSceneID::Map);
  Wait(4);
  EXPECT_THAT(Ids(), testing::ElementsAre(3, 5, 6)) << "three are enough";
}

TEST_F(OrdersTest, AnOrderCountsThoughTheGameEndedBeforeItsResult) {
  // The unfinished order has to come first, for the flag is not cleaned between the rounds.
  for (bool isAllDone : {false, true}) {
    Add(orders->NextContentId, DIYSceneType::Top, {{Style, "top_001", "", true}, {Pattern, "dots", "", isAllDone}},
        true);
    Enter(LumoSceneID::Map);
    EXPECT_EQ(IsDone(GLD::GLDStatisticsFlagType::CompleteRequest), isAllDone);
  }
}

TEST_F(OrdersTest, AnOrderIsReadPutAsideAndTaken) {
  Add(1, DIYSceneType::Top, {{Style, "top_001", ""}});
  Enter(LumoSceneID::Map);
  Wait(1);
  const auto& number = world.FindFirst<MessageAnimation>()->GetObject();
  EXPECT_TRUE(StepUntil([&] { return number.LocalAngles().z != 0; })) << "also for who came before her";
  const auto isOpen = [] { return DriveTarget::Find("DIY_Request_Content_Go") != nullptr; };
  for (const char* close : {"DIY_Request_Content_Close", "the phone's button"}) {
    SCOPED_TRACE(close);
    Tap("DIY_Request_Avatar");
    EXPECT_TRUE(DriveTarget::Find("MissionMask"));
    Wait(1);
    EXPECT_TRUE(isOpen());
    // Whoever has asked is heard already.
    Tap("DIY_Request_Avatar");
    EXPECT_TRUE(isOpen());
    // Twice, as fingers do.
    for (int i = 0; i < 2; ++i)
      if (*close == 'D')
        LumoRoot::GetInstance<RezeZedi::LumoUIButtonTriggerClickSignal>()->Dispatch(
            LumoUIButtonID::DIY_Request_Content_Close);
      else Back();
    Wait(1);
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(DriveTarget::Find("MissionMask"));
    EXPECT_EQ(orders->ProcessingContentId, -1);
  }
  Tap("DIY_Request_Avatar");
  Wait(1);
  Tap("DIY_Request_Content_Go");
  Wait(1);
  EXPECT_EQ(orders->ProcessingContentId, 1);
  // Go leads into another scene, so its arrival is awaited before the map is entered again, which
  // lets go of the order.
  Arrive();
  Enter(LumoSceneID::Map);
  EXPECT_EQ(orders->ProcessingContentId, -1);
}

TEST_F(OrdersTest, TheTownStaysDarkFromOneOrderToTheNext) {
  for (int id : {1, 2}) Add(id, DIYSceneType::Top, {{Style, "top_001", ""}});
  Enter(LumoSceneID::Map);
  Wait(1.5);
  Play("tap 68,170\nwait 1\ntap 68,260");
  // Looks at each of 60 frames, since a gap of a single one would be seen as a flicker.
  for (int frame = 0; frame < 60; ++frame) {
    ASSERT_TRUE(DriveTarget::Find("MissionMask")) << frame;
    Step();
  }
  Back();
  Wait(1);
  EXPECT_FALSE(DriveTarget::Find("MissionMask"));
}

/// The order has been sewn, and its film waits.
struct Sewn {
  const char* name;
  // One entry for each step, true where it was fulfilled; with none the order has no steps.
  std::vector<bool> wishes;
  bool isHappy;
};

TEST_F(OrdersTest, TheResultIsToldOnceAndLikesCountOnTheMap) {
  auto films = LumoRoot::GetInstance<Video::DIYVideoRecordData>();
  auto social = LumoRoot::GetInstance<GLD::GLDControl>();
  const auto likes = [&] { return social->LeaderboardUnit().mainRoleRankData().Likes; };
  const auto click = LumoRoot::GetInstance<RezeZedi::LumoUIButtonTriggerClickSignal>();
  int before = likes();
  for (auto& [name, wishes, isHappy] : std::vector<Sewn>{
           {"as ordered", {true, true}, true}, {"nearly", {true, false}, false}, {"nothing was asked for", {}, true}}) {
    SCOPED_TRACE(name);
    // An earlier round may have set the flag, and then the unhappy one would find it.
    social->StatisticsUnit().CleanFlag(GLD::GLDStatisticsFlagType::CompleteRequest);
    const int id = orders->NextContentId;
    std::vector<DIYRequestContentStepData> steps{{Style, "top_001", ""}, {Pattern, "repeat_pattern_dots", ""}};
    // Cuts the two steps down to the number of wishes, so the last case has none and counts as
    // fulfilled.
    steps.resize(wishes.size());
    for (size_t i = 0; i < wishes.size(); ++i) steps[i].IsFinished = wishes[i];
    Add(id, DIYSceneType::Top, steps, true);
    orders->ProcessingContentId = id;
    ASSERT_TRUE(films->SaveVideoData({}, nullptr, nullptr, {.Likes = 300}));
    const auto film = films->CurrVideoData;

    Enter(LumoSceneID::Map);
    Wait(1);
    EXPECT_NE(DriveTarget::Find("Result/Sheet/Bubble/Words")->Get<Engine::Text>()->words, "");
    Wait(3.8);
    EXPECT_FALSE(orders->GetContentData(id));
    EXPECT_EQ(orders->ProcessingContentId, -1);
    ASSERT_FALSE(film->CommentDatas.empty());
    EXPECT_EQ(film->CommentDatas[0].FollowerId, "follower_01");
    EXPECT_EQ(film->CommentDatas[0].Level,
              isHappy ? Video::DIYVideoUICommentLevel::Good : Video::DIYVideoUICommentLevel::Bad);
    EXPECT_EQ(IsDone(GLD::GLDStatisticsFlagType::CompleteRequest), isHappy);
    // Raises the expected sum as it compares: 300, 600 and 900 above the start in the three
    // rounds.
    EXPECT_EQ(likes(), before += 300);
    click->Dispatch(LumoUIButtonID::DIY_VideoPost);
    Wait(2);
    EXPECT_EQ(world.FindFirst<GameGoldPlayControl>()->GetInChildren<Engine::Text>()->words,
              Engine::Format("{0:N0}", before));
    // Another look brings nothing more.
    Enter(LumoSceneID::Map);
    click->Dispatch(LumoUIButtonID::Map_Btn_Video);
    Wait(2);
    EXPECT_EQ(likes(), before);
  }
}

TEST_F(OrdersTest, LikesOfAFilmThatTheGameEndedBeforeComeWithTheNext) {
  auto films = LumoRoot::GetInstance<Video::DIYVideoRecordData>();
  const auto likes = [] {
    return LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit().mainRoleRankData().Likes;
  };
  const int before = likes();
  ASSERT_TRUE(films->SaveVideoData({}, nullptr, nullptr, {.Likes = 300}));
  // Without a current film the first one is what an ended game leaves behind: stored, but not yet
  // counted.
  films->CurrVideoData = nullptr;
  ASSERT_TRUE(films->SaveVideoData({}, nullptr, nullptr, {.Likes = 200}));
  for (int look = 0; look < 2; ++look) {
    Enter(LumoSceneID::Map);
    Wait(2);
    EXPECT_EQ(likes(), before + 500);
  }
  // Ended when these were counted, before the films said so.
  for (auto& film : films->VideoDatas) film->IsStatusShowed = false;
  ASSERT_TRUE(films->SaveVideoData({}, nullptr, nullptr, {.Likes = 70}));
  Enter(LumoSceneID::Map);
  Wait(2);
  // 70 more than at the last look. Had the flags alone decided, the first two films would count
  // again and give 1070.
  EXPECT_EQ(likes(), before + 570);
}

TEST_F(OrdersTest, EachPhoneCountsTheLikesOfItsOwnFilms) {
  auto films = LumoRoot::GetInstance<Video::DIYVideoRecordData>();
  auto gameDB = LumoRoot::GetInstance<Quarvel::IGameDB>();
  const auto likes = [] {
    return LumoRoot::GetInstance<GLD::GLDControl>()->LeaderboardUnit().mainRoleRankData().Likes;
  };
  const int before = likes();
  ASSERT_TRUE(films->SaveVideoData({}, nullptr, nullptr, {.Likes = 300}));
  Enter(LumoSceneID::Map);
  Wait(2);
  EXPECT_EQ(likes(), before + 300);

  // Her second phone has all her rows, and begins its own films.
  const auto hers = gameDB->GetOutdatedData().playerData;
  ASSERT_TRUE(gameDB->SwitchPlayer("1", "2"));
  for (auto& [id, json] : hers) gameDB->SyncState(id, json);
  // Sent only when all rows are in, so that whoever listens reads the complete state.
  LumoRoot::GetInstance<Quarvel::SyncStatesSignal>()->Dispatch(gameDB->GetAllStateNames());
  films->VideoDatas.clear();
  // The film ids begin at 0 again, so the next film can have the id of one already counted on the
  // first phone and must count all the same: 300 and 200 make 500.
  films->NextVideoId = 0;
  ASSERT_TRUE(films->SaveVideoData({}, nullptr, nullptr, {.Likes = 200}));
  Enter(LumoSceneID::Map);
  Wait(2);
  EXPECT_EQ(likes(), before + 500);
}

TEST_F(OrdersTest, TheWorkshopRemindsOfAWishUntilItIsFulfilled) {
  Add(7, DIYSceneType::Top, {{Pattern, "dots", ""}, {Sticker, "star", "any_star"}, {Sticker, "moon", ""}});
  orders->ProcessingContentId = 7;
  Enter(LumoSceneID::DIY);
  Wait(3);
  auto& reminder = *world.FindFirst<DIYRequestReminder>();
  // The signal is passed only for its type; the one that is dispatched belongs to LumoRoot.
  const auto tell = [](auto signal, auto... values) { LumoRoot::GetInstance<decltype(signal)>()->Dispatch(values...); };
  const auto use = [&](DIYStepType step, const char* item) {
    tell(DIYRequestUseContentStepSignal(), step, std::string(item));
  };
  const auto unUse = [&](DIYStepType step, const char* item) {
    tell(DIYRequestUnUseContentStepSignal(), step, std::string(item));
  };
  const auto enter = [&](DIYStepType step) {
    tell(DIYRequestHideReminderSignal());
    tell(DIYRequestShowReminderSignal(), step);
  };

  struct Case {
    const char* what;
    std::function<void()> act;
    std::vector<std::string> used;
    bool isShown;
  };
  // The cases run in order on one reminder, and each goes on from what the last one left in use.
  const std::vector<Case> cases{
      {"something else",
       [&] {
         enter(Pattern);
         use(Pattern, "stripes");
         use(Sticker, "star");
       },
       {},
       true},
      {"twice, and once away",
       [&] {
         // Uses are counted: two less one leaves one, so the wish is still met.
         use(Pattern, "dots");
         use(Pattern, "dots");
         unUse(Pattern, "dots");
       },
       {"dots"},
       false},
      {"away", [&] { unUse(Pattern, "dots"); }, {}, true},
      {"more away than there was",
       [&] {
         // The count doesn't fall below zero, or this one use would only bring it back to zero.
         unUse(Pattern, "dots");
         use(Pattern, "dots");
       },
       {"dots"},
       false},
      {"any of its kind",
       [&] {
         enter(Sticker);
         // The third value of the step, any_star, stands for the kind, and the list then names the
         // wish itself, star. The reminder hides although moon is not used.
         use(Sticker, "any_star");
       },
       {"dots", "star"},
       false},
      {"cleaned", [&] { tell(DIYRequestResetContentStepUsageSignal(), Sticker); }, {"dots"}, true},
      {"back in a step",
       [&] {
         // dots was used before this step was entered again, so the reset doesn't take it away.
         enter(Pattern);
         tell(DIYRequestResetContentStepUsageSignal(), Pattern);
       },
       {"dots"},
       false},
      {"held",
       [&] {
         enter(Sticker);
         use(Sticker, "any_star");
         // After a hold, the reset that cleaned star two cases earlier leaves it alone.
         tell(DIYRequestHoldContentStepUsageSignal(), Sticker);
         tell(DIYRequestResetContentStepUsageSignal(), Sticker);
       },
       {"dots", "star"},
       false},
      {"another garment",
       [&] {
         // This resets all steps at once: dots is gone too, and only the star used next remains.
         tell(DIYRequestResetContentUsageSignal());
         use(Sticker, "any_star");
       },
       {"star"},
       false},
  };
  for (auto& [what, act, used, isShown] : cases) {
    SCOPED_TRACE(what);
    act();
    Wait(2);
    EXPECT_EQ(reminder.GetContentUsage(), used);
    EXPECT_EQ(reminder.Get<RezeZedi::LumoTweenShowOrHide>()->IsShowed(), isShown);
  }

  tell(DIYRequestCommitContentUsageSignal());
  const auto& steps = orders->GetContentData(7)->StepDatas;
  // Only what is in use at the commit counts; dots was used for the garment before.
  EXPECT_FALSE(steps[0].IsFinished);
  EXPECT_TRUE(steps[1].IsFinished);
}

}  // namespace
}  // namespace Game::DIY::Request
