#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// A length of time in steps of 100 ns.
struct TimeSpan {
  int64_t ticks = 0;

  static constexpr int64_t perSecond = 10'000'000;
  static TimeSpan Seconds(double count);
  static TimeSpan Minutes(double count) { return Seconds(count * 60); }
  static TimeSpan Hours(double count) { return Seconds(count * 3600); }
  static TimeSpan Days(double count) { return Seconds(count * 86400); }
  double TotalSeconds() const { return static_cast<double>(ticks) / perSecond; }
  double TotalMinutes() const { return TotalSeconds() / 60; }
  double TotalHours() const { return TotalSeconds() / 3600; }
  double TotalDays() const { return TotalSeconds() / 86400; }

  /// [-][d.]hh:mm:ss[.fffffff]
  std::string ToText() const;
  static std::optional<TimeSpan> Parse(std::string_view text);

  auto operator<=>(const TimeSpan&) const = default;
  TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
  TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
  TimeSpan operator-() const { return {-ticks}; }
};

/// A moment from year 1 to 9999 in steps of 100 ns. It has no zone: whoever holds it knows whether it is local or UTC.
struct DateTime {
  /// Since the beginning of year 1.
  int64_t ticks = 0;

  /// Local time of the world's clock.
  static DateTime Now();
  static DateTime UtcNow();
  static DateTime Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
  /// Between UTC and local time. In year 1, which stands for "never", both are the same.
  DateTime ToLocal() const;
  DateTime ToUtc() const;

  int Year() const;
  int Month() const;
  int Day() const;
  int Hour() const { return static_cast<int>(ticks / TimeSpan::perSecond / 3600 % 24); }
  int Minute() const { return static_cast<int>(ticks / TimeSpan::perSecond / 60 % 60); }
  int Second() const { return static_cast<int>(ticks / TimeSpan::perSecond % 60); }
  /// 0 is Sunday.
  int DayOfWeek() const;
  DateTime Midnight() const;

  /// By a pattern of yyyy MM dd HH hh (12-hour clock) mm ss f to fffffff, whatever the machine's language; all other
  /// characters stand for themselves.
  std::string ToText(std::string_view pattern) const;
  static std::optional<DateTime> Parse(std::string_view text, std::string_view pattern);
  /// yyyy-MM-ddTHH:mm:ss.fffffffZ, of a moment in UTC. Reading also takes a shorter fraction and another zone; without
  /// one it is a local time.
  std::string ToIso() const;
  static std::optional<DateTime> ParseIso(std::string_view text);

  /// Steps of 100 ns since the beginning of 1601.
  int64_t ToFileTime() const;
  static DateTime FromFileTime(int64_t fileTime);

  auto operator<=>(const DateTime&) const = default;
  DateTime operator+(TimeSpan length) const;
  DateTime operator-(TimeSpan length) const { return *this + -length; }
  TimeSpan operator-(DateTime other) const { return {ticks - other.ticks}; }
};

// How records keep them: a local time as its moment in UTC, a length as its text.
std::string ToText(const DateTime& local);
bool FromText(std::string_view text, DateTime& local);
std::string ToText(const TimeSpan& length);
bool FromText(std::string_view text, TimeSpan& length);

}  // namespace Engine
