/*
 * Follows objects and their components from creation to the sweep: how copies are wired, when
 * hooks run, and what a reference says of something destroyed. World::Destroy only marks, and the
 * next Step runs the destroy hooks and takes the objects out, so many tests look both before and
 * after a step. The tests act from inside the hooks through the static functions of Knob, since
 * that is where the tree changes under the world's hands.
 */
#include "tests/engine/world_fixture.h"

using namespace Engine;

namespace {

struct IPress {
  virtual ~IPress() = default;
};
// Counts and reports its own hooks. The functions and the live count are static, so they also
// reach copies and objects a test has no name for, and can be read when all are gone.
class Knob : public Component, public IPress {
 public:
  void OnCreate() override {
    ++created;
    if (onCreate) onCreate(*this);
  }
  void OnEnable() override { ++live; }
  void OnStart() override { started = true; }
  void OnDisable() override {
    --live;
    if (onDisable) onDisable(*this);
  }
  void OnDestroy() override {
    if (onDestroy) onDestroy(*this);
  }

  Ref<Object> target;
  Ref<IPress> other;
  std::vector<Ref<Knob>> more;
  int created = 0;
  bool started = false;
  static inline std::function<void(Knob&)> onCreate, onDisable, onDestroy;
  static inline int live = 0;

  BOOST_DESCRIBE_CLASS(Knob, (Component, IPress), (target, other, more), (), ())
};
BOOST_DESCRIBE_STRUCT(IPress, (), ())
LUMO_CLASS(Knob);

class ObjectTest : public WorldFixture {
 protected:
  // The functions refer to local variables of the test that set them, so they must be gone before
  // another Knob calls them.
  void TearDown() override { Knob::onCreate = Knob::onDisable = Knob::onDestroy = nullptr; }
};

TEST_F(ObjectTest, CopiesPointIntoThemselvesOrOutside) {
  auto& outside = world.Create("outside").Add<Knob>();
  auto& original = world.Create("original");
  auto& inner = world.Create("inner", &original);
  inner.SetLocalPosition({1, 2, 3});
  auto& innerKnob = inner.Add<Knob>();
  auto& knob = original.Add<Knob>();
  knob.target = inner;
  knob.other = &outside;
  knob.more = {&innerKnob, &outside};

  bool valuesInPlace = false;
  // Set after the originals were made, so just the copies call it. The inner copy has an empty
  // list, hence the |=: one of the two must find its two entries there before OnCreate runs.
  Knob::onCreate = [&](Knob& one) { valuesInPlace |= one.more.size() == 2; };
  auto& copy = world.Instantiate(original);
  EXPECT_TRUE(valuesInPlace);
  auto& copied = *copy.Get<Knob>();
  // What pointed into the original now points to the matching part of the copy, and what pointed
  // outside still points to the same object.
  EXPECT_EQ(copied.target.Get(), copy.Child(0));
  EXPECT_NE(copied.target, knob.target);
  EXPECT_EQ(copied.other, &outside);
  EXPECT_EQ(copied.more[0].Get(), copy.Child(0)->Get<Knob>());
  EXPECT_EQ(copy.Child(0)->Position(), glm::vec3(1, 2, 3));
  EXPECT_FALSE(copied.started);
  Step();
  EXPECT_TRUE(copied.started);
}

TEST_F(ObjectTest, InactiveObjectsAreCreatedWithTheirFirstActivation) {
  auto& parent = world.Create("parent");
  parent.SetActive(false);
  auto& knob = world.Create("child", &parent).Add<Knob>();
  // Even a whole frame doesn't create what hangs below an inactive parent. Activation does so at
  // once, while the start waits for a frame.
  Step();
  EXPECT_EQ(knob.created, 0);
  parent.SetActive(true);
  EXPECT_EQ(knob.created, 1);
  EXPECT_FALSE(knob.started);
  parent.SetActive(false);
  parent.SetActive(true);
  EXPECT_EQ(knob.created, 1);
}

TEST_F(ObjectTest, WhatIsSwitchedOnAgainMeanwhileStaysAwakeAsAWhole) {
  auto& object = world.Create("object");
  for (int i = 0; i < 2; ++i) object.Add<Knob>();
  // The object is switched on again while it is still being switched off. Whatever the order of
  // the hooks, both components must end up enabled, not just one.
  Knob::onDisable = [](Knob& one) { one.GetObject().SetActive(true); };
  object.SetActive(false);
  EXPECT_EQ(Knob::live, 2);
}

TEST_F(ObjectTest, TheDestroyedIsNoneAtOnceButStandsUntilTheSweep) {
  auto& parent = world.Create("parent");
  auto& child = world.Create("child", &parent);
  auto& knob = child.Add<Knob>();
  auto& friendly = world.Create("friend", &parent).Add<Knob>();
  friendly.target = child;
  Ref<Object> ref = child;
  Ref<Knob> knobRef = knob;
  // Keeps the component in memory past the sweep, so the last checks can tell being gone from
  // being freed.
  auto held = knob.shared_from_this();

  world.Destroy(parent);
  // A destroyed object counts as none when asked, but its members can still be reached through the
  // reference until the sweep.
  EXPECT_FALSE(ref);
  EXPECT_FALSE(knobRef);
  EXPECT_EQ(ref->name, "child");
  EXPECT_EQ(parent.ChildCount(), 2);
  EXPECT_EQ(parent.Get<Knob>(), nullptr);
  EXPECT_EQ(world.Find("child"), nullptr);
  std::string reached;
  Knob::onDestroy = [&](Knob& one) {
    if (&one == &friendly) reached = one.target->name;
  };
  Step();
  // The destroy hooks still reached what went with them.
  EXPECT_EQ(reached, "child");
  // Gone is not freed, but nothing reaches it any more.
  EXPECT_THROW(knobRef->IsLive(), MissingError);
  EXPECT_EQ(std::static_pointer_cast<Knob>(held)->GetObject().name, "child");
}

TEST_F(ObjectTest, WhatIsHungBelowTheDestroyedOrTakenAwayFromItEndsToo) {
  auto& parent = world.Create("parent");
  auto& rescued = world.Create("rescued", &parent).Add<Knob>();
  int ends = 0;
  Knob::onDestroy = [&](Knob&) { ++ends; };
  world.Destroy(parent);
  // Moving out from under a destroyed parent doesn't save an object, and what is created below one
  // ends with it. That makes two ends, as the parent has no Knob.
  rescued.GetObject().SetParent(nullptr);
  Ref<Knob> late = world.Create("late", &parent).Add<Knob>();
  Step();
  EXPECT_EQ(ends, 2);
  EXPECT_FALSE(late);
  EXPECT_TRUE(world.scenes.Active().roots.empty());
}

TEST_F(ObjectTest, WhatADestroyHookHangsBelowTheEndedEndsToo) {
  auto &first = world.Create("first"), &second = world.Create("second"), &other = world.Create("other");
  for (auto* one : {&first, &second, &other}) one->Add<Knob>();
  Knob::onDestroy = [&](Knob& one) {
    // Nobody destroyed other. It ends because it is hung below first, whose end is already under
    // way when this hook runs.
    if (&one.GetObject() == &second) other.SetParent(&first);
  };
  world.Destroy(first);
  world.Destroy(second);
  Step();
  EXPECT_EQ(Knob::live, 0);
}

TEST_F(ObjectTest, ASceneEndsWithWhatItsDestroyHooksCreate) {
  world.scenes.source = [](const std::string& name) { return std::make_shared<Object>(name); };
  world.Create("single").Add<Knob>();
  // Each one that ends creates another, which would do the same. The change of scene has to come
  // to an end all the same and leave none of them behind.
  Knob::onDestroy = [&](Knob&) { world.Create("again").Add<Knob>(); };
  world.scenes.Load("Next");
  Step(2);
  EXPECT_EQ(world.Find("again"), nullptr);
  EXPECT_EQ(Knob::live, 0);
}

TEST_F(ObjectTest, ChangesItsParentAsAsked) {
  auto& a = world.Create("a");
  a.SetPosition({10, 0, 0});
  a.SetLocalScale({2, 2, 2});
  struct Row {
    Keep keep;
    glm::vec3 local, place;
  };
  // The parent is at 10 with a scale of 2, and b stands at 4. Keeping nothing puts it at the
  // parent's 10, keeping the local 4 gives 10 + 2 * 4 = 18, and keeping the place needs a local (4
  // - 10) / 2 = -3.
  for (auto& row : {Row{Keep::Nothing, {0, 0, 0}, {10, 0, 0}}, Row{Keep::Local, {4, 0, 0}, {18, 0, 0}},
                    Row{Keep::World, {-3, 0, 0}, {4, 0, 0}}}) {
    auto& b = world.Create("b");
    b.SetPosition({4, 0, 0});
    b.SetParent(&a, row.keep);
    EXPECT_EQ(b.LocalPosition(), row.local);
    EXPECT_EQ(b.Position(), row.place);
  }
  // An index past the end means the last place. The first child, the one at zero, becomes the
  // third.
  a.Child(0)->SetSiblingIndex(99);
  EXPECT_EQ(a.Child(2)->LocalPosition(), glm::vec3(0));
  // An object can't hang below its own child. This is refused with a line in the log, and a stays
  // a root.
  a.SetParent(a.Child(0));
  EXPECT_EQ(TakeLog().size(), 1u);
  EXPECT_EQ(a.Parent(), nullptr);
}

TEST_F(ObjectTest, WhoHasNoLayerOfItsOwnTakesItsParents) {
  auto& pattern = world.Create("Lamp");
  world.Create("Bulb", &pattern).layer = 8;
  auto& sheet = world.Create("Sheet");
  sheet.layer = 6;
  // The lamp was given no layer and takes the sheet's 6. The bulb has its own and keeps 8.
  const auto& lamp = world.Instantiate(pattern, &sheet);
  EXPECT_EQ(lamp.layer, 6);
  EXPECT_EQ(lamp.Child(0)->layer, 8);
}

TEST_F(ObjectTest, AnglesComeBackAsTheyWereSet) {
  auto& object = world.Create("turned");
  // The angles must return as the same numbers, not as others for the same turn, such as -60 for
  // 300. The quarter turn comes last because the check after the loop needs it.
  for (glm::vec3 angles : {glm::vec3(10, 20, 30), glm::vec3(300, 200, 100), glm::vec3(0, 90, 0)}) {
    object.SetLocalAngles(angles);
    EXPECT_LT(glm::distance(object.LocalAngles(), angles), 0.01f);
  }
  // A quarter turn about y takes what looks ahead to the right.
  EXPECT_LT(glm::distance(object.Forward(), glm::vec3(1, 0, 0)), 1e-5f);
}

}  // namespace
