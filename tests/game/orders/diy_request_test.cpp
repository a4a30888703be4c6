/*
 * Checks which parts of the workshop orders survive a restart, on real files in the persistent
 * folder. Start binds the singleton anew, so the data has to come from what was saved before, and
 * each test begins and ends without that folder.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/inject/context.h"
#include "game/orders/diy_request_data.h"
#include "tests/engine/world_fixture.h"

namespace Game::DIY::Request {
namespace {

using enum DIYStepType;

/// Somebody who has taken an order into the workshop.
class RequestTest : public WorldFixture {
 protected:
  RequestTest() {
    std::filesystem::remove_all(folder);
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
    context.Unbind<DIYRequestData>();
    context.Bind<DIYRequestData>().ToSingleton();
    // The pointer is fetched again because the earlier one belongs to the binding that was just
    // dropped.
    orders = context.Get<DIYRequestData>().Get();
  }

  const std::string folder = Engine::Folders::Persistent() + "/diy";
  Engine::Context context;
  DIYRequestData* orders = nullptr;
};

TEST_F(RequestTest, OrdersStayAndTheWorkOnThemIsForgotten) {
  DIYRequestContentData other;
  // Number 7 is taken, so this empty order is not added: two orders remain, and 7 keeps its steps.
  other.Id = 7;
  orders->AddContentData(other);
  other.Id = 8;
  // Set before the order is added, as no later call here could save it.
  orders->NextContentId = 9;
  orders->AddContentData(other);
  Start();
  EXPECT_EQ(orders->ContentDatas.size(), 2u);
  EXPECT_EQ(orders->NextContentId, 9);
  // Two steps are stickers; the first, "star", is the one returned.
  EXPECT_EQ(orders->GetContentData(7)->GetStepData(Sticker)->ContentId, "star");
  EXPECT_EQ(orders->GetContentData(7)->GetStepData(Paint), nullptr);
  EXPECT_EQ(orders->CurrContentData(), nullptr);

  orders->RemoveContentData(7);
  Start();
  EXPECT_EQ(orders->GetContentData(7), nullptr);

  // A file that breaks off in the middle must give an empty list, not a failed start.
  ASSERT_TRUE(Engine::Files::Write(folder + "/diy_request_data.json", "{\"ContentDatas\": [{"));
  Start();
  TakeLog();
  EXPECT_TRUE(orders->ContentDatas.empty());
}

}  // namespace
}  // namespace Game::DIY::Request
