/*
 * Checks how services are found among components, and how modules are found, initialised by stage,
 * started and stopped. The test services and modules count their calls and can be told to fail,
 * the modules also to wait or to ask for others, so a test sets these fields before the resolver
 * or the container runs them. Frames pass only where a test steps the world; what Get returns
 * without a step was worked out within that call.
 */
#include "engine/classes/enum_names.h"
#include "framework/kernel/i_service.h"
#include "framework/kernel/module.h"
#include "framework/kernel/module_container.h"
#include "framework/kernel/service_resolver.h"
#include "framework/kernel/tasks/base_task.h"
#include "framework/kernel/tasks/routine_steps.h"
#include "framework/kernel/tasks/task_factory.h"
#include "tests/framework/kernel/kernel_fixture.h"

namespace Quarvel {

using testing::ElementsAre;

// The base is virtual so that a component with two service interfaces has a single IService in it;
// otherwise its conversion to IService would be ambiguous.
class ITestService : public virtual IService {
 public:
  std::string name;
};

class TestService : public Engine::Component, public ITestService {
 public:
  // Counts before it throws, so a failed attempt shows in begun too. Success needs one more step,
  // which the resolver makes itself when it is asked for the service within one call.
  Routine InitService(ServiceResolver&) override {
    ++begun;
    if (fails) throw std::runtime_error("out of thread");
    co_yield Engine::NextFrame();
  }
  bool fails = false;
  int begun = 0;
};

class BetterService : public TestService {};

class ServiceTest : public KernelFixture {
 protected:
  TaskFactory& application = world.Create("application").Add<TaskFactory>();
  ServiceResolver resolver{application};
};

TEST_F(ServiceTest, TheFirstThatInitialisesServes) {
  auto& broken = application.GetObject().Add<TestService>();
  auto& good = application.GetObject().Add<BetterService>();
  broken.fails = true;
  resolver.AddProviders(application.GetObject().GetAll<IService>());
  // Added twice on purpose: begun and the log below show that each provider is still tried once.
  resolver.AddProviders(application.GetObject().GetAll<IService>());
  const auto standIn = std::make_shared<ITestService>();
  resolver.AddDefault(standIn);

  auto found = std::make_shared<ITestService>();
  application.StartRoutine(resolver.Get(found));
  Step(2);
  EXPECT_EQ(found.get(), &good);
  EXPECT_EQ(resolver.Get<ITestService>(), found);
  EXPECT_EQ(broken.begun, 1);
  EXPECT_EQ(good.begun, 1);
  EXPECT_THAT(Lines(), ElementsAre("adding service ITestService, now looking for provider...",
                                   "exception raised by task [TestService]: out of thread)",
                                   "failed to initalize provider TestService for service ITestService",
                                   "successfully iniialized provider BetterService for service ITestService"));
}

TEST_F(ServiceTest, TheDefaultServesWhenNobodyElseDoes) {
  EXPECT_EQ(resolver.Get<ITestService>(), nullptr);
  const auto standIn = std::make_shared<ITestService>();
  resolver.AddDefault(standIn);
  EXPECT_EQ(resolver.Get<ITestService>(), standIn);
}

TEST_F(ServiceTest, OneComponentMayServeTwoInterfaces) {
  class IOtherService : public virtual IService {};
  class Both : public Engine::Component, public ITestService, public IOtherService {
   public:
    Routine InitService(ServiceResolver&) override {
      ++begun;
      co_return;
    }
    int begun = 0;
  };
  auto& both = application.GetObject().Add<Both>();
  resolver.AddProviders(application.GetObject().GetAll<IService>());
  EXPECT_EQ(resolver.Get<ITestService>().get(), &both);
  EXPECT_EQ(resolver.Get<IOtherService>().get(), &both);
  EXPECT_EQ(both.begun, 1);
}

TEST_F(ServiceTest, ALowerPriorityIsTriedFirst) {
  resolver.AddProvider(application.GetObject().Add<TestService>(), 1);
  auto& first = application.GetObject().Add<BetterService>();
  // Added second and without a number, yet tried before the one of priority 1. Providers keeps the
  // order of adding, and only the one that was needed becomes active.
  resolver.AddProvider(first);
  const auto names = [](const std::vector<std::shared_ptr<IService>>& providers) {
    std::vector<std::string> names;
    for (auto& provider : providers) names.push_back(ServiceResolver::NameOf(provider.get()));
    return names;
  };
  EXPECT_THAT(names(resolver.Providers()), ElementsAre("TestService", "BetterService"));
  EXPECT_THAT(names(resolver.ActiveProviders()), ElementsAre());
  EXPECT_EQ(resolver.Get<ITestService>().get(), &first);
  EXPECT_THAT(names(resolver.Providers()), ElementsAre("TestService", "BetterService"));
  EXPECT_THAT(names(resolver.ActiveProviders()), ElementsAre("BetterService"));
}

class TestModule : public Module {
 public:
  // Asks before it waits and throws after it, so a request for other modules falls into the first
  // step and a failure comes only after the given frames.
  Routine ModuleInitializer(ModuleContainer& modules) override {
    ++begun;
    if (asks) asks(modules);
    for (int i = 0; i < frames; ++i) co_yield Engine::NextFrame();
    if (fails) throw std::runtime_error("moths");
  }
  // Goes up on start and down on stop, so 1 means started once, 2 would betray a double start and
  // 0 is a balanced stop.
  void StartModule() override { ++starts; }
  void StopModule() override { --starts; }
  int Stage() const override { return stage; }

