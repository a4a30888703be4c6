/*
 * Checks how ServerTime counts on from the last time the server told, keeps it over a restart and
 * decides when a new day begins. Local time is set two hours ahead, so 10:00Z reads as 12:00.
 */
#include "framework/net/server_time.h"

#include "engine/inject/context.h"
#include "framework/events/application_signals.h"
#include "framework/net/i_sync_service.h"
#include "framework/util/qv_preferences.h"
#include "tests/engine/world_fixture.h"

namespace Quarvel {

using Engine::DateTime;

class ServerTimeTest : public WorldFixture {
 protected:
  ServerTimeTest() {
    QVPreferences::DeleteAll();
    world.clock.SetZoneOffset(std::chrono::hours(2));
  }
  /// The clock of a new run.
  ServerTime& Start() {
    // Throws away the previous run with its clock, so a reference from an earlier Start is no
    // longer valid.
    context = std::make_unique<Engine::Context>();
    context->Bind<ISyncService>().ToValue(nullptr);
    context->BindShared<GamePausedSignal, GameQuitSignal, ServerTime>();
    return *context->Get<ServerTime>();
  }
  std::unique_ptr<Engine::Context> context;
};

TEST_F(ServerTimeTest, CountsFromTheServersLastWord) {
  auto& clock = Start();
  Step(1, 3);
  EXPECT_EQ(clock.GetLocalTime(), ServerTime::ToLocal(DateTime::Now())) << "nobody has told a time yet";
  EXPECT_EQ(clock.ToServerString(clock.GetLocalTime()), clock.GetAsServerString());

  clock.Set("2019-05-01T10:00:00Z");
  // Only whole seconds show: 5.9 give 12:00:05. The two strings then differ, as ToServerString
  // gives the moment of Set and not the count.
  Step(1, 5.9);
  EXPECT_EQ(clock.GetLocalTime(), DateTime::Of(2019, 5, 1, 12, 0, 5));
  EXPECT_EQ(clock.GetAsServerString(), "2019-05-01T10:00:05Z");
  EXPECT_EQ(clock.ToServerString(clock.GetLocalTime()), "2019-05-01T10:00:00Z");

  clock.Set("2019-05-01T11:00:00Z");
  EXPECT_EQ(clock.GetLocalTime(), DateTime::Of(2019, 5, 1, 13, 0, 0)) << "a new word begins a new count";
  clock.Set("soon");
  EXPECT_EQ(TakeLog().size(), 1u);
  EXPECT_EQ(clock.GetLocalTime(), DateTime::Of(2019, 5, 1, 13, 0, 0));
}

TEST_F(ServerTimeTest, StandsStillWhileTheGameIsClosed) {
  Start().Set("2019-05-01T10:00:00Z");
  Step(1, 12.9);
  context->Get<GamePausedSignal>()->Dispatch();
  world.clock.SetNow(world.clock.Now() + std::chrono::hours(48));
  // Nothing is told to the new run, so 12:00:12 must come from what was stored at the pause,
  // without the 48 hours.
  EXPECT_EQ(Start().GetLocalTime(), DateTime::Of(2019, 5, 1, 12, 0, 12));
}

TEST_F(ServerTimeTest, BeginsADayInTheMorning) {
  struct Row {
    const char *now, *stored;
    bool isNew;
  };
  // Local time is two hours ahead.
  const Row rows[] = {
      {"2019-05-02T01:00:00Z", "2019-05-01T04:00:00Z", false}, {"2019-05-02T04:30:00Z", "2019-05-01T04:00:00Z", false},
      {"2019-05-02T05:00:00Z", "2019-05-01T04:00:00Z", true},  {"2019-05-02T01:00:00Z", "2019-04-30T04:00:00Z", true},
      {"2019-05-02T05:00:00Z", "2019-05-03T04:00:00Z", false},
  };
  auto& clock = Start();
  // In local time: with 06:00 stored, the next date is not new at 03:00 or 06:30 but is at 07:00.
  // Two dates on, 03:00 is enough. A stored time that lies ahead gives no new day.
  for (const auto& row : rows) {
    clock.Set(row.now);
    EXPECT_EQ(clock.IsNewDay(row.stored), row.isNew) << row.now << " after " << row.stored;
  }
}

}  // namespace Quarvel
