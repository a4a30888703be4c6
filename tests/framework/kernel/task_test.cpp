/*
 * Checks tasks, the queue that runs them one by one, the routines they are built from and the
 * dispatcher. Counting makes tasks that leave their progress in taken and their endings in
 * endings; taken is shared by all of them and is reset when one is created, not when it is
 * started. Start takes the first step within the call and each frame takes another, so such a task
 * of n steps needs n - 1 frames. Handle, by contrast, brings a task to its end within the call.
 */
#include <limits>

#include "engine/classes/enum_names.h"
#include "framework/kernel/tasks/task_queue.h"
#include "tests/framework/kernel/kernel_fixture.h"

namespace Quarvel {

using Engine::NextFrame;
using testing::ElementsAre;

class TaskTest : public KernelFixture {
 protected:
  /// Work of so many steps, one a frame of a tenth of a second.
  static Routine Count(int steps, int& taken, int throwsAt) {
    // The count goes up before it is compared: with 3 steps the loop yields at 1 and 2 and ends at
    // 3, and with 1 step it ends without yielding. A throwsAt of 0 is never met when counting from
    // 0, as the first value seen is 1.
    while (++taken < steps) {
      if (taken == throwsAt) throw std::runtime_error("torn thread");
      co_yield NextFrame();
    }
  }
  std::shared_ptr<BaseTask> Counting(int steps, int throwsAt = 0) {
    taken = 0;
    auto task = factory.FromEnumerableAction({[=, this] { return Count(steps, taken, throwsAt); }, "count", steps});
    task->Done.AddListener(nullptr, [this](TaskEnding ending) { endings += Engine::NameOf(ending) + " "; });
    return task;
  }
  void StepTenths(int frames) { Step(frames, 0.1); }

