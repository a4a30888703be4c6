/*
 * Checks which parts of an order count as used while signals report what is put on and taken off,
 * and what of the orders is still there after a restart. The signals reach a reminder component,
 * which keeps the usage of the order that is being processed, and a commit writes the result into
 * the steps of that order. Start stands for a restart: it replaces the order data by a new object
 * that reads the folder again.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/inject/context.h"
#include "game/feed/diy_request_reminder.h"
#include "tests/engine/world_fixture.h"

namespace Game::DIY::Request {
namespace {

using enum DIYStepType;
using testing::ElementsAre;

/// Somebody who has taken an order into the workshop.
class RequestTest : public WorldFixture {
 protected:
  RequestTest() {
    // Emptied before Start, because the order data would otherwise begin with what an earlier run
    // saved.
    std::filesystem::remove_all(folder);
    context.BindShared<DIYRequestShowReminderSignal, DIYRequestUseContentStepSignal, DIYRequestUnUseContentStepSignal,
                       DIYRequestResetContentStepUsageSignal, DIYRequestHoldContentStepUsageSignal,
                       DIYRequestResetContentUsageSignal, DIYRequestCommitContentUsageSignal>();
    Engine::Context::FillComponentsOf(world);
    Start();
    DIYRequestContentData order;
    order.Id = 7;
    order.StepDatas = {{Pattern, "dots", ""}, {Sticker, "star", "any_star"}, {Sticker, "moon", ""}};
    orders->AddContentData(order);
    orders->ProcessingContentId = 7;
  }
  ~RequestTest() override { std::filesystem::remove_all(folder); }

  /// The game starts on what was saved.
  void Start() {
    // A singleton lives as long as its binding, so binding anew makes the next Get build another
    // one. The old pointer is of no use after that and is fetched again.
    context.Unbind<DIYRequestData>();
    context.Bind<DIYRequestData>().ToSingleton();
    orders = context.Get<DIYRequestData>().Get();
  }
  template <class S, class... A>
  void Tell(const A&... values) {
    context.Get<S>()->Dispatch(values...);
  }

  const std::string folder = Engine::Folders::Persistent() + "/diy";
  Engine::Context context;
  DIYRequestData* orders = nullptr;
};

TEST_F(RequestTest, RemembersWhatOfTheOrderIsInUse) {
  const auto use = [this](DIYStepType step, const char* item) {
    Tell<DIYRequestUseContentStepSignal>(step, std::string(item));
  };
  const auto unUse = [this](DIYStepType step, const char* item) {
    Tell<DIYRequestUnUseContentStepSignal>(step, std::string(item));
  };
  auto& reminder = world.Create("reminder").Add<DIYRequestReminder>();
  const auto enter = [this](DIYStepType step) { Tell<DIYRequestShowReminderSignal>(step); };

  struct Case {
    const char* what;
    std::function<void()> act;
    std::vector<std::string> used;
  };
  // The cases share one reminder and run in this order, each beginning with what the one before
  // left in use.
  const std::vector<Case> cases{
      {"something else", [&] { enter(Pattern); use(Pattern, "stripes"); use(Sticker, "star"); }, {}},
      {"twice, and once away", [&] { use(Pattern, "dots"); use(Pattern, "dots"); unUse(Pattern, "dots"); }, {"dots"}},
      {"more away than there was", [&] { unUse(Pattern, "dots"); unUse(Pattern, "dots"); use(Pattern, "dots"); }, {"dots"}},
      {"any of its kind", [&] { enter(Sticker); use(Sticker, "any_star"); }, {"dots", "star"}},
      {"cleaned", [&] { Tell<DIYRequestResetContentStepUsageSignal>(Sticker); }, {"dots"}},
      {"back in a step", [&] { enter(Pattern); Tell<DIYRequestResetContentStepUsageSignal>(Pattern); }, {"dots"}},
      {"held", [&] {
         enter(Sticker);
         use(Sticker, "any_star");
         Tell<DIYRequestHoldContentStepUsageSignal>(Sticker);
         Tell<DIYRequestResetContentStepUsageSignal>(Sticker);
       }, {"dots", "star"}},
      {"another garment", [&] { Tell<DIYRequestResetContentUsageSignal>(); use(Sticker, "any_star"); }, {"star"}},
  };
  for (auto& [what, act, used] : cases) {
    act();
    EXPECT_EQ(reminder.GetContentUsage(), used) << what;
  }

  // The last case reset the whole garment and used only the star again, so dots is no longer in
  // use and its step stays unfinished.
  Tell<DIYRequestCommitContentUsageSignal>();
  const auto& steps = orders->CurrContentData()->StepDatas;
  EXPECT_FALSE(steps[0].IsFinished);
  EXPECT_TRUE(steps[1].IsFinished);
}

TEST_F(RequestTest, OrdersStayAndTheWorkOnThemIsForgotten) {
  DIYRequestContentData other;
  // An Id that is already there is not added again: the order with steps stays, as its star shows
  // after the restart, and two orders are counted, not three.
  other.Id = 7;
  orders->AddContentData(other);
  other.Id = 8;
  orders->NextContentId = 9;
  orders->AddContentData(other);
  Start();
  EXPECT_EQ(orders->ContentDatas.size(), 2u);
  EXPECT_EQ(orders->NextContentId, 9);
  EXPECT_EQ(orders->GetContentData(7)->GetStepData(Sticker)->ContentId, "star");
  EXPECT_EQ(orders->GetContentData(7)->GetStepData(Paint), nullptr);
  // Order 7 was being processed before the restart. The order is kept, but not that somebody was
  // at work on it.
  EXPECT_EQ(orders->CurrContentData(), nullptr);

  orders->RemoveContentData(7);
  Start();
  EXPECT_EQ(orders->GetContentData(7), nullptr);

  // A list that breaks off in the middle gives no orders at all, and the game still starts.
  ASSERT_TRUE(Engine::Files::Write(folder + "/diy_request_data.json", "{\"ContentDatas\": [{"));
  Start();
  TakeLog();
  EXPECT_TRUE(orders->ContentDatas.empty());
}

}  // namespace
}  // namespace Game::DIY::Request
