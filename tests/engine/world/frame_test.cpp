/*
 * Records what the world calls, and when, as one line of words and compares it with the order
 * expected. Witness components and callbacks set with World::At write into the shared string
 * through Tell, and Told takes it out again, so each comparison covers just what happened since
 * the last one. The order matters to whoever writes a component: when a new object starts, when a
 * destroyed one is swept, and when a scene changes.
 */
#include "tests/engine/world_fixture.h"

using namespace Engine;

namespace {

std::string told;
void Tell(std::string_view what) { (told += told.empty() ? "" : " ") += what; }
std::string Told() { return std::exchange(told, {}); }

// Tells of each hook under its object's name. The three functions let a test act from inside a
// hook, in the middle of a frame.
class Witness : public Component {
 public:
  void OnCreate() override { Tell(GetObject().name + ":create"); }
  void OnEnable() override { Tell(GetObject().name + ":enable"); }
  void OnStart() override {
    Tell(GetObject().name + ":start");
    // The function is taken out before it is called, so it runs once and may itself set the next
    // one.
    if (onStart) std::exchange(onStart, nullptr)();
  }
  void OnUpdate() override {
    Tell(GetObject().name + ":update");
    if (onUpdate) std::exchange(onUpdate, nullptr)();
  }
  void OnLateUpdate() override {
    Tell(GetObject().name + ":late");
    if (onLate) std::exchange(onLate, nullptr)();
  }
  void OnDisable() override { Tell(GetObject().name + ":disable"); }
  void OnDestroy() override { Tell(GetObject().name + ":destroy"); }
  void OnLevelLoaded(int) override { Tell(GetObject().name + ":level"); }
  void OnPause(bool) override { Tell(GetObject().name + ":pause"); }
  std::function<void()> onStart, onUpdate, onLate;

  BOOST_DESCRIBE_CLASS(Witness, (Component), (), (), ())
};
LUMO_CLASS(Witness);

// Its update fails as long as the door is empty. The other fields show which ones the log then
// names: those of the same type that are empty too, so neither the garden, which the test sets,
// nor the guest, which is a Witness.
class House : public Component {
 public:
  void OnUpdate() override { door->SetActive(true); }
  Ref<Object> door, garden, window;
  Ref<Witness> guest;

