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
      EXPECT_EQ(ContestResultView::RanksOf(scores)[1], row.rank);
      isBetterLeft |= scores[0] > scores[2];
      isBetterRight |= scores[0] < scores[2];
    }
    EXPECT_EQ(isBetterLeft && isBetterRight, row.likes == 1000);
  }
}

TEST(ContestNumbersTest, EqualScoresShareTheBetterRank) {
  EXPECT_THAT(ContestResultView::RanksOf({5, 9, 7}), ElementsAre(2, 0, 1));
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
  EXPECT_NEAR(won, votes * 7 / 10, votes / 20);
}

TEST(ContestNumbersTest, StickersLieBesideWhoeverIsThere) {
  struct Row {
    /// What she takes of the photo's width.
    float share;
    size_t least, most;
  };
  for (auto& [share, least, most] : {Row{0.3f, 1, 3}, {0.45f, 1, 3}, {1, 0, 0}}) {
    Engine::Texture figure(58, 64);
    std::vector<glm::u8vec4> pixels(58 * 64);
    for (size_t i = 0; i < pixels.size(); ++i)
      pixels[i].a = std::abs(static_cast<float>(i % 58) + 0.5f - 29) < share * 29 ? 255 : 0;
    figure.SetPixels(pixels);
    for (int photo = 0; photo < 50; ++photo) {
      const auto stickers = ContestData::getRandomStickerSaveInfos(figure);
      EXPECT_THAT(stickers.size(), AllOf(Ge(least), Le(most))) << share;
      for (auto& sticker : stickers) {
        const float middle = std::abs(sticker.postionStr.x), half = sticker.sizeStr.x / 2;
        EXPECT_GE(middle - half, share * ContestData::photoSize.x / 2 - 3);
        EXPECT_LE(middle + half, ContestData::photoSize.x / 2);
      }
    }
  }
}

TEST(ContestNumbersTest, HerOwnStickersComeBesideHerAndEachOther) {
  constexpr float size = ContestData::firstStickerSize, hers = 45;
  Engine::Texture figure(58, 64);
  std::vector<glm::u8vec4> pixels(58 * 64);
  for (size_t i = 0; i < pixels.size(); ++i) pixels[i].a = std::abs(static_cast<int>(i % 58) - 29) < 9 ? 255 : 0;
  figure.SetPixels(pixels);
  std::vector<ContestStickerSaveInfo> stickers;
  for (int i = 0; i < 3; ++i) {
    const auto place = ContestData::getRandomStickerPostion(figure, stickers);
    EXPECT_GE(std::abs(place.x), hers + size / 2);
    EXPECT_LE(std::abs(place.x) + size / 2, ContestData::photoSize.x / 2);
    for (auto& other : stickers) EXPECT_GE(glm::distance<3>(place, other.postionStr), size);
    stickers.push_back({"icon_007", place, glm::vec2(size), glm::vec3(0)});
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
