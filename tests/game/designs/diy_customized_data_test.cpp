/*
 * Checks how garments and patterns are kept on disk, as one record file with pictures beside it.
 * Make stores a garment whose colour is its number, Start drops the object and loads a new one,
 * and Colours reads the garments back, so a test compares short lists of numbers. On this the
 * tests set the limits on how much is kept, a process that ends while storing, a disk that
 * refuses, and records that are damaged or changed by hand.
 */
#include "game/designs/diy_customized_data.h"

#include <gmock/gmock.h>

#include "engine/files/folders.h"
#include "tests/engine/files/in_process.h"
#include "tests/engine/world_fixture.h"

namespace Game::DIY::Customized {
namespace {

using Engine::Files;
using Engine::Texture;

class CustomizedDataTest : public WorldFixture {
 protected:
  // The process id keeps tests that run side by side out of each other's folder.
  CustomizedDataTest() {
    // In memory: a thousand garments would wait for a disk for half a minute.
    Engine::Folders::SetData("/dev/shm/lumo-" + std::to_string(getpid()));
    Start();
  }
  ~CustomizedDataTest() override {
    // Has to come before the reset, after which Data() would name a different folder to delete.
    Files::Delete(Engine::Folders::Data());
    Engine::Folders::SetData("");
  }

  /// The game starts on what was saved.
  void Start() {
    data.emplace();
    data->LoadData();
  }
  /// A garment of one colour, which is its number.
  bool Make(int colour) {
    // `colour` has to lie within 0 to 255, as it is stored in one channel of a pixel. The empty
    // first path stands for a part without a picture, which must do no harm, and cloth and icon
    // get files of their own.
    DIYCustomizedDressData dress;
    dress.Id = data->NewDressId(catalogue);
    dress.TextureAssetPaths = {"", dress.Id + "_0.png"};
    dress.IconAssetPath = dress.Id + "_icon.png";
    auto picture = std::make_shared<Texture>(2, 2);
    picture->SetPixel(0, 0, {static_cast<float>(colour) / 255, 0, 0, 1});
    data->AddDressData(dress, {{dress.TextureAssetPaths[1], picture}, {dress.IconAssetPath, picture}});
    return data->SaveData();
  }
  /// What she finds, oldest first; -1 for one without its pictures.
  std::vector<int> Colours() {
    std::vector<int> colours;
    for (auto& dress : data->DressDatas()) {
      const auto cloth = data->LoadTexture(dress.TextureAssetPaths[1]), icon = data->LoadTexture(dress.IconAssetPath);
      colours.push_back(cloth && icon ? static_cast<int>(cloth->Pixels()[0].r) : -1);
    }
    return colours;
  }
  void WriteRecord(const std::string& text) {
    Files::Write(Folder() + "/" + DIYCustomizedData::RECORD_FILE_NAME, text);
    Start();
  }

  static std::string Folder() { return Engine::Folders::Persistent() + "/diy"; }

