#include "framework/net/social/relationship_state_model.h"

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

}  // namespace Quarvel
