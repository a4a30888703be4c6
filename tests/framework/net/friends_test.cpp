#include "framework/data/models/general_parameter_config_model.h"
#include "framework/events/application_signals.h"
#include "framework/net/i_sync_service.h"
#include "framework/net/player_info_service.h"
#include "framework/net/server_time.h"
#include "framework/net/social/i_social_network_service.h"
#include "framework/net/social/relationship_state_model.h"
#include "framework/net/social/request_state_model.h"

#include "tests/framework/data/models/model_fixture.h"

namespace Quarvel {

class FriendsTest : public ModelFixture {
 protected:
  FriendsTest() {
    context.BindShared<SocialProgressUpdatedSignal, RankUpSignal, FirstWinInLevelSignal, TopScoreSignal, RelationshipsUpdateSignal,
                       RankConfigModel, ProgressStateModel>();
  }
  void Add(const std::string& id, int score) {
    db.SaveSharedState("relationship_state", id, fmt::format(R"({{"id":"{}","progress":{{"topScore":{}}}}})", id, score));
  }
};

TEST_F(FriendsTest, TheNextToBeatIsJustAhead) {
  auto& friends = Make<RelationshipStateModel>();
  EXPECT_EQ(friends.GetNextFriendByScore(), nullptr);
  int told = 0;
  context.Get<RelationshipsUpdateSignal>()->AddListener(nullptr, [&] { ++told; });
  context.Get<ProgressStateModel>()->ReportScore(50, false);
  const auto reload = [&] { context.Get<SyncSharedStateSignal>()->Dispatch({"relationship_state"}); };

  Add("a", 40);
  Add("b", 30);
  reload();
  EXPECT_EQ(friends.GetNextFriendByScore()->id, "a") << "all are behind her";
  Add("c", 50);
  Add("d", 50);
  Add("e", 70);
  reload();
  EXPECT_EQ(friends.GetNextFriendByScore()->id, "d");
  EXPECT_EQ(friends.GetFriendTopScore("e"), 70);
  EXPECT_EQ(friends.GetFriendName("stranger"), "");
  EXPECT_EQ(told, 2);
}

TEST_F(FriendsTest, NobodyIsAskedTwice) {
  context.BindShared<RequestReceivedSignal, PlayerInfoService, GamePausedSignal, GameQuitSignal, ServerTime,
                     GeneralParameterConfigModel, RelationshipStateModel, RequestStateModel>();
  context.Bind<ISyncService>().ToValue(nullptr);
  context.Bind<ISocialNetworkService>().To<NullSocialNetworkProvider>().ToSingleton();
  auto& requests = Make<RequestsManager>();
  auto model = context.Get<RequestStateModel>();
  const std::vector<std::string> friends{"a", "b"};
  EXPECT_EQ(requests.SendRequest(friends, RequestType::gift), 2);
  EXPECT_EQ(requests.SendRequest(friends, RequestType::gift), 0);
  EXPECT_EQ(requests.SendRequest(friends, RequestType::askFor), 2) << "that is something else";
  const auto first = model->GetAllSharedState().front();
  EXPECT_EQ(model->NewRequestsCount(), 0) << "these are hers";
  EXPECT_TRUE(requests.UpdateRequestStatus(first->id, RequestStatus::Claimed));
  EXPECT_EQ(requests.SendRequest(friends, first->type), 1) << "she has taken it";

  std::vector<std::string> crowd;
  for (int i = 0; i < 200; ++i) crowd.push_back("friend " + std::to_string(i));
  requests.SendRequest(crowd, RequestType::invite);
  EXPECT_EQ(model->GetAllSharedState().size(), 205u) << "each with an id of its own";
}

}  // namespace Quarvel
