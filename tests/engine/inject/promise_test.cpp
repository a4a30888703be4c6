/*
 * Checks that a promise settles once and passes its outcome on to listeners and along chains. The
 * first argument of Then is an owner whose end silences the listener, or null for none. Listeners
 * add to one string, whose order shows when each was called.
 */
#include "engine/inject/promise.h"

#include "tests/engine/world_fixture.h"

namespace {

using namespace Engine;

class PromiseTest : public WorldFixture {
 protected:
  std::string heard;
};

TEST_F(PromiseTest, SettlesOnceAndCallsInOrderTheLateOneAtOnce) {
  Promise<int> answer;
  answer.Then(nullptr, [&](int value) { heard += std::to_string(value); });
  // An exception in one listener is logged and must not keep the next from being called.
  answer.Then(nullptr, [&](int) { throw std::runtime_error("boom"); });
  answer.Then(nullptr, [&](int value) { heard += std::to_string(value + 1); });
  answer.Resolve(1);
  answer.Resolve(5);
  answer.Reject("too late");
  // Added after the promise has settled, so it is called at once, still with the 1: 1 + 2 gives
  // the final "3" of "123".
  answer.Then(nullptr, [&](int value) { heard += std::to_string(value + 2); });
  EXPECT_EQ(heard, "123");
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(PromiseTest, ChainsHandOnValuesPromisesAndErrors) {
  Promise<int> number;
  Promise<std::string> inner;
  number.Then(nullptr, [](int value) { return value * 2; })
      .Then(nullptr,
            [&](int value) {
              heard += std::to_string(value);
              // Returning a promise makes the next step wait for it. 4 is doubled to 8 and heard
              // at once, while the "!" comes only when inner is resolved.
              return inner;
            })
      .Then(nullptr, [&](const std::string& text) { heard += text; });
  number.Resolve(4);
  EXPECT_EQ(heard, "8");
  inner.Resolve("!");
  EXPECT_EQ(heard, "8!");

  Promise<> failing;
  // A rejection passes over the Then and reaches the Catch behind it with its text unchanged.
  failing.Then(nullptr, [&] { heard += "never"; }).Catch(nullptr, [&](const std::string& error) { heard = error; });
  failing.Reject("no answer");
  EXPECT_EQ(heard, "no answer");
}

TEST_F(PromiseTest, AGoneOwnerIsNotCalled) {
  auto& object = world.Create("Asker");
  Promise<> answer;
  answer.Then(&object, [&] { heard = "called"; });
  // The promise is resolved right after this, with no step of the world in between, so the
  // listener has to fall silent as soon as its owner is destroyed.
  world.Destroy(object);
  answer.Resolve();
  EXPECT_EQ(heard, "");
}

}  // namespace
