/*
 * Follows modules from being added to the controller until they are removed. TalkingModule writes
 * each phase into Story, so the order can be compared as a list; LeadingModule brings another
 * module along, and SharingModule binds something that may be bound already. A test can also hang
 * an error on a phase through Story::on. The rule behind the tests is that a module takes back
 * what it has added itself, in reverse order, and leaves the rest alone, even when one of its
 * phases fails.
 */
#include "shell/buttons/lumo_ui_basic_module.h"
#include "tests/shell/shell_fixture.h"

namespace {

using namespace RezeZedi;
using testing::ElementsAre;
using testing::HasSubstr;

struct SharedThing {};

/// Tells its phases, and binds something under its id.
class TalkingModule : public LumoModuleBase {
 protected:
  // The comma makes one statement of two: the phase is told first, and then the thing is bound.
  void InitSignals() override { Story::Tell("signals"), Bind<SharedThing>(); }
  void StuffSignals() override { Story::Tell("default signals"); }
  void InitDatas() override { Story::Tell("data"); }
  void InitObjects() override { Story::Tell("objects"); }
  void InitSubModules() override { Story::Tell("modules"); }
  void StuffSubModules() override { Story::Tell("default modules"); }
  void CleanSubModules() override { Story::Tell("no modules"); }
  void CleanObjects() override { Story::Tell("no objects"); }
  void CleanDatas() override { Story::Tell("no data"); }
  void CleanSignals() override { Story::Tell("no signals"); }

  BOOST_DESCRIBE_CLASS(TalkingModule, (LumoModuleBase), (), (), ())
};
LUMO_CLASS(TalkingModule);

/// Brings another one along.
class LeadingModule : public LumoModuleBase {
 protected:
  // The id keeps this one apart from a TalkingModule added without an id.
  void InitSubModules() override { BindSubModule<TalkingModule>({}, "of another"); }

  BOOST_DESCRIBE_CLASS(LeadingModule, (LumoModuleBase), (), (), ())
};
LUMO_CLASS(LeadingModule);

struct Knock : Signal<> {};
struct OpenCommand : Engine::Command {
  void Execute() override { Story::Tell("opens"); }
};

/// Binds what another has bound already, and lets a signal do something.
class SharingModule : public LumoModuleBase {
 protected:
  void InitSignals() override {
    // When a TalkingModule without an id stands already, this binding is refused with a line in
    // the log and doesn't become this module's own.
    Bind<SharedThing>();
    BindCommand<Knock, OpenCommand>();
  }

