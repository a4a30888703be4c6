/*
 * Takes timed events through their life: announced in the configuration, joined through the
 * server, scored, ended and concluded. The fixture stops short of real waiting: it sets the
 * server's time, writes events relative to it and moves the clock by a debug offset. Server
 * answers are looked up by a part of the address. The later tests cover the leaderboards, the text
 * for the time left and the views that show pictures and take the player's name.
 */
#include "engine/draw/picture_file.h"
#include "engine/ui/controls/input_field.h"
#include "engine/ui/raw_image.h"
#include "framework/net/timed_events/event_views.h"
#include "tests/framework/net/net_fixture.h"

namespace Quarvel {

class EventsTest : public NetFixture {
 protected:
  EventsTest() {
    context.Get<ServerTime>()->Set("2026-01-01T12:00:00Z");
    context.Get<EventEndedSignal>()->AddListener(nullptr, [this](const std::string& id) { ended += id; });
  }
  /// In hours from now.
  void AddEvent(const std::string& id, double from, double to, const std::string& assets = "[]") {
    // Whole seconds are written, so smaller fractions of an hour are lost.
    const auto at = [&](double hours) {
      return (context.Get<ServerTime>()->GetLocalTime() + Engine::TimeSpan::Hours(hours)).ToText("MM/dd/yyyy HH:mm:ss");
    };
    // Doubled braces come out as single ones. The assets go in unquoted, because they are JSON
    // already.
    constexpr auto row = R"({{"id":"{}","startTime":"{}","endTime":"{}","assets":{}}})";
    SaveConfig("event_config", id, fmt::format(row, id, at(from), at(to), assets));
  }
  void Wait(double hours) {
    auto& skipped = context.Get<ServerTime>()->SkipTimeForDebug;
    // The skipped time adds up over the calls: Wait(1) and then Wait(0.5) stand at 1.5 hours.
    skipped = skipped + Engine::TimeSpan::Hours(hours);
  }
  std::string ended;
};

TEST_F(EventsTest, OneFollowsTheOther) {
  AddEvent("late", 5, 6);
  AddEvent("a", -2, 1);
  AddEvent("b", -1, 3);
  auto events = context.Get<EventSystemService>();
  struct Row {
    double wait;
    const char *available, *ended;
  };
  // At 0 both "a" and "b" are running and "a", which ends sooner, is offered; it still is at 1,
  // its last moment. At 1.5 "b" takes over and "a" is told as ended, once, though the question is
  // asked again. At 3.5 there is nothing, at 5.5 "late" runs and at 7.5 it is over too.
  const Row rows[] = {{0, "a", ""},  {1, "a", ""},      {0.5, "b", "a"},  {0, "b", "a"},
                      {2, "", "ab"}, {2, "late", "ab"}, {2, "", "ablate"}};
  for (const auto& row : rows) {
    Wait(row.wait);
    const auto event = events->GetAvailableEvent();
    EXPECT_EQ(event ? event->id : "", row.available);
    EXPECT_EQ(ended, row.ended);
  }
}

TEST_F(EventsTest, ThePlayerTakesPartUntilSheClosesIt) {
  AddEvent("a", -1, 1);
  auto events = context.Get<EventSystemService>();
  const auto join = [&](const char* answer) {
    answers = {{"events/a/players", answer}};
    const auto joined = events->RegisterToEvent("a");
    Step(5);
    return joined;
  };
  // Neither a page that isn't JSON nor an object without an id counts as joining, and nothing may
  // be stored for them.
  for (const char* answer : {"<html>", "{}"}) {
    EXPECT_TRUE(join(answer).IsRejected()) << answer;
    EXPECT_TRUE(db.LoadSharedState<EventStateData>().empty()) << answer;
    TakeLog();
  }
  const char* row = R"({"id":"a","score":20,"bucket":3})";
  EXPECT_TRUE(join(row).IsResolved());
  // A lower score is ignored, so 20 stays.
  events->UpdateEventScore("a", 10);
  EXPECT_EQ(events->GetCurrentEvent()->score, 20);
  events->UpdateEventScore("a", 30);
  // The server still answers with 20; joining again must not overwrite the 30 kept here.
  EXPECT_TRUE(join(row).IsResolved()) << "she is in it, though her score hasn't gone up yet";
  EXPECT_EQ(events->GetCurrentEvent()->score, 30);

  EXPECT_TRUE(events->GetEndedEvents().empty());
  Wait(2);
  EXPECT_EQ(events->GetCurrentEvent(), nullptr);
  EXPECT_EQ(events->GetEndedEvents().size(), 1u);
  // An ended event stays on the list until it is marked as concluded.
  context.Get<EventStateModel>()->SetConcluded("a");
  EXPECT_TRUE(events->GetEndedEvents().empty());
}

TEST_F(EventsTest, LeaderboardsTellHerPlace) {
  auto events = context.Get<EventSystemService>();
  EventLeaderboardData top, near;
  const auto ask = [&] {
    top = near = {};
    events->GetTopLeaderboard("a").Then(nullptr, [&](const auto& board) { top = board; });
    const auto asked = events->GetRankAndNeighbours("a");
    asked.Then(nullptr, [&](const auto& board) { near = board; });
    Step(240);
    return asked.IsResolved();
  };
  // The id is too big for 32 bits, so reading it as an int would lose the player's own row.
  QVPreferences::SetValue("playerId", "9000000001");
  AddRow("event_state", "a", R"({"id":"a","score":20,"bucket":3})");
  // The top list has no rank beside it, so hers comes from the row with her id; the neighbours'
  // answer states it. Bucket and score in the addresses are those of the stored event state.
  answers = {
      {"bucket/3/leaderboard/top", R"({"topLeaderboard":[{"playerId":5,"rank":1},{"playerId":9000000001,"rank":2}]})"},
      {"bucket/3/leaderboard/neighbors?score=20", R"({"rank":2,"neighborsLeaderboard":[{"playerId":5}]})"}};
  EXPECT_TRUE(ask());
  EXPECT_EQ(top.rank, 2);
  EXPECT_EQ(near.rank, 2);
  EXPECT_EQ(near.leaderboardData->size(), 1u);

  int halts = 0;
  context.Get<ConnectionDisconnectedSignal>()->AddListener(nullptr, [&](auto) { ++halts; });
  // One answer lacks its list and the other is empty, yet the connection is reported as lost just
  // once.
  answers = {{"top", "{}"}, {"neighbors", ""}};
  EXPECT_FALSE(ask());
  EXPECT_EQ(top.rank, -1);
  EXPECT_FALSE(top.leaderboardData) << "a bad answer is no empty board";
  EXPECT_EQ(halts, 1);
}

TEST_F(EventsTest, TheTimeThatIsLeft) {
  struct Row {
    double hours;
    const char* text;
  };
  const Row rows[] = {
      {-1, ""}, {23 + 3599 / 3600.0, "23:59:59"}, {24, "1 d"}, {49, "2 d"}, {24 * 365 * 100.0, "36500 d"}};
  for (const auto& row : rows) AddEvent(fmt::format("{}", row.hours), -2, row.hours);
  auto events = context.Get<EventSystemService>();
  for (const auto& row : rows)
    EXPECT_EQ(events->TimeUntilEventEndsFormatted(fmt::format("{}", row.hours), "{0} d", "{0}:{1}:{2}"), row.text);
}

TEST_F(EventsTest, PicturesOfTheEventAndANameForIt) {
  GoOnline();
  // The widths tell the pictures apart: 2 is the banner and 3 the prize.
  const auto picture = [](int width) { return Engine::PictureFile::WritePng(Engine::Texture(width, 1)); };
  answers = {{"banner", picture(2)}, {"prize", picture(3)}, {"events/a", R"({"id":"a"})"}};
  AddEvent("a", -1, 1, R"([{"value":"https://p.example/banner"},{"value":"https://p.example/prize"}])");
  auto &open = Show("Event"), &joined = Show("Joined"), &entry = Show("Name");
  Step(10);
  EXPECT_EQ(open.Find("Banner")->Get<Engine::RawImage>()->texture->Width(), 2);
  EXPECT_EQ(open.Find("Prize")->Get<Engine::RawImage>()->texture->Width(), 3);
  EXPECT_EQ(joined.Get<Engine::RawImage>()->texture->Width(), 2);

  std::string letters;
  // The limit counts letters and not bytes: 99 of them take 198 bytes and pass, one more is
  // refused.
  for (int i = 0; i < 99; ++i) letters += "é";
  for (const auto& name : {std::string(), std::string(" "), letters + "é", letters}) {
    // Checked at the start of each round, so it shows that the name before was turned down.
    EXPECT_EQ(context.Get<EventSystemService>()->GetCurrentEvent(), nullptr);
    entry.Get<Engine::InputField>()->SetWords(name);
    entry.Get<EventPlayerNameView>()->OnClick();
    Step(5);
  }
  EXPECT_NE(context.Get<EventSystemService>()->GetCurrentEvent(), nullptr);
  EXPECT_EQ(context.Get<SocialStateModel>()->GetPlayerName(), letters);
  Show("Check").Get<EventExtendedView>()->CheckEvents();
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"EventExtendedView Show Current Available"});
}

}  // namespace Quarvel
