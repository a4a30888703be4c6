/*
 * Checks how marked text is read, where lines may break and how words are laid out as quads in a
 * box. The first two tests look at the early stages alone, letters with their styles and then
 * break strengths, and the rest go through SetIn to the finished result. That result is judged by
 * its line count, the size used and the corners of the quads. One test swaps the shared fonts for
 * its own and has to put them back, since the tests after it set their words with them.
 */
#include "engine/text/typesetter.h"

#include "engine/files/content_files.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/text/font.h"
#include "engine/text/line_breaks.h"
#include "engine/text/marked_text.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

namespace {

// A box side of 0 sets no limit in that direction: {60, 0} wraps at 60 but may grow to whatever
// height it needs, and {0, 0} measures words without wrapping or shrinking them.
SetText SetIn(std::string_view words, glm::vec2 box, float size = 23, float smallest = 0) {
  TextStyle style;
  style.size = size;
  style.smallest = smallest;
  return Typesetter::Set(words, style, box, 1);
}

}  // namespace

TEST(MarkedText, UnderstandsItsTagsAndLeavesTheRest) {
  const auto letters = ReadMarkedText("a<color=#ff0000>b<b>c</b></color><i>é</i> <3 </b>", {});
  std::u32string left;
  for (auto& letter : letters) left += letter.code;
  // "<3" is no tag and the last "</b>" closes nothing, so both stay as plain letters.
  EXPECT_EQ(left, U"abcé <3 </b>");
  EXPECT_EQ(letters[1].colour, glm::vec4(1, 0, 0, 1));
  EXPECT_TRUE(letters[2].bold && letters[2].colour.r == 1);
  EXPECT_TRUE(letters[3].italic && !letters[3].bold && letters[3].colour == glm::vec4(1));
  // Broken UTF-8 still gives letters: one for the stray 0xff and one for the three-byte sequence
  // that stops after two.
  EXPECT_EQ(ReadMarkedText("\xff\xe4\xbd", {}).size(), 2u);
  // All 10 characters of "<b>Mia</b>" come out as letters, so a name that contains tags is shown
  // as it was typed.
  EXPECT_EQ(ReadMarkedText(WithoutTags("<b>Mia</b>"), {}).size(), 10u);
}

TEST(LineBreaks, FollowTheRulesOfEachLanguage) {
  // Where a line may well begin.
  for (const std::u32string marked :
       {U"sew |me |a T-shirt", U"Tu |me |fais |ça ?", U"마음이 |바뀔까 봐 |적었어요.",
        U"お月さまと|デートなんです。|服を|お願いします！", U"オウムに|「わあ」と|言わせたいんです。",
        U"お気に入りを|ヤギに|食べられました。", U"いとこ|11人と|ピクニックです。|にぎやかな|服を|ください。",
        U"我的|花草都往鲜艳的|一边长，|我也是。", U"我想要|一件|T恤来配！", U"缝9件|衣服",
        U"„Bitte |sehr“ |sagt |sie."}) {
    std::u32string text, found;
    std::copy_if(marked.begin(), marked.end(), std::back_inserter(text), [](char32_t code) { return code != '|'; });
    const auto breaks = FindLineBreaks(text);
    for (size_t i = 0; i < text.size(); ++i) {
      // breaks[i] speaks of the place in front of letter i, so the mark goes in before the letter.
      // Weaker breaks than BetweenWords are left out of the comparison.
      if (breaks[i] >= LineBreak::BetweenWords) found += '|';
      found += text[i];
    }
    EXPECT_EQ(found, marked);
  }
}

TEST(Typesetter, SpreadsWordsOverTheirLines) {
  struct Case {
    const char *words, *first;
  };
  for (auto& [words, first] :
       std::initializer_list<Case>{{"Could you sew me a T-shirt?", "Could you sew"},
                                   {"我下棋赢了鸭子，奖品想要一条裙！", "我下棋赢了鸭子，"},
                                   {"チェスで勝ちました。ごほうびをください！", "チェスで勝ちました。"}}) {
    // A height of 112 has room for two lines at 26, so the size stays whole although it might go
    // down to 14.
    const auto set = SetIn(words, {260, 112}, 26, 14);
    EXPECT_EQ(set.lines, 2) << words;
    EXPECT_EQ(set.usedSize, 26) << words;
    // y grows upwards, so the second line begins at the first quad that lies wholly below the foot
    // of the very first one.
    const auto second = std::find_if(set.quads.begin(), set.quads.end(),
                                     [&](auto& quad) { return quad.high.y < set.quads.front().low.y; });
    const auto letters = ReadMarkedText(first, {});
    // Spaces get no quad. "Could you sew" has 11 other letters, so the second line has to begin at
    // quad 11.
    EXPECT_EQ(second - set.quads.begin(),
              std::count_if(letters.begin(), letters.end(), [](auto& letter) { return letter.code != ' '; }))
        << words;
  }
}

