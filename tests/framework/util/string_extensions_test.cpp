/*
 * Checks the text helpers by fixed pairs of input and result, with letters of several bytes among
 * them.
 */
#include "framework/util/string_extensions.h"

#include <gtest/gtest.h>

namespace Quarvel {

TEST(StringExtensions, MakeTextsForTheLog) {
  EXPECT_EQ(Bold(Colored("ConnectionHandler", Colors::green)), "<b><color=green>ConnectionHandler</color></b>");
  EXPECT_EQ(Colored("sale", "#ff8000"), "<color=#ff8000>sale</color>");
  // The limit counts what is kept, and the marker comes on top of it.
  EXPECT_EQ(SSubstring("0123456789", 4), "0123... TRUNCATED");
  EXPECT_EQ(SSubstring("0123456789", 10), "0123456789");
  EXPECT_EQ(SSubstring("aéé", 2), "aé... TRUNCATED");
  // One question mark per character, not per byte: 夏 takes three bytes in UTF-8.
  EXPECT_EQ(ToAscii("夏 é!"), "? ?!");
  EXPECT_EQ(ArrayString(std::vector{1, 2}), "[1,2]");
  EXPECT_EQ(ArrayString(std::vector<int>()), "[]");
}

TEST(StringExtensions, ShortenLargeNumbers) {
  // Below 10 of a unit there are three decimals, from 10 on just one. The unit is chosen before
  // rounding, so 999'999 is 999.999K and comes out as 1000.0K, not as 1.000M.
  const std::pair<int, const char*> rows[] = {
      {-5, "-5"},           {999, "999"},          {1'234, "1.234K"},     {12'345, "12.3K"},
      {999'999, "1000.0K"}, {2'500'000, "2.500M"}, {25'000'000, "25.0M"}, {1'500'000'000, "1.500G"}};
  for (auto [number, text] : rows) EXPECT_EQ(KiloFormat(number), text);
}

TEST(StringExtensions, CapitaliseTitlesInEveryLanguage) {
  // A hyphen starts a new word and an apostrophe doesn't. Script without capitals stays as it is.
  const std::pair<const char*, const char*> rows[] = {{"SUMMER night", "Summer Night"},
                                                      {"it's a-line", "It's A-Line"},
                                                      {"ÉTÉ à l'ombre", "Été À L'ombre"},
                                                      {"夏の夜", "夏の夜"},
                                                      {"", ""}};
  for (auto [text, title] : rows) EXPECT_EQ(ToTitle(text), title);
}

}  // namespace Quarvel
