/*
 * Checks dates and lengths of time: writing and reading them as text, zones, and counting at the
 * limits of their range. Tests that depend on the present or on a zone create a World and set its
 * clock, which DateTime then reads. Text that doesn't fit gives no value instead of a nearby one.
 */
#include "engine/base/dates.h"

#include "engine/world/world.h"

namespace Engine {

TEST(DateTime, IsWrittenAndReadByPatternsWhateverTheLanguage) {
  // The bare number counts steps of 100 ns, here 0.1234567 s; "fff" cuts this to 123.
  const auto moment = DateTime::Of(2026, 1, 2, 15, 4, 5) + TimeSpan{1234567};
  struct Case {
    const char *pattern, *text;
  };
  for (auto& [pattern, text] : std::initializer_list<Case>{{"dd-MM-yyyy HH:mm", "02-01-2026 15:04"},
                                                           {"yyyyMMdd_hhmmss", "20260102_030405"},
                                                           {"MM/dd/yyyy HH:mm:ss", "01/02/2026 15:04:05"},
                                                           {"HH:mm:ss.fff", "15:04:05.123"}})
    EXPECT_EQ(moment.ToText(pattern), text);
  // The clock of twelve hours has no 0, so midnight is 12.
  EXPECT_EQ(DateTime::Of(2026, 1, 1).ToText("hh"), "12");
  EXPECT_EQ(DateTime::Parse("02-01-2026 15:04", "dd-MM-yyyy HH:mm"), DateTime::Of(2026, 1, 2, 15, 4));
  // In turn: a day that February lacks, no time, an hour past 23, a blank too many, and no date at
  // all.
  for (const char* wrong : {"30-02-2026 15:04", "02-01-2026", "02-01-2026 24:00", "02-01-2026 15:04 ", "x"})
    EXPECT_EQ(DateTime::Parse(wrong, "dd-MM-yyyy HH:mm"), std::nullopt) << wrong;
}

TEST(DateTime, IsoTextSurvivesTheTrip) {
  const auto moment = DateTime::Of(2024, 2, 29, 23, 59, 59) + TimeSpan{1};
  EXPECT_EQ(moment.ToIso(), "2024-02-29T23:59:59.0000001Z");
  EXPECT_EQ(DateTime::ParseIso(moment.ToIso()), moment);
  // The text is two hours ahead of UTC, so 23:59:59.5 becomes 21:59:59.5.
  EXPECT_EQ(DateTime::ParseIso("2024-02-29T23:59:59.5+02:00"),
            DateTime::Of(2024, 2, 29, 21, 59, 59) + TimeSpan::Seconds(0.5));
  EXPECT_EQ(DateTime::ParseIso("yesterday"), std::nullopt);
  EXPECT_EQ(DateTime().ToIso(), "0001-01-01T00:00:00.0000000Z");
}

TEST(DateTime, ATimeWithoutAZoneStandsAsItIs) {
  World world;
  // A zone far from UTC, so that a conversion by mistake would show: 18 would become 9 or 3.
  world.clock.SetZoneOffset(std::chrono::hours(9));
  for (const auto& [text, hour] : {std::pair("12/24/2019 18:05:00", 18),
                                   {"2019-12-24T18:05:00", 18},
                                   {"12/24/2019 6:05:00 PM", 18},
                                   {"12/24/2019 12:05:00 PM", 12},
                                   {"12/24/2019 12:05:00 AM", 0}}) {
    DateTime local;
    EXPECT_TRUE(FromText(text, local)) << text;
    EXPECT_EQ(local, DateTime::Of(2019, 12, 24, hour, 5)) << text;
  }
  DateTime never;
  // The month comes first, and there is no month 24.
  EXPECT_FALSE(FromText("24/12/2019 18:05:00", never));
}

TEST(DateTime, FollowsTheWorldsClockAndZone) {
  World world;
  world.clock.Step({});
  world.clock.SetNow(std::chrono::sys_days(std::chrono::year(2026) / 3 / 29));
  // It is midnight in UTC, so -11 puts the local time on the day before and 9 leaves it on the
  // same day.
  for (const int hours : {-11, 0, 9}) {
    world.clock.SetZoneOffset(std::chrono::hours(hours));
    EXPECT_EQ(DateTime::UtcNow(), DateTime::Of(2026, 3, 29));
    EXPECT_EQ(DateTime::Now() - DateTime::UtcNow(), TimeSpan::Hours(hours));
    // The local time is written as UTC, so the text is the same in each zone.
    EXPECT_EQ(ToText(DateTime::Now()), DateTime::UtcNow().ToIso());
    // "Never" stays never in every zone.
    EXPECT_EQ(DateTime().ToUtc(), DateTime());
    EXPECT_EQ(DateTime().ToLocal(), DateTime());
  }
}

TEST(DateTime, CountsAndKeepsToItsYears) {
  EXPECT_EQ(DateTime::Of(2026, 1, 31) + TimeSpan::Days(1), DateTime::Of(2026, 2, 1));
  // Five days back from the second day would lie before the first one, so the result stops there;
  // the next line does the same at the year 9999.
  EXPECT_EQ(DateTime::Of(1, 1, 2) - TimeSpan::Days(5), DateTime());
  EXPECT_EQ((DateTime::Of(9999, 12, 31) + TimeSpan::Days(5)).Year(), 9999);
  // File time counts steps of 100 ns from the start of 1601, which is its 0.
  EXPECT_EQ(DateTime::Of(1970, 1, 1).ToFileTime(), 116444736000000000);
  EXPECT_EQ(DateTime::FromFileTime(0), DateTime::Of(1601, 1, 1));
  // A Sunday, and Sunday is day 0.
  EXPECT_EQ(DateTime::Of(2026, 10, 4, 13).DayOfWeek(), 0);
  EXPECT_EQ(DateTime::Of(2026, 10, 4, 13).Midnight(), DateTime::Of(2026, 10, 4));
}

TEST(TimeSpan, TextSurvivesTheTrip) {
  struct Case {
    TimeSpan length;
    const char* text;
  };
  for (auto& [length, text] :
       std::initializer_list<Case>{{TimeSpan::Hours(24), "1.00:00:00"},
                                   {TimeSpan::Minutes(-90), "-01:30:00"},
                                   {TimeSpan::Seconds(0.5), "00:00:00.5000000"},
                                   {{std::numeric_limits<int64_t>::max()}, "10675199.02:48:05.4775807"},
                                   {{}, "00:00:00"}}) {
    EXPECT_EQ(length.ToText(), text);
    // Reading has to give back the very same number, even for the longest length that 64 bits
    // hold.
    EXPECT_EQ(TimeSpan::Parse(text), length);
  }
  // 24 hours have to be written as a day, "1.00:00:00". The last text is less than three seconds
  // longer than the longest length above and must be refused, not wrapped around.
  for (const char* wrong : {"", "24:00:00", "1.00", "00:60:00", "00:00:00.", "1:2:3 ", "10675199.02:48:08"})
    EXPECT_EQ(TimeSpan::Parse(wrong), std::nullopt) << wrong;
}

}  // namespace Engine
