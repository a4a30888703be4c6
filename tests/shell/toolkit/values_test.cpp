#include "engine/classes/json.h"
#include "shell/toolkit/lm_tool.h"
#include "shell/toolkit/lumo_transform_info.h"
#include "tests/engine/world_fixture.h"

using namespace RezeZedi;

namespace {

using ValuesTest = WorldFixture;

TEST_F(ValuesTest, RanksEndAsTheyAreSpoken) {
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
  const LumoTransformInfo info(sticker, false);
  auto& copy = world.Create("Copy", &large);
  info.ApplyToTransform(copy);
  EXPECT_EQ(copy.WorldScale(), glm::vec3(2));
  EXPECT_EQ(copy.Position(), glm::vec3(1, 2, 3));
  EXPECT_EQ(Engine::ToJson(LumoTransformInfo()),
            R"({"Position":{"x":0.0,"y":0.0,"z":0.0},"EulerAngles":{"x":0.0,"y":0.0,"z":0.0},)"
            R"("Scale":{"x":1.0,"y":1.0,"z":1.0},"IsLocal":true})");
}

}  // namespace