  BOOST_DESCRIBE_CLASS(SharingModule, (LumoModuleBase), (), (), ())
};
LUMO_CLASS(SharingModule);

using LumoModuleTest = ShellFixture;

TEST_F(LumoModuleTest, SetsItselfUpAndUndoesItBackwards) {
  auto* module = controller->AddModule<TalkingModule>();
  ASSERT_TRUE(module);
  EXPECT_EQ(module->GetObject().Path(), controller->GetObject().Path() + "/Module_TalkingModule");
  EXPECT_EQ(controller->GetModule<TalkingModule>(), module);
  EXPECT_EQ(Get<TalkingModule>().Get(), module);
  controller->RemoveModule<TalkingModule>();
  // Four cleaning phases undo the setup from the end: modules, objects, data, signals.
  EXPECT_THAT(Story::lines, ElementsAre("signals", "default signals", "data", "objects", "modules", "default modules",
                                        "no modules", "no objects", "no data", "no signals"));
  EXPECT_FALSE(LumoRoot::Context()->Has<TalkingModule>());
  EXPECT_FALSE(LumoRoot::Context()->Has<SharedThing>());
  // The bindings go at once, but the object is gone only after a frame. The pointer in module is
  // no longer of use by then.
  Step();
  EXPECT_FALSE(world.Find("Module_TalkingModule"));
}

TEST_F(LumoModuleTest, StandsBesideOthersOfItsKindUnderAnotherId) {
  auto* one = controller->AddModule<TalkingModule>({}, "1");
  auto* two = controller->AddModule<TalkingModule>("", "2");
  EXPECT_NE(one, two);
  EXPECT_EQ(two->GetObject().name, "Module_TalkingModule_2");
  EXPECT_NE(Get<SharedThing>("1").Get(), Get<SharedThing>("2").Get());

  // Four calls that must fail, each with one line in the log and in this order. The last check
  // shows that the refused second \"2\" did not replace the first.
  EXPECT_FALSE(controller->AddModule<TalkingModule>("", "2"));
  EXPECT_FALSE(controller->AddModule<LumoModuleBase>(&Engine::ClassOf<TestScene>(), ""));
  controller->RemoveModule<TalkingModule>("3");
  EXPECT_FALSE(controller->GetModule<TalkingModule>("3"));
  EXPECT_THAT(log.Take(),
              ElementsAre("RezeZedi.LumoMainController->AddModule: can NOT add module [2<TalkingModule>], because the "
                          "one with same id already exists!",
                          "RezeZedi.LumoMainController->AddModule: can NOT add module [<TestScene>], because the type "
                          "is NOT module!",
                          "RezeZedi.LumoMainController->RemoveModule: NOT need remove module [3<TalkingModule>], "
                          "because id don't exist!",
                          "RezeZedi.LumoMainController->GetModule: can NOT get module [3<TalkingModule>], because id "
                          "don't exist!"));
  EXPECT_EQ(controller->GetModule<TalkingModule>("2"), two);
}

TEST_F(LumoModuleTest, WhatItBringsAlongGoesWithIt) {
  auto* module = controller->AddModule<LeadingModule>();
  ASSERT_TRUE(module);
  // The module brought along hangs below the controller and not below the one that brought it, so
  // it has to be removed by name and doesn't simply go with its parent.
  EXPECT_EQ(controller->GetModule<TalkingModule>("of another")->GetObject().Parent(), &controller->GetObject());
  controller->RemoveModule<LeadingModule>();
  EXPECT_FALSE(LumoRoot::Context()->Has<TalkingModule>("of another"));
}

TEST_F(LumoModuleTest, WhatStoodBeforeStaysWhenItGoes) {
  auto* older = controller->AddModule<TalkingModule>({}, "of another");
  controller->AddModule<LeadingModule>();
  // LeadingModule is added although its submodule was refused. It has then added no such module
  // itself, so its removal must leave the older one.
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("the one with same id already exists")));
  controller->RemoveModule<LeadingModule>();
  EXPECT_EQ(controller->GetModule<TalkingModule>("of another"), older);
}

TEST_F(LumoModuleTest, TakesAwayWhatItHasBoundAndNothingElse) {
  controller->AddModule<TalkingModule>();
  // Repeated visits show whether a command is left behind: a leftover from the first would make
  // Knock tell \"opens\" twice in the second.
  for (int visit = 0; visit < 3; ++visit) {
    controller->AddModule<SharingModule>();
    Story::lines.clear();
    Get<Knock>()->Dispatch();
    EXPECT_THAT(Story::lines, ElementsAre("opens"));
    controller->RemoveModule<SharingModule>();
    // The lines were not cleared after the first Dispatch, so a single \"opens\" means this one
    // did nothing.
    Get<Knock>()->Dispatch();
    EXPECT_THAT(Story::lines, ElementsAre("opens"));
    EXPECT_TRUE(LumoRoot::Context()->Has<SharedThing>());
  }
  EXPECT_THAT(log.Take(), testing::Each(HasSubstr("SharedThing")));
}

TEST_F(LumoModuleTest, LeavesNothingBehindWhenItFails) {
  auto fail = [] { throw std::runtime_error("the test's own"); };
  // By the time the objects fail, the signals are already bound. They have to be taken back, or
  // the next try under the same id would be refused.
  Story::on["objects"] = fail;
  EXPECT_FALSE(controller->AddModule<TalkingModule>());
  EXPECT_FALSE(LumoRoot::Context()->Has<SharedThing>());
  Story::on.clear();
  EXPECT_TRUE(controller->AddModule<TalkingModule>());

  // An error while cleaning must not keep the module registered: it is logged, and the same id is
  // free again.
  Story::on["no data"] = fail;
  controller->RemoveModule<TalkingModule>();
  EXPECT_FALSE(LumoRoot::Context()->Has<TalkingModule>());
  EXPECT_TRUE(controller->AddModule<TalkingModule>());
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("Init: the test's own"), HasSubstr("Clean: the test's own")));
}

}  // namespace
