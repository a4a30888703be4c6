/*
 * Checks the numbers that the contest draws by chance: rival scores, shares of votes, light
 * filters and stickers. Since a single draw proves little, the tests draw many times and check
 * each result against its range, and some also check that the whole spread turns up. Ranking and
 * the saved form of a sticker are fixed and compared directly.
 */
#include <gmock/gmock.h>

#include "game/contest/contest_result_view.h"
#include "game/contest/contest_vote_view.h"

namespace Game {
namespace {

using GLD::GLDVotePlace;
using testing::AllOf;
using testing::ElementsAre;
using testing::Ge;
using testing::Le;

TEST(ContestNumbersTest, RivalsScoreAsHerPlaceWants) {
  struct Row {
    GLDVotePlace place;
    int likes;
    /// Of the better and of the weaker one.
    std::pair<int, int> better, weaker;
    int rank;
  };
  // The ranges go by tenths of her likes: with 1000 and second place, one rival gets 1100 to 1200
  // and the other 800 to 900.
  const Row rows[]{{GLDVotePlace::First, 1000, {800, 900}, {600, 700}, 0},
                   {GLDVotePlace::Second, 1000, {1100, 1200}, {800, 900}, 1},
                   {GLDVotePlace::Third, 1000, {1300, 1400}, {1100, 1200}, 2},
                   // Who has as many shares her place.
                   {GLDVotePlace::First, 1, {1, 1}, {1, 1}, 0},
                   {GLDVotePlace::Third, 0, {0, 0}, {0, 0}, 0}};
  for (auto& row : rows) {
    bool isBetterLeft = false, isBetterRight = false;
    for (int i = 0; i < 100; ++i) {
      const auto scores = ContestResultView::GenerateScores({row.place, row.likes});
      ASSERT_THAT(scores, ElementsAre(testing::_, row.likes, testing::_));
      EXPECT_THAT(std::max(scores[0], scores[2]), AllOf(Ge(row.better.first), Le(row.better.second)));
      EXPECT_THAT(std::min(scores[0], scores[2]), AllOf(Ge(row.weaker.first), Le(row.weaker.second)));
      // Hers is the middle score, so index 1 is her rank, counted from 0.
      EXPECT_EQ(ContestResultView::RanksOf(scores)[1], row.rank);
      isBetterLeft |= scores[0] > scores[2];
      isBetterRight |= scores[0] < scores[2];
    }
    // Over 100 draws the better rival must have stood on both sides. With 1 or 0 likes the rivals
    // tie, so neither flag is set.
    EXPECT_EQ(isBetterLeft && isBetterRight, row.likes == 1000);
  }
}

TEST(ContestNumbersTest, EqualScoresShareTheBetterRank) {
  EXPECT_THAT(ContestResultView::RanksOf({5, 9, 7}), ElementsAre(2, 0, 1));
  // Both nines take rank 0 and the 3 gets 2, since two scores are above it; rank 1 stays empty.
  EXPECT_THAT(ContestResultView::RanksOf({9, 9, 3}), ElementsAre(0, 0, 2));
  EXPECT_THAT(ContestResultView::RanksOf({3, 9, 3}), ElementsAre(1, 0, 1));
}

TEST(ContestNumbersTest, SevenVotesOutOfTenWin) {
  constexpr int votes = 2000;
  int won = 0;
  for (int i = 0; i < votes; ++i) {
    const int share = ContestVoteView::GenerateShare();
    EXPECT_THAT(share, AllOf(Ge(35), Le(65)));
    EXPECT_NE(share, 50);
    won += share > 50;
  }
  // 2000 votes should bring about 1400 wins; the margin of 100 is nearly five standard deviations,
  // so chance hardly breaks it.
  EXPECT_NEAR(won, votes * 7 / 10, votes / 20);
}

TEST(ContestNumbersTest, RivalsStandInEveryLight) {
  std::set<int> lights;
  for (int photo = 0; photo < 1000; ++photo) lights.insert(ContestData::getRandomFilterType());
  EXPECT_EQ(lights.size(), 18u);
  EXPECT_EQ(*lights.begin(), 0);
  EXPECT_EQ(*lights.rbegin(), 17);
}

TEST(ContestNumbersTest, StickersLieBesideTheFace) {
  for (const glm::vec2 face : {glm::vec2(0, 90), {0, 30}, {-50, 30}, {60, 0}}) {
    for (int photo = 0; photo < 100; ++photo) {
      const auto stickers = ContestData::getRandomStickerSaveInfos(face);
      EXPECT_THAT(stickers.size(), AllOf(Ge(1u), Le(3u)));
      for (auto& sticker : stickers) {
        const glm::vec2 place(sticker.postionStr);
        EXPECT_THAT(std::abs(place.x), AllOf(Ge(65), Le(100)));
        EXPECT_LE(std::abs(place.y), 100);
        EXPECT_THAT(sticker.sizeStr.x, AllOf(Ge(50), testing::Lt(100)));
        // The edge, taken as half the width, must stay 44 from the face. With the face at (0, 90),
        // a sticker 50 wide at (65, 90) would have 65 - 25 = 40 and fail.
        EXPECT_GE(glm::distance(place, face) - sticker.sizeStr.x / 2, 44);
      }
    }
  }
}

TEST(ContestNumbersTest, StickersAreSavedAsTexts) {
  const ContestStickerSaveInfo sticker{"icon_007", glm::vec3(-12.5f, 80, 0), glm::vec2(60, 90), glm::vec3(0, 0, 315)};
  EXPECT_EQ(Engine::ToJson(sticker),
            R"({"fileName":"icon_007","postionStr":"{\"x\":-12.5,\"y\":80.0,\"z\":0.0}",)"
            R"("sizeStr":"{\"x\":60.0,\"y\":90.0}","rotationStr":"{\"x\":0.0,\"y\":0.0,\"z\":315.0}"})");
}

}  // namespace
}  // namespace Game
