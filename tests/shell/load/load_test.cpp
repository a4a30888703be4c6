#include "engine/draw/camera.h"
#include "engine/files/folders.h"
#include "shell/load/lumo_data.h"
#include "shell/load/lumo_load.h"
#include "shell/toolkit/lumo_transform_info.h"
#include "tests/engine/world_fixture.h"

namespace {

using namespace RezeZedi;
using Engine::Files;

using LoadTest = WorldFixture;

TEST_F(LoadTest, MakesWhatNoTemplateGives) {
  auto& parent = world.Create("parent");
  EXPECT_FALSE(LumoLoad::Instantiate(""));
  EXPECT_EQ(LumoLoad::InstantiateOrCreate<Engine::Camera>("no/such", &parent).GetObject().Parent(), &parent);
}

TEST_F(LoadTest, ACopyMayStandWhereItsTemplateSays) {
  auto& parent = world.Create("parent");
  parent.SetPosition({5, 0, 0});
  parent.SetLocalScale(glm::vec3(2));
  const auto* copy = LumoLoad::Instantiate("loading/Bar", &parent, Engine::Keep::World);
  ASSERT_TRUE(copy);
  EXPECT_EQ(copy->Position(), glm::vec3(0));
  EXPECT_EQ(copy->WorldScale(), glm::vec3(1));
}

TEST_F(LoadTest, ADesignThatCantBeReadIsNeverWrittenOver) {
  const auto folder = Engine::Folders::Persistent() + "/designs", path = folder + "/one.json";
  EXPECT_FALSE(LumoData::LoadFromJsonFile<LumoTransformInfo>(path));
  LumoTransformInfo info;
  info.Scale = {1, 2, 3};
  ASSERT_TRUE(LumoData::SaveToJsonFile(info, path));
  EXPECT_EQ(LumoData::LoadFromJsonFile<LumoTransformInfo>(path)->Scale, info.Scale);

  Files::Write(path, "{\"Scale\": half a fi");
  EXPECT_FALSE(LumoData::LoadFromJsonFile<LumoTransformInfo>(path));
  EXPECT_FALSE(TakeLog().empty());
  ASSERT_TRUE(LumoData::SaveToJsonFile(info, path));
  EXPECT_EQ(Files::List(folder).size(), 2u);
  EXPECT_FALSE(LumoData::SaveToJsonFile(info, path + "/below a file.json"));
  EXPECT_FALSE(TakeLog().empty());
}

}  // namespace
