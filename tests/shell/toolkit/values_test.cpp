/*
 * Covers the small value types and helper functions, one test for each group. Most of them are
 * plain calculations with the expected numbers beside them. Some reach into the world, such as the
 * scene size, the pool and the stored pose, and so the tests use the world fixture. Settings and
 * device facts are shared between tests and have to be put back by hand.
 */
#include "engine/classes/json.h"
#include "engine/device/device.h"
#include "shell/toolkit/lm_tool.h"
#include "shell/toolkit/lumo_debug_settings_data.h"
#include "shell/toolkit/lumo_object_pool.h"
#include "shell/toolkit/lumo_transform_info.h"
#include "shell/toolkit/values/enum_desc.h"
#include "shell/toolkit/values/lumo_alternative_property.h"
#include "shell/toolkit/values/lumo_detectable_value.h"
#include "shell/toolkit/values/lumo_optional_property.h"
#include "shell/toolkit/values/lumo_random_id_generator.h"
#include "shell/toolkit/values/range.h"
#include "tests/engine/world_fixture.h"

using namespace RezeZedi;

namespace {

enum class Season { Spring, Autumn, Winter };
BOOST_DESCRIBE_ENUM(Season, Spring, Autumn, Winter)
const EnumDesc<Season> seasons[] = {{Season::Spring, {"spring", "fresh"}}, {Season::Autumn, {"autumn"}}};
// The pointer is there for its type, which picks the overload for the enum. The span stays valid
// because the table is a global. Winter has no entry in it, and the test of the words needs that.
std::span<const EnumDesc<Season>> DescsOf(Season*) { return seasons; }

using ValuesTest = WorldFixture;

TEST_F(ValuesTest, AValueTellsWhenItHasMovedFarEnough) {
  LumoDetectableValue<float> strength(0, -0.1f);
  std::vector<float> told;
  strength.onValueChanged = [&](float value) { told.push_back(value); };
  // The distance counts from the value last told, not from the one last set, and its sign is
  // ignored. From 0, neither 0.05 nor 0.1 is far enough and 0.15 is. From there 0.2 is too near
  // and 0.3 is told.
  for (const float next : {0.05f, 0.1f, 0.15f, 0.2f, 0.3f}) strength.SetValue(next);
  EXPECT_EQ(told, (std::vector{0.15f, 0.3f}));

  LumoDetectableValue<glm::vec3> size(glm::vec3(11, 1, 11), 0.01f);
  int changes = 0;
  size.onValueChanged = [&](const glm::vec3&) { ++changes; };
  size.SetValue({11.005f, 1, 11});
  size.SetValue({11, 1, 11.5f});
  EXPECT_EQ(changes, 1);

  LumoDetectableValue<int> queue(3001);
  // What is read from JSON becomes the value to compare with, so setting 3005 is no change and
  // going back to 3001 is one.
  EXPECT_TRUE(Engine::FromJson(R"({"Value":3005})", queue));
  queue.onValueChanged = [&](int) { ++changes; };
  queue.SetValue(3005);
  EXPECT_EQ(changes, 1);
  queue.SetValue(3001);
  EXPECT_EQ(changes, 2);
}

TEST_F(ValuesTest, WhatIsSwitchedOffRests) {
  LumoOptionalProperty<float> height(3.5f);
  height.Used = false;
  EXPECT_EQ(height, LumoOptionalProperty<float>());
  // Setting a value while it is switched off has no effect: 3.5 is back afterwards, not 7.
  height.SetValue(7);
  EXPECT_EQ(height.Value(), 0);
  height.Used = true;
  EXPECT_EQ(height.Value(), 3.5f);

  LumoAlternativeProperty<Season, std::string> who(std::string("key"));
  // The property was made with its second value, so setting the first is ignored and reading it
  // gives the enum's default, Spring.
  who.SetFirst(Season::Winter);
  EXPECT_EQ(who.First(), Season::Spring);
  EXPECT_EQ(who.Second(), "key");
  // The extra parentheses keep the comma between the template arguments from splitting the macro's
  // argument.
  EXPECT_FALSE(who == (LumoAlternativeProperty<Season, std::string>(Season::Spring)));
}

TEST_F(ValuesTest, ARangeKeepsItsPlaceWithin) {
  // Bounds in falling order give the second one as the place, 2 for (5, 2). A place of 20 is held
  // to the upper bound, 8.
  const std::pair<Range, float> rows[] = {
      {Range(glm::vec2(5, 2)), 2}, {Range(3, 1), 1}, {Range(2, 8, 5), 5}, {Range(2, 8, 20), 8}};
  for (auto& [range, current] : rows) EXPECT_EQ(range.Current(), current) << range.min;
  EXPECT_EQ(Range(2, 8, 5).CurrentPercentage(), 0.5f);
  EXPECT_EQ(Range(2, 2).Percentage(7), 0);
  auto moved = Range(2, 8, 5);
  // The bounds go from (2, 8) to (-8, -2), (-7, -1), (-8, 0) and (-16, 0), since Spread adds half
  // of its 2 at each end. The stored place stays 5 throughout, and a clone starts anew at the
  // lower bound.
  moved.Negate();
  moved.Offset(1);
  moved.Spread(2);
  moved.Scale(2);
  EXPECT_EQ(std::vector({moved[0], moved[1], moved[2]}), std::vector({-16.0f, 0.0f, 5.0f}));
  EXPECT_EQ(moved.Clone().Current(), -16);
  moved.Set(2, 3);
  // The stored 3 lies above the range and is held to 0 when it is read.
  EXPECT_EQ(moved.Current(), 0);
  EXPECT_THROW(moved.Set(3, 0), std::out_of_range);
  EXPECT_EQ(Range(0, 0).MinToMaxRatio(), 0);
  EXPECT_GT(Range(3, 0).MinToMaxRatio(), 1e30f);
  // A zero before the point is left out, so 0 prints as nothing and 0.5 as ".5". At most three
  // decimals are kept, which turns -0.0001 into nothing, too.
  EXPECT_EQ(Range(0, 0.5f).ToString(), "[Min -  , Max - .5]");
  EXPECT_EQ(Range(-0.0001f, 12.3456f).ToString(), "[Min -  , Max - 12.346]");
  for (int i = 0; i < 50; ++i) {
    // The bounds are cut to 1 and 4, and the upper one is not drawn.
    const int drawn = Range(1.9f, 4.9f).IntRandom();
    EXPECT_TRUE(drawn >= 1 && drawn <= 3) << drawn;
  }
}

TEST_F(ValuesTest, DevelopersSwitchesCountWhileTheyDevelop) {
  auto& facts = Engine::Device::Facts();
  auto& stored = LumoDebugSettingsData::Stored();
  stored.isSkipInterstitialEnabled = true;
  for (const bool isDebugBuild : {false, true}) {
    for (const bool isGlobalEnabled : {false, true}) {
      facts.isDebugBuild = isDebugBuild;
      stored.isGlobalEnabled = isGlobalEnabled;
      // The stored switch is on throughout, but it counts just when the build is a debug build and
      // the global switch is on as well.
      EXPECT_EQ(LumoDebugSettingsData::Instance().isSkipInterstitialEnabled, isDebugBuild && isGlobalEnabled);
    }
  }
  facts.isDebugBuild = stored.isSkipInterstitialEnabled = false;
}

TEST_F(ValuesTest, ASceneIsAsLargeAsItsCameraSees) {
  EXPECT_EQ(LMTool::GetSceneSize(0), glm::vec2(0)) << "nobody looks";
  auto& eye = world.Create("Eye");
  eye.tag = "MainCamera";
  auto& camera = eye.Add<Engine::Camera>();
  camera.fieldOfView = 90;
  eye.SetPosition({3, 1, 10});
  eye.SetAngles({0, 180, 0});
  // The camera stands at z = 10 and looks back towards the plane at z = 4, which is 6 away. With a
  // field of view of 90 degrees the height is 2 * 6 * tan 45 = 12.
  const glm::vec2 size = LMTool::GetSceneSize(4);
  EXPECT_NEAR(size.y, 12, 1e-3);
  EXPECT_NEAR(size.x, 12 * camera.Aspect(), 1e-3);
}

TEST_F(ValuesTest, EnumsHaveWords) {
  EXPECT_EQ(LMEnum::Get(Season::Spring, 1), "fresh");
  EXPECT_EQ(LMEnum::Get(Season::Winter), "");
  EXPECT_EQ(TakeLog(), std::vector<std::string>{"Can not found such desc for field `Winter` in type `Season`"});
}

TEST_F(ValuesTest, TheLastUserTakesTheObjectAlong) {
  auto& shared = world.Create("Shared");
  // An object has to be added before it can be referenced. Each Add counts one user, and the
  // UnReference that brings the count to 0 destroys the object.
  EXPECT_FALSE(LumoObjectPool::Reference(shared));
  LumoObjectPool::Add(shared);
  LumoObjectPool::Add(shared);
  EXPECT_TRUE(LumoObjectPool::UnReference(shared));
  EXPECT_EQ(LumoObjectPool::GetReferenceCount(shared), 1);
  EXPECT_FALSE(shared.IsGone());
  LumoObjectPool::UnReference(shared);
  EXPECT_TRUE(shared.IsGone());
  EXPECT_EQ(LumoObjectPool::GetReferenceCount(shared), 0);
}

TEST_F(ValuesTest, HeavierThingsAreDrawnMoreOften) {
  std::array<int, 3> drawn{};
  // The weights add up to 4, so about 250 draws fall on the first and 750 on the last. A weight of
  // 0 is not drawn, but with no weight at all the answer is index 0.
  for (int i = 0; i < 1000; ++i) ++drawn[LMTool::RandomByWeight(std::array{1, 0, 3})];
  EXPECT_EQ(drawn[1], 0);
  EXPECT_GT(drawn[2], drawn[0]);
  EXPECT_GT(drawn[0], 0);
  EXPECT_EQ(LMTool::RandomByWeight(std::array{0, 0}), 0);
  EXPECT_EQ(LMTool::RandomByWeight({}), 0);
}

TEST_F(ValuesTest, APictureFillsItsFrame) {
  // The result is the part of the picture to show, as offset and size. Scaled to the frame's
  // width, 200 by 400 becomes 100 by 200, so half of its height fits and a quarter is cut off at
  // each end.
  EXPECT_EQ(LMTool::AutoAdaptImage({100, 100}, {200, 400}), glm::vec4(0, 0.25f, 1, 0.5f));
  EXPECT_EQ(LMTool::AutoAdaptImage({100, 50}, {400, 100}), glm::vec4(0.25f, 0, 0.5f, 1));
}

TEST_F(ValuesTest, RanksEndAsTheyAreSpoken) {
  // Reading the number stops at the first letter, so each text serves as input and as expected
  // result. The teens take "th", also in 111 and 1013.
  for (auto text : {"1st", "2nd", "3rd", "4th", "11th", "12th", "13th", "20th", "21st", "101st", "111th", "1013th"})
    EXPECT_EQ(LMTool::RankSuffix(std::stoi(text)), text);
}

TEST_F(ValuesTest, APoseComesBackUnderAnotherParent) {
  auto& small = world.Create("Small");
  auto& large = world.Create("Large");
  small.SetLocalScale(glm::vec3(2));
  large.SetLocalScale(glm::vec3(4));
  auto& sticker = world.Create("Sticker", &small);
  sticker.SetPosition({1, 2, 3});
  sticker.SetAngles({0, 90, 0});
  // False stores the pose in world terms. Under a parent of scale 4 the copy then needs a local
  // scale of 0.5 to come out at 2 again.
  const LumoTransformInfo info(sticker, false);
  auto& copy = world.Create("Copy", &large);
  info.ApplyToTransform(copy);
  EXPECT_EQ(copy.WorldScale(), glm::vec3(2));
  EXPECT_EQ(copy.Position(), glm::vec3(1, 2, 3));
  EXPECT_EQ(Engine::ToJson(LumoTransformInfo()),
            R"({"Position":{"x":0.0,"y":0.0,"z":0.0},"EulerAngles":{"x":0.0,"y":0.0,"z":0.0},)"
            R"("Scale":{"x":1.0,"y":1.0,"z":1.0},"IsLocal":true})");
}

TEST_F(ValuesTest, ABagDealsAllAndThenAllButTheLast) {
  LumoRandomIdGenerator bag(5);
  std::set<int> first;
  int last = -1;
  for (int i = 0; i < 5; ++i) first.insert(last = bag.RandomId());
  EXPECT_EQ(first.size(), 5u);
  for (int round = 0; round < 20; ++round) {
    std::set<int> later;
    const int before = last;
    // After the first full deal, each further one leaves out the id that came last, so four draws
    // empty it and no id comes twice in a row.
    for (int i = 0; i < 4; ++i) later.insert(last = bag.RandomId());
    EXPECT_EQ(later.size(), 4u);
    EXPECT_FALSE(later.contains(before));
  }
  // With a single id there is nothing to alternate with, so 0 is given regardless. Without any ids
  // the answer is -1.
  EXPECT_EQ(LumoRandomIdGenerator(1).RandomId(), 0);
  EXPECT_EQ(LumoRandomIdGenerator(0).RandomId(), -1);
  EXPECT_EQ(LumoRandomIdGenerator(-3).RandomId(), -1);
}

}  // namespace