  TaskFactory& factory = world.Create("factory").Add<TaskFactory>();
  int taken = 0;
  std::string endings;
};

TEST_F(TaskTest, EndsOnceInOneOfFourWays) {
  struct Row {
    const char* what;
    int steps, throwsAt;
    float timeout;
    int cancelAfter;
    const char* endings;
    int taken;
  };
  constexpr int never = -1;
  // With frames of 0.1 and a limit of 0.45, the sixth step is taken at 0.5 and only then does the
  // limit strike, while 5 steps end in time at 0.4. A Cancel after frame 2, when 3 steps are
  // taken, still lets the fourth happen, so a task of 4 steps ends as Done. Even when cancelled
  // before Start, a task takes its first step. A limit of 0 is no limit for these tasks.
  const Row rows[] = {
      {"work of one step ends inside the start", 1, 0, -1, never, "Done ", 1},
      {"no limit", 12, 0, 0, never, "Done ", 12},
      {"too slow", 12, 0, 0.45f, never, "Timeout ", 6},
      {"the last step comes in time", 5, 0, 0.45f, never, "Done ", 5},
      {"one more step before it gives up", 12, 0, -1, 2, "Cancelled ", 4},
      {"cancelled on its last step", 4, 0, -1, 2, "Done ", 4},
      {"cancelled before it began", 12, 0, -1, 0, "Cancelled ", 1},
      {"thrown", 12, 3, -1, never, "Exception ", 3},
  };
  for (const auto& row : rows) {
    SCOPED_TRACE(row.what);
    endings.clear();
    const auto task = Counting(row.steps, row.throwsAt);
    if (row.cancelAfter == 0) task->Cancel();
    task->Start(row.timeout);
    for (int frame = 1; frame <= 15; ++frame) {
      StepTenths(1);
      if (frame == row.cancelAfter) task->Cancel();
    }
    EXPECT_EQ(endings, row.endings);
    EXPECT_EQ(taken, row.taken);
  }
  EXPECT_THAT(Lines(), ElementsAre("exception raised by task [count] during iteration #3: torn thread)"));

  const double now = world.clock.GameSeconds();
  const auto task = Counting(4);
  task->Start();
  StepTenths(9);
  EXPECT_NEAR(task->StartTime(), now, 1e-6);
  EXPECT_NEAR(task->WorkTime(), 0.3, 1e-6);
}

TEST_F(TaskTest, TreatsAThrowAsItIsTold) {
  auto task = Counting(5, 1);
  task->exceptionHandling = ExceptionHandling::Ignore;
  lowest = CoreLogger::Warning;
  task->Start();
  EXPECT_EQ(endings, "Exception ");
  EXPECT_THAT(Lines(), ElementsAre());

  task = Counting(5, 1);
  task->exceptionHandling = ExceptionHandling::Raise;
  task->Start();
  // With Raise the throw is passed on: it turns up in what TakeLog gives, and the task is left in
  // the state Started.
  EXPECT_EQ(task->State(), TaskState::Started);
  EXPECT_THAT(TakeLog(), ElementsAre(testing::HasSubstr("torn thread")));
}

TEST_F(TaskTest, CarriesItsLimitAndItsCancellingIntoTheNextRun) {
  const auto task = Counting(3);
  task->Start(0.25f);
  StepTenths(3);
  // So low that the run cannot reach 3 in three frames: the Timeout shows that Start without a
  // number keeps the earlier limit of 0.25. The first run needed only 0.2 and was Done.
  taken = -100;
  task->Start();
  StepTenths(3);
  EXPECT_EQ(endings, "Done Timeout ");
  // The task has already ended, so this cancels the next run instead, as soon as it starts.
  task->Cancel();
  task->Start(100);
  EXPECT_EQ(endings, "Done Timeout Cancelled ");
}

TEST_F(TaskTest, MayBeStartedAgainByItsOwnEnding) {
  struct Never : Engine::Operation {
    bool IsDone() const override { return false; }
  };
  const auto task = factory.FromAsyncOperation([] { return std::make_shared<Never>(); }, "parcel");
  // Start(0) on an operation times out within the call, unlike a counting task, for which 0 sets
  // no limit. The listener starts the task again from inside that ending, and the end of the first
  // run must not overwrite the state of the second.
  task->Done.AddListener(nullptr, [&](TaskEnding) { task->Start(100); });
  task->Start(0);
  EXPECT_EQ(task->State(), TaskState::Started);
}

TEST_F(TaskTest, IsWaitedForByARoutine) {
  const auto task = Counting(4);
  bool wentOn = false;
  auto wait = [](std::shared_ptr<BaseTask> task, bool& wentOn) -> Routine {
    task->Start();
    co_yield task;
    wentOn = true;
  };
  factory.StartRoutine(wait(task, wentOn));
  StepTenths(2);
  EXPECT_FALSE(wentOn);
  StepTenths(2);
  EXPECT_TRUE(wentOn);
}

TEST_F(TaskTest, IsHandledWithinOneCallUnlessItNeedsOthers) {
  EXPECT_EQ(Counting(5)->Handle(), TaskEnding::Done);
  EXPECT_EQ(taken, 5);
  EXPECT_EQ(factory.GetWaiter(100, 100)->Handle(), TaskEnding::Done);
  // Nothing can change the condition while the call runs, so Handle gives up with Timeout. A
  // waiter, even one for 100 seconds and 100 frames, ends as Done.
  EXPECT_EQ(factory.FromPredicate([] { return false; }, "never")->Handle(), TaskEnding::Timeout);
  EXPECT_EQ(factory.Serialize({Counting(1), factory.FromPredicate([] { return false; }, "never")})->Handle(),
            TaskEnding::Timeout);
  EXPECT_EQ(Counting(5, 2)->Handle(), TaskEnding::Exception);
}

TEST_F(TaskTest, WaitsForConditionsOperationsAndTime) {
  struct Delivery : Engine::Operation {
    bool IsDone() const override { return arrived; }
    bool arrived = false;
  };
  const auto delivery = std::make_shared<Delivery>();
  const auto condition = factory.FromPredicate([&] { return delivery->arrived; }, "arrived");
  const auto operation = factory.FromAsyncOperation([&] { return delivery; }, "delivery");
  const auto late = factory.FromAsyncOperation([&] { return delivery; }, "late");
  const auto waiter = factory.GetWaiter(0.2f, 2);
  const auto all = factory.Parallelize({condition, operation, waiter});
  EXPECT_EQ(all->name, "parallelization of 3 tasks");
  all->Start();
  late->Start(0);
  EXPECT_EQ(late->Ending(), TaskEnding::Timeout);
  // The waiter for 0.2 seconds and 2 frames is still busy after three frames and done after the
  // fourth. The group gets one more frame to notice that its members have ended.
  StepTenths(3);
  EXPECT_FALSE(waiter->IsDone());
  EXPECT_FALSE(condition->IsDone());
  delivery->arrived = true;
  StepTenths(1);
  EXPECT_TRUE(waiter->IsDone() && condition->IsDone() && operation->IsDone());
  StepTenths(1);
  EXPECT_TRUE(all->IsDone());
}

TEST_F(TaskTest, AWaiterTellsItsShareOfTheTimeAndHeedsNoLimit) {
  const auto waiter = factory.GetWaiter(1, 0);
  waiter->Start(0.2f);
  StepTenths(5);
  EXPECT_NEAR(waiter->Progress(), 0.5f, 0.11f);
  StepTenths(6);
  EXPECT_EQ(waiter->Ending(), TaskEnding::Done);
  EXPECT_EQ(factory.GetWaiter(0, 3)->Progress(), 1);
}

TEST_F(TaskTest, ASeriesGoesOnWhateverItsMembersEndWith) {
  // Both share taken: failing throws at 2, so last goes on with 3, which is past its 2 steps, and
  // ends in its first step.
  const auto failing = Counting(9, 2), last = Counting(2);
  auto series = factory.Serialize({failing, last});
  series->Start();
  StepTenths(6);
  EXPECT_EQ(endings, "Exception Done ");
  EXPECT_EQ(series->Ending(), TaskEnding::Done);
  EXPECT_TRUE(series->IsDone());
  Lines();

  const auto slow = Counting(50), neverBegun = Counting(1);
  series = factory.Serialize({slow, neverBegun});
  series->Start(0.3f);
  StepTenths(6);
  // A limit on the series cancels the member at work and leaves the one behind it unstarted.
  EXPECT_EQ(series->Ending(), TaskEnding::Timeout);
  EXPECT_EQ(slow->Ending(), TaskEnding::Cancelled);
  EXPECT_EQ(neverBegun->State(), TaskState::Ready);
}

TEST_F(TaskTest, AQueueRunsOneAtATimeInOrder) {
  auto& queue = world.Create("queue").Add<TaskQueue>();
  std::string order;
  auto slow = [](std::string& order) -> Routine {
    order += "a";
    co_yield Engine::Frames(2);
    order += "b";
  };
  queue.Enqueue({[&] { return slow(order); }, "first"});
  queue.Enqueue([&] { order += "c"; });
  queue.Enqueue([&] { order += "d"; });
  EXPECT_EQ(queue.Count(), 3);
  Step();
  EXPECT_EQ(order, "a");
  EXPECT_EQ(queue.Count(), 3);
  Step(3);
  EXPECT_EQ(order, "abcd");
  EXPECT_EQ(queue.Count(), 0);

  // Switched off, it ends what it is at and no more.
  queue.Enqueue([&] { return slow(order); });
  Step();
  queue.active = false;
  queue.Enqueue([&] { order += "e"; });
  queue.Enqueue([&] { order += "f"; });
  Step(6);
  EXPECT_EQ(order, "abcdab");
  queue.QueueEmpty.AddListener(nullptr, [&] { order += "."; });
  queue.HandleAll();
  EXPECT_EQ(order, "abcdabef.");
  Lines();
  queue.ManualStart();
  EXPECT_THAT(Lines(), ElementsAre("TaskQueue.ManualStart called when queue already handling!"));
}

class RaisingQueue : public TaskQueue {
 public:
  RaisingQueue() { exceptionHandling = ExceptionHandling::Raise; }
};

TEST_F(TaskTest, AQueueGoesOnAfterAThrow) {
  auto& queue = world.Create("queue").Add<RaisingQueue>();
  bool isDone = false;
  // A raised throw can leave its task in the state Started, as the test of throws shows; the queue
  // still has to get to the next one.
  queue.Enqueue([] { throw std::runtime_error("torn thread"); });
  queue.Enqueue([&] { isDone = true; });
  Step(3);
  EXPECT_TRUE(isDone);
}

TEST_F(TaskTest, AllGoesOnWhenItsObjectIsSwitchedOnAgain) {
  auto& queue = world.Create("queue").Add<TaskQueue>();
  std::string done;
  const auto slow = [](std::string& done) -> Routine {
    co_yield Engine::Frames(3);
    done += "b";
  };
  queue.Enqueue([&] { done += "a"; });
  queue.Enqueue([&] { return slow(done); });
  queue.Enqueue([&] { done += "c"; });
  const auto task = queue.FromEnumerableAction([&] { return slow(done); });
  task->Start();
  int posted = 0;
  queue.Post([&] { ++posted; }, 3);
  Step(2);
  // While the object is off, the rest of the queue and both posted calls are held back, even the
  // call posted in the meantime.
  queue.GetObject().SetActive(false);
  queue.Post([&] { ++posted; });
  Step(5);
  EXPECT_EQ(done, "a");
  EXPECT_EQ(posted, 0);
  queue.GetObject().SetActive(true);
  Step(6);
  // There is only one b so far, though the queue's routine and the loose task each have one to
  // add. The other comes once the task is started again.
  EXPECT_EQ(done, "abc");
  EXPECT_EQ(posted, 2);
  task->Start();
  Step(4);
  EXPECT_EQ(done, "abcb");
}

TEST_F(TaskTest, ATaskMaySwitchItsOwnQueueOffAndOn) {
  auto& queue = world.Create("queue").Add<TaskQueue>();
  std::string done;
  const auto blinkOnce = [](TaskQueue& queue, std::string& done, int after) -> Routine {
    if (after > 0) co_yield Engine::Frames(after);
    // Keeps a second run of the routine from switching the queue off and on again, which would add
    // another a.
    if (!done.ends_with('a')) {
      done += "a";
      queue.GetObject().SetActive(false);
      queue.GetObject().SetActive(true);
    }
    co_yield NextFrame();
    done += "b";
  };
  for (const int after : {0, 2}) {
    done.clear();
    queue.Enqueue({[&, after] { return blinkOnce(queue, done, after); }, "blink"});
    queue.Enqueue([&] { done += "c"; });
    Step(12);
    EXPECT_EQ(done, "abc") << after;
  }
}

TEST_F(TaskTest, WhatAQueueHasDoneMayBeDoneAgain) {
  auto& queue = world.Create("queue").Add<TaskQueue>();
  int times = 0;
  const auto task = queue.Enqueue([&] { ++times; });
  Step(3);
  task->Start();
  EXPECT_EQ(times, 2);
}

TEST_F(TaskTest, ActionsCombine) {
  std::string told;
  auto tell = [&told](char letter, int steps) -> Routine {
    for (int i = 1; i < steps; ++i) {
      told += letter;
      co_yield Engine::Seconds(5);
    }
    told += letter;
  };
  const EnumerableAction a([&] { return tell('a', 2); }), b([&] { return tell('b', 3); });
  const auto runs = [&](const EnumerableAction& action) {
    told.clear();
    RoutineSteps steps(action.Run());
    while (steps.Next()) told += '.';
    return told;
  };
  // Each dot marks a yield. In a series the end of a and the beginning of b fall into one step.
  // Side by side, each step advances both, and a dot follows the final b because the group yields
  // once more before it ends. The 5 seconds are not waited for, since the steps are taken here one
  // after another.
  EXPECT_EQ(runs(EnumerableAction::Serialize({a, b})), "a.ab.b.b");
  EXPECT_EQ(runs(EnumerableAction::Parallelize({a, b})), "ab.ab.b.");
  EXPECT_EQ(runs(EnumerableAction::Parallelize({})), "");
  EXPECT_EQ(runs(EnumerableAction()), "");
  const auto say = [&](char letter) { return [&told, letter] { told += letter; }; };
  EXPECT_EQ(runs(EnumerableAction::FromActions({say('a'), say('b')})), "a.b.");
}

TEST_F(TaskTest, AWaitForAConditionMayHaveALimit) {
  bool holds = false;
  const auto limited = factory.FromEnumerableAction(EnumerableAction::WaitForPredicate([&] { return holds; }, 0.25f));
  const auto patient = factory.FromEnumerableAction(EnumerableAction::WaitForPredicate([&] { return holds; }));
  limited->Start();
  patient->Start();
  // 0.2 seconds are within the limit of 0.25 and 0.4 are not; patient ends only on the condition.
  StepTenths(2);
  EXPECT_FALSE(limited->IsDone());
  StepTenths(2);
  EXPECT_TRUE(limited->IsDone());
  EXPECT_FALSE(patient->IsDone());
  holds = true;
  StepTenths(1);
  EXPECT_TRUE(patient->IsDone());
}

class BusyDispatcher : public ComponentDispatcher {
 public:
  BusyDispatcher() { actionsPerIteration = 2; }
};

TEST_F(TaskTest, ADispatcherCallsLaterAndNotTooMuchAtOnce) {
  auto& dispatcher = world.Create("dispatcher").Add<BusyDispatcher>();
  std::string told;
  dispatcher.Post([&] { told += "c"; }, 3);
  dispatcher.Post([] { throw std::runtime_error("torn thread"); });
  dispatcher.Post([&] {
    told += "a";
    dispatcher.Post([&] { told += "b"; });
  });
  for (int frame = 0; frame < 4; ++frame) {
    Step();
    told += ".";
  }
  // The dispatcher takes at most two turns a frame. The first frame shows nothing, the second runs
  // a, which posts b, and the third runs c, posted with 3, and then b. The throw is logged and
  // does not hold up the calls behind it.
  EXPECT_EQ(told, ".a.cb..");
  EXPECT_THAT(Lines(), ElementsAre("Error in Dispatcher Action: torn thread"));
}

}  // namespace Quarvel
