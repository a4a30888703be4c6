/*
 * Tests Signal and HandlerList by letting listeners append to strings, so one comparison shows who
 * was called, how often and in which order. A Hearer belongs to an object of the world and can go
 * away with it, while a null owner ties a listener to nothing. Several tests strain the rules of
 * dispatching: listeners come, go, throw, nest or end the signal itself while it runs.
 */
#include "engine/inject/signal.h"

#include "tests/engine/world_fixture.h"

namespace {

using namespace Engine;

struct GoldSignal : Signal<int, std::string> {};

/// Writes down what it hears.
class Hearer : public Component {
 public:
  void OnGold(int amount, const std::string& reason) { heard += fmt::format("{}{} ", amount, reason); }
  void OnBoom(int, const std::string&) { throw std::runtime_error("boom"); }
  std::string heard;
};

class SignalTest : public WorldFixture {
 protected:
  Hearer& AddHearer() { return world.Create("Hearer").Add<Hearer>(); }
  GoldSignal gold;
  std::string order;
};

TEST_F(SignalTest, TellsInTheOrderOfAddingAndAddOnceOnlyOnce) {
  auto& hearer = AddHearer();
  gold.AddListener(nullptr, [&](int, const std::string&) { order += "a"; });
  gold.AddOnce(&hearer, &Hearer::OnGold);
  gold.AddListener(nullptr, [&](int, const std::string&) { order += "b"; });
  gold.Dispatch(3, "x");
  gold.Dispatch(4, "y");
  EXPECT_EQ(order, "abab");
  EXPECT_EQ(hearer.heard, "3x ");
}

TEST_F(SignalTest, TheSameListenerMayStandTwiceAndRemovingTakesOneAway) {
  auto& hearer = AddHearer();
  gold.AddListener(&hearer, &Hearer::OnGold);
  gold.AddListener(&hearer, &Hearer::OnGold);
  gold.RemoveListener(&hearer, &Hearer::OnGold);
  gold.Dispatch(1, "");
  EXPECT_EQ(hearer.heard, "1 ");
  gold.RemoveListeners(&hearer);
  EXPECT_FALSE(gold.HasListeners());
}

TEST_F(SignalTest, AGoneOwnerIsSkippedAlsoWhenItGoesDuringTheDispatch) {
  auto& first = AddHearer();
  auto& second = AddHearer();
  // Runs first and takes away the owner of the last two listeners. Both kinds, the method and the
  // lambda, must then be passed over, which leaves the "1 " of the first hearer.
  gold.AddListener(nullptr, [&](int, const std::string&) { world.Destroy(second.GetObject()); });
  gold.AddListener(&first, &Hearer::OnGold);
  gold.AddListener(&second, &Hearer::OnGold);
  gold.AddListener(&second, [&](int, const std::string&) { order += "!"; });
  gold.Dispatch(1, "");
  EXPECT_EQ(first.heard + second.heard + order, "1 ");
}

TEST_F(SignalTest, KeepsNothingOfThoseWhoWentWithoutSigningOff) {
  auto word = std::make_shared<std::string>("held by a listener");
  for (int visit = 0; visit < 100; ++visit) {
    auto& hearer = AddHearer();
    // Each listener holds a copy of the pointer, so its use count tells how many listeners are
    // still kept. No dispatch runs here: those of destroyed owners have to be dropped without one,
    // or the count would end at 101 or more.
    gold.AddListener(&hearer, [word](int, const std::string&) {});
    world.Destroy(hearer.GetObject());
    Step();
  }
  EXPECT_LT(word.use_count(), 5);
}

TEST_F(SignalTest, MayChangeWhileItIsDispatchedAndNest) {
  auto& removed = AddHearer();
  gold.AddListener(nullptr, [&](int depth, const std::string&) {
    order += std::to_string(depth);
    // Ends the nesting: the outer call passes 1 and dispatches 2, the inner one stops here. A new
    // listener called by the outer run would write "-", which the expected "12" and twenty "+"
    // rule out.
    if (depth == 2) return;
    gold.RemoveListener(&removed, &Hearer::OnGold);
    for (int i = 0; i < 20; ++i)
      gold.AddListener(nullptr, [&](int at, const std::string&) { order += at == 2 ? "+" : "-"; });
    gold.Dispatch(2, "");
  });
  gold.AddListener(&removed, &Hearer::OnGold);
  gold.Dispatch(1, "");
  EXPECT_EQ(order, "12" + std::string(20, '+')) << "the new ones hear the inner dispatch, not the one that added them";
  EXPECT_EQ(removed.heard, "");
}

TEST_F(SignalTest, WhatAListenerThrowsIsReportedAndTheOthersStillHear) {
  auto& hearer = AddHearer();
  gold.AddListener(&hearer, &Hearer::OnBoom);
  gold.AddListener(&hearer, &Hearer::OnGold);
  gold.Dispatch(1, "");
  EXPECT_EQ(hearer.heard, "1 ");
  ASSERT_EQ(TakeLog().size(), 1u);
}

TEST_F(SignalTest, MayEndWhileItIsDispatched) {
  auto signal = std::make_unique<Signal<>>();
  auto word = std::make_shared<std::string>("still here");
  signal->AddListener(nullptr, [&, word] {
    // Frees the signal from inside its own listener. The next line still reads the captured
    // pointer, so the running closure has to outlive the signal.
    signal = nullptr;
    order += *word;
  });
  signal->AddListener(nullptr, [&] { order += "never"; });
  signal->Dispatch();
  EXPECT_EQ(order, "still here");
}

TEST_F(SignalTest, TakesUntypedValuesOnlyWhenTheyFit) {
  gold.AddListener(nullptr, [&](int amount, const std::string& reason) { order += reason + std::to_string(amount); });
  SignalBase& any = gold;
  EXPECT_TRUE(any.DispatchValues({5, std::string("gift")}));
  EXPECT_FALSE(any.DispatchValues({5}));
  EXPECT_FALSE(any.DispatchValues({std::string("gift"), 5}));
  EXPECT_EQ(order, "gift5");
  EXPECT_EQ(TakeLog().size(), 2u);
}

TEST_F(SignalTest, AHandlerListCountsChangesFromTheNextRaise) {
  HandlerList<> closed;
  auto& late = AddHearer();
  closed.AddListener(nullptr, [&] {
    order += "a";
    // Unlike a signal, the list finishes a raise with the listeners it began with: the removed one
    // still writes "b", and the added one stays silent until the second raise gives "anew".
    closed.RemoveListeners(&late);
    closed.AddListener(nullptr, [&] { order += "new"; });
  });
  closed.AddListener(&late, [&] { order += "b"; });
  closed.Raise();
  EXPECT_EQ(order, "ab");
  order.clear();
  closed.Raise();
  EXPECT_EQ(order, "anew");
}

}  // namespace