  RezeZedi::LumoAssetConfigHolder catalogue;
  std::optional<DIYCustomizedData> data;
};

TEST_F(CustomizedDataTest, OfAThousandGarmentsTheLastTenStay) {
  for (int i = 0; i < 1001; ++i) ASSERT_TRUE(Make(i % 256));
  EXPECT_EQ(data->DressDatas().back().Id, "diy_customized_1000");
  Start();
  // The last ten are made with i from 991 to 1000, and 991 % 256 is 223.
  EXPECT_THAT(Colours(), testing::ElementsAre(223, 224, 225, 226, 227, 228, 229, 230, 231, 232));
  // Ten garments with two pictures each, and the record.
  EXPECT_EQ(Files::List(Folder()).size(), 21u);
}

TEST_F(CustomizedDataTest, AnEndInTheMiddleOfStoringLosesNothing) {
  for (int i = 0; i < 10; ++i) Make(i);
  const auto before = Colours();
  // Each round lets the process end one act later, until a garment gets through whole. At each
  // point a new start must find either the ten old garments or the ten after the change, never a
  // mixture.
  for (int acts = 0; Colours() == before; ++acts) {
    ASSERT_LT(acts, 100);
    // The fault strikes in a process of its own; this one sees the result by loading from disk
    // again.
    InProcess([&] {
      Files::SetFault(Files::Fault::ProcessEnds, acts);
      return Make(10);
    });
    Start();
    EXPECT_THAT(Colours(), testing::AnyOf(before, testing::ElementsAre(1, 2, 3, 4, 5, 6, 7, 8, 9, 10))) << acts;
  }
  // What such an end left behind goes with the next garment.
  Make(11);
  EXPECT_EQ(Files::List(Folder()).size(), 21u);
}

TEST_F(CustomizedDataTest, WhatTheDiskRefusesIsThereUntilTheEndAndStoredLater) {
  Make(1);
  // Each round lets one more act succeed before the disk refuses. A garment that wasn't stored is
  // still there in memory, and the first save that succeeds has to store the refused ones too.
  for (int acts = 0;; ++acts) {
    Files::SetFault(Files::Fault::ActsFail, acts);
    const bool isKept = Make(2);
    Files::SetFault(Files::Fault::None);
    TakeLog();
    EXPECT_EQ(Colours().back(), 2);
    if (isKept) break;
    ASSERT_LT(acts, 100);
  }
  const auto made = Colours();
  // Makes sure that several saves were really refused before one succeeded.
  ASSERT_GT(made.size(), 5u);
  Start();
  EXPECT_EQ(Colours(), made);
}

TEST_F(CustomizedDataTest, ARecordThatSomebodyHasWrittenInDoesNoHarm) {
  for (int i = 0; i < 3; ++i) Make(i);
  const auto record = *Files::Read(Folder() + "/" + DIYCustomizedData::RECORD_FILE_NAME);
  for (const std::string number : {"0", "1", "-7", "2147483647"}) {
    auto text = record;
    // The first 3 in the record is the next number, after garments 0 to 2. A smaller one would
    // give out an id that is in use, and the largest int can't be counted on any further.
    text.replace(text.find("3"), 1, number);
    WriteRecord(text);
    Make(9);
    Make(10);
    EXPECT_THAT(Colours(), testing::ElementsAre(0, 1, 2, 9, 10)) << number;
  }

  Files::Write(Engine::Folders::Persistent() + "/keep.png", "{}");
  WriteRecord(
      R"({"NextDressId": 5, "Hat": 1, "DressDatas": [{"Id": "diy_customized_000", "TextureAssetPaths": ["", "../keep.png"]}]})");
  EXPECT_THAT(Colours(), testing::ElementsAre(-1));
  // Ten new garments push out the entry with the path outside the folder. Its files are deleted
  // with it, but keep.png must not be.
  for (int i = 0; i < 10; ++i) Make(i);
  EXPECT_EQ(Files::Read(Engine::Folders::Persistent() + "/keep.png"), "{}");
  EXPECT_FALSE(TakeLog().empty());
}

TEST_F(CustomizedDataTest, ADamagedRecordTakesNoPictureWithIt) {
  for (int i = 0; i < 3; ++i) Make(i);
  const std::string film = Folder() + "/diy_video_000.json";
  Files::Write(film, "{}");
  WriteRecord("{\"NextDressId\": 3, \"Dre");
  EXPECT_TRUE(data->DressDatas().empty());
  EXPECT_TRUE(Files::Exists(film)) << "it is no garment";
  // Three garments with two pictures each, and the record itself.
  EXPECT_EQ(Files::List(Folder() + ".damaged").size(), 7u);
  Start();
  for (int i = 0; i < 11; ++i) Make(i);
  // Numbers go on from 3, so the eleventh garment is 013 and no id of the set-aside ones is used
  // twice.
  EXPECT_EQ(data->DressDatas().back().Id, "diy_customized_013");
  EXPECT_EQ(Files::List(Folder() + ".damaged").size(), 7u);
  EXPECT_FALSE(TakeLog().empty());
}

TEST_F(CustomizedDataTest, NorDoesOneThatIsFoundOnAFullDisk) {
  for (int acts = 0; acts < 10; ++acts) {
    Files::Delete(Engine::Folders::Persistent());
    Start();
    for (int i = 0; i < 3; ++i) Make(i);
    // The fault also counts the acts of WriteRecord's own write, so the first four are let through
    // for the damaged record to reach the disk. Each round then refuses one act later.
    Files::SetFault(Files::Fault::ActsFail, acts + 4);
    WriteRecord("{\"NextDressId\": 3, \"Dre");
    Files::SetFault(Files::Fault::None);
    Make(9);
    EXPECT_EQ(Colours(), std::vector{9});
    ptrdiff_t pictures = 0;
    for (auto& folder : Files::List(Engine::Folders::Persistent()))
      pictures += std::ranges::count_if(Files::List(Engine::Folders::Persistent() + "/" + folder),
                                        [](auto& file) { return file.ends_with(".png"); });
    // Six pictures of the first three garments and two of the new one, whichever folder they have
    // ended up in.
    EXPECT_EQ(pictures, 8) << acts;
  }
  EXPECT_FALSE(TakeLog().empty());
}

TEST_F(CustomizedDataTest, OneWrongValueTakesOnlyItselfAway) {
  for (int i = 0; i < 3; ++i) Make(i);
  const auto record = *Files::Read(Folder() + "/" + DIYCustomizedData::RECORD_FILE_NAME);
  auto text = record;
  // 17 is the length of the key with its quotes, the colon and the 0.
  text.replace(text.find("\"NextPatternId\":0"), 17, "\"NextPatternId\":null");
  WriteRecord(text);
  EXPECT_EQ(Colours(), (std::vector{0, 1, 2}));
  text = record;
  // Replacing the opening quote makes the icon path the number 7 and moves the file name to an
  // unknown key, so garment 1 stays listed but lacks a picture.
  text.replace(text.find("\"diy_customized_001_icon"), 1, "7,\"Icon\":\"");
  WriteRecord(text);
  EXPECT_EQ(Colours(), (std::vector{0, -1, 2}));
  EXPECT_FALSE(TakeLog().empty());
  Make(3);
  EXPECT_EQ(Colours(), (std::vector{0, -1, 2, 3}));
  EXPECT_TRUE(Files::Exists(Folder() + ".damaged2/diy_customized_001_icon.png")) << "it may still be rescued";
}

TEST_F(CustomizedDataTest, PatternsAreKeptBesideGarments) {
  Make(1);
  const auto picture = std::make_shared<Texture>(3, 2);
  // One more than the 20 that are kept, so pattern 0 goes together with its file. Garments are
  // counted apart, and the one made before stays.
  for (int i = 0; i < 21; ++i) {
    DIYPatternData pattern;
    pattern.Id = data->NewPatternId();
    pattern.SpriteAssetPath = pattern.IconAssetPath = pattern.Id + ".png";
    pattern.LockType = RezeZedi::LumoLockType::Non;
    EXPECT_TRUE(data->AddPatternData(pattern, {{pattern.SpriteAssetPath, picture}}));
  }
  Start();
  ASSERT_EQ(data->PatternDatas().size(), 20u);
  EXPECT_EQ(data->PatternDatas().front().Id, "diy_pattern_1");
  EXPECT_FALSE(Files::Exists(Folder() + "/diy_pattern_0.png"));
  EXPECT_EQ(Colours(), std::vector<int>{1});
  // Icon and picture are one, for as long as somebody shows it.
  const auto sprite = data->LoadSprite("diy_pattern_1.png");
  EXPECT_EQ(sprite->size, glm::vec2(3, 2));
  // While `sprite` is held, loading the same path again gives the same object.
  EXPECT_EQ(data->LoadSprite("diy_pattern_1.png"), sprite);
}

}  // namespace
}  // namespace Game::DIY::Customized
