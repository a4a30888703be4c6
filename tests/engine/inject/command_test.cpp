/*
 * Dispatches signals to which commands are bound and compares the words the commands leave behind
 * in one shared string. The order of those words shows when each command ran, whether side by side
 * or in a sequence. A command that calls Retain stays unfinished until Release, and in a sequence
 * the next one waits for that. The string and the pointer to the waiting command are globals,
 * since commands are made by the context and not by the test.
 */
#include "engine/inject/command.h"

#include "engine/inject/context.h"
#include "tests/engine/world_fixture.h"

namespace {

using namespace Engine;

std::string done;
Command* waiting = nullptr;

struct Place {
  std::string name;
};
struct ShowSignal : Signal<std::string, std::shared_ptr<Place>> {};
struct StartSignal : Signal<> {};

struct Say : Command {
  // Both members are filled from the signal's arguments. A null place counts as absent, and then
  // the word stands alone.
  void Execute() override { done += *word + (place ? "@" + place->name : "") + " "; }
  Inject<std::string> word;
  Inject<Place> place;
};
struct Ask : Command {
  void Execute() override {
    Retain();
    done += "ask ";
    waiting = this;
  }
  void Answer() {
    // In a sequence Release runs what follows before it returns, so "go" is written ahead of
    // "answered".
    Release();
    done += "answered ";
  }
};
// Released again while still running, so it holds nothing up. The next command still starts only
// after Execute has returned, which puts "know" before "ask".
struct AskAndKnow : Command {
  void Execute() override {
    Retain();
    Release();
    done += "know ";
  }
};
struct AnswerTheOther : Command {
  // Holds only while the command noted last is an Ask that still waits, since the cast is not
  // checked.
  void Execute() override { static_cast<Ask*>(waiting)->Answer(); }
};
struct Go : Command {
  void Execute() override { done += "go "; }
};
struct Fall : Command {
  void Execute() override { throw std::runtime_error("fell"); }
};

Context* ending = nullptr;
struct End : Command {
  void Execute() override {
    // Deletes the context that is running this very command. What follows touches a global and no
    // member.
    delete ending;
    done += "end ";
  }
};

class CommandTest : public WorldFixture {
 protected:
  void SetUp() override { done.clear(); }
  Context context;
};

TEST_F(CommandTest, GetsTheSignalsArgumentsByTypeAndOneMayBeAbsent) {
  context.BindShared<ShowSignal>();
  context.On<ShowSignal>().Run<Say>();
  context.Get<ShowSignal>()->Dispatch("hello", std::make_shared<Place>("beach"));
  context.Get<ShowSignal>()->Dispatch("bye", nullptr);
  EXPECT_EQ(done, "hello@beach bye ");
}

TEST_F(CommandTest, ASequenceWaitsForWhatIsRetainedAndRunsOnce) {
  context.On<StartSignal>().Run<AskAndKnow, Ask, Go>().Once().InSequence();
  auto start = context.Get<StartSignal>();
  start->Dispatch();
  EXPECT_EQ(done, "know ask ");
  // The first run still waits for its answer, and a binding made with Once must not start a second
  // one beside it.
  start->Dispatch();
  static_cast<Ask*>(waiting)->Answer();
  EXPECT_EQ(done, "know ask go answered ");
  start->Dispatch();
  EXPECT_EQ(done, "know ask go answered ");
}

TEST_F(CommandTest, OneMayEndAnotherThatWaitsBesideIt) {
  context.On<StartSignal>().Run<Ask, AnswerTheOther, Go>();
  // Without InSequence, Go does not wait for Ask. The second round shows that a command answered
  // from beside it leaves the binding usable.
  for (int i = 0; i < 2; ++i) context.Get<StartSignal>()->Dispatch();
  EXPECT_EQ(done, "ask answered go ask answered go ");
}

TEST_F(CommandTest, NoneFollowsTheEndOfItsContext) {
  // A bare pointer, because End deletes the context while it dispatches. Go, next in line, must
  // then not run.
  ending = new Context;
  ending->On<StartSignal>().Run<End, Go>();
  ending->Get<StartSignal>()->Dispatch();
  EXPECT_EQ(done, "end ");
}

TEST_F(CommandTest, OneThatThrowsHoldsNobodyUp) {
  // The first binding writes "go" although Fall threw before it. The second writes "go", passes
  // over Fall in its sequence and reaches "ask".
  context.On<StartSignal>().Run<Fall, Go>();
  context.On<StartSignal>().Run<Go, Fall, Ask>().InSequence();
  context.Get<StartSignal>()->Dispatch();
  EXPECT_EQ(done, "go go ask ");
  EXPECT_FALSE(TakeLog().empty());
}

}  // namespace
