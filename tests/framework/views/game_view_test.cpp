/*
 * Checks when a view starts and stops listening, with a bell that it rings itself at each
 * subscription.
 */
#include "framework/views/game_view.h"

#include "tests/engine/world_fixture.h"

using namespace Quarvel;

namespace {

struct Bell : Signal<> {};

class Listener : public GameView {
 public:
  void OnCreate() override {
    GameView::OnCreate();
    heardAtBirth = rung;
  }
  int rung = 0, heardAtBirth = 0;

 protected:
  // Ringing right after subscribing makes the calls of this method countable. The bell has to be
  // injected by then, as it is used at once.
  void AddListeners() override {
    bell->AddListener(this, &Listener::OnBell);
    bell->Dispatch();
  }
  void RemoveListeners() override { bell->RemoveListener(this, &Listener::OnBell); }

 private:
  void OnBell() { ++rung; }
  Inject<Bell> bell;

  BOOST_DESCRIBE_CLASS(Listener, (GameView), (), (), ())
};
LUMO_CLASS(Listener);

using GameViewTest = WorldFixture;

TEST_F(GameViewTest, ListensOnceFromItsBirthOrFromTheFirstContextOn) {
  Engine::Context::FillComponentsOf(world);
  auto& early = world.Create("Early").Add<Listener>();
  Engine::Context context;
  context.BindShared<Bell>();
  auto& late = world.Create("Late").Add<Listener>();
  EXPECT_EQ(late.heardAtBirth, 1);
  // early was made without a context and subscribes during these steps. Its ring reaches both
  // views, so early has 1 and late has 1 + 1 = 2; subscribing again in the second step would raise
  // the counts.
  Step(2);
  EXPECT_EQ(early.rung, 1);
  EXPECT_EQ(late.rung, 2);

  world.Destroy(late.GetObject());
  world.Destroy(early.GetObject());
  Step();
  EXPECT_FALSE(context.Get<Bell>()->HasListeners());
}

}  // namespace
