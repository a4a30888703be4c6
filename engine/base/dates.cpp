/*
 * Counts time in ticks of 100 ns, as spans or as moments since the first day of year 1, and turns
 * both into text and back. Parsing works from the front: the helpers cut what they recognize off a
 * string_view and return nothing on a mismatch, so the order of the calls is the grammar. A moment
 * doesn't know its zone; the caller must know whether it is local or UTC. `ToText` and `FromText`
 * take local moments and write them as UTC.
 */
#include "engine/base/dates.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

#include "engine/base/clock.h"

namespace Engine {

namespace {

using std::chrono::sys_days;
using std::chrono::year_month_day;

constexpr int64_t perDay = TimeSpan::perSecond * 86400;
constexpr sys_days firstDay = std::chrono::year(1) / 1 / 1;
// The last tick of the year 9999, the upper end of what `operator+` gives.
constexpr int64_t lastTick = (sys_days(std::chrono::year(10000) / 1 / 1) - firstDay).count() * perDay - 1;
constexpr int64_t ticksAt1601 = (sys_days(std::chrono::year(1601) / 1 / 1) - firstDay).count() * perDay;
// The first day lies before 1970 and so has a negative count, which the minus turns round.
constexpr int64_t ticksAt1970 = -firstDay.time_since_epoch().count() * perDay;

DateTime OfWall(WallTime time) { return {time.time_since_epoch().count() / 100 + ticksAt1970}; }

/// How far local time is ahead at a moment; the clock only knows the centuries around ours.
TimeSpan ZoneAt(DateTime moment) {
  // Nanoseconds in 64 bits reach about 292 years to either side of 1970. Moments beyond that, less
  // a day, take the zone of the border, since multiplying by 100 would overflow.
  constexpr int64_t farthest = std::numeric_limits<int64_t>::max() / 100 - perDay;
  const int64_t since1970 = std::clamp(moment.ticks - ticksAt1970, -farthest, farthest);
  return {Clock::Current().ZoneOffset(WallTime(Nanoseconds(since1970 * 100))).count() * TimeSpan::perSecond};
}

year_month_day DateOf(DateTime moment) { return year_month_day(firstDay + std::chrono::days(moment.ticks / perDay)); }

/// Takes a number of so many digits off the front.
std::optional<int> TakeNumber(std::string_view& text, size_t fewest, size_t most) {
  // Digits beyond `most` stay in the text: of "2019" with at most 2, 20 is taken and "19" is left.
  // On failure the text is unchanged.
  size_t count = 0;
  while (count < text.size() && count < most && text[count] >= '0' && text[count] <= '9') ++count;
  int number = 0;
  if (count < fewest || std::from_chars(text.data(), text.data() + count, number).ec != std::errc()) return {};
  text.remove_prefix(count);
  return number;
}

/// Takes up to seven digits that stand behind a point as steps of 100 ns; further ones are dropped.
std::optional<int> TakeFraction(std::string_view& text) {
  const size_t before = text.size();
  auto number = TakeNumber(text, 1, 7);
  // Missing digits count as zeros: "5" becomes 5000000 steps, which is half a second.
  for (size_t digits = before - text.size(); number && digits < 7; ++digits) *number *= 10;
  while (number && !text.empty() && text[0] >= '0' && text[0] <= '9') text.remove_prefix(1);
  return number;
}

bool Take(std::string_view& text, char expected) {
  if (!text.starts_with(expected)) return false;
  text.remove_prefix(1);
  return true;
}

/// The next part of a pattern: one character, and how often it stands there.
std::pair<char, size_t> TakePart(std::string_view& pattern) {
  const char kind = pattern[0];
  // At the pattern's end nothing else is found and the search gives npos, hence the minimum.
  // "yyyy-MM" gives 'y' and 4. The pattern must not be empty.
  const size_t count = std::min(pattern.find_first_not_of(kind), pattern.size());
  pattern.remove_prefix(count);
  return {kind, count};
}

/// "12/24/2019 18:30:00" or "12/24/2019 6:30:00 PM", as servers and older phones write. Without a zone it is local.
std::optional<DateTime> ParseAmerican(std::string_view text) {
  const bool isAfternoon = text.ends_with(" PM"), hasHalves = isAfternoon || text.ends_with(" AM");
  const auto moment = DateTime::Parse(text.substr(0, text.size() - (hasHalves ? 3 : 0)), "M/d/yyyy H:m:s");
  if (!moment || !hasHalves) return moment;
  // Twelve counts as zero in both halves: 12 AM becomes 0, 12 PM stays 12 and 6 PM becomes 18.
  return *moment + TimeSpan::Hours((isAfternoon ? 12 : 0) - (moment->Hour() == 12 ? 12 : 0));
}

}  // namespace

TimeSpan TimeSpan::Seconds(double count) { return {std::llround(count * perSecond)}; }

std::string TimeSpan::ToText() const {
  // Negated as unsigned, because the smallest 64-bit number has no positive counterpart.
  const uint64_t length = ticks < 0 ? 0 - static_cast<uint64_t>(ticks) : static_cast<uint64_t>(ticks);
  const uint64_t seconds = length / perSecond, days = seconds / 86400, fraction = length % perSecond;
  std::string text = ticks < 0 ? "-" : "";
  // Days and fraction appear only when there are any: a day, an hour and a half second give
  // "1.01:00:00.5000000".
  if (days > 0) text += fmt::format("{}.", days);
  text += fmt::format("{:02}:{:02}:{:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
  if (fraction > 0) text += fmt::format(".{:07}", fraction);
  return text;
}

std::optional<TimeSpan> TimeSpan::Parse(std::string_view text) {
  const bool negative = Take(text, '-');
  int64_t days = 0;
  auto first = TakeNumber(text, 1, 8);
  // Only what follows tells whether the first number is days or hours: "1.02:03:04" begins with
  // days, "02:03:04" with hours.
  if (first && Take(text, '.')) {
    days = *first;
    first = TakeNumber(text, 1, 2);
  }
  const auto hours = first;
  // Once a part is missing, all later ones stay empty, so checking the seconds covers hours and
  // minutes too.
  const auto minutes = hours && Take(text, ':') ? TakeNumber(text, 1, 2) : std::nullopt;
  const auto seconds = minutes && Take(text, ':') ? TakeNumber(text, 1, 2) : std::nullopt;
  const auto fraction = seconds && Take(text, '.') ? TakeFraction(text) : std::optional(0);
  if (!seconds || !fraction || !text.empty() || *hours > 23 || *minutes > 59 || *seconds > 59) return {};
  const int64_t whole = days * 86400 + *hours * 3600 + *minutes * 60 + *seconds;
  // Checked before multiplying: eight digits of days can be more than 64 bits of ticks hold, as
  // 99999999 are.
  if (whole > (std::numeric_limits<int64_t>::max() - *fraction) / perSecond) return {};
  const int64_t length = whole * perSecond + *fraction;
  return TimeSpan{negative ? -length : length};
}

DateTime DateTime::Now() { return UtcNow().ToLocal(); }
DateTime DateTime::UtcNow() { return OfWall(Clock::Current().Now()); }

// Doesn't check its parts; `Parse` does that before it calls this.
DateTime DateTime::Of(int year, int month, int day, int hour, int minute, int second) {
  const sys_days date = std::chrono::year(year) / month / day;
  const TimeSpan ofDay{(hour * 3600 + minute * 60 + second) * TimeSpan::perSecond};
  return DateTime{(date - firstDay).count() * perDay} + ofDay;
}

// Moments in year 1, among them the one of zero ticks, are the same in local time and UTC, so the
// zone never shifts them.
DateTime DateTime::ToLocal() const { return Year() == 1 ? *this : *this + ZoneAt(*this); }

DateTime DateTime::ToUtc() const {
  if (Year() == 1) return *this;
  // The zone of a local time is that of the moment it stands for.
  const auto near = *this - ZoneAt(*this);
  // The first guess reads the local time as if it were UTC, which can fall on the wrong side of a
  // clock change. Say the zone goes from -5 to -4 hours at 07:00 UTC: local 04:00 is first guessed
  // as 09:00, where -4 holds, and so becomes 08:00.
  return *this - ZoneAt(near);
}

int DateTime::Year() const { return static_cast<int>(DateOf(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(DateOf(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(DateOf(*this).day())); }
// Day 0 was a Monday, so adding 1 makes Sunday 0 and Saturday 6.
int DateTime::DayOfWeek() const { return static_cast<int>((ticks / perDay + 1) % 7); }
DateTime DateTime::Midnight() const { return {ticks / perDay * perDay}; }

std::string DateTime::ToText(std::string_view pattern) const {
  std::string text;
  while (!pattern.empty()) {
    const auto [kind, count] = TakePart(pattern);
    int value = 0;
    switch (kind) {
      case 'y': value = Year(); break;
      case 'M': value = Month(); break;
      case 'd': value = Day(); break;
      case 'H': value = Hour(); break;
      // Hours 0 and 12 both give 12, and 13 gives 1.
      case 'h': value = (Hour() + 11) % 12 + 1; break;
      case 'm': value = Minute(); break;
      case 's': value = Second(); break;
      // Cut, not rounded: "fff" writes 999 for .9999999, so the seconds never need a carry.
      case 'f': text += fmt::format("{:07}", ticks % TimeSpan::perSecond).substr(0, count); continue;
      default: text.append(count, kind); continue;
    }
    // The count is only the least width: a single "y" still writes all of 2019.
    text += fmt::format("{:0{}}", value, count);
  }
  return text;
}

std::optional<DateTime> DateTime::Parse(std::string_view text, std::string_view pattern) {
  // Parts that the pattern doesn't name keep these values, the beginning of year 1.
  int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0, fraction = 0;
  while (!pattern.empty()) {
    const auto [kind, count] = TakePart(pattern);
    int* place = nullptr;
    switch (kind) {
      case 'y': place = &year; break;
      case 'M': place = &month; break;
      case 'd': place = &day; break;
      case 'H':
      case 'h': place = &hour; break;
      case 'm': place = &minute; break;
      case 's': place = &second; break;
      case 'f': place = &fraction; break;
    }
    if (!place) {
      for (size_t i = 0; i < count; ++i)
        if (!Take(text, kind)) return {};
      continue;
    }
    // A single letter takes one or two digits, so "M" reads both 1 and 12, while "MM" needs two
    // and "yyyy" exactly four.
    const auto number = kind == 'f' ? TakeFraction(text) : TakeNumber(text, count, std::max<size_t>(count, 2));
    if (!number) return {};
    *place = *number;
  }
  const auto date = std::chrono::year(year) / month / day;
  // Text left over fails as well, and so does a day that its month doesn't have, such as February
  // 30.
  if (!text.empty() || year < 1 || !date.ok() || hour > 23 || minute > 59 || second > 59) return {};
  return Of(year, month, day, hour, minute, second) + TimeSpan{fraction};
}

// The Z is written without any conversion, so the moment must already be UTC.
std::string DateTime::ToIso() const { return ToText("yyyy-MM-ddTHH:mm:ss.fffffffZ"); }

std::optional<DateTime> DateTime::ParseIso(std::string_view text) {
  constexpr size_t length = std::string_view("yyyy-MM-ddTHH:mm:ss").size();
  auto moment = Parse(text.substr(0, length), "yyyy-MM-ddTHH:mm:ss");
  // A text shorter than the pattern has failed by now, but must not be cut beyond its end.
  text.remove_prefix(std::min(length, text.size()));
  const auto fraction = Take(text, '.') ? TakeFraction(text) : std::optional(0);
  if (!moment || !fraction) return {};
  moment->ticks += *fraction;
  // Without a zone the text is local time; the result is UTC either way.
  if (text.empty()) return moment->ToUtc();
  if (text == "Z") return moment;

  const bool ahead = text[0] == '+';
  if (!ahead && text[0] != '-') return {};
  text.remove_prefix(1);
  const auto hours = TakeNumber(text, 2, 2);
  const auto minutes = hours && Take(text, ':') ? TakeNumber(text, 2, 2) : std::nullopt;
  if (!minutes || !text.empty()) return {};
  const TimeSpan zone{(*hours * 60 + *minutes) * 60 * TimeSpan::perSecond};
  // A zone ahead of UTC is taken off: 18:30+02:00 is 16:30 UTC.
  return ahead ? *moment - zone : *moment + zone;
}

int64_t DateTime::ToFileTime() const { return ticks - ticksAt1601; }
DateTime DateTime::FromFileTime(int64_t fileTime) { return DateTime{ticksAt1601} + TimeSpan{fileTime}; }

DateTime DateTime::operator+(TimeSpan length) const {
  // The length is limited before it is added, so the sum can neither overflow nor leave the years
  // 1 to 9999.
  return {std::clamp<int64_t>(length.ticks, -ticks, lastTick - ticks) + ticks};
}

std::string ToText(const DateTime& local) { return local.ToUtc().ToIso(); }

bool FromText(std::string_view text, DateTime& local) {
  // The American form is tried only when ISO fails. It is local already, while ISO gives UTC that
  // must be converted. When both fail, `local` keeps its value.
  const auto moment = DateTime::ParseIso(text), american = moment ? std::nullopt : ParseAmerican(text);
  if (moment) local = moment->ToLocal();
  else if (american) local = *american;
  return moment || american;
}

std::string ToText(const TimeSpan& length) { return length.ToText(); }

bool FromText(std::string_view text, TimeSpan& length) {
  const auto parsed = TimeSpan::Parse(text);
  if (parsed) length = *parsed;
  return parsed.has_value();
}

}  // namespace Engine
