/*
 * Checks how templates are copied into the world and how saved data survives damage. Copies are
 * compared by place and size under a moved and scaled parent. For saved data the tests write
 * broken files on purpose, load them, and then look at three things: the result, the log and which
 * files are left in the folder. A file that can't be read has to be set aside under another name
 * before a new one takes its place.
 */
#include "engine/draw/camera.h"
#include "engine/files/content_files.h"
#include "engine/files/folders.h"
#include "shell/load/lumo_data.h"
#include "shell/load/lumo_load.h"
#include "shell/load/saved_folder.h"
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

TEST_F(LoadTest, ACopyKeepsWhatItIsToldToKeep) {
  // Being static, this mounts the folder once for the whole run, even when the test is repeated.
  static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/shell/load/content");
  ASSERT_TRUE(mounted);
  auto& parent = world.Create("Parent");
  parent.SetPosition({5, 0, 0});
  parent.SetLocalScale(glm::vec3(2));
  using Engine::Keep;
  // The template stands at 1, 2, 3.
  const std::tuple<Keep, glm::vec3, float> rows[] = {
      {Keep::Nothing, {5, 0, 0}, 2}, {Keep::Local, {7, 4, 6}, 2}, {Keep::World, {1, 2, 3}, 1}};
  for (auto& [keep, place, size] : rows) {
    const auto* copy = LumoLoad::Instantiate("Vase", &parent, keep);
    EXPECT_EQ(copy->Position(), place);
    EXPECT_EQ(copy->WorldScale(), glm::vec3(size));
  }
  // Under a scale of 0 no local scale can give the size back, and working it out would divide by
  // 0. The copy gets 1 instead.
  parent.SetLocalScale(glm::vec3(0));
  EXPECT_EQ(LumoLoad::Instantiate("Vase", &parent, Keep::World)->LocalScale(), glm::vec3(1));
}

TEST_F(LoadTest, ADesignThatCantBeReadIsNeverWrittenOver) {
  const auto folder = Engine::Folders::Persistent() + "/designs", path = folder + "/one.json";
  EXPECT_FALSE(LumoData::LoadFromJsonFile<LumoTransformInfo>(path));
  LumoTransformInfo info;
  info.Scale = {1, 2, 3};
  ASSERT_TRUE(LumoData::SaveToJsonFile(info, path));
  EXPECT_EQ(LumoData::LoadFromJsonFile<LumoTransformInfo>(path)->Scale, info.Scale);

  for (const auto& damaged : {std::string("{\"Scale\": half a fi"), std::string(), std::string(64, '\0')}) {
    Files::Write(path, damaged);
    EXPECT_FALSE(LumoData::LoadFromJsonFile<LumoTransformInfo>(path));
    EXPECT_FALSE(TakeLog().empty());
  }
  ASSERT_TRUE(LumoData::SaveToJsonFile(info, path));
  // One newly saved file and the three damaged ones, each kept under a name of its own.
  EXPECT_EQ(Files::List(folder).size(), 4u);

  // Only IsLocal has the wrong type, so Scale is still read. The text as it was is kept as the
  // fourth damaged copy, and the second load finds nothing left to report.
  const std::string oneWrong = R"({"Scale":{"x":1,"y":2,"z":3},"IsLocal":"yes"})";
  Files::Write(path, oneWrong);
  EXPECT_EQ(LumoData::LoadFromJsonFile<LumoTransformInfo>(path)->Scale, info.Scale);
  EXPECT_FALSE(TakeLog().empty());
  EXPECT_EQ(Files::Read(path + ".damaged4"), oneWrong);
  EXPECT_EQ(LumoData::LoadFromJsonFile<LumoTransformInfo>(path)->Scale, info.Scale);
  EXPECT_TRUE(TakeLog().empty()) << "it is mended";
  // one.json is a file, so no folder can be made at that path and saving has to fail with a word
  // in the log.
  EXPECT_FALSE(LumoData::SaveToJsonFile(info, path + "/below a file.json"));
  EXPECT_FALSE(TakeLog().empty());
}

TEST_F(LoadTest, WhatThePlayerMadeStaysInItsFolder) {
  const SavedFolder drawings("drawings");
  Engine::Texture picture(2, 1);
  picture.SetPixel(1, 0, {1, 0, 0, 1});
  ASSERT_TRUE(drawings.SavePicture("dress_0.png", picture));
  EXPECT_EQ(drawings.LoadPicture("dress_0.png")->Pixel(1, 0), glm::vec4(1, 0, 0, 1));
  LumoTransformInfo info;
  info.Scale = {1, 2, 3};
  ASSERT_TRUE(drawings.Save("list.json", info));
  EXPECT_EQ(drawings.Load<LumoTransformInfo>("list.json")->Scale, info.Scale);

  const std::string folder = Engine::Folders::Persistent();
  Files::Write(folder + "/keep.json", "{}");
  // Six names that could lead out of the folder or to another file. The length of 14 keeps the
  // zero byte inside the last one; read as a C string it would end there and mean list.json, which
  // exists.
  const std::string refused[] = {
      "", "..", "../keep.json", "..\\keep.json", folder + "/keep.json", std::string("list.json\0.png", 14)};
  for (const auto& name : refused) {
    EXPECT_FALSE(drawings.Save(name, info)) << name;
    EXPECT_FALSE(drawings.Load<LumoTransformInfo>(name)) << name;
    EXPECT_FALSE(drawings.Delete(name)) << name;
  }
  EXPECT_EQ(Files::Read(folder + "/keep.json"), "{}");
  // Six names times three calls. The saves and loads before them have therefore logged nothing.
  EXPECT_EQ(TakeLog().size(), 18u);

  EXPECT_FALSE(drawings.Write("dress_0.png", "")) << "a picture that could not be packed";
  drawings.Write("dress_0.png", "\x89PNG and then nothing");
  EXPECT_FALSE(drawings.LoadPicture("dress_0.png"));
  EXPECT_EQ(Files::List(folder + "/drawings"), (std::vector<std::string>{"dress_0.png.damaged", "list.json"}));
  EXPECT_TRUE(drawings.Delete("list.json"));
  EXPECT_FALSE(drawings.Load<LumoTransformInfo>("list.json"));
  TakeLog();
}

}  // namespace
