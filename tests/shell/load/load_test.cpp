#include <gmock/gmock.h>

#include "engine/draw/camera.h"
#include "shell/load/lumo_load.h"
#include "shell/load/lumo_wait.h"
#include "tests/engine/world_fixture.h"

namespace {

using namespace RezeZedi;
using Engine::Keep;

using LoadTest = WorldFixture;

TEST_F(LoadTest, WhatIsHungSomewhereKeepsWhatItWasToldTo) {
  auto& parent = world.Create("parent");
  parent.SetLocalScale(glm::vec3(2));
  parent.SetLocalPosition({10, 0, 0});
  struct Case {
    Keep keep;
    float localX, localScale;
  };
  for (auto [keep, localX, localScale] : {Case{Keep::Nothing, 0, 1}, Case{Keep::Local, 4, 3}, Case{Keep::World, -3, 1.5f}}) {
    auto& child = world.Create("child");
    child.SetLocalPosition({4, 0, 0});
    child.SetLocalScale(glm::vec3(3));
    LumoLoad::SetParent(child, &parent, keep);
    EXPECT_FLOAT_EQ(child.LocalPosition().x, localX);
    EXPECT_FLOAT_EQ(child.LocalScale().x, localScale);
  }
}

TEST_F(LoadTest, MakesWhatNoTemplateGives) {
  auto& parent = world.Create("parent");
  EXPECT_FALSE(LumoLoad::Instantiate(""));
  EXPECT_EQ(LumoLoad::InstantiateOrCreate<Engine::Camera>("no/such", &parent).GetObject().Parent(), &parent);
  parent.Child(0)->SetActive(false);
  EXPECT_EQ(&LumoLoad::GetOrAddComponentInChildren<Engine::Camera>(parent, true).GetObject(), parent.Child(0));
  EXPECT_EQ(&LumoLoad::GetOrAddComponentInChildren<Engine::Camera>(parent).GetObject(), &parent);
}

class Host : public Engine::Component {
  BOOST_DESCRIBE_CLASS(Host, (Engine::Component), (), (), ())
};
LUMO_CLASS(Host);

TEST_F(LoadTest, WaitsForWhatItIsToldTo) {
  auto& host = world.Create("host").Add<Host>();
  std::vector<std::string> ended;
  bool goesOn = true;
  const auto tell = [&](const char* what) { return [&ended, what] { ended.emplace_back(what); }; };
  host.StartRoutine(LumoWait::WaitForFrame(0, tell("at once")));
  host.StartRoutine(LumoWait::WaitForFrame(2, tell("two frames")));
  host.StartRoutine(LumoWait::WaitForTime(1, tell("game time")));
  host.StartRoutine(LumoWait::WaitForRealTime(1, tell("real time")));
  host.StartRoutine(LumoWait::WaitForFunc([&] { return goesOn; }, tell("condition")));
  host.StartRoutine(LumoWait::WaitForYield(LumoWait::WaitForRealTime(2, {}), tell("another routine")));
  EXPECT_THAT(std::exchange(ended, {}), testing::ElementsAre("at once"));
  world.clock.SetScale(0);
  Step(2);
  EXPECT_THAT(std::exchange(ended, {}), testing::ElementsAre("two frames"));
  Step(13, 0.1);
  EXPECT_THAT(std::exchange(ended, {}), testing::ElementsAre("real time"));
  goesOn = false;
  Step(10, 0.1);
  EXPECT_THAT(std::exchange(ended, {}), testing::ElementsAre("condition", "another routine"));
  world.clock.SetScale(1);
  world.Destroy(host.GetObject());
  Step(20, 0.1);
  EXPECT_THAT(ended, testing::IsEmpty());
}

}  // namespace
