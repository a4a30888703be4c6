/*
 * Checks how JSON files become scenes, templates and assets, and what is logged when they are
 * wrong. The fixture mounts a temporary folder as content and collects log lines; each test puts
 * files there, loads them through LoadSceneTree, Resources, CheckContent or ReadAhead, and
 * compares objects and lines. The small components and the Thread asset declared here give the
 * files something to fill, with references to objects, interfaces, templates and assets. Log
 * handler and mounted folder are shared by the process and are undone after each test.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "engine/base/log.h"
#include "engine/base/spare_time.h"
#include "engine/content/call.h"
#include "engine/content/content_check.h"
#include "engine/content/object_tree.h"
#include "engine/content/read_ahead.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/world/world.h"

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Each value is a bit of its own, so a list of names can be joined into one value.
enum class Stitch { Plain = 1, Zigzag = 2, Cross = 4 };
BOOST_DESCRIBE_ENUM(Stitch, Plain, Zigzag, Cross)

class ILightable {
 public:
  virtual ~ILightable() = default;
};

class Lamp : public Component, public ILightable {
 public:
  glm::vec4 colour{0};
  float watts = 40;

  BOOST_DESCRIBE_CLASS(Lamp, (Component, ILightable), (colour, watts), (), ())
};
LUMO_CLASS(Lamp);

class Thread : public Asset {
 public:
  std::string shade;
  Stitch stitch = Stitch::Plain;

  BOOST_DESCRIBE_CLASS(Thread, (Asset), (shade, stitch), (), ())
};
LUMO_CLASS(Thread);

class SewingTable : public Component {
 public:
  // Described below along with the fields, so a file can name it in a Call. The count it changes
  // is not described.
  void Sew(int count) { sewn += count; }
  int sewn = 0;

  Stitch stitches = Stitch::Plain;
  unsigned layers = 0;
  std::vector<Ref<ILightable>> lights;
  Ref<Object> needle, self;
  std::shared_ptr<Object> pattern;
  std::shared_ptr<Thread> thread;
  std::vector<Call> finished;

  BOOST_DESCRIBE_CLASS(SewingTable, (Component),
                       (stitches, layers, lights, needle, self, pattern, thread, finished, Sew), (), ())
};
LUMO_CLASS(SewingTable);

class ContentTest : public testing::Test {
 protected:
  void SetUp() override {
    // The process id keeps test programs that run at the same time out of each other's folder.
    folder = std::filesystem::temp_directory_path() / ("lumo_content_" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    ContentFiles::Mount(folder, "", true);
    // Nothing reaches the former handler meanwhile, so a test that expects no lines proves that
    // loading was silent.
    old = Log::SetHandler([this](LogLevel, std::string_view, std::string_view text) { lines.emplace_back(text); });
  }
  void TearDown() override {
    // The handler captures this fixture, so it has to go before the fixture does. The folder is
    // unmounted before its files are deleted.
    Log::SetHandler(old);
    ContentFiles::Unmount(folder);
    std::filesystem::remove_all(folder);
  }
  void Put(const std::string& path, const std::string& text) {
    std::filesystem::create_directories((folder / path).parent_path());
    // The stream is a temporary and closes at the end of the statement, so the text is on disk
    // before anything is loaded.
    std::ofstream(folder / path) << text;
  }

  std::filesystem::path folder;
  std::vector<std::string> lines;
  Log::Handler old;
};

}  // namespace

TEST_F(ContentTest, BuildsASceneOutOfTemplates) {
  Put("data/silk.json", R"({"shade": "coral", "stitch": "Zigzag"})");
  Put("templates/shop/lamp.json",
      R"({"tag": "Light", "Lamp": {"colour": "#FF000080"}, "children": [{"name": "Bulb"}]})");
  // The scene uses the short forms along with the long ones: a single child without a list, one
  // number for the scale, a component given as a bare colour. References are paths: "." is the
  // object itself, "./Second" its child, "../Needle" its sibling, while "Table/Lamp" starts at the
  // top.
  Put("scenes/Shop.json", R"json({"children": [
    {"name": "Table", "layer": 5, "at": [1, 2, 3], "turn": [0, 90, 0], "scale": 2,
     "SewingTable": {"stitches": ["Plain", "Cross"], "layers": [0, 3], "lights": ["Table/Lamp", "./Second"],
                     "needle": "../Needle", "self": ".", "pattern": "shop/lamp", "thread": "silk",
                     "finished": "SewingTable.Sew(3)"},
     "children": [
       {"name": "Lamp", "template": "shop/lamp", "Lamp": {"watts": 60}, "set": {"Bulb": {"active": false}}},
       {"name": "Second", "template": "shop/lamp", "Lamp": "#00FF00", "children": {"name": "Shade"}}
     ]},
    // Lies about.
    {"name": "Needle", "Lamp": [{"watts": 5}, {"watts": 7}]}
  ]})json");
  World world;
  auto scene = LoadSceneTree("Shop");
  // The comment inside the JSON is accepted without a word.
  EXPECT_THAT(lines, ElementsAre());
  ASSERT_TRUE(scene);

  // References point into the copy, not into the file's tree.
  Object& shop = world.Instantiate(*scene);
  auto& table = *shop.GetInChildren<SewingTable>();
  // Plain and Cross are 1 and 4, together 5. The layers are bit numbers: 0 and 3 give 1 + 8 = 9.
  EXPECT_EQ(static_cast<int>(table.stitches), 5);
  EXPECT_EQ(table.layers, 9u);
  EXPECT_EQ(table.needle, shop.Find("Needle"));
  EXPECT_EQ(table.self, &table.GetObject());
  EXPECT_EQ(table.thread->shade, "coral");
  EXPECT_EQ(table.thread->stitch, Stitch::Zigzag);
  // The pattern stays the loaded template; it isn't copied along with the scene.
  EXPECT_TRUE(table.pattern->IsTemplate());
  // The call names its component, and the one it reaches is the copy's own table, where it adds 3.
  table.finished.at(0).Run();
  EXPECT_EQ(table.sewn, 3);

  auto& lamp = *shop.Find("Table/Lamp")->Get<Lamp>();
  // The reference is held as ILightable, so the cast is needed to compare it with the Lamp.
  EXPECT_EQ(dynamic_cast<Lamp*>(table.lights.at(0).Get()), &lamp);
  // The scene's values are laid over the template's field by field: watts becomes 60, while the
  // colour with its alpha of 0x80, about 0.502, remains.
  EXPECT_EQ(lamp.watts, 60);
  EXPECT_NEAR(lamp.colour.a, 0.5f, 0.01f) << "what the template says stays";
  EXPECT_EQ(lamp.GetObject().tag, "Light");
  // Neither the template nor the lamp's entry sets a layer; it comes from the parent, Table.
  EXPECT_EQ(lamp.GetObject().layer, 5);
  // "set" reaches into the template's own children, while "children" adds new ones beside them.
  EXPECT_FALSE(shop.Find("Table/Lamp/Bulb")->IsActive());
  EXPECT_TRUE(shop.Find("Table/Second/Shade"));
  EXPECT_EQ(shop.Find("Table/Second")->Get<Lamp>()->colour.g, 1);
  // A list under a component's name adds one component for each entry.
  EXPECT_EQ(shop.Find("Needle")->GetAll<Lamp>().size(), 2u);
  // A turn of 90 degrees about y points Forward along x.
  EXPECT_NEAR(table.GetObject().Forward().x, 1, 1e-5f);
}

TEST_F(ContentTest, TheCheckNamesFileObjectAndField) {
  Put("templates/loop.json", R"({"template": "loop"})");
  // The comma before the closing brace is the mistake, and the parser meets it on the third line.
  Put("templates/broken.json", "{\n\"name\": \"a\",\n}");
  Put("templates/misspelt.json", R"({"SewingTable": {"leg": 4}})");
  // Beyond what a double can hold, which ends near 1.8e308.
  Put("templates/huge.json", R"({"at": 1e999})");
  // Reading goes down a level for each bracket, so depth has to be limited; 60000 levels must give
  // a line and no crash.
  Put("templates/deep.json", R"({"at": )" + std::string(60000, '[') + std::string(60000, ']') + "}");
  // Many mistakes on one object, to show that the check goes on after each and reports them all.
  // The top object has no name and is called after its file, hence "Bad/Table" in the lines.
  Put("scenes/Bad.json", R"({"children": [{"name": "Table", "colour": 1, "Chair": {}, "at": "left",
    "Row": {"alignment": 99, "spacing": "wide"},
    "SewingTable": {"stitches": "Loose", "legs": 4, "needle": "Haystack", "lights": ["Table"], "thread": "wool",
                    "finished": ["SewingTable.Burn", "Oven.Heat"]},
    "children": [{"name": "Cup", "template": "cup"}]}]})");
  Put("materials/wool/soft.json", R"({"shader": "Wol"})");
  const std::string table = "scenes/Bad.json: Bad/Table: ";
  // Only these lines are demanded. Their order is left open, and the check may report others
  // besides.
  EXPECT_THAT(CheckContent(),
              testing::IsSupersetOf(std::vector<testing::Matcher<std::string>>{
                  HasSubstr("templates/broken.json:3: "),
                  HasSubstr("templates/huge.json: "),
                  std::string("templates/deep.json: it is nested too deep"),
                  std::string("templates/loop.json: it contains itself"),
                  std::string("materials/wool/soft.json: there is no shader \"Wol\""),
                  table + "an object has no \"colour\"",
                  table + "at: \"left\" can't be its value",
                  table + "there is no component \"Chair\"; its .cpp needs LUMO_CLASS(Chair)",
                  table + "Row.alignment: 99 can't be its value",
                  table + "Row.spacing: \"wide\" can't be its value",
                  table + "SewingTable.stitches: \"Loose\" can't be its value, only Plain, Zigzag, Cross",
                  table + "SewingTable has no field \"legs\"",
                  table + "SewingTable.needle: there is no object \"Haystack\"",
                  table + "SewingTable.lights[0]: \"Table\" has no ILightable",
                  table + "SewingTable.thread: there is no Thread \"wool\"",
                  table + "SewingTable.finished[0]: SewingTable has no operation \"Burn\"",
                  table + "SewingTable.finished[1]: there is no component for \"Oven.Heat\"",
                  std::string("scenes/Bad.json: Bad/Table/Cup: there is no template \"cup\""),
              }));
  // The check has filled the list, so it is emptied to see what loading alone logs.
  lines.clear();
  Resources::Load<Object>("misspelt");
  EXPECT_THAT(lines, ElementsAre(HasSubstr("SewingTable has no field \"leg\""))) << "the game tells it, too";
}

TEST_F(ContentTest, LoadsOnceForAsLongAsSomebodyHoldsIt) {
  Put("data/blue.json", R"({"shade": "blue"})");
  Put("data/box/a.json", R"({"shade": "a"})");
  Put("data/box/b.json", "{");
  auto blue = Resources::Load<Thread>("blue");
  ASSERT_TRUE(blue);
  // The very same object, not an equal one, as long as the first is held.
  EXPECT_EQ(Resources::Load<Thread>("blue"), blue);
  Put("data/blue.json", R"({"shade": "navy"})");
  // The old thread is still held here, so without this the next Load would hand it out again and
  // the new file would go unseen.
  Resources::Forget<Thread>("blue");
  EXPECT_EQ(Resources::Load<Thread>("blue")->shade, "navy");
  EXPECT_THAT(lines, ElementsAre());

  // The broken b.json is logged and left out, and the good a.json still loads.
  EXPECT_EQ(Resources::LoadAll<Thread>("box").size(), 1u);
  EXPECT_THAT(lines, ElementsAre(HasSubstr("data/box/b.json:1: ")));
  EXPECT_EQ(Resources::Load<Thread>("green"), nullptr);
  // The list wasn't cleared, so the placeholder stands for the line about b.json.
  EXPECT_THAT(lines, ElementsAre(testing::_, "There is no Thread \"green\""));

  World world;
  auto load = Resources::LoadLater<Thread>("blue");
  EXPECT_FALSE(load->IsDone());
  // A later load is only delivered by a frame, even when the asset is already in memory.
  world.StepFrame();
  EXPECT_TRUE(load->IsDone());
  EXPECT_EQ(load->result->shade, "navy");
}

TEST_F(ContentTest, ATemplateThatNeedsItselfGoesWithout) {
  Put("templates/one.json", R"({"SewingTable": {"pattern": "other"}})");
  Put("templates/other.json", R"({"SewingTable": {"pattern": "one"}})");
  const auto one = Resources::Load<Object>("one");
  ASSERT_TRUE(one);
  const auto other = one->Get<SewingTable>()->pattern;
  ASSERT_TRUE(other);
  // Loading "one" needs "other", which needs "one" again while that is still unfinished. The inner
  // reference stays empty and the outer one is filled, so the loading ends.
  EXPECT_EQ(other->Get<SewingTable>()->pattern, nullptr);
  EXPECT_THAT(lines, ElementsAre("Object \"one\" needs itself to be loaded"));
}

TEST_F(ContentTest, ReadingAheadEndsWhereTemplatesNeedEachOther) {
  Put("scenes/Shop.json", R"({"children": {"SewingTable": {"pattern": "one"}}})");
  Put("templates/one.json", R"({"SewingTable": {"pattern": "other"}})");
  Put("templates/other.json", R"({"SewingTable": {"pattern": "one"}})");
  World world;
  // ReadAhead does a part of the work at each call and returns true once nothing is left, so a
  // loop of templates that it followed for ever would hang here. Each pass needs spare time to be
  // begun anew.
  do SpareTime::Begin(true);
  while (!ReadAhead("Shop"));
  SpareTime::Begin(false);
  // Exactly one line: the loop is reported once, however many passes were needed.
  EXPECT_THAT(lines, ElementsAre("Object \"one\" needs itself to be loaded"));
}
