/*
 * Checks when routines, coroutines that yield what they wait for, go on, stop and fail. The tests
 * step the world frame by frame and read the progress from their own locals, which the coroutines
 * change by reference. Routines started through the Host are resumed by the world, while two tests
 * hold a Routine themselves and call Step on it.
 */
#include "tests/engine/world_fixture.h"

using namespace Engine;

namespace {

class Host : public Component {
 public:
  ~Host() override { freed = true; }
  static inline bool freed = false;

  Routine Count(int& steps) {
    for (;;) {
      ++steps;
      co_yield NextFrame();
    }
  }
  Routine Own(bool& ended) {
    // The loop has no end, so Holder's destructor runs only when the coroutine's frame is
    // destroyed; that tells a routine that was cleaned up from one that is merely no longer
    // resumed.
    struct Holder {
      bool& ended;
      ~Holder() { ended = true; }
    } holder{ended};
    for (;;) co_yield NextFrame();
  }
  Routine StopItself(std::string& told) {
    co_yield NextFrame();
    // It stops itself while it is running, so its frame has to live on until the next yield: the
    // first addition to the text still happens, the second does not.
    self.Stop();
    told += "finished its step";
    co_yield NextFrame();
    told += " and went on";
  }
  RoutineHandle self;
};

class RoutineTest : public WorldFixture {
 protected:
  Host& host = world.Create("host").Add<Host>();
};

TEST_F(RoutineTest, StopsWithItsObjectButNotWithItsComponent) {
  int steps = 0;
  bool ended = false;
  host.StartRoutine(host.Count(steps));
  host.StartRoutine(host.Own(ended));
  // Starting runs a routine to its first yield at once, hence 1 before any frame; two frames with
  // the component disabled make it 3.
  EXPECT_EQ(steps, 1);
  host.SetEnabled(false);
  Step(2);
  EXPECT_EQ(steps, 3);
  host.GetObject().SetActive(false);
  EXPECT_TRUE(ended);
  Step(2);
  EXPECT_EQ(steps, 3);
  EXPECT_FALSE(host.StartRoutine(host.Count(steps)).IsRunning());
  EXPECT_EQ(steps, 3);
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(RoutineTest, WhoeverStopsTakesAlongWhatItWaitsForAndLetsTheWaitingGoOn) {
  bool innerEnded = false, outerWentOn = false;
  auto waiting = [](Host& host, bool& innerEnded) -> Routine { co_yield host.Own(innerEnded); };
  auto watching = [](RoutineHandle other, bool& wentOn) -> Routine {
    co_yield other;
    wentOn = true;
  };
  auto handle = host.StartRoutine(waiting(host, innerEnded));
  host.StartRoutine(watching(handle, outerWentOn));
  Step();
  EXPECT_FALSE(outerWentOn);
  handle.Stop();
  EXPECT_TRUE(innerEnded);
  Step();
  EXPECT_TRUE(outerWentOn);
}

TEST_F(RoutineTest, FinishesTheStepInWhichItStopsItself) {
  std::string told;
  host.self = host.StartRoutine(host.StopItself(told));
  Step(3);
  EXPECT_EQ(told, "finished its step");
}

TEST_F(RoutineTest, AThrowEndsOnlyTheRoutineThatThrew) {
  auto inner = []() -> Routine {
    co_yield NextFrame();
    throw std::runtime_error("torn thread");
  };
  bool wentOn = false;
  auto outer = [](auto inner, bool& wentOn) -> Routine {
    co_yield inner();
    wentOn = true;
  };
  host.StartRoutine(outer(inner, wentOn));
  Step(2);
  EXPECT_TRUE(wentOn);
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"[host<Host>] a routine: torn thread"});
}

TEST_F(RoutineTest, CanBeSteppedByHand) {
  auto make = []() -> Routine {
    co_yield Seconds(100);
    co_yield EndOfFrame();
    throw std::runtime_error("caught by the caller");
  };
  // By hand, nothing runs before the first Step and no wait is kept: the second Step passes the
  // 100 seconds at once, and the throw reaches the caller.
  auto routine = make();
  EXPECT_TRUE(routine.Step());
  EXPECT_EQ(routine.Yielded().length, Clock::Length(100));
  EXPECT_TRUE(routine.Step());
  EXPECT_THROW(routine.Step(), std::runtime_error);
  EXPECT_TRUE(routine.HasEnded());
}

TEST_F(RoutineTest, KeepsItsComponentsMemory) {
  // The flag is static, so the Host of an earlier test may have set it.
  Host::freed = false;
  int steps = 0;
  std::optional<Routine> byHand = host.Count(steps);
  world.Destroy(host.GetObject());
  Step();
  EXPECT_FALSE(Host::freed);
  byHand->Step();
  EXPECT_EQ(steps, 1);
  byHand.reset();
  EXPECT_TRUE(Host::freed);
}

TEST_F(RoutineTest, AWaitForTheEndThatBeginsThereEndsInTheNextFrame) {
  int ends = 0;
  auto make = [](int& ends) -> Routine {
    for (;; ++ends) co_yield EndOfFrame();
  };
  host.StartRoutine(make(ends));
  // A wait begun at the end of one frame ends with the next, so three frames give 3; if it ended
  // in the same frame, the loop would never leave it.
  Step(3);
  EXPECT_EQ(ends, 3);
}

TEST_F(RoutineTest, WaitsForAConditionUntilTheEndOfAFrame) {
  bool ready = false, wentOn = false;
  auto make = [](bool& ready, bool& wentOn) -> Routine {
    co_yield Until([&ready] { return ready; });
    wentOn = true;
  };
  host.StartRoutine(make(ready, wentOn));
  Step();
  ready = true;
  EXPECT_FALSE(wentOn);
  Step();
  EXPECT_TRUE(wentOn);
}

}  // namespace
