/*
 * Lets simulated time pass over a film and checks how many comments come, how far apart, from whom
 * and in what mood. One writers object serves all rounds: LookAt hands it a fresh film, after
 * which Wait tells at each tenth of a second whether somebody has written. The random seed is
 * fixed, so the counts repeat from run to run.
 */
#include "game/feed/page/comment_writers.h"

#include <gtest/gtest.h>

#include "engine/base/random.h"
#include "engine/inject/context.h"
#include "framework/events/application_signals.h"
#include "tests/engine/world_fixture.h"

namespace Game::DIY::Video {
namespace {

/// Her followers, and no page.
class CommentWritersTest : public WorldFixture {
 protected:
  CommentWritersTest() {
    Engine::Random::Shared().Seed(7);
    context.BindShared<Quarvel::GamePausedSignal, Quarvel::GameQuitSignal, DIYVideoRecordData, DIYVideoConfigData,
                       DIYVideoUICommentConfigData, Request::DIYRequestConfigData>();
    context.Fill(writers);
  }

  /// What is written in the first minutes.
  std::vector<DIYVideoCommentData> CommentsOnAFilm() {
    const auto film = std::make_shared<DIYVideoData>();
    writers.LookAt(film);
    double pause = 0;
    // 220 seconds hold ten comments even if each takes the longest pause accepted below: 10 * 20.1
    // = 201.
    for (int tenth = 0; tenth < 2200; ++tenth) {
      pause += 0.1;
      if (!writers.Wait(0.1)) continue;
      EXPECT_GE(pause, 5);
      EXPECT_LE(pause, 20.1);
      pause = 0;
    }
    return film->CommentDatas;
  }

  Engine::Context context;
  CommentWriters writers;
};

TEST_F(CommentWritersTest, EachWritesInHerTurnAndFewAreUnkind) {
  int unkind = 0;
  for (int round = 0; round < 100; ++round) {
    const auto comments = CommentsOnAFilm();
    EXPECT_EQ(comments.size(), 10u);
    std::set<std::string> followers;
    for (auto& comment : comments) {
      EXPECT_TRUE(followers.insert(comment.FollowerId).second) << comment.FollowerId;
      unkind += comment.Level == DIYVideoUICommentLevel::Bad;
    }
  }
  // 100 rounds of ten comments make 1000, so about one in ten is Bad.
  EXPECT_NEAR(unkind, 100, 30);
}

TEST_F(CommentWritersTest, OfTwoNoneWritesTwiceInARow) {
  // Two followers must repeat themselves within ten comments, so only neighbours are compared.
  context.Get<Request::DIYRequestConfigData>()->FollowerDatas.resize(2);
  for (int round = 0; round < 10; ++round) {
    const auto comments = CommentsOnAFilm();
    EXPECT_EQ(comments.size(), 10u);
    for (size_t i = 1; i < comments.size(); ++i) EXPECT_NE(comments[i].FollowerId, comments[i - 1].FollowerId);
  }
}

}  // namespace
}  // namespace Game::DIY::Video
