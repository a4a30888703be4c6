/*
 * Checks the text that Format and NumberText make out of values, case by case against fixed
 * strings. The number marks set by SetNumberMarks are shared state, so the tests depend on the
 * default marks being in place whenever another test has finished. Placeholders that can't be
 * filled come back as they were written.
 */
#include "engine/base/format.h"

#include "tests/engine/world_fixture.h"

namespace Engine {

// Rounding happens before the sign is chosen: -0.2 under F0 becomes "0", not "-0". D5 pads the
// digits alone, so -1234 gives "-01234".
TEST(Format, WritesNumbersAlikeOnEveryMachine) {
  EXPECT_EQ(NumberText(12.5f), "12.5");
  EXPECT_EQ(NumberText(0.1f), "0.1");
  EXPECT_EQ(NumberText(3.0f), "3");
  struct Case {
    std::string made, wanted;
  };
  for (auto& [made, wanted] :
       std::initializer_list<Case>{{Format("{0:N0}", 1234567), "1,234,567"},
                                   {Format("+{0:N0}%", 0.1f * 100), "+10%"},
                                   {Format("{0:N0}", -999), "-999"},
                                   {Format("{0:N2}", -1234.5), "-1,234.50"},
                                   {Format("{0:F2}", 2.0f), "2.00"},
                                   {Format("{0:F0} {0:F0}", -0.2), "0 0"},
                                   {Format("girl_hair_{0:D3}", 7), "girl_hair_007"},
                                   {Format("{0:d3} {0:D5}", -1234), "-1234 -01234"},
                                   {Format("{0}->", "Map"), "Map->"},
                                   {Format("{1} {0} {1}", 1.5f, "a"), "a 1.5 a"},
                                   {Format("{{0}} {0}", true), "{0} True"},
                                   {Format("{0:yyyyMMdd}", DateTime::Of(2026, 1, 2)), "20260102"}})
    EXPECT_EQ(made, wanted);
}

TEST(Format, OnlyWhatThePlayerReadsGoesByHerLanguage) {
  SetNumberMarks(".", ",");
  // Only the N formats follow the marks; F2 and a bare {0} keep the point.
  EXPECT_EQ(Format("{0:N0} {1:N2}", 1234567, -1234.5), "1.234.567 -1.234,50");
  EXPECT_EQ(Format("{0:F2} {0}", 1234.5), "1234.50 1234.5");
  SetNumberMarks(",", ".");
}

TEST(Format, LeavesWhatItCannotFill) {
  LogWatch log;
  for (const char* text : {"{1} left", "{name}", "100 {", "}"}) EXPECT_EQ(Format(text, 1), text);
  // Four texts come back unchanged, but only three of them leave a log line.
  EXPECT_EQ(log.Take().size(), 3u);
}

}  // namespace Engine