  BOOST_DESCRIBE_CLASS(House, (Component), (door, garden, window, guest), (), ())
};
LUMO_CLASS(House);

class FrameTest : public WorldFixture {
 protected:
  // The string is global and would carry words over from one test to the next.
  void SetUp() override { told.clear(); }
  Witness& Make(const std::string& name, Object* parent = nullptr) { return world.Create(name, parent).Add<Witness>(); }
};

// Runs up to the first co_yield as soon as it is started. The rest is spread over the next frame,
// one part after the tweens and one after drawing.
Routine Steps() {
  Tell("routine:first");
  co_yield NextFrame();
  Tell("routine:due");
  co_yield EndOfFrame();
  Tell("routine:end");
}

TEST_F(FrameTest, GoesThroughItsStepsInOrder) {
  for (auto [moment, name] : {std::pair{Moment::Arrivals, "arrivals"},
                              {Moment::Input, "input"},
                              {Moment::Tweens, "tweens"},
                              {Moment::Animate, "animate"},
                              {Moment::Draw, "draw"}})
    world.At(moment, [name = name] { Tell(name); });
  auto& a = Make("a");
  EXPECT_EQ(Told(), "a:create a:enable");
  a.StartRoutine(Steps());
  EXPECT_EQ(Told(), "routine:first");
  // The components hear of the pause at the beginning of the next frame, not here.
  world.SetPaused(true);
  // Created in mid-frame: started before anything is drawn, its first update is the next frame's.
  a.onUpdate = [&] { Make("b"); };
  Step();
  EXPECT_EQ(Told(),
            "a:pause arrivals input a:start a:update b:create b:enable tweens routine:due b:start animate a:late "
            "b:late draw routine:end");
  // Nothing is told at once, but a gets no further update. Its disable and destroy come in the
  // sweep, after the late updates and before drawing.
  world.Destroy(a.GetObject());
  EXPECT_EQ(Told(), "");
  Step();
  EXPECT_EQ(Told(), "arrivals input b:update tweens animate b:late a:disable a:destroy draw");
}

TEST_F(FrameTest, StartsParentsFirstAndAllThatIsCreatedMeanwhileBeforeItIsDrawn) {
  world.At(Moment::Draw, [] { Tell("draw"); });
  // The child has waited longer.
  auto& parent = world.Create("parent");
  // The child gets its Witness before the parent does, yet has to start after it.
  Make("child", &parent);
  parent.Add<Witness>().onUpdate = [&] { Make("second").onStart = [&] { Make("third"); }; };
  Told();
  Step();
  EXPECT_EQ(Told(),
            "parent:start child:start parent:update second:create second:enable child:update second:start "
            "third:create third:enable third:start parent:late child:late second:late third:late draw");

  // Animations end late in the frame.
  parent.Get<Witness>()->onLate = [&] { Make("effect"); };
  // The effect comes too late for an update or a late update in this frame, but still starts
  // before drawing, so it is never drawn unprepared.
  Step();
  EXPECT_TRUE(Told().ends_with("effect:create effect:enable child:late second:late third:late effect:start draw"));
}

TEST_F(FrameTest, WhatGoesAtTheEndOfAFrameIsSweptInTheSameFrame) {
  auto& object = Make("object").GetObject();
  Step();
  // The object is a parameter because a coroutine keeps its parameters until it ends, while
  // captures stay behind in the lambda.
  auto end = [](Object& object) -> Routine {
    co_yield EndOfFrame();
    object.GetWorld().Destroy(object);
  };
  world.routines.Start(nullptr, end(object));
  Told();
  Step();
  EXPECT_EQ(Told(), "object:update object:late object:disable object:destroy");
  EXPECT_EQ(world.Find("object"), nullptr);
}

TEST_F(FrameTest, LoadsAtTheBeginningOfTheNextFrame) {
  world.scenes.names = {"First", "Second"};
  world.scenes.source = [](const std::string& name) {
    if (name == "Broken") return std::shared_ptr<Object>();
    auto scene = std::make_shared<Object>(name);
    auto fresh = std::make_shared<Object>("fresh");
    fresh->Add<Witness>();
    fresh->SetParent(scene.get());
    return scene;
  };
  auto& old = Make("old");
  auto& kept = Make("kept", &old.GetObject());
  // Kept hangs below old, which goes with its scene, and has to outlive it.
  world.scenes.KeepAlive(kept.GetObject());
  Step();
  Told();
  auto change = world.scenes.Load("Second");
  EXPECT_FALSE(change->IsDone());
  EXPECT_EQ(Told(), "");
  // The old scene ends before the new one is created. Then all hear of the level, kept included,
  // before fresh starts and anything is updated.
  Step();
  EXPECT_TRUE(change->IsDone());
  EXPECT_EQ(world.scenes.Active().name, "Second");
  EXPECT_EQ(world.scenes.Active().index, 1);
  EXPECT_EQ(Told(),
            "old:disable old:destroy fresh:create fresh:enable fresh:level kept:level fresh:start kept:update "
            "fresh:update kept:late fresh:late");

  // A scene that can't be had leaves the old one standing. The only scene can't be unloaded
  // either, and that fails at once, without a step. TakeLog empties the log, so each failure is
  // counted by itself.
  auto broken = world.scenes.Load("Broken");
  Step();
  EXPECT_TRUE(broken->HasFailed());
  EXPECT_EQ(world.scenes.Active().name, "Second");
  EXPECT_EQ(TakeLog().size(), 1u);
  EXPECT_TRUE(world.scenes.Unload("Second")->HasFailed());
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(FrameTest, WhatFailsIsLoggedOnceAndTheOthersGoOn) {
  auto& first = world.Create("first");
  first.Add<House>().garden = first;
  Make("second");
  // The update fails in each of three frames, but one line is expected.
  Step(3);
  EXPECT_EQ(TakeLog(),
            std::vector<std::string>{"[first<House>] OnUpdate: there is no Engine.Object (empty: door, window)"});
  EXPECT_NE(Told().find("second:update second:late second:update"), std::string::npos);
}

TEST_F(FrameTest, WaitsAndFramesCountWholeNanoseconds) {
  double landed = -1;
  auto wait = [](World& world, double& landed) -> Routine {
    co_yield Seconds(0.4);
    landed = world.clock.GameSeconds();
  };
  auto start = world.clock.GameSeconds();
  world.routines.Start(nullptr, wait(world, landed));
  // Twenty-four frames of a sixtieth are 0.4 s to the dot. If rounding fell short by the least
  // bit, the wait would end a frame later and landed would still be -1.
  Step(24);
  EXPECT_NEAR(landed - start, 0.4, 0.001);
}

}  // namespace