TEST(Typesetter, GivesEveryLetterOfEveryLanguageAPlaceInsideItsBox) {
  for (const char* words :
       {"Start sewing", "Commencer à coudre", "Jetzt Nähen übrigens", "¡Empieza ya, señora!", "Começar à costura",
        "Inizia perché è bello", "Начинай шить", "바느질 시작하기", "开始缝纫", "開始縫紉", "ぬいものをはじめる"}) {
    const auto text = SetIn(words, {400, 60});
    EXPECT_EQ(text.lines, 1) << words;
    const auto letters = ReadMarkedText(words, {});
    const auto seen = std::count_if(letters.begin(), letters.end(), [](auto& letter) { return letter.code != ' '; });
    // Stops the test on a mismatch, because front() and back() below need quads to be there.
    ASSERT_EQ(text.quads.size(), size_t(seen)) << words;
    for (auto& quad : text.quads) {
      EXPECT_GT(quad.low.x, 0) << words;
      EXPECT_LT(quad.high.x, 400) << words;
      EXPECT_GT(quad.low.y, 0) << words;
      EXPECT_LT(quad.high.y, 60) << words;
    }
    // Centred within what the side bearings allow.
    EXPECT_NEAR(text.quads.front().low.x + text.quads.back().high.x, 400, 8) << words;
  }
}

TEST(Typesetter, ShowsWhatItCanWhereAFontIsMissing) {
  auto& fonts = Fonts::Get();
  const std::string own = Folders::Temporary() + "/own", missing = R"({"scripts": ["Greek"], "file": "gone.ttf"})";
  LogWatch log;
  for (auto& [others, shown] : {std::pair(R"(, {"scripts": ["Latin"], "file": "Quicksand-Bold.ttf"})", 3u), {"", 0u}}) {
    Files::Write(own + "/fonts.json", "[" + missing + others + "]");
    ContentFiles::Mount(own, "", true);
    // Fonts reads its list while it is built, so this has to stand between Mount and Unmount.
    fonts = Fonts();
    ContentFiles::Unmount(own);
    EXPECT_THAT(log.Take(), testing::ElementsAre(testing::HasSubstr("gone.ttf")));
    // The last one's alphabet is in no font of the game.
    EXPECT_EQ(SetIn("aαሰ", {0, 0}).quads.size(), shown);
  }
  // Built again with the folder unmounted, so that later tests find the game's own fonts.
  fonts = Fonts();
  Files::Delete(own);
}

TEST(Typesetter, ShrinksFirstThenWraps) {
  const char* words = "Herausforderungen annehmen";
  // The width on one line at full size, from which the boxes below are derived.
  const float width = SetIn(words, {0, 0}, 28).size.x;
  EXPECT_EQ(SetIn(words, {width + 1, 80}, 28, 20).usedSize, 28);
  // 0.8 of the width asks for 28 * 0.8 = 22.4, which is still above the smallest size of 20.
  const auto shrunk = SetIn(words, {width * 0.8f, 60}, 28, 20);
  EXPECT_EQ(shrunk.lines, 1);
  EXPECT_NEAR(shrunk.usedSize, 22.4f, 0.6f);
  // 0.65 of the width would need 18.2, below the smallest of 20, so the words have to wrap.
  const auto wrapped = SetIn(words, {width * 0.65f, 60}, 28, 20);
  EXPECT_EQ(wrapped.lines, 2);
  EXPECT_LE(wrapped.size.y, 60);
  // size.x still tells the width the words want on one line at full size, not that of the wrapped
  // lines.
  EXPECT_EQ(wrapped.size.x, width);
}

TEST(Typesetter, CutsAWordOnlyWhenItAloneIsTooLong) {
  EXPECT_EQ(SetIn("one two", {60, 0}).lines, 2);
  const auto cut = SetIn("Donaudampfschifffahrt", {100, 0});
  EXPECT_GT(cut.lines, 1);
  for (auto& quad : cut.quads) EXPECT_LT(quad.high.x, 102);
  // The empty line between two line ends counts as a line of its own.
  EXPECT_EQ(SetIn("one\n\ntwo", {0, 0}).lines, 3);
}

}  // namespace Engine