  int stage = 0, frames = 0, starts = 0, begun = 0;
  bool fails = false;
  std::function<void(ModuleContainer&)> asks;
};
class EarlyModule : public TestModule {};
class LateModule : public TestModule {};

class ModuleTest : public ServiceTest {
 protected:
  template <class T>
  T& Add(int stage, int frames = 0) {
    auto& module = world.Create("module", &application.GetObject()).Add<T>();
    module.stage = stage;
    module.frames = frames;
    return module;
  }
  void Init(int from, int to) {
    application.StartRoutine(modules.Init(from, to));
    // Ten frames are enough for the modules that are still to initialise here, which wait four at
    // most.
    Step(10);
  }
  ModuleContainer modules{application, resolver};
};

TEST_F(ModuleTest, StartInTheOrderInWhichTheyWereReady) {
  auto& slow = Add<EarlyModule>(-1, 4);
  auto& quick = Add<TestModule>(-1, 1);
  auto& late = Add<LateModule>(1);
  late.fails = true;
  modules.FindModules();
  Init(-5, -1);
  // Both are begun before either is done, in the order of adding, but quick waits 1 frame and slow
  // 4, so quick is done first. Modules and Start keep that order.
  EXPECT_THAT(Lines(),
              ElementsAre("requesgted non blocking initialization of modules stages -5 to -1; total available: 3",
                          "located module EarlyModule - starting init", "located module TestModule - starting init",
                          "successfully done with module TestModule (Done); 1 modules remaining",
                          "successfully done with module EarlyModule (Done); 0 modules remaining"));
  Init(0, 5);
  EXPECT_THAT(modules.Modules(), ElementsAre(&quick, &slow));
  Lines();
  modules.Start();
  modules.Start();
  EXPECT_THAT(Lines(), ElementsAre("starting module TestModule", "starting module EarlyModule", "Start called twice!"));
  EXPECT_EQ(slow.starts + quick.starts, 2);
  EXPECT_EQ(late.starts, 0);
  EXPECT_EQ(modules.Get<LateModule>(), nullptr);
}

TEST_F(ModuleTest, AreReadyAtOnceForWhoeverAsks) {
  auto& late = Add<LateModule>(1, 100);
  modules.FindModules();
  // The 100 frames of its initialisation are run through within this call, but getting a module
  // does not start it.
  EXPECT_EQ(modules.Get<LateModule>(), &late);
  EXPECT_EQ(late.starts, 0);
  Init(1, 1);
  modules.Start();
  EXPECT_EQ(late.starts, 1);
  EXPECT_EQ(modules.Get<EarlyModule>(), nullptr);
}

TEST_F(ModuleTest, CantBeHadWhileTheyInitialise) {
  // The module asks for itself in the middle of its own initialisation. The inner Get is refused
  // with a log line instead of running the initialiser again, and the outer one still succeeds.
  Add<TestModule>(1).asks = [](ModuleContainer& modules) { modules.Get<TestModule>(); };
  modules.FindModules();
  EXPECT_NE(modules.Get<TestModule>(), nullptr);
  EXPECT_EQ(Lines().front(), "module TestModule is initializing and cannot be retrieved at the moment");
}

TEST_F(ModuleTest, AskForOthersOfTheirStage) {
  auto& slow = Add<EarlyModule>(0, 2);
  auto& curious = Add<TestModule>(0);
  auto& late = Add<LateModule>(0, 2);
  // slow has begun and is waiting, so it is refused. late has not begun, so Get runs it to its end
  // there and then, and Init does not begin it a second time.
  curious.asks = [&](ModuleContainer& modules) {
    EXPECT_EQ(modules.Get<LateModule>(), &late);
    EXPECT_EQ(modules.Get<EarlyModule>(), nullptr);
  };
  modules.FindModules();
  Init(0, 0);
  EXPECT_THAT(Lines(), testing::Contains("module EarlyModule is initializing and cannot be retrieved at the moment"));
  EXPECT_EQ(modules.Get<EarlyModule>(), &slow);
  EXPECT_EQ(slow.begun, 1);
  EXPECT_EQ(late.begun, 1);
}

TEST_F(ModuleTest, AreHandedOverOnceTheyAreReady) {
  auto& late = Add<LateModule>(0, 2);
  Add<EarlyModule>(0, 1).fails = true;
  modules.FindModules();
  // Called before anything is ready, so late is started when it becomes ready: its starts is 1 at
  // the end without a further Start.
  modules.Start();
  std::string told;
  const auto tell = [&](TaskEnding ending, TestModule* module) {
    told += fmt::format("{} {} ", Engine::NameOf(ending), module ? "it" : "none");
  };
  modules.Get<LateModule>(tell);
  modules.Get<LateModule>(tell);
  modules.Get<EarlyModule>(tell);
  EXPECT_EQ(told, "");
  Init(0, 0);
  // The failing module takes 1 frame and late 2, hence the order. Both requests for late are
  // answered, and one made after the failure gets Cancelled, not Exception.
  EXPECT_EQ(told, "Exception none Done it Done it ");
  modules.Get<EarlyModule>(tell);
  EXPECT_TRUE(told.ends_with("Cancelled none ")) << told;
  EXPECT_EQ(late.begun, 1);
  EXPECT_EQ(late.starts, 1);
}

TEST_F(ModuleTest, OneThatFailedIsTriedAgainByWhoeverAsks) {
  auto& moody = Add<TestModule>(1);
  moody.fails = true;
  modules.FindModules();
  EXPECT_EQ(modules.Get<TestModule>(), nullptr);
  moody.fails = false;
  EXPECT_EQ(modules.Get<TestModule>(), &moody);
}

TEST_F(ModuleTest, MayGoWhileTheOthersStay) {
  auto& gone = Add<EarlyModule>(0);
  auto& late = Add<LateModule>(0);
  modules.FindModules();
  Init(0, 0);
  modules.Start();
  world.Destroy(gone.GetObject());
  Step();
  EXPECT_EQ(modules.Get<EarlyModule>(), nullptr);
  EXPECT_EQ(modules.Get<LateModule>(), &late);
  modules.Stop();
  EXPECT_EQ(late.starts, 0);
}

TEST_F(ModuleTest, MayAllStartWithinOneCallAndStopAgain) {
  auto& slow = Add<EarlyModule>(-1, 4);
  auto& late = Add<LateModule>(5, 100);
  auto& failing = Add<TestModule>(0);
  failing.fails = true;
  modules.FindModules();
  // With true as the third argument a single Next carries all the stages through, the 100 frames
  // of late included. The throw at stage 0 does not keep late, at stage 5, from getting ready.
  RoutineSteps(modules.Init(-9, 9, true)).Next();
  modules.Start();
  EXPECT_EQ(slow.starts + late.starts, 2);
  EXPECT_EQ(failing.starts, 0);
  modules.Stop();
  modules.Stop();
  EXPECT_EQ(slow.starts + late.starts, 0);
  EXPECT_EQ(Lines().back(), "Stop called twice!");
}

}  // namespace Quarvel
